using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>A part that fits into a socket of a car; the catalogue has one for each type and rarity.</summary>
public sealed class SubPart
{
    public const int NullPartId = 0;

    /// <summary>The highest socket index.</summary>
    public const int MaxSlot = 4;

    public int id;
    public SubPartType type;
    public SubPartRarity rarity;
    public int bonus;
    public int rating;

    /// <summary>The cash for selling one, by the highest unlocked tier.</summary>
    public int[] sellPriceSoft = [];

    public string invId = "";

    public static string GenerateInvId(SubPart part) => $"sp_{(int)part.type}_{(int)part.rarity}";

    public bool IsValid() => id != NullPartId;

    public StatGroup GetStats()
    {
        switch (type)
        {
            case SubPartType.Power: return new StatGroup { power = bonus };
            case SubPartType.Weight: return new StatGroup { weight = bonus };
            case SubPartType.Grip: return new StatGroup { grip = bonus };
            case SubPartType.Gearbox: return new StatGroup { gearbox = bonus };
            case SubPartType.NitroPower: return new StatGroup { nitroPower = bonus };
            case SubPartType.Locked: return new StatGroup();
            default:
                Log.Warning($"Unhandled type: {type}");
                return new StatGroup();
        }
    }

    public SubPart Clone() => (SubPart)MemberwiseClone();
}
