/*
 * Keeps track of the selected race and starts it. Every selection ends in SelectRace, which moves
 * the highlight and has LoadRaceInfo fill the info bar and currentChosenRace. RaceAction reads
 * that race together with lastSelectedRaceItem, and records the kind started in lastChosenType,
 * from which SelectLastRace can later restore the selection.
 */
using VortaRun.Engine;
using VortaRun.Game.GamesService;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

// Which race is selected, and its start.
public sealed partial class MapPane
{
    private RaceData? currentChosenRace;
    private RaceMapItem? lastSelectedRaceItem;

    /// <summary>Selects what matters most now: the masters, the boss, the rivals, or the street.</summary>
    public void SelectFirstRace(RaceTier tier)
    {
        // The first match wins, so a boss who can be raced hides open rival races. Masters also
        // need an unlocked tier above the tier count: with 5 tiers, UnlockedTier must be 6. The
        // street is the fallback and is not checked.
        var type = tier.masterRaceGroup.CanRace() && RaceManager.Instance.UnlockedTier > RaceManager.Instance.TierCount ? MapItem.Type.RaceMaster
            : tier.bossRaceGroup.CanRace() ? MapItem.Type.RaceBoss
            : tier.influenceRaceGroup.CanRace() ? MapItem.Type.RaceInfluence
            : MapItem.Type.RaceZone;
        Log.Info($"First race of tier {tier.tier}: {type}");
        // The kind is chosen from the given tier but looked up on the shown page, so that tier's
        // page should be current.
        ForceSelect(type);
    }

    /// <summary>Selects the kind that was raced last, if there is another race of it.</summary>
    public void SelectLastRace(RaceTier tier)
    {
        // All three must hold: a kind was started before, the shown page has a race item of it
        // with a group, and that group can still be raced.
        if (lastChosenType is { } type && CurrentPage.GetItem(type) is RaceMapItem { raceGroup: { } group } && group.CanRace())
        {
            ForceSelect(type);
        }
        else
        {
            SelectFirstRace(tier);
        }
    }

    /// <summary>Selects the item of a kind on the shown page; without one nothing changes.</summary>
    public void ForceSelect(MapItem.Type type)
    {
        if (CurrentPage.GetRaceItem(type) is { } item)
        {
            SelectRace(item);
        }
    }

    public void SelectRace(RaceMapItem item)
    {
        // Selecting the same item again must not switch its animation off, but it does reload its
        // race info.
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
        // Nothing is started here; the player has to press again once a race has been selected.
        if (lastSelectedRaceItem == null || currentChosenRace == null)
        {
            Log.Error("Attempting to race without a selected race, will try to select");
            SelectFirstRace(currentTierData!);
        }
        else if (lastSelectedRaceItem.type == MapItem.Type.RaceDaily)
        {
            MenuControl.instance!.ShowPane(PaneType.Daily, canBackToPrevious: true);
        }
        else
        {
            // Noted before the scene changes, so the choice is known on return. Daily races leave
            // it untouched, as they only open another pane.
            lastChosenType = lastSelectedRaceItem.type;
            // GoRaceMultiplayer is tried only when multiplayer is available. If it returns false,
            // the same race starts in the ordinary way.
            if (!MultiplayerController.CanUseMultiplayer() || !MultiplayerController.GoRaceMultiplayer(currentChosenRace))
            {
                MenuControl.instance!.GoRace(currentChosenRace);
            }
        }
    }

    public void ZoneRankChosen(ZoneRaceData.Rank rank)
    {
        raceInfoBar.ZoneRankChosen(rank);
        // Another rank can mean another race, so it is fetched again after the bar has taken the
        // rank; otherwise RaceAction would start the one loaded at selection.
        currentChosenRace = currentTierData!.zoneRaceGroup.GetCurrentRace();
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
        // Selecting the race is enough to settle these hints; it need not be started.
        if (item.type == MapItem.Type.RaceBoss)
        {
            NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.RaceMap2);
        }
        else if (item.type == MapItem.Type.RaceZone)
        {
            NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.FirstRaceFinishedWin);
        }
    }
}
