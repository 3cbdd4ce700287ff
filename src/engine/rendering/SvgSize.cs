/*
 * Takes each side from the root's own attribute, else from the viewBox, else 100, rounded up and
 * at least 1.
 */
using System.Globalization;
using System.Xml;

namespace VortaRun.Engine;

/// <summary>Reads the size of a vector drawing from its root element, so that sizes are known without drawing.</summary>
internal static class SvgSize
{
    /// <summary>
    /// The default settings throw on a DOCTYPE, which drawings may carry.
    /// </summary>
    private static readonly XmlReaderSettings Settings = new() { DtdProcessing = DtdProcessing.Ignore };

    public static (int Width, int Height) Of(string svg)
    {
        using var reader = XmlReader.Create(new StringReader(svg), Settings);
        reader.MoveToContent();
        var box = reader.GetAttribute("viewBox")?.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        return (Length("width", 2), Length("height", 3));

        int Length(string attribute, int placeInBox) => Math.Max(1, (int)MathF.Ceiling(
            Number(reader.GetAttribute(attribute)?.Replace("px", "")) ?? Number(box?.ElementAtOrDefault(placeInBox)) ?? 100));
    }

    /// <summary>
    /// Null sends the caller on to its next source: "100%" fails here, so the viewBox decides.
    /// </summary>
    private static float? Number(string? text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : null;
}
