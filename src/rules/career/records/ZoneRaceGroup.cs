using System.Numerics;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The three street races of a tier, one for each rank.</summary>
public sealed class ZoneRaceGroup : RaceGroup<ZoneRaceData>
{
    public ZoneRaceGroup()
    {
        mapPosition = new Vector2(-200, 200);
        races =
        [
            new ZoneRaceData { rank = ZoneRaceData.Rank.Rookie },
            new ZoneRaceData { rank = ZoneRaceData.Rank.Amateur },
            new ZoneRaceData { rank = ZoneRaceData.Rank.Pro },
        ];
    }

    /// <summary>The rank chosen on the map; not saved.</summary>
    [field: NonSerialized]
    public ZoneRaceData.Rank currentRank { get; private set; }

    public override string DefaultNameId => "map_label_zone";

    public override string DefaultDescriptionId => "map_desc_zone";

    public void SetRank(ZoneRaceData.Rank rank) => currentRank = rank;

    public override ZoneRaceData GetCurrentRace() => GetRaceForRank(currentRank);

    /// <summary>The hardest rank that the player's car has a chance in.</summary>
    public ZoneRaceData.Rank GetHighestRank()
    {
        if (CarManager.Instance.CurrentPlayerCar is not { } car || car.Data.tier < Tier)
        {
            return ZoneRaceData.Rank.Rookie;
        }

        return HasChance(ZoneRaceData.Rank.Pro) ? ZoneRaceData.Rank.Pro
            : HasChance(ZoneRaceData.Rank.Amateur) ? ZoneRaceData.Rank.Amateur
            : ZoneRaceData.Rank.Rookie;

        bool HasChance(ZoneRaceData.Rank rank) => GetRaceForRank(rank) is var race
            && RaceChances.GetDifficulty(race, car.GetSimdTime(race.distance)) != RaceDifficulty.Impossible;
    }

    public override void ResetProgress() => currentRank = ZoneRaceData.Rank.Rookie;

    /// <summary>The race of a rank; a rank beyond the last gives the last.</summary>
    public ZoneRaceData GetRaceForRank(ZoneRaceData.Rank rank) => races[Math.Clamp((int)rank, 0, races.Length - 1)];
}
