using VortaRun.Game.Core;
using VortaRun.Simulation;

namespace VortaRun.Game.Career;

/// <summary>The definition of one race of any kind.</summary>
public class RaceData
{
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

    public string? NameId => nameId.Length > 0 ? nameId : defaultNameId;

    public string? DescriptionId => descriptionId.Length > 0 ? descriptionId : defaultDescId;

    public void SetDefaultStrings(string nameId, string descId)
    {
        defaultNameId = nameId;
        defaultDescId = descId;
    }
}
