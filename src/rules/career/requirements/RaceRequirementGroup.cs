namespace VortaRun.Rules;

/// <summary>What a race asks of the player's car.</summary>
public sealed class RaceRequirementGroup
{
    public RaceRequirementGroup(RaceData raceData)
    {
        this.raceData = raceData;
        allowedTiers = raceData.GetAllowedTiers();
        switch (raceData)
        {
            case LimitedRaceData race:
                carRequired = race.requiredCarId;
                break;
            case ModifiedRaceData race:
                ratingRequired = race.maxRating;
                break;
            case EventRaceData race when race.HasRequiredCar:
                carRequired = race.reqCarId;
                break;
            case EventRaceData race when race.HasRequiredPartLevel:
                partLevelRequired = race.reqPartsLevel;
                break;
            case EventRaceData race when race.HasRequiredSubPartRarity:
                subPartRarityRequired = (SubPartRarity)race.reqSubPartRarity;
                break;
        }
    }

    public RaceData raceData { get; }

    /// <summary>The tiers that may enter, as the content lists them; none when every tier may.</summary>
    public int[] allowedTiers { get; }

    /// <summary>The one car that may enter.</summary>
    public string? carRequired { get; }

    /// <summary>The highest rating that may enter.</summary>
    public int? ratingRequired { get; }

    public int? partLevelRequired { get; }

    public SubPartRarity? subPartRarityRequired { get; }

    public bool IsTierAllowed(int tier) => allowedTiers.Length == 0 || allowedTiers.Contains(tier);

    /// <summary>The tier whose cars the dealer offers.</summary>
    public int GetHighestAllowedTier() => allowedTiers.Length == 0 ? RaceTier.Count : allowedTiers[^1];
}
