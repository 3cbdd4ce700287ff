/*
 * Settles versusEnabled from a download, and keeps it under one key in both the saved game and the
 * device's preferences. The download changes only the property; UpdateValueIfNecessary is what
 * stores it. Ask CanDownload, start DownloadKillswitch, wait for IsReady and only then call
 * UpdateValueIfNecessary. Called earlier with nothing stored, it would store the initial false as
 * the decision, and CanDownload would refuse from then on.
 */
using System.Collections;
using VortaRun.Engine;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Rules;

/// <summary>Decides once on each device whether versus mode is on; the saved game keeps the decision.</summary>
public sealed class VersusKillswitchFetcher : Component
{
    internal const string PrefsKey = "VersusKillswitch";
    private const string ParamsKey = "versus_enabled";
    private const string ParamsUrlKey = "versus_enabled_url";
    private const int Undecided = -1;
    private const float Timeout = 3;

    private bool isWorking;

    public bool versusEnabled { get; private set; }

    public bool IsReady => !isWorking;

    /// <summary>What the saved game has decided; nothing in one that is new.</summary>
    public static bool? SavedDecision =>
        SaveManager.Instance.HasValue(PrefsKey) && SaveManager.Instance.GetString(PrefsKey) is { Length: > 0 } saved ? saved == "1" : null;

    private static ParameterManager Parameters => ParameterManager.Instance;

    private static bool? DeviceDecision
    {
        // A missing entry reads as -1 and gives null; 1 gives true and any other number false.
        get => GameEngine.Preferences.GetInt(PrefsKey, Undecided) is not Undecided and var stored ? stored == 1 : null;
        set => GameEngine.Preferences.SetInt(PrefsKey, value?.ToBit() ?? Undecided);
    }

    public bool CanDownload() => DeviceDecision == null;

    public void DownloadKillswitch() => StartCoroutine(Download());

    /// <summary>Lets the saved game decide, or else the device, and makes both agree.</summary>
    public void UpdateValueIfNecessary()
    {
        Log.Info($"External prefs val: {SavedDecision}");
        if (SavedDecision is { } saved)
        {
            versusEnabled = saved;
        }
        else
        {
            // A decision stored on the device outranks the downloaded value, which counts only
            // when neither store has one.
            versusEnabled = DeviceDecision ?? versusEnabled;
            Log.Info($"Saving val to external prefs: {versusEnabled}");
            SaveManager.Instance.SetString(PrefsKey, versusEnabled.ToBitString());
        }

        // Runs in both cases, so a saved "1" also overwrites a device that had stored 0.
        DeviceDecision = versusEnabled;
    }

    private void KillswitchDownloadFailed(string reason)
    {
        Log.Warning($"Download error: {reason}");
        // Asking Has first tells a missing setting from one that says no, since GetBool gives
        // false for both.
        if (Parameters.Has(ParamsKey))
        {
            versusEnabled = Parameters.GetBool(ParamsKey);
            Log.Info($"Using param val: {versusEnabled}");
        }
        else
        {
            versusEnabled = true;
            Log.Error($"There's nothing saved or in project params, using: {versusEnabled}");
        }
    }

    private IEnumerator Download()
    {
        Log.Info("Downloading");
        isWorking = true;
        var download = new DocumentDownload<VersusKillswitchConfig>(Parameters.Find(ParamsUrlKey), Timeout);
        yield return download.Run();
        if (download.Document?.IsEnabled is { } isEnabled)
        {
            versusEnabled = isEnabled;
        }
        else
        {
            // A document that arrives without the member leaves download.Error at its initial "No
            // url", so that case needs its own reason.
            KillswitchDownloadFailed(download.Document == null ? download.Error : $"{ParamsKey} is not in it");
        }

        isWorking = false;
    }
}
