using System.Numerics;

namespace VortaRun.Engine;

/// <summary>One drawn sign of a font.</summary>
/// <param name="Id">Its number in the font.</param>
/// <param name="Character">The first of the characters it stands for.</param>
/// <param name="Advance">The way from this glyph to the next.</param>
/// <param name="Offset">Where it is drawn, seen from its place on the line; y points down.</param>
public readonly record struct Glyph(ushort Id, int Character, float Advance, Vector2 Offset = default);
