/*
 * Registers the font files by number and finds them by family. The constructor calls Open for each
 * file, which only notes its path; the indexer reads the file when its face is first asked for.
 * OrderFor gives the families to search for a glyph, and FromFamilyName answers the SVG library by
 * name.
 */
using System.Collections.Concurrent;
using SkiaSharp;
using Svg.Skia.TypefaceProviders;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>All shipped fonts in the order in which a glyph is looked for.</summary>
internal sealed class FontShelf : ITypefaceProvider
{
    /// <summary>Families before this one hold the letters and digits of the design, whatever the player's language.</summary>
    private const int FirstOfLanguages = 2;
    private const float ScaleOfOtherScripts = 0.82f;

    private readonly List<Lazy<FontFace>> faces = [];
    private readonly FontFamily[] families;
    /// <summary>
    /// Keeps each order under the preferred name. For "Noto Sans KR" that is the two design
    /// families, then this one, then the others as listed, since OrderBy is stable.
    /// </summary>
    private readonly ConcurrentDictionary<string, FontFamily[]> orders = new();

    public FontShelf(string folder)
    {
        // The first FirstOfLanguages entries must be the design families, since OrderFor leaves
        // them in front.
        families =
        [
            DesignFamily(folder, "Barlow Condensed"),
            DesignFamily(folder, "Roboto Condensed"),
            LanguageFamily(folder, "Noto Sans", "NotoSans_700Bold", 1),
            LanguageFamily(folder, "Noto Sans JP", "NotoSansJP_700Bold_cut"),
            LanguageFamily(folder, "Noto Sans KR", "NotoSansKR_700Bold_cut"),
            LanguageFamily(folder, "Noto Sans SC", "NotoSansSC_700Bold_cut"),
            LanguageFamily(folder, "Noto Sans TC", "NotoSansTC_700Bold_cut"),
            LanguageFamily(folder, "Noto Sans Thai", "NotoSansThai_700Bold"),
            LanguageFamily(folder, "Noto Sans Arabic", "NotoSansArabic_700Bold"),
            LanguageFamily(folder, "Noto Sans Hebrew", "NotoSansHebrew_700Bold"),
        ];
    }

    public IReadOnlyList<string> Names => Array.ConvertAll(families, family => family.Name);

    /// <summary>
    /// A missing file throws here at first use, not in the constructor, and Lazy repeats the
    /// exception afterwards.
    /// </summary>
    public FontFace this[int face] => faces[face].Value;

    /// <summary>The families to search, the one of the player's language first among its kind: Han signs differ by country.</summary>
    public FontFamily[] OrderFor(string? preferred) => orders.GetOrAdd(preferred ?? "", static (name, all) =>
        [.. all[..FirstOfLanguages], .. all[FirstOfLanguages..].OrderBy(family => family.Name == name ? 0 : 1)], families);

    public SKTypeface? FromFamilyName(string familyName, SKFontStyleWeight weight, SKFontStyleWidth width, SKFontStyleSlant slant)
    {
        var family = Array.Find(families, family => familyName.Contains(family.Name, StringComparison.OrdinalIgnoreCase));
        // Skia's weight number is cast as it is; FaceFor falls back to Bold for a weight that the
        // family lacks.
        return family is null ? null : this[family.FaceFor((FontWeight)weight, slant != SKFontStyleSlant.Upright)].Typeface;
    }

    private FontFamily DesignFamily(string folder, string name)
    {
        var family = new FontFamily(name);
        var file = Path.Combine(folder, name.Replace(" ", ""));
        foreach (var weight in Enum.GetValues<FontWeight>())
        {
            // A weight named Bold with the value 700 gives BarlowCondensed_700Bold.ttf.
            family.Add(weight, false, Open($"{file}_{(int)weight}{weight}.ttf"));
        }
        family.Add(FontWeight.ExtraBold, true, Open($"{file}_800ExtraBold_Italic.ttf"));
        return family;
    }

    private FontFamily LanguageFamily(string folder, string name, string file, float scale = ScaleOfOtherScripts)
    {
        var family = new FontFamily(name, scale);
        family.Add(FontWeight.Bold, false, Open(Path.Combine(folder, file + ".ttf")));
        return family;
    }

    private int Open(string path)
    {
        // A face's number is its place in the list, from 0, so faces may only be appended.
        faces.Add(new(() => new FontFace(path)));
        return faces.Count - 1;
    }
}
