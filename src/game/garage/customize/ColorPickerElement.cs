/*
 * Shows one colour as a white square that is tinted, created on the first SetColor and reused
 * after that.
 */
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>One colour to pick.</summary>
public sealed class ColorPickerElement : Component
{
    private SpriteRenderer? swatch;

    public void SetColor(Color color)
    {
        swatch ??= Object.AddComponent(new SpriteRenderer(Art.White) { Size = new(64, 64) });
        swatch.Color = color;
    }
}
