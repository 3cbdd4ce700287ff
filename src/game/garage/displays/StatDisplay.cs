using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One stat of a car as a number and as a bar between the weakest and the strongest car of its tier.</summary>
public class StatDisplay : Component
{
    /// <summary>The part of the range by which the scale goes beyond it on both sides.</summary>
    private const double Margin = 0.1;

    public required Label label;
    public required Label valueDisplay;
    public required ColoredBar bar;

    /// <summary>The ends of the bar's scale.</summary>
    public int minValue;

    public int maxValue;

    public Color baseColor = Color.White;

    public void Set(int currentValue)
    {
        valueDisplay.Text = FormatHelper.FormatAmount(currentValue);
        SetBarProgress(GetProgress(currentValue));
    }

    public virtual void Set(int currentValue, int changeValue) =>
        Log.Warning($"Trying to change a non-changeable stat display: {Object.Path}");

    public void SetBounds(int min, int max)
    {
        var margin = (int)Math.Ceiling(Margin * (max - min));
        (minValue, maxValue) = (min - margin, max + margin);
    }

    public void SetLabelColor(Color color)
    {
        baseColor = color;
        (label.Color, valueDisplay.Color) = (color, color);
    }

    public void SetBarProgress(float progress) => bar.Set(progress);

    /// <summary>The part of the scale that lies below a value; a scale without length has none.</summary>
    protected float GetProgress(int value) => Math.Clamp(GetPart(value - minValue), 0, 1);

    protected float GetPart(int difference) => maxValue == minValue ? 0 : (float)difference / (maxValue - minValue);
}
