using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A paint: the colour of the body and the colour of its shine.</summary>
public sealed class CarColorPreset(Color bodyColor, Color specColor)
{
    public Color bodyColor = bodyColor;
    public Color specColor = specColor;

    public CarColorPreset()
        : this(default, default)
    {
    }
}
