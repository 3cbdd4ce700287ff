using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Services;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Game.GamesService;

/// <summary>Gives races of the career people from the leaderboards as rivals, wherever the operators have switched that on.</summary>
public sealed partial class MultiplayerController : Component
{
    public const string logTag = "[AMP] ";

    /// <summary>Both the key in the operators' document and the name under which the device remembers the answer.</summary>
    private const string SwitchKey = "multiplayer_enabled";

    private const string SwitchUrlKey = "multiplayer_enabled_url";
    private const float SwitchTimeout = 5;

    private static readonly PerRun<State> Process = new(() => new State());
    private static readonly PerRun<MultiplayerController?> Live = new(() => null);

    public static bool multiplayerEnabled => GameEngine.Preferences.GetInt(SwitchKey) == 1;

    /// <summary>The signed-in player.</summary>
    public static GamesProfile? playerProfile => Hosted.Games.Player;

    /// <summary>The player refused to go back to races against others.</summary>
    public static bool declinedMultiplayer
    {
        get => Process.Value.Declined;
        set => Process.Value.Declined = value;
    }

    /// <summary>The player was told that the connection is gone; races are against the computer until the player goes back.</summary>
    public static bool lostConnectionInThisSession
    {
        get => Process.Value.LostConnection;
        set => Process.Value.LostConnection = value;
    }

    /// <summary>A race against somebody from the leaderboards is being driven, whatever becomes of the connection meanwhile.</summary>
    public static bool isInMultiplayerRace
    {
        get => Process.Value.IsRacing;
        set => Process.Value.IsRacing = value;
    }

    /// <summary>The last race between players was started over.</summary>
    public static bool RaceWasRestarted
    {
        get => Process.Value.RaceWasRestarted;
        set => Process.Value.RaceWasRestarted = value;
    }

    private static MultiplayerController? instance => Live.Value;

    public static void Init()
    {
        Live.Value = new SceneObject("Multiplayer", PersistentAnchor.Get()).AddComponent<MultiplayerController>();
        Live.Value.StartCoroutine(Live.Value.InitInternalCor);
    }

    /// <summary>Whether other players take the places of the game's opponents.</summary>
    public static bool CanUseMultiplayer() =>
        isInMultiplayerRace
        || (multiplayerEnabled
            && !lostConnectionInThisSession
            && GameServices.IsPlayerAuthenticated
            && Connectivity.IsInternetConnected()
            && TutorialManager.Instance.IsDone);

    public static bool CanUseMultiplayer(RaceVariant variant) => IsLadderKind(variant) && CanUseMultiplayer();

    /// <summary>Whoever minimised the game meets other players again afterwards.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (!isPaused && !declinedMultiplayer && CanUseMultiplayer())
        {
            SwitchBackToMultiplayer();
        }
    }

    private static bool IsLadderKind(RaceVariant variant) =>
        variant is RaceVariant.Influence or RaceVariant.Zone or RaceVariant.Modified or RaceVariant.Limited or RaceVariant.Master;

    private static IEnumerator DownloadSwitch()
    {
        var download = new DocumentDownload<Dictionary<string, string>>(ParameterManager.Instance.Find(SwitchUrlKey), SwitchTimeout);
        yield return download.Run();
        if (download.Document is not { } document)
        {
            Log.Warning($"{logTag}Error while downloading mp status: {download.Error}");
        }
        else if (document.TryGetValue(SwitchKey, out var value))
        {
            Log.Info($"{logTag}MP status: {value}");
            GameEngine.Preferences.SetInt(SwitchKey, (value == "true").ToBit());
            GameEngine.Preferences.Flush();
        }
    }

    private IEnumerator InitInternalCor()
    {
        yield return DownloadSwitch();
        if (!multiplayerEnabled)
        {
            Log.Info(logTag + "Multiplayer is disabled. Aborting init.");
            yield break;
        }
        Connectivity.networkStateChange.Add(ConnectionState);
        RaceManager.TierUnlockedEvent.Add(TierUnlocked);
        Object.AddComponent<MultiplayerDataRefresher>();
        GameServices.PlayerAuthdEvent.Add(PlayerAuthenticated);
        if (GameServices.IsPlayerAuthenticated)
        {
            ContinueSwitchToMultiplayer();
        }
    }

    private sealed class State
    {
        public bool Declined { get; set; }

        public bool LostConnection { get; set; }

        public bool IsRacing { get; set; }

        public bool RaceWasRestarted { get; set; }

        public MultiplayerRacer? CurrentPlayer { get; set; }

        public MultiplayerRacer? CurrentOpponent { get; set; }
    }
}
