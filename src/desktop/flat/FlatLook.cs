using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>The values of a material that flat pictures heed, read once for all corners of a shape.</summary>
internal readonly struct FlatLook
{
    private static readonly Vector4 NoLimits = new(float.MinValue, float.MinValue, float.MaxValue, 0);

    private readonly float gray;
    private readonly float progress;

    public FlatLook(Color tint, Material material, MaterialValues? overrides)
    {
        Limits = NoLimits;
        Mask = new(255, 0, 255);
        progress = -1;
        if (!material.IsEmpty || overrides is not null)
        {
            var values = new LayeredValues(material, overrides);
            tint *= values.Color("_Color");
            tint = tint with { A = tint.A * values.Number("_AlphaFactor") };
            float brightness = values.Number("_ColorAmp");
            tint = new(tint.R * brightness, tint.G * brightness, tint.B * brightness, tint.A);
            gray = MathF.Max(values.Number("_GrayscaleFactor"), values.Number("_Grayscale"));
            progress = values.Number("_Progress");
            Limits = ReadLimits(values);
            if (values.Vector("_MaskColor") is { W: > 0 } mask)
            {
                Mask = new(ToByte(mask.X), ToByte(mask.Y), ToByte(mask.Z));
                HasEffects = true;
            }
            HasEffects |= gray > 0 || progress is >= 0 and <= 1 || Limits != NoLimits;
        }
        // Light that is added covers nothing of what lies behind it.
        float cover = material.Shader == Shader.Glow ? 0 : tint.A;
        Tint = new(tint.R * tint.A, tint.G * tint.A, tint.B * tint.A, cover);
    }

    /// <summary>Premultiplied.</summary>
    public Vector4 Tint { get; }

    public ByteColor Mask { get; }

    public Vector4 Limits { get; }

    /// <summary>False when the plain shader shows the same.</summary>
    public bool HasEffects { get; }

    public Vector4 EffectsAt(Vector2 shapePoint) => new(shapePoint, gray, progress);

    private static Vector4 ReadLimits(in LayeredValues values)
    {
        var vertical = values.Vector("_CutoffY");
        float left = MathF.Max(values.Number("_CutoffX"), float.MinValue);
        // With a softness it is a band from top to bottom, without one the lowest height shown.
        return vertical.Z > 0
            ? new(left, vertical.Y, vertical.X, vertical.Z)
            : new(left, MathF.Max(vertical.X, float.MinValue), float.MaxValue, 0);
    }

    private static byte ToByte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);
}
