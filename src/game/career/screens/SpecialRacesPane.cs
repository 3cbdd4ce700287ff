using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The races beside the career: against other players, for sponsors, each day, at events and for luck.</summary>
public sealed class SpecialRacesPane : Pane
{
    private const string TierSaveKeyToEnsureProperVersionForSpecialRacesPaneAfterNoTierRace = "Special_race_set_from_tier";

    private RaceTier? currentTierData;

    /// <summary>Has no item for the daily race, which nobody keeps closed.</summary>
    public SpecialRacesRaceItem[] raceItems = [];

    /// <summary>The town of the tier from which the player came.</summary>
    public MapTown? bgRenderer;

    public required SponsoredRaceWindow sponsoredRace { get; init; }

    public int currentTier { get; private set; } = 1;

    private static MenuControl Menu => MenuControl.instance!;

    /// <summary>Opens the races of a tier.</summary>
    public void SetUp(RaceTier tier)
    {
        Log.Info($"Setting Up SpecialRacesPane... came from tier: {tier.tier}");
        (currentTier, currentTierData) = (tier.tier, tier);
    }

    /// <summary>Notes the tier whose races are shown after a race that belongs to none.</summary>
    public static void SaveTier(int tier) =>
        GameEngine.Preferences.SetInt(TierSaveKeyToEnsureProperVersionForSpecialRacesPaneAfterNoTierRace, tier);

    /// <summary>Shows the races again to a player who comes back; after a race that belongs to no tier, those of the tier left for it.</summary>
    public void SetWithTier(int tier, bool isNoTierRace)
    {
        Log.Info($" SetWithTier, tier: {tier}");
        currentTier = isNoTierRace
            ? GameEngine.Preferences.GetInt(TierSaveKeyToEnsureProperVersionForSpecialRacesPaneAfterNoTierRace, NextRace.Tier)
            : tier;
        currentTierData = GameData.instance.raceTiers[currentTier - 1];
        RefreshItems();
    }

    public override void WillShow()
    {
        base.WillShow();
        Log.Info($"Showing SpecialRacesPane... came from tier: {currentTier}");
        RefreshItems();
        NewFeatureIndicatorController.ActiveTrigger(NewFeatureTrigger.SpecialRacesPane);
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.BossRaceWon);
    }

    public override void ShowFinished()
    {
        base.ShowFinished();
        sponsoredRace.Resume();
    }

    public void VersusAction()
    {
        if (IsOpen(MapItem.Type.Versus))
        {
            SaveCurrentTier();
            NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.BossRaceWonID18);
            Menu.ShowVersus(currentTier);
        }
    }

    /// <summary>Presents the tier's next race for a sponsor.</summary>
    public void SponsoredAction()
    {
        if (!IsOpen(MapItem.Type.RaceModified) || currentTierData!.limitedRaceGroup.IsCompleted)
        {
            return;
        }
        NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.BossRaceWonID9);
        sponsoredRace.ShowFor(currentTierData.limitedRaceGroup.GetCurrentRace());
    }

    public void DailyAction()
    {
        SaveCurrentTier();
        Menu.ShowPane(PaneType.Daily, canBackToPrevious: true);
    }

    public void EventAction()
    {
        if (IsOpen(MapItem.Type.GameEvent))
        {
            SaveCurrentTier();
            NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.BossRaceWonID13);
            Menu.ShowGameEvents();
        }
    }

    public void MinigameAction()
    {
        if (IsOpen(MapItem.Type.Minigame))
        {
            SaveCurrentTier();
            NewFeatureIndicatorController.DoneTrigger(NewFeatureTrigger.BossRaceWonID4);
            Menu.ShowPane(PaneType.Minigame, canBackToPrevious: true);
        }
    }

    public SpecialRacesRaceItem? GetItemFromType(MapItem.Type type)
    {
        var item = Array.Find(raceItems, item => item.type == type);
        if (item == null)
        {
            Log.Error(" selected raceItem with no definied type...");
        }
        return item;
    }

    /// <summary>Names the boss, counted from 0 in a tier counted from 0, who keeps races closed.</summary>
    private static void ShowRequiredBossPopup(int boss, int tier) =>
        BossRequirementPopup.Open(RaceManager.Instance.GetBossGroup(tier).races[BossRaceGroup.GetRace(boss)]);

    private bool IsOpen(MapItem.Type type)
    {
        if (GetItemFromType(type) is not { } item)
        {
            return false;
        }
        if (item.IsGrayedOut())
        {
            Log.Info($"{type} item is locked, should beat boss: {item.bossBeatenToUnlock} in tier: {item.bossesTierToUnlock}");
            ShowRequiredBossPopup(item.bossBeatenToUnlock, item.bossesTierToUnlock);
        }
        return !item.IsGrayedOut();
    }

    private void SaveCurrentTier() => SaveTier(currentTier);

    private void RefreshItems()
    {
        foreach (var item in raceItems)
        {
            item.CheckIfShouldBeGrayedOut(currentTier);
        }
        if (bgRenderer != null)
        {
            bgRenderer.Tier = currentTier;
        }
    }
}
