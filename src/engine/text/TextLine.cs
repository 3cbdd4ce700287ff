namespace VortaRun.Engine;

/// <summary>One line of a laid-out text.</summary>
/// <param name="Baseline">The way down from the top of the text.</param>
/// <param name="Runs">From left to right.</param>
public sealed record TextLine(float X, float Baseline, float Width, float Height, IReadOnlyList<GlyphRun> Runs);
