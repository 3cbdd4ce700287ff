using System.Text;

namespace VortaRun.Engine;

/// <summary>Measures and lays out texts. Safe to use from any thread; a text asked for again costs nothing.</summary>
public sealed class TextEngine(ITextShaper shaper)
{
    private const int TextsKept = 2000;

    private readonly RecentCache<(string Text, TextStyle Style), TextLayout> layouts = new(TextsKept);

    /// <summary>Names of the fonts that a <see cref="Font"/> can be made from.</summary>
    public IReadOnlyList<string> InstalledFonts { get; set; } = [];

    /// <summary>The pictures that rich texts show by number.</summary>
    public IReadOnlyList<Texture> InlinePictures { get; set; } = [];

    public TextLayout Layout(string text, in TextStyle style)
    {
        // The colour is no part of the key: a text that changes its colour keeps its layout.
        var key = (text, style with { Color = default });
        if (!layouts.TryGet(key, out var layout))
        {
            layout = new TextComposer(shaper, text, style).Compose();
            layouts.Add(key, layout);
        }
        return layout;
    }

    /// <summary>The advance of one character; 0 when no font has a glyph for it.</summary>
    public float Advance(Rune character, in TextStyle style) => shaper.Advance(character, style);
}
