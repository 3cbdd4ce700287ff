/*
 * Holds the interface's colours, parsed from hex strings when the class is first initialised.
 * Single colours are read directly by styles and screen parts. Graded ones lie in private rows,
 * where a public method turns its grade into an index from zero and Pick reads the entry. The
 * order within a row therefore carries the meaning.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Every colour of the interface, by what it means.</summary>
public static class Palette
{
    /// <summary>
    /// Six digits leave no room for alpha; whoever wants a colour to show through adds it with
    /// WithAlpha, as Ui.ListRow does with Night at 0.6.
    /// </summary>
    public static readonly Color Night = Color.Hex("06080B");
    public static readonly Color Asphalt = Color.Hex("0C1015");
    public static readonly Color Panel = Color.Hex("131920");
    public static readonly Color Window = Color.Hex("121920");
    public static readonly Color Raised = Color.Hex("1C242D");
    public static readonly Color Line = Color.Hex("2C3742");
    public static readonly Color Steel = Color.Hex("5E6C7B");
    public static readonly Color Muted = Color.Hex("7F8D9B");
    public static readonly Color Soft = Color.Hex("B4C0CB");
    public static readonly Color Headlight = Color.Hex("F3F7FA");
    /// <summary>
    /// Ui.Priced compares a button's ink with this value to decide whether the price is dark too,
    /// so dark buttons must use exactly this colour.
    /// </summary>
    public static readonly Color Ink = Color.Hex("0A0D11");
    public static readonly Color Disabled = Color.Hex("1B232B");

    public static readonly Color Act = Color.Hex("FF8A1E");
    public static readonly Color Fine = Color.Hex("35C97F");
    public static readonly Color Video = Color.Hex("3FC6E0");
    public static readonly Color Stop = Color.Hex("FF4A4F");

    public static readonly Color Cash = Color.Hex("8FE3B6");
    public static readonly Color Gold = Color.Hex("FFD35E");
    public static readonly Color Versus = Color.Hex("FF7FAE");
    public static readonly Color Fuel = Color.Hex("FFB03A");
    public static readonly Color UnlimitedFuel = Color.Hex("FFE3B0");
    public static readonly Color Level = Color.Hex("6FC4FF");

    public static readonly Color BetterBar = Color.Hex("8CAD66");
    public static readonly Color WorseBar = Color.Hex("E85740");
    public static readonly Color BetterText = Color.Hex("A5E07A");
    public static readonly Color WorseText = Color.Hex("FF7A66");
    public static readonly Color Blueprint = Color.Hex("58D0F5");

    /// <summary>
    /// Ordered by rarity: 1 reads index 0, "9FADBA", and 6 reads index 5, "FF4F64". An entry put in
    /// between would shift all that follow.
    /// </summary>
    private static readonly Color[] Rarities = Row("9FADBA", "74C943", "3E9DFF", "A974FF", "FFAE2B", "FF4F64");
    /// <summary>
    /// Counted from 0, unlike rarities and tiers, so the grade is the index itself.
    /// </summary>
    private static readonly Color[] Difficulties = Row("3DD68C", "FFC93D", "FF7E36", "FF3F55");
    private static readonly Color[] Shifts = Row("74828F", "4FB4FF", "A6E85A", "2DF08C", "FF7A2E", "FF3F55");
    private static readonly Color[] TierPlates = Row("339ED4", "85C229", "EDB333", "E33329", "7D8C8A");
    /// <summary>
    /// Runs in step with TierPlates: tier 3 reads index 2 in both, "EDB333" for the plate and
    /// "FFCB57" for the light.
    /// </summary>
    private static readonly Color[] TierLights = Row("63C1F0", "A6E046", "FFCB57", "FF6157", "B9CBC8");

    /// <param name="rarity">1 for common to 6 for elite.</param>
    public static Color Rarity(int rarity) => Pick(Rarities, rarity - 1);

    /// <param name="difficulty">0 for easy to 3 for impossible.</param>
    public static Color Difficulty(int difficulty) => Pick(Difficulties, difficulty);

    /// <param name="quality">0 for too early to 5 for bad.</param>
    public static Color Shift(int quality) => Pick(Shifts, quality);

    /// <summary>The colour of a tier's plates and bars, for tiers 1 to 5.</summary>
    public static Color TierPlate(int tier) => Pick(TierPlates, tier - 1);

    /// <summary>The colour of a tier as light or text, for tiers 1 to 5.</summary>
    public static Color TierLight(int tier) => Pick(TierLights, tier - 1);

    private static Color[] Row(params string[] hex) => [.. hex.Select(Color.Hex)];

    /// <summary>
    /// A grade out of range gets the nearest end instead of an exception: rarity 0 gives index -1
    /// and so the first colour, rarity 9 gives 8 and so the last. The row must not be empty, as
    /// Math.Clamp throws when its upper bound is -1.
    /// </summary>
    private static Color Pick(Color[] row, int index) => row[Math.Clamp(index, 0, row.Length - 1)];
}
