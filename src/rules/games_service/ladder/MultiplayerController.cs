using System.Collections;
using VortaRun.Engine;
using VortaRun.Services;
using VortaRun.Simulation;
using ZLT.ProjectPluginParameters;

namespace VortaRun.Rules;

/// <summary>Gives races of the career people from the leaderboards as rivals, wherever the operators have switched that on.</summary>
public sealed class MultiplayerController : Component
{
    public const string logTag = "[AMP] ";

    /// <summary>Both the key in the operators' document and the name under which the device remembers the answer.</summary>
    internal const string SwitchKey = "multiplayer_enabled";

    private const string SwitchUrlKey = "multiplayer_enabled_url";
    private const float SwitchTimeout = 5;

    private const int StreetRivals = 10;

    private static readonly PerRun<State> Process = new(() => new State());
    private static readonly PerRun<MultiplayerController?> Live = new(() => null);

    private readonly LadderLoader ladders = new();
    private bool hasCheckedSavedData;
    private bool showConnectionPopup;

    public static bool multiplayerEnabled => GameEngine.Preferences.GetInt(SwitchKey) == 1;

    /// <summary>The signed-in player.</summary>
    public static GameServicesUserProfile? playerProfile => GameServices.GetLocalPlayerProfile();

    /// <summary>The player refused to go back to races against others.</summary>
    public static bool DeclinedMultiplayer
    {
        get => Process.Value.declinedMultiplayer;
        set => Process.Value.declinedMultiplayer = value;
    }

    /// <summary>The player was told that the connection is gone; races are against the computer until the player goes back.</summary>
    public static bool lostConnectionInThisSession
    {
        get => Process.Value.lostConnectionInThisSession;
        set => Process.Value.lostConnectionInThisSession = value;
    }

    /// <summary>A race against somebody from the leaderboards is being driven, whatever becomes of the connection meanwhile.</summary>
    public static bool IsInMultiplayerRace
    {
        get => Process.Value.isInMultiplayerRace;
        set => Process.Value.isInMultiplayerRace = value;
    }

    /// <summary>The last race between players was started over.</summary>
    public static bool RaceWasRestarted
    {
        get => Process.Value.raceWasRestarted;
        set => Process.Value.raceWasRestarted = value;
    }

    /// <summary>Raised when there may be other people to race against than before, or none any more.</summary>
    public static GameEvent RivalsChangedEvent { get; } = new();

    /// <summary>The racers of the last race between players.</summary>
    public static MultiplayerRacer? currentPlayer => Process.Value.currentPlayer;

    public static MultiplayerRacer? currentOpponent => Process.Value.currentOpponent;

    private static MultiplayerController? instance => Live.Value;

    private static bool IsInMenu => GameEngine.Scenes.ActiveName == SceneNames.Menu;

    public static void Init()
    {
        Live.Value = new SceneObject("Multiplayer", PersistentAnchor.Get()).AddComponent<MultiplayerController>();
        Live.Value.StartCoroutine(Live.Value.InitInternalCor);
    }

    /// <summary>Whether other players take the places of the game's opponents.</summary>
    public static bool CanUseMultiplayer() =>
        IsInMultiplayerRace
        || (multiplayerEnabled
            && !lostConnectionInThisSession
            && GameServices.IsPlayerAuthenticated
            && Connectivity.IsInternetConnected()
            && TutorialManager.Instance.IsDone);

    public static bool CanUseMultiplayer(RaceVariant variant) => IsLadderKind(variant) && CanUseMultiplayer();

    /// <summary>Whether the people of a tier have arrived.</summary>
    public static bool HasLadder(int tier) => instance?.ladders.HasLadder(tier) == true;

    /// <summary>Fetches the leaderboards of all unlocked tiers.</summary>
    /// <param name="forceReload">Those that are known already too.</param>
    /// <param name="lockDataIncrease">The reload is a routine one; nobody has run out of opponents.</param>
    public static void GetAllDataForTier(bool forceReload, bool lockDataIncrease) =>
        instance?.ladders.GetAllDataForTier(forceReload, lockDataIncrease);

    /// <summary>Takes in the rivals whom the ranking windows show, and whom the player meets in that order.</summary>
    public static void SetRankingOpponents()
    {
        for (var tier = 1; tier <= RaceManager.Instance.ClampedUnlockedTier; tier++)
        {
            MultiplayerPlayerData.SetRankingOpponents(tier, GameServices.GetLeaderboardBasedOnTierAndDistance(tier, RaceDistance.Quarter));
        }
    }

    /// <summary>Tells the player once in the menu that the connection has gone, and offers to go back when it has returned.</summary>
    public static void ConnectionStatePopup()
    {
        if (instance is not { showConnectionPopup: true } controller
            || !IsInMenu
            || IMenu.Current.IsAsking
            || !TutorialManager.Instance.IsDone)
        {
            return;
        }
        controller.showConnectionPopup = false;
        if (!Connectivity.IsInternetConnected())
        {
            if (!lostConnectionInThisSession)
            {
                lostConnectionInThisSession = true;
                Ask("fork_no_internet", RivalsChangedEvent.Fire, PopupButtonParams.Green("popup_ok", RivalsChangedEvent.Fire));
            }
        }
        else if (!DeclinedMultiplayer && !CanUseMultiplayer())
        {
            Ask(
                "fork_internet_back",
                DontSwitchBackToMultiplayer,
                PopupButtonParams.Orange("popup_no", DontSwitchBackToMultiplayer),
                PopupButtonParams.Green("popup_yes", SwitchBackToMultiplayer));
        }
    }

    /// <summary>Lets the player meet other people again, after a sign-in if need be.</summary>
    public static void SwitchBackToMultiplayer()
    {
        if (!Connectivity.IsInternetConnected() || !IsInMenu)
        {
            return;
        }
        lostConnectionInThisSession = false;
        if (GameServices.IsPlayerAuthenticated)
        {
            instance?.ContinueSwitchToMultiplayer();
        }
        else
        {
            GameServices.AuthenticatePlayer(silent: false);
        }
    }

    /// <summary>Whether somebody from the leaderboards has taken the place of the race's own opponent.</summary>
    public static bool IsAgainstPlayer(RaceData raceData) => IsLadderKind(raceData.Variant) && raceData.opponent?.MpProfile != null;

    /// <summary>Starts a race of the career against another player; false when nobody can be found for it.</summary>
    public static bool GoRaceMultiplayer(RaceData raceData)
    {
        RaceWasRestarted = false;
        if (FindOpponent(raceData) is not { MpProfile: not null } found || playerProfile == null)
        {
            Log.Info($"{logTag}No player for a race of the kind {raceData.Variant}");
            return false;
        }
        CreateMultiplayerRace(GetTargetTime(raceData), found, raceData);
        return true;
    }

    /// <summary>Ends a race between players for good; the next ones meet other rivals.</summary>
    public static void LeaveRace()
    {
        if (IsInMultiplayerRace)
        {
            IsInMultiplayerRace = false;
            SetRankingOpponents();
        }
    }

    protected override void OnCreated() => Object.AddComponent(ladders);

    /// <summary>Whoever minimised the game meets other players again afterwards.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (!isPaused && !DeclinedMultiplayer && CanUseMultiplayer())
        {
            SwitchBackToMultiplayer();
        }
    }

    /// <summary>Takes in a leaderboard that the device has kept.</summary>
    internal static void InitLoadedScores(LeaderboardID board, IEnumerable<GameServicesScore> scores) =>
        instance?.ladders.InitLoadedScores(board, scores);

    private static bool IsLadderKind(RaceVariant variant) =>
        variant is RaceVariant.Influence or RaceVariant.Zone or RaceVariant.Modified or RaceVariant.Limited or RaceVariant.Master;

    private static IEnumerator GetMultiplayerSetverStatus()
    {
        var download = new DocumentDownload<LadderSwitch>(ParameterManager.Instance.Find(SwitchUrlKey), SwitchTimeout);
        yield return download.Run();
        if (download.Document is not { } document)
        {
            Log.Warning($"{logTag}Error while downloading mp status: {download.Error}");
        }
        else if (document.IsEnabled is { } isEnabled)
        {
            Log.Info($"{logTag}MP status: {isEnabled}");
            GameEngine.Preferences.SetInt(SwitchKey, isEnabled.ToBit());
        }
    }

    private IEnumerator InitInternalCor()
    {
        yield return GetMultiplayerSetverStatus();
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

    /// <summary>A sign-in, which comes by itself, doesn't change the player's mind.</summary>
    private static void DontSwitchBackToMultiplayer() => DeclinedMultiplayer = lostConnectionInThisSession = true;

    private static void Ask(string bodyId, Action closeAction, params PopupButtonParams[] answers) =>
        IMenu.Current.Ask(new Question("", bodyId, answers) { OnClose = closeAction });

    private void ConnectionState(bool isConnected)
    {
        Log.Info($"{logTag}ConnectionState: {isConnected}");
        showConnectionPopup = true;
        if (!isConnected)
        {
            ladders.StopLoading();
        }
        ConnectionStatePopup();
    }

    private void PlayerAuthenticated()
    {
        Log.Info(logTag + "PlayerAuthenticated");
        ContinueSwitchToMultiplayer();
    }

    private void ContinueSwitchToMultiplayer()
    {
        playerProfile?.PreloadAvatar();
        if (!hasCheckedSavedData)
        {
            hasCheckedSavedData = true;
            MultiplayerPlayerData.CheckSavedData();
        }
        GetAllDataForTier(forceReload: false, lockDataIncrease: false);
        RivalsChangedEvent.Fire();
    }

    private void TierUnlocked(int tier)
    {
        if (CanUseMultiplayer())
        {
            GetAllDataForTier(forceReload: false, lockDataIncrease: false);
        }
    }

    private static Opponent? FindOpponent(RaceData raceData)
    {
        var tier = RaceManager.Instance.GetTierData(raceData.Tier);
        var start = instance?.ladders.GetStart(tier.tier) ?? 0;
        return raceData.Variant switch
        {
            RaceVariant.Influence => MultiplayerPlayerData.GetRankingOpponent(tier.tier, tier.influenceRaceGroup.CurrentStep),
            RaceVariant.Zone => FindAt(
                start + GameEngine.Random.Range(0, StreetRivals),
                tier.zoneRaceGroup.currentRank == ZoneRaceData.Rank.Amateur ? RaceDistance.Half : RaceDistance.Quarter),
            RaceVariant.Limited => FindAt(DrawPlace(start + tier.limitedRaceGroup.CurrentStep, tier.limitedRaceGroup.MaxStep)),
            RaceVariant.Modified => FindAt(start + tier.modifiedGroup.CurrentStep),
            RaceVariant.Master => FindAt(start + tier.masterRaceGroup.CurrentStep),
            _ => null,
        };

        Opponent? FindAt(int place, RaceDistance distance = RaceDistance.Quarter) => MultiplayerPlayerData.OpponentFromScorePosition(
            place, GameServices.GetLeaderboardBasedOnTierAndDistance(tier.tier, distance), forRanking: false);

        static int DrawPlace(int first, int end) => first < end ? GameEngine.Random.Range(first, end) : first;
    }

    private static int GetTargetTime(RaceData raceData) => raceData is ZoneRaceData street
        ? street.targetTime + GameEngine.Random.Range(-street.targetTimeModMinus, street.targetTimeModPlus)
        : raceData.targetTime;

    /// <summary>Lends a copy of the race the name and the picture of the player found, and a car that drives the reference time.</summary>
    private static void CreateMultiplayerRace(int referenceTime, Opponent found, RaceData raceData)
    {
        var race = raceData.Clone();
        var opponent = raceData.GetOpponent()!.Clone();
        var car = opponent.carParams!;
        (car.decalId, car.colorId) = (CarParams.RandomDecalId, CarParams.RandomColorId);
        (opponent.name, opponent.MpProfile) = (found.name, found.MpProfile);
        // All target times are those of a quarter mile.
        var simulator = new GameSimulator();
        simulator.Setup(car.Clone(), RaceDistance.Quarter, raceData.DifficultyRating);
        opponent.baseEngineMultPercent = simulator.FindBestEngineMult(referenceTime);
        race.opponent = opponent;
        opponent.MpProfile!.PreloadAvatar();

        var process = Process.Value;
        process.currentOpponent = new MultiplayerRacer(found.MpProfile!, car.id!);
        process.currentPlayer = new MultiplayerRacer(playerProfile!, RaceStart.ChooseCar(race)?.id ?? "");
        IMenu.Current.GoRace(race);
    }

    private sealed class State
    {
        public bool declinedMultiplayer;
        public bool lostConnectionInThisSession;
        public bool isInMultiplayerRace;
        public bool raceWasRestarted;
        public MultiplayerRacer? currentPlayer;
        public MultiplayerRacer? currentOpponent;
    }
}
