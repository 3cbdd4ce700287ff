using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.Scenarios;

/// <summary>A whole career, each car and upgrade paid from races: from the first street to the last boss, and every kind of race beside them.</summary>
internal static class WholeCareerScenario
{
    private static readonly RaceVariant[] Kinds =
    [
        RaceVariant.Influence, RaceVariant.Boss, RaceVariant.Zone, RaceVariant.Daily, RaceVariant.Limited,
        RaceVariant.Master, RaceVariant.Minigame,
    ];

    public static void Play(Robot robot)
    {
        Scenarios.StartBeyondLessons(robot);
        var player = new CareerPlayer(robot, takesPictures: false);
        var owner = new CarOwner(robot);
        // What was lost is tried again with a faster car only.
        (RaceData Race, int Time)? lost = null;
        while (RaceManager.Instance.UnlockedTier <= RaceManager.Instance.TierCount)
        {
            var tier = RaceManager.Instance.GetTierData(RaceManager.Instance.UnlockedTier);
            owner.Spend(tier.tier);
            var time = CarManager.Instance.CurrentPlayerCar!.GetSimdQuarterTime();
            var (kind, race) = ChooseRace(tier, candidate => time + Driver.LostMillis < candidate.targetTime && (candidate, time) != lost);
            if (!player.RaceOnMap(tier.tier, kind))
            {
                lost = (race, time);
            }
        }
        DriveTheOthers(robot, player, owner);
        robot.Expect("every kind of race has been driven", Kinds.All(player.Races.ContainsKey));
    }

    /// <summary>The races beside the way through the tiers.</summary>
    private static void DriveTheOthers(Robot robot, CareerPlayer player, CarOwner owner)
    {
        player.RaceOnMap(RaceManager.Instance.TierCount, MapItem.Type.RaceMaster);
        robot.Expect("the suspect is caught", player.RaceBeside("Daily race"));
        var sponsored = RaceManager.Instance.GetTierData(1).limitedRaceGroup.GetCurrentRace();
        owner.Take(sponsored.requiredCarId!, sponsored.targetTime);
        robot.Expect("the sponsor is content", player.RaceBeside("Sponsored"));
        player.RaceBeside("Lucky race");
    }

    /// <summary>The boss if he can be beaten, else a rival, else the street.</summary>
    private static (MapItem.Type Kind, RaceData Race) ChooseRace(RaceTier tier, Predicate<RaceData> canWin)
    {
        var (boss, rival) = (tier.bossRaceGroup, tier.influenceRaceGroup);
        return canWin(boss.GetCurrentRace()) ? (MapItem.Type.RaceBoss, boss.GetCurrentRace())
            : rival.CanRace() && canWin(rival.GetCurrentRace()) ? (MapItem.Type.RaceInfluence, rival.GetCurrentRace())
            : (MapItem.Type.RaceZone, tier.zoneRaceGroup.GetCurrentRace());
    }
}
