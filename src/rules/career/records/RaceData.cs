using System.Globalization;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The definition of one race of any kind.</summary>
public class RaceData
{
    private const char TierSeparator = ';';

    public RaceDistance distance;
    public Opponent? opponent = new();
    public Opponent player = new();
    public Reward winReward;
    public Reward loseReward;
    public string nameId = "";
    public string descriptionId = "";
    public string? defaultNameId;
    public string? defaultDescId;

    /// <summary>Tiers of the cars that may enter, joined by ";"; empty means every tier.</summary>
    public string allowedTiers = "";

    public int fuelCost = 1;
    public int idealStartCashBonus;
    public int idealShiftCashBonus;

    /// <summary>The opponent's calibrated time in milliseconds.</summary>
    public int targetTime;

    /// <summary>Map scene to use instead of the tier's own; -1 for none.</summary>
    public int mapTierOverride = -1;

    public int perfectShiftsNeeded;

    /// <summary>The career tier of the race, from 1; its group sets it.</summary>
    public int Tier { get; set; }

    public virtual RaceVariant Variant => RaceVariant.Influence;

    /// <summary>Whether the race brings the player's car along.</summary>
    public bool IsCarLent => player.carParams != null || Variant is RaceVariant.Daily or RaceVariant.Tutorial;

    /// <summary>How much of the player's grip the road leaves, in percent.</summary>
    public virtual int GripPercent => 100;

    public virtual int DifficultyRating => opponent?.rating ?? 0;

    public string? NameId => nameId.Length > 0 ? nameId : defaultNameId;

    public string? DescriptionId => descriptionId.Length > 0 ? descriptionId : defaultDescId;

    public void SetDefaultStrings(string nameId, string descId)
    {
        defaultNameId = nameId;
        defaultDescId = descId;
    }

    /// <summary>Whether the player may enter with the car.</summary>
    public virtual bool IsCarValid(CarParams carParams) =>
        CarCatalogue.GetCar(carParams.id) is { } car && IsTierAllowed(car.tier.ToString(CultureInfo.InvariantCulture));

    /// <summary>What a win pays the player.</summary>
    public virtual Reward GetWinReward() => winReward.AsPaid();

    /// <summary>The racer to meet; none in a race against the clock.</summary>
    public virtual Opponent? GetOpponent() => opponent;

    /// <summary>All racers whom the player may meet.</summary>
    public virtual Opponent[] GetRivals() => opponent == null ? [] : [opponent];

    public virtual Opponent GetPlayer() => player;

    public bool IsTierAllowed(string tier) => string.IsNullOrEmpty(allowedTiers) || allowedTiers.Contains(tier);

    public int GetHighestAllowedCarTier() =>
        string.IsNullOrEmpty(allowedTiers) ? RaceTier.Count : GetAllowedTiers().Max();

    /// <summary>The tiers in the order in which the content lists them; empty when every tier may enter.</summary>
    public int[] GetAllowedTiers() => string.IsNullOrEmpty(allowedTiers)
        ? []
        : [.. allowedTiers.Split(TierSeparator).Select(tier => int.Parse(tier, CultureInfo.InvariantCulture))];

    /// <summary>Whether a race is this one in all that makes it hard; against other people each try is a copy.</summary>
    public bool IsSameAs(RaceData? other) =>
        other != null && (Variant, Tier, targetTime) == (other.Variant, other.Tier, other.targetTime);

    /// <summary>A copy with an opponent of its own.</summary>
    public RaceData Clone() => Clone<RaceData>();

    public T Clone<T>()
        where T : RaceData
    {
        var copy = (T)MemberwiseClone();
        copy.opponent = opponent?.Clone();
        return copy;
    }

    public override string ToString() => $"[RaceData: distance={distance}, Tier={Tier}, Variant={Variant}]";
}
