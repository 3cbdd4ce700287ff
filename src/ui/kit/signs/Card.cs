using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>A card of a part, a blueprint or a prize, lit from above in the colour of its rarity.</summary>
public sealed class Card : Pressable
{
    /// <summary>Height for each unit of width.</summary>
    public const float Proportion = 1.42f;

    private const int Pips = 6;

    public required Picture Face { get; init; }

    public required Label Name { get; init; }

    public required Picture Sign { get; init; }

    public required Label Value { get; init; }

    /// <summary>The rarity by its word; colour never speaks alone.</summary>
    public required Label Rank { get; init; }

    /// <summary>The rarity by number, six for the rarest.</summary>
    public required Picture PipRow { get; init; }

    /// <summary>The card's back, with the sign of the game.</summary>
    public required Picture Back { get; init; }

    /// <summary>A second outline around what a video added.</summary>
    public required Picture VideoFrame { get; init; }

    public bool IsFaceDown
    {
        get => Back.Object.IsActive;
        set
        {
            Back.Object.SetActive(value);
            foreach (var part in new Element[] { Face, Name, Sign, Value, Rank, PipRow })
            {
                part.Object.SetActive(!value);
            }
        }
    }

    public bool IsFromVideo
    {
        get => VideoFrame.Object.IsActive;
        set => VideoFrame.Object.SetActive(value);
    }

    /// <param name="rarity">1 for common to 6 for elite.</param>
    public void ShowRarity(int rarity)
    {
        ShowColor(Palette.Rarity(rarity));
        PipRow.Object.SetActive(true);
        PipRow.Sprite = DrawPips(rarity, Palette.Rarity(rarity));
    }

    /// <summary>A blueprint has no rarity but a sheet of its own.</summary>
    public void ShowBlueprint()
    {
        ShowColor(Palette.Blueprint);
        Face.Sprite = DrawFace(Palette.Blueprint, isBlueprint: true);
        PipRow.Object.SetActive(false);
    }

    /// <summary>Money has its currency's colour, in figures too.</summary>
    public void ShowMoney(CurrencyType currency)
    {
        ShowColor(currency.Color());
        Value.Color = currency.Color();
        PipRow.Object.SetActive(false);
    }

    public static Sprite DrawBack() => Art.Drawing("card back", 132, 188, () => $"""
        <rect x="1.5" y="1.5" width="129" height="185" rx="8" fill="{Art.Hex(Palette.Raised)}" stroke="{Art.Hex(Palette.Line)}" stroke-width="3"/>
        <g transform="translate(37 64) scale(1.55)" opacity=".45">{GameSign.DrawStrokes(Palette.Steel, Palette.Steel)}</g>
        """);

    internal static Sprite DrawVideoFrame() => Art.Drawing("card video", 142, 198, () => $"""
        <rect x="1.5" y="1.5" width="139" height="195" rx="12" fill="none" stroke="{Art.Hex(Palette.Video)}" stroke-width="2.5"/>
        """);

    private void ShowColor(Color color)
    {
        Face.Sprite = DrawFace(color, isBlueprint: false);
        Rank.Color = color;
        Value.Color = Palette.Headlight;
    }

    private static Sprite DrawFace(Color color, bool isBlueprint) => Art.Drawing($"card {color} {isBlueprint}", 132, 188, () =>
    {
        var hex = Art.Hex(color);
        var grid = isBlueprint ? $"""<path d="M22 2V186M44 2V186M66 2V186M88 2V186M110 2V186M2 28H130M2 54H130M2 80H130M2 106H130M2 132H130M2 158H130" stroke="{hex}" opacity=".16"/>""" : "";
        return $"""
            <defs><linearGradient id="l" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="{hex}" stop-opacity=".5"/>
              <stop offset=".55" stop-color="{hex}" stop-opacity=".13"/><stop offset="1" stop-color="{hex}" stop-opacity=".03"/></linearGradient>
            <radialGradient id="r"><stop offset="0" stop-color="{hex}" stop-opacity=".75"/><stop offset=".6" stop-color="{hex}" stop-opacity=".15"/>
              <stop offset="1" stop-color="{hex}" stop-opacity="0"/></radialGradient></defs>
            <rect width="132" height="188" rx="8.25" fill="#10161D"/><rect width="132" height="188" rx="8.25" fill="url(#l)"/>{grid}
            <circle cx="66" cy="75" r="58" fill="url(#r)"/>
            <rect x="1.5" y="1.5" width="129" height="185" rx="7.4" fill="none" stroke="{hex}" stroke-width="3"/>
            """;
    });

    private static Sprite DrawPips(int lit, Color color) => Art.Drawing($"pips {lit}", 62, 4, () => string.Concat(
        Enumerable.Range(0, Pips).Select(pip => $"""
            <rect x="{pip * 10.8f}" width="7.4" height="3.4" rx="1.7" fill="{(pip < lit ? Art.Hex(color) : "#fff")}" opacity="{(pip < lit ? 1 : 0.16f)}"/>
            """)));
}
