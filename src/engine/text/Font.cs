namespace VortaRun.Engine;

/// <summary>A font that a text asks for by name; whatever glyph it lacks comes from the shipped fonts.</summary>
public sealed record Font(string Name, int Size = 60);
