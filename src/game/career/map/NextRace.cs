using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The race on which the map opens, so that the main screen can name it beforehand.</summary>
public static class NextRace
{
    /// <summary>A tier that has just opened, or else one that can be raced, also with a car that is ahead of its time.</summary>
    public static int Tier => !TutorialManager.Instance.IsDone
        ? 1
        : RaceManager.Instance.GetLowestPendingDemoTier()
            ?? Math.Min(MapPane.lastChosenTier ?? CarManager.Instance.CurrentPlayerCarTier, RaceManager.Instance.UnlockedTier);

    /// <summary>The kind that was raced last, if there is another race of it; the lessons lead from kind to kind.</summary>
    public static MapItem.Type GetType(RaceTier tier) =>
        MapPane.lastChosenType is { } last
        && TutorialManager.Instance.StepIsDone(TutorialStep.BossRaceWon)
        && RaceManager.Instance.GetLowestPendingDemoTier() != tier.tier
        && GetGroup(tier, last) is { } group
        && group.CanRace()
            ? last
            : GetFirstType(tier);

    /// <summary>What matters most now: the masters, the boss, the rivals, or the street.</summary>
    public static MapItem.Type GetFirstType(RaceTier tier) =>
        tier.masterRaceGroup.CanRace() && RaceManager.Instance.UnlockedTier > RaceManager.Instance.TierCount ? MapItem.Type.RaceMaster
        : tier.bossRaceGroup.CanRace() ? MapItem.Type.RaceBoss
        : tier.influenceRaceGroup.CanRace() ? MapItem.Type.RaceInfluence
        : MapItem.Type.RaceZone;

    public static RaceGroup? GetGroup(RaceTier tier, MapItem.Type type) => type switch
    {
        MapItem.Type.RaceMaster => tier.masterRaceGroup,
        MapItem.Type.RaceBoss => tier.bossRaceGroup,
        MapItem.Type.RaceInfluence => tier.influenceRaceGroup,
        MapItem.Type.RaceZone => tier.zoneRaceGroup,
        _ => null,
    };
}
