using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The career's main screen: a map for each tier, and the race that the player has selected on it.</summary>
public sealed class MapPane : Pane
{
    private static readonly PerRun<MapItem.Type?> Process = new(() => null);

    private readonly MapHelp help = new();
    private int currentTierIndex;
    private RaceTier? currentTierData;
    private RaceData? currentChosenRace;
    private RaceMapItem? lastSelectedRaceItem;

    /// <summary>The races that were selected when the player left the map to come back.</summary>
    private RaceMapItem? resumedRaceItem;

    /// <summary>The kind of race to which the player is being sent.</summary>
    private MapItem.Type? requestedType;

    /// <summary>There is none before the map is first shown.</summary>
    private NewTierDemo? newTierDemo;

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

    /// <summary>The kind of race that the player has started last; menu scenes come and go meanwhile.</summary>
    public static MapItem.Type? lastChosenType
    {
        get => Process.Value;
        private set => Process.Value = value;
    }

    /// <inheritdoc cref="GameSessionInfo.lastChosenTier"/>
    public static ref int? lastChosenTier => ref GameSessionInfo.lastChosenTier;

    /// <summary>The player knew on coming here which race it would be; a lesson that names another one leaves it selected.</summary>
    public bool IsRaceChosen { get; private set; }

    private MapTier CurrentPage => tiers[currentTierIndex];

    /// <summary>Lets the next visit begin with races of a kind.</summary>
    public void OpenOn(MapItem.Type type) => requestedType = type;

    public override void WillResume()
    {
        resumedRaceItem = lastSelectedRaceItem;
        // Another car was chosen for these races, unless it may not enter them.
        if (CarManager.Instance.CurrentPlayerCarTier <= raceInfoBar.currentTier)
        {
            lastChosenTier = raceInfoBar.currentTier;
        }
    }

    public override void WillShow()
    {
        base.WillShow();
        if (newTierDemo == null)
        {
            CreatePages();
        }
        Refresh();
        IsRaceChosen = false;
        if (newTierDemo?.pendingDemoTier is { } newTier)
        {
            ShowTier(newTier - 1);
        }
        else
        {
            ShowLastTier();
            var chosen = requestedType is { } type ? CurrentPage.GetRaceItem(type) : resumedRaceItem;
            if (chosen is { raceGroup: { } group } item && item == CurrentPage.GetRaceItem(item.type) && group.CanRace())
            {
                SelectRace(item);
                IsRaceChosen = true;
            }
            MapHelp.OfferFreeRefill();
        }
        (resumedRaceItem, requestedType) = (null, null);
        MapHelp.ConsoleAfterLostRivalRace();
        NoteVisit();
        raceInfoBar.Refresh();
        list.SnapToCurrentElement();
    }

    public override void ShowFinished()
    {
        base.ShowFinished();
        if (newTierDemo is { pendingDemoTier: not null } demo)
        {
            demo.PlayNewTierDemo();
        }
        else
        {
            // The lessons lead from race to race over the map alone.
            Offers.Sell(static _ => MainPrompts.StartRemotePack(), PaneType.RaceMap, isFirst: true);
            Offers.Sell(static menu => (menu.mapPane as MapPane)?.OfferHelp(), PaneType.RaceMap);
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

    public void ShowLastTier() => ShowTier(NextRace.Tier);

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
            ForceSelect(NextRace.GetType(currentTierData));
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

    /// <summary>The map has rolled to a tier that has just opened.</summary>
    public void SlowRollFinished() => newTierDemo!.Finish(currentTierIndex + 1);

    /// <summary>Selects the races of a kind on the shown page; places that only lead on leave the selection as it is.</summary>
    public void ForceSelect(MapItem.Type type)
    {
        if (CurrentPage.GetRaceItem(type) is { raceGroup: not null } item)
        {
            SelectRace(item);
        }
    }

    public void SelectRace(RaceMapItem item)
    {
        if (lastSelectedRaceItem != item)
        {
            lastSelectedRaceItem?.ToggleAnim(false);
        }
        item.ToggleAnim(true);
        chosenRaceIndicator.SetItem(item.Transform);
        item.SetActive(true);
        LoadRaceInfo(item);
        lastSelectedRaceItem = item;
    }

    /// <summary>The first press selects a race, the second one starts it.</summary>
    public void PlayerSelectedRace(RaceMapItem item)
    {
        if (item == lastSelectedRaceItem)
        {
            RaceAction();
        }
        else
        {
            SelectRace(item);
        }
    }

    /// <summary>Starts the selected race.</summary>
    public void RaceAction()
    {
        if (lastSelectedRaceItem == null || currentChosenRace == null)
        {
            Log.Error("Attempting to race without a selected race, will try to select");
            ForceSelect(NextRace.GetFirstType(currentTierData!));
        }
        else if (lastSelectedRaceItem.type == MapItem.Type.RaceDaily)
        {
            MenuControl.instance!.ShowPane(PaneType.Daily, canBackToPrevious: true);
        }
        else
        {
            lastChosenType = lastSelectedRaceItem.type;
            if (!MultiplayerController.CanUseMultiplayer() || !MultiplayerController.GoRaceMultiplayer(currentChosenRace))
            {
                MenuControl.instance!.GoRace(currentChosenRace);
            }
        }
    }

    public void ZoneRankChosen(ZoneRaceData.Rank rank)
    {
        raceInfoBar.ZoneRankChosen(rank);
        currentChosenRace = currentTierData!.zoneRaceGroup.GetCurrentRace();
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

    protected override void OnEnabled()
    {
        GameServices.PlayerAuthdEvent.Add(PlayerAuthenticated);
        CarManager.CarsChangedEvent.Add(raceInfoBar.Refresh);
    }

    protected override void OnDisabled()
    {
        GameServices.PlayerAuthdEvent.Remove(PlayerAuthenticated);
        CarManager.CarsChangedEvent.Remove(raceInfoBar.Refresh);
        help.Cancel();
    }

    private void OfferHelp()
    {
        if (!help.OfferFuelForVideo())
        {
            Rater.Instance.Show(Rater.MapTrigger);
        }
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
        list.control = this;
        raceInfoBar.rankChooser.control = this;
        foreach (var (page, tier) in tiers.Zip(RaceManager.Instance.tiers))
        {
            page.Init(this);
            page.CreateItems(tier);
        }
        list.MoveToEnd();
        newTierDemo = new NewTierDemo(list);
    }

    private void LoadRaceInfo(RaceMapItem item)
    {
        Log.Info($"Trying to load race info for: {item.type}");
        if (item.raceGroup is not { } group)
        {
            Log.Warning("Not implemented");
            return;
        }
        raceInfoBar.LoadRace(group);
        currentChosenRace = group.CurrentRace;
        if (item.type == MapItem.Type.RaceBoss)
        {
            NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.RaceMap2);
        }
        else if (item.type == MapItem.Type.RaceZone)
        {
            NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.FirstRaceFinishedWin);
        }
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
