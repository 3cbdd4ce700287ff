using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

/// <summary>The career's main screen: a map for each tier, and the race that the player has selected on it.</summary>
public sealed partial class MapPane : Pane
{
    private static readonly PerRun<MapItem.Type?> Process = new(() => null);

    private int currentTierIndex;
    private RaceTier? currentTierData;
    private bool hasPages;

    public required RaceInfoBar raceInfoBar { get; init; }

    public required ChosenRaceIndicator chosenRaceIndicator { get; init; }

    public required MapTierList list { get; init; }

    public required MapTierDisplay tierDisplay { get; init; }

    /// <summary>The pages from the first tier on.</summary>
    public required MapTier[] tiers { get; init; }

    /// <summary>Lead to the neighbouring tiers.</summary>
    public required TierArrow previousTier { get; init; }

    public required TierArrow nextTier { get; init; }

    /// <summary>The times of the player's friends.</summary>
    public required LeaderboardsPane leaderboards { get; init; }

    /// <summary>The kind of the last race started from the map; menu scenes come and go meanwhile.</summary>
    public static MapItem.Type? lastChosenType
    {
        get => Process.Value;
        set => Process.Value = value;
    }

    /// <inheritdoc cref="GameSessionInfo.lastChosenTier"/>
    public static ref int? lastChosenTier => ref GameSessionInfo.lastChosenTier;

    private MapTier CurrentPage => tiers[currentTierIndex];

    public override void WillShow()
    {
        base.WillShow();
        if (!hasPages)
        {
            CreatePages();
        }
        Refresh();
        if (pendingDemoTier is { } newTier)
        {
            ShowTier(newTier - 1);
        }
        else
        {
            ShowLastTier();
        }
        OfferFreeRefill();
        ConsoleAfterLostRivalRace();
        NoteVisit();
        raceInfoBar.Refresh();
        list.SnapToCurrentElement();
    }

    public override void ShowFinished()
    {
        base.ShowFinished();
        if (pendingDemoTier is { } newTier)
        {
            PlayNewTierDemo(newTier - 1);
        }
        else
        {
            OfferFuelForVideo();
            if (!PopupManager.HasActivePopups())
            {
                Rater.Instance.Show(Rater.MapTrigger);
            }
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        raceInfoBar.Refresh();
        foreach (var page in tiers)
        {
            page.Refresh();
        }
        SetupDailyRefresh();
    }

    public void ShowLastTier()
    {
        if (!TutorialManager.Instance.IsDone)
        {
            lastChosenTier = 1;
        }
        ShowTier(lastChosenTier ?? CarManager.Instance.CurrentPlayerCarTier);
    }

    public void ShowTier(int tier)
    {
        Log.Info($"Trying to show tier: {tier}");
        lastChosenTier = raceInfoBar.currentTier = tier;
        currentTierIndex = tier - 1;
        if (InfoBar.instance is { } bar)
        {
            bar.currentRaceTier = tier;
        }
        if (RaceManager.Instance.UnlockedTier < tier)
        {
            raceInfoBar.SetForLocked(tier, RaceManager.Instance.GetBossGroup(currentTierIndex).MainBossMapPicId);
        }
        else
        {
            currentTierData = RaceManager.Instance.GetTierData(tier);
            SelectLastRace(currentTierData);
            raceInfoBar.SetForUnlocked();
        }
        tierDisplay.SetTier(tier);
        leaderboards.SetTier(tier);
        previousTier.Show(tier - 1);
        nextTier.Show(tier + 1);
        list.ForceCurrentElementIndex(currentTierIndex);
    }

    /// <summary>The player has turned to another tier, where nothing is chosen yet.</summary>
    public void TierChanged(int tier)
    {
        lastChosenType = null;
        ShowTier(tier);
    }

    /// <summary>Looks again whether other players can be met.</summary>
    public void RefreshMultiplayerStatus()
    {
        foreach (var page in tiers)
        {
            page.RefreshMultiplayerStatus();
        }
        raceInfoBar.Refresh();
    }

    public void ShowSpecialRaces(RaceTier tierData) => MenuControl.instance!.ShowSpecialRacesPane(tierData);

    protected override void OnEnabled() => GameServices.PlayerAuthdEvent.Add(PlayerAuthenticated);

    protected override void OnDisabled()
    {
        GameServices.PlayerAuthdEvent.Remove(PlayerAuthenticated);
        fuelVideo.Cancel();
    }

    private static void NoteVisit()
    {
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.RaceMap);
        if (NewFeatureIndicatorController.IsActiveOrDoned(NewFeatureTrigger.InfluenceRaceWon_FreeStuff, NewFeatureTrigger.InfluenceRaceWon_Vip))
        {
            NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.RaceMap2);
        }
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.CarBought_RacePane);
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.RaceMap);
    }

    /// <summary>Fills the map when it is first needed.</summary>
    private void CreatePages()
    {
        hasPages = true;
        list.control = this;
        raceInfoBar.rankChooser.control = this;
        foreach (var (page, tier) in tiers.Zip(RaceManager.Instance.tiers))
        {
            page.Init(this);
            page.CreateItems(tier);
        }
        list.MoveToEnd();
        pendingDemoTier = RaceManager.Instance.GetLowestPendingDemoTier();
    }

    private void PlayerAuthenticated()
    {
        Log.Info("[AMP] Player logged to gps!");
        Refresh();
    }

    /// <summary>Looks again when the next daily race opens.</summary>
    private void SetupDailyRefresh()
    {
        CancelInvoke(Refresh);
        if (DailyManager.Instance.CooldownSeconds is > 0 and var seconds)
        {
            Invoke(Refresh, seconds);
        }
    }
}
