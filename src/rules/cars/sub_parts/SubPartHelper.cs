using System.Globalization;

namespace VortaRun.Rules;

/// <summary>Reads rarities out of content tables.</summary>
public static class SubPartHelper
{
    /// <summary>The types that exist as parts.</summary>
    public static readonly SubPartType[] validTypes =
    [
        SubPartType.Power,
        SubPartType.Weight,
        SubPartType.Grip,
        SubPartType.Gearbox,
        SubPartType.NitroPower,
    ];

    /// <summary>Reads a rarity that is counted from 0; what is no number is common.</summary>
    public static SubPartRarity ParseRarity(string? text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? (SubPartRarity)(Math.Clamp(number, 0, 3) + 1)
            : SubPartRarity.Common;

    public static SubPartRarity GetEnum(string? name) =>
        Enum.GetValues<SubPartRarity>()
            .FirstOrDefault(rarity => string.Equals(rarity.ToString(), name, StringComparison.OrdinalIgnoreCase));
}
