using System.Numerics;

namespace VortaRun.Game.RaceSim;

/// <summary>A paint: the colour of the body and the colour of its shine.</summary>
public sealed class CarColorPreset(Vector4 bodyColor, Vector4 specColor)
{
    public Vector4 bodyColor = bodyColor;
    public Vector4 specColor = specColor;

    public CarColorPreset()
        : this(default, default)
    {
    }

    public CarColorPreset(float r, float g, float b, float a, float specR, float specG, float specB, float specA)
        : this(new Vector4(r, g, b, a), new Vector4(specR, specG, specB, specA))
    {
    }
}
