using VortaRun.Simulation;

namespace VortaRun.Game.RaceSim;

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

    public StatGroup GetStats() => type switch
    {
        SubPartType.Power => new StatGroup { power = bonus },
        SubPartType.Weight => new StatGroup { weight = bonus },
        SubPartType.Grip => new StatGroup { grip = bonus },
        SubPartType.Gearbox => new StatGroup { gearbox = bonus },
        SubPartType.NitroPower => new StatGroup { nitroPower = bonus },
        _ => new StatGroup(),
    };

    public SubPart Clone() => (SubPart)MemberwiseClone();
}
