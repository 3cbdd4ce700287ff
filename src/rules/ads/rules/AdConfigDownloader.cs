using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace ZLT.Ads.Internal;

/// <summary>Brings the newest rules for advertisements that hold for this player; a document that fails changes nothing.</summary>
public sealed class AdConfigDownloader(AdConfigHandler handler)
{
    private const string ConfigKey = "AdConfig";
    private const string LocalConfigResourcePath = "AdConfig";
    private const int LongestRemoteTimeout = 10;

    /// <summary>Whether this session waits for no other document.</summary>
    public bool IsFinished { get; private set; }

    /// <summary>Goes on with the rules of the last start, or else with those that the game was built with.</summary>
    public void LoadConfig()
    {
        if (!TryUse(GameEngine.Preferences.GetText(ConfigKey), "saved"))
        {
            TryUse(GameEngine.Resources.Load<string>(LocalConfigResourcePath) ?? "", "built in");
        }
    }

    /// <summary>Fetches the document; one that comes too late holds from the next start.</summary>
    public IEnumerator DownloadNewConfig(string url)
    {
        url = url.Length > 0 ? url : handler.config.remoteConfigUrl ?? "";
        if (url.Length == 0)
        {
            IsFinished = true;
            yield break;
        }

        using WebRequest request = GameEngine.Web.Get(url);
        yield return LimitedWait.Until(() => request.IsDone, Math.Clamp(handler.config.remoteTimeout, 0, LongestRemoteTimeout));
        var isLate = !request.IsDone;
        IsFinished = isLate;
        yield return Wait.Until(() => request.IsDone);
        if (request.Error != null)
        {
            Log.Warning($"Error downloading config: {request.Error}");
        }
        else if (isLate ? IsUsable(request.Text) : TryUse(request.Text, "downloaded"))
        {
            GameEngine.Preferences.SetText(ConfigKey, request.Text);
        }

        IsFinished = true;
    }

    private static AdConfig? Read(string text, string source)
    {
        try
        {
            return text.Length == 0 ? null : AdConfig.FromJson(text);
        }
        catch (Exception error)
        {
            Log.Error($"The {source} config is invalid: {error.Message}");
            return null;
        }
    }

    private bool IsUsable(string text) => Read(text, "late") is { } config && handler.HasRules(config);

    private bool TryUse(string text, string source) => Read(text, source) is { } config && handler.TrySetConfig(config);
}
