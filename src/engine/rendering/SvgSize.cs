using System.Globalization;
using System.Text.RegularExpressions;

namespace VortaRun.Engine;

/// <summary>Reads the size of a vector drawing from its root element, so that sizes are known without drawing.</summary>
internal static partial class SvgSize
{
    public static (int Width, int Height) Of(string svg)
    {
        var root = Root().Match(svg).Value;
        var box = ViewBox().Match(root);
        var width = Length(root, "width") ?? (box.Success ? Number(box.Groups[1].Value) : 100);
        var height = Length(root, "height") ?? (box.Success ? Number(box.Groups[2].Value) : 100);
        return (Math.Max(1, (int)MathF.Ceiling(width)), Math.Max(1, (int)MathF.Ceiling(height)));
    }

    private static float? Length(string root, string attribute)
    {
        var match = Regex.Match(root, $"\\s{attribute}\\s*=\\s*[\"']([0-9.]+)(px)?[\"']");
        return match.Success ? Number(match.Groups[1].Value) : null;
    }

    private static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);

    [GeneratedRegex("<svg[^>]*>")]
    private static partial Regex Root();

    [GeneratedRegex("viewBox\\s*=\\s*[\"'][-0-9.]+[\\s,]+[-0-9.]+[\\s,]+([0-9.]+)[\\s,]+([0-9.]+)[\"']")]
    private static partial Regex ViewBox();
}
