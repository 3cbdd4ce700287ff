using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Leads a new player into the game and tells every screen which features are open yet.</summary>
public sealed class TutorialManager : MonoSingleton<TutorialManager>
{
    public const string PrefsKey = "Tut";

    private const char SaveSeparator = '.';

    /// <summary>What works in the menu until the player has a car.</summary>
    private static readonly string[] DealerActions =
        ["buy_car", "cycle_car", "change_color", "change_car", "escape_shop", "shop_item", "shop_button", "skip_lootcrate"];

    /// <summary>While there are any, the only menu actions that work.</summary>
    public string[]? possibleActions;

    /// <summary>Lets the player go without the tutorial when it welcomes them.</summary>
    public bool tutorialSkipActive;

    /// <summary>Weak starts and lost races of the first race against an opponent.</summary>
    public int timesFailedPerfectStart;

    public int timesFailedOpponentRace;

    /// <summary>Drives that were begun anew because of early shifts.</summary>
    public int timesFailedShifting;

    /// <summary>The first rival race was lost, and neither a word of comfort nor a win has come since.</summary>
    private bool needsComfort;

    public static GameEvent StepChangedEvent { get; } = new();

    /// <summary>Raised with the open pane when there may be something new to say on it.</summary>
    public static GameEvent<PaneType> RefreshEvent { get; } = new();

    public TutorialStep Step { get; private set; }

    /// <summary>The lessons beside the road.</summary>
    public TutorialLessons Lessons { get; private set; } = new();

    public UpgradeTutorialStep UpgradeStep => Lessons.UpgradeStep;

    public MechanicTutorialStep MechanicStep => Lessons.MechanicStep;

    public CustomizeTutorialStep CustomizeStep => Lessons.CustomizeStep;

    public NitroTutorialStep NitroStep => Lessons.NitroStep;

    /// <summary>The pane that was shown last.</summary>
    public PaneType? currentPaneType { get; private set; }

    /// <summary>The player has been sent to the dealer for a first car.</summary>
    public bool ShouldBuyCar => Step is TutorialStep.BuyCar or TutorialStep.BuyCarReceivedMoney;

    public bool IsDone => Step == TutorialStep.TutorialFinished;

    private bool IsFirstStreetRace => Step is TutorialStep.ZoneRace or TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted;

    private bool IsFirstRivalRace => Step is TutorialStep.InfluenceRace or TutorialStep.InfluenceRaceExplained;

    private bool IsFirstBossRace => Step is TutorialStep.BossRace or TutorialStep.BossRaceExplained;

    private static RaceTier FirstTier => RaceManager.Instance.GetTierData(1);

    public bool StepIsDone(TutorialStep step) => Step >= step;

    /// <summary>Moves on without saving: what has only been shown is shown again after a restart.</summary>
    public void ChangeStep(TutorialStep step)
    {
        Step = step;
        if (IsDone)
        {
            FirstTier.UnlockAllRaces();
        }

        StepChangedEvent.Fire();
    }

    public bool IsActionRestricted(string action) =>
        !IsDone && possibleActions is { Length: > 0 } && !possibleActions.Contains(action);

    /// <summary>Notes the pane that has just been shown, and what may be done now.</summary>
    public void PaneLoaded(PaneType pane)
    {
        currentPaneType = pane;
        OpenIntroducedRaces();
        GuardActions();
    }

    /// <summary>Looks again at the pane that is open.</summary>
    public void Refresh()
    {
        if (currentPaneType is { } pane)
        {
            RefreshEvent.Fire(pane);
        }
    }

    /// <summary>Opens the first tier when the tutorial is behind the player.</summary>
    public void RefreshTut()
    {
        if (IsDone)
        {
            FirstTier.UnlockAllRaces();
        }
    }

    /// <summary>The menu has been built anew and shows its main pane.</summary>
    public void ResetPane() => currentPaneType = PaneType.Main;

    /// <summary>Hears what the player has done; what the current step doesn't wait for changes nothing.</summary>
    public void TutorialEventCompleted(TutorialEvent completed)
    {
        switch (completed)
        {
            case TutorialEvent.NameChosen:
                PlayerData.BossStatistics.CAN_SEND_BOSS_DEFFERENCES = true;
                SaveStep(TutorialStep.Start);
                Refresh();
                break;
            case TutorialEvent.SoloRaceFinished:
                SaveStep(TutorialStep.InitialOpponentRace);
                break;
            case TutorialEvent.FirstRaceFinishedWin:
                SaveStep(TutorialStep.BuyCar);
                NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.FirstRaceFinishedWin);
                break;
            case TutorialEvent.FirstRaceFinishedLoss:
                SaveStep(TutorialStep.InitialOpponentRaceLost);
                break;
            case TutorialEvent.CarBought when ShouldBuyCar:
                CarBought();
                break;
            case TutorialEvent.ZoneRaceStarted when Step is TutorialStep.ZoneRace or TutorialStep.ZoneRaceExplained:
                ChangeStep(TutorialStep.ZoneRaceStarted);
                break;
            case TutorialEvent.ZoneRaceWon when IsFirstStreetRace:
                SaveStep(TutorialStep.ZoneRaceWon);
                break;
            case TutorialEvent.ZoneRaceLost when IsFirstStreetRace:
                SaveStep(TutorialStep.ZoneRaceLost);
                break;
            case TutorialEvent.InfluenceRaceWon when IsFirstRivalRace:
                SaveStep(TutorialStep.InfluenceRaceWon);
                AnnounceRewards();
                break;
            case TutorialEvent.InfluenceRaceLost when IsFirstRivalRace:
                needsComfort = true;
                LeadToBoss();
                AnnounceRewards();
                break;
            case TutorialEvent.InfluenceRaceCongratulated when Step == TutorialStep.InfluenceRaceWon:
                LeadToBoss();
                break;
            case TutorialEvent.BossRaceWon when IsFirstBossRace || Step == TutorialStep.BossRaceLost:
                SaveStep(TutorialStep.BossRaceWon);
                break;
            case TutorialEvent.BossRaceLost when IsFirstBossRace:
                SaveStep(TutorialStep.BossRaceLost);
                break;
            case TutorialEvent.FinishedRaceAfterRanking:
                Log.Info("Changing step to daily, should check if first boss is beaten...");
                SaveStep(TutorialStep.DailyRace);
                break;
            case TutorialEvent.MechanicVisited when Step is TutorialStep.VisitMechanic or TutorialStep.VisitMechanicExplained:
                SaveStep(TutorialStep.DailyRace);
                break;
            case TutorialEvent.DailyRaceExplained when Step is TutorialStep.DailyRace or TutorialStep.DailyRaceExplained:
                SaveStep(TutorialStep.TutorialFinished);
                break;
            case TutorialEvent.SoloRacePedalRevved or TutorialEvent.SoloRaceTimeToShift or TutorialEvent.SoloRaceShifted:
                Log.Warning("Event not found");
                break;
            default:
                CompleteLesson(completed);
                break;
        }
    }

    public void FirstRaceRetryRejected()
    {
        SaveStep(TutorialStep.BuyCar);
        Refresh();
    }

    public void MovePlayerToDealer()
    {
        Log.Info("Move to dealer");
        Step = TutorialStep.BuyCarReceivedMoney;
        Save();
        IMenu.Current.Show(PaneType.CarShop);
    }

    public void SkipTutorial()
    {
        MovePlayerToDealer();
        Lessons.FinishAll();
        SaveStep(TutorialStep.TutorialFinished);
        RaceManager.Instance.Save();
    }

    /// <summary>Takes a finished race as what the current step waits for; it counts before the career moves on.</summary>
    public void RaceFinished(RaceVariant variant, bool hasWon)
    {
        if (IsDone)
        {
            return;
        }

        needsComfort &= !hasWon;
        if (TutorialRaces.GetEvent(Step, variant, hasWon, FirstTier.bossRaceGroup.CurrentBoss) is { } completed)
        {
            TutorialEventCompleted(completed);
        }

        if (!hasWon && StepIsDone(TutorialStep.BossRace))
        {
            TutorialEventCompleted(TutorialEvent.LostARace);
        }
    }

    /// <summary>Whether the map has a word of comfort for the first lost rival race; it is said once.</summary>
    public bool TakeComfort()
    {
        var isDue = needsComfort && Step == TutorialStep.BossRace && UpgradeStep == UpgradeTutorialStep.Finished;
        needsComfort &= !isDue;
        return isDue;
    }

    public void RaceLoaded()
    {
        if (Step == TutorialStep.SoloRace)
        {
            Analytics.ReportEvent("race_tutorial_1");
        }
        else if (Step is TutorialStep.InitialOpponentRace or TutorialStep.InitialOpponentRaceLost)
        {
            Analytics.ReportEvent("race_tutorial_2");
        }
        else if (IsFirstStreetRace)
        {
            Analytics.ReportEvent("race_tutorial_3");
        }
    }

    public void WillQuickRestartRace()
    {
        if (Step == TutorialStep.InitialOpponentRace)
        {
            GameAnalytics.timesRestartedInitialOpponentRace++;
        }
        else if (Step == TutorialStep.SoloRace)
        {
            GameAnalytics.timesRestartedSoloRace++;
        }
    }

    public void PlayerLostRace(RaceVariant variant)
    {
        if (Step == TutorialStep.InitialOpponentRace)
        {
            GameAnalytics.timesRestartedInitialOpponentRace++;
        }
        else if (IsFirstStreetRace)
        {
            GameAnalytics.timesLostFirstStreetRace++;
        }
        else if (IsFirstLadderRace(variant))
        {
            GameAnalytics.timesLostFirstRankingRace++;
        }
    }

    public void PlayerWonRace(RaceVariant variant)
    {
        if (Step == TutorialStep.SoloRace)
        {
            Analytics.ReportEvent("gear_change_fail_tutorial_first_race", "repeat_tutorial_race_1", GameAnalytics.timesRestartedSoloRace);
        }
        else if (Step == TutorialStep.InitialOpponentRace)
        {
            Analytics.ReportEvent(
                "gear_change_fail_tutorial_second_race", "repeat_tutorial_race_2", GameAnalytics.timesRestartedInitialOpponentRace);
        }
        else if (IsFirstStreetRace)
        {
            Analytics.ReportEvent("tutorial_race3_win", "lose_amount_race_3_win", GameAnalytics.timesLostFirstStreetRace);
        }
        else if (IsFirstLadderRace(variant))
        {
            Analytics.ReportEvent("tutorial_ladder_win", "lose_amount_race_ladder_win", GameAnalytics.timesLostFirstRankingRace);
        }
    }

    public void Load()
    {
        Step = TutorialStep.NotStarted;
        Lessons = new TutorialLessons();
        needsComfort = false;
        possibleActions = null;
        if (SaveManager.Instance.HasValue(PrefsKey))
        {
            SaveManager.Instance.TryLoadBlock(PrefsKey, LoadFromString);
        }

        // The daily race is told of right after the first boss; older games may have kept that step through a whole career.
        if (!IsDone && FirstTier.bossRaceGroup.CurrentBoss > (StepIsDone(TutorialStep.DailyRace) ? 1 : 0))
        {
            // Only the lessons were lost; they would wait for a boss who is beaten.
            Lessons.FinishAll();
            Step = TutorialStep.TutorialFinished;
        }

        if (Step == TutorialStep.NotStarted)
        {
            StartTutorial();
        }
        else if (IsDone)
        {
            FirstTier.UnlockAllRaces();
        }
        else
        {
            LockRaces();
            OpenIntroducedRaces();
            Refresh();
        }
    }

    public void Save() =>
        SaveManager.Instance.SetString(PrefsKey, string.Join(SaveSeparator, [(int)GetStepToSave(), .. Lessons.Saved]));

    public void StartTutorial()
    {
        ChangeStep(TutorialStep.ChooseName);
        LockRaces();
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        CarManager.CarBoughtEvent.Add(_ => GuardActions());
        AppStateEventDispatcher.WillQuit.Add(AppWillQuit);
        Load();
    }

    /// <summary>Reports on which race a player gave up.</summary>
    private void AppWillQuit()
    {
        if (IsFirstStreetRace && GameAnalytics.timesLostFirstStreetRace > 0)
        {
            Analytics.ReportEvent("tutorial_race3_lose", "lose_amount_race_3_lose", GameAnalytics.timesLostFirstStreetRace);
        }
        else if (IsFirstRivalRace && GameAnalytics.timesLostFirstRankingRace > 0)
        {
            Analytics.ReportEvent("tutorial_ladder_lose", "lose_amount_race_ladder_lose", GameAnalytics.timesLostFirstRankingRace);
        }
    }

    /// <summary>Keeps a player without a car at the dealer's; whoever has strayed elsewhere finds the way back.</summary>
    private void GuardActions() => possibleActions =
        !ShouldBuyCar ? null
        : CarManager.Instance.PlayerHasAnyCars || currentPaneType is not (PaneType.Main or PaneType.CarShop) ? [.. DealerActions, "escape"]
        : DealerActions;

    /// <summary>Opens the first tier's races as far as the road has led past them.</summary>
    private void OpenIntroducedRaces()
    {
        Open(RaceVariant.Zone, TutorialStep.ZoneRace);
        Open(RaceVariant.Influence, TutorialStep.ZoneRaceStarted);
        Open(RaceVariant.Boss, TutorialStep.InfluenceRaceWon);
        FirstTier.mechanicUnlocked |= StepIsDone(TutorialStep.VisitMechanic);
    }

    private void Open(RaceVariant variant, TutorialStep from)
    {
        if (StepIsDone(from))
        {
            FirstTier.UnlockRace(variant);
        }
    }

    /// <summary>Moves on for good.</summary>
    private void SaveStep(TutorialStep step)
    {
        ChangeStep(step);
        Save();
    }

    private void CarBought()
    {
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.CarBought_Dealer);
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.CarBought_Garage);
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.CarBought_RacePane);
        Lessons.CustomizeStep = CustomizeTutorialStep.Started;
        SaveStep(TutorialStep.ZoneRace);
        Refresh();
    }

    private void LeadToBoss()
    {
        Lessons.MechanicStep = MechanicTutorialStep.Started;
        SaveStep(TutorialStep.BossRace);
        Refresh();
    }

    private static void AnnounceRewards()
    {
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.InfluenceRaceWon_FreeStuff);
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.InfluenceRaceWon_Vip);
    }

    private void CompleteLesson(TutorialEvent completed)
    {
        if (!Lessons.Complete(completed))
        {
            return;
        }

        Save();
        if (completed == TutorialEvent.UpgradeChanged)
        {
            StepChangedEvent.Fire();
        }
    }

    private bool IsFirstLadderRace(RaceVariant variant) => IsFirstRivalRace && variant == RaceVariant.Influence;

    /// <summary>Whoever leaves between an explanation and its race hears it again.</summary>
    private TutorialStep GetStepToSave() => Step switch
    {
        TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted => TutorialStep.ZoneRace,
        TutorialStep.InfluenceRaceExplained => TutorialStep.InfluenceRace,
        TutorialStep.BossRaceExplained => TutorialStep.BossRace,
        TutorialStep.DailyRaceExplained => TutorialStep.DailyRace,
        _ => Step,
    };

    private void LoadFromString(string saved)
    {
        if (saved == "")
        {
            return;
        }

        var fields = Array.ConvertAll(
            saved.Split(SaveSeparator), field => int.Parse(field, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture));
        Lessons.Load(fields.AsSpan(1));
        var step = (TutorialStep)fields[0];

        // Older games ended with a lesson on saving, which nothing asks for any more.
        Step = step is TutorialStep.SaveToGoogle or TutorialStep.SaveToGoogleExplained ? TutorialStep.TutorialFinished : step;
    }

    private static void LockRaces()
    {
        FirstTier.LockAllRaces();
        FirstTier.UnlockRace(RaceVariant.Limited);
        FirstTier.UnlockRace(RaceVariant.Modified);
    }
}
