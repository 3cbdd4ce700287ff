namespace VortaRun.Engine;

/// <summary>
/// A measured text, ready to be drawn. Its anchor is the top of the first line: at the left end, the middle or
/// the right end, as the text is aligned. From there x points right and y down.
/// </summary>
public sealed class TextLayout
{
    /// <summary>The way from the baseline up to the middle of capitals and lines, in parts of the size.</summary>
    public const float MiddleOfCapitals = 0.35f;

    internal TextLayout(IReadOnlyList<TextLine> lines, float scale)
    {
        Lines = lines;
        Scale = scale;
        Width = lines.Max(line => line.Width);
        Height = lines.Sum(line => line.Height);
        HasOwnColors = lines.Any(line => line.Runs.Any(run => run.Color is not null || run.Picture >= 0));
    }

    /// <summary>At least one.</summary>
    public IReadOnlyList<TextLine> Lines { get; }

    public float Width { get; }

    public float Height { get; }

    /// <summary>Below 1 when the text was shrunk to fit.</summary>
    public float Scale { get; }

    /// <summary>Parts have colours of their own, so that the text can't be drawn in white and tinted.</summary>
    public bool HasOwnColors { get; }
}
