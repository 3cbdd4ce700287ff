using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Vector;

/// <summary>A drawn text.</summary>
/// <param name="Offset">From the anchor of the layout to the upper left corner of the picture, in pixels; y points down.</param>
public sealed record TextPicture(PixelImage Image, Vector2 Offset);
