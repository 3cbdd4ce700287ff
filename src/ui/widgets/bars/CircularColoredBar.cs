using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A round bar in coloured bands. Many share one material: each hands its bands over in its own property block.</summary>
public sealed class CircularColoredBar : Component
{
    /// <summary>The part of the circle that the bar takes, as the shader counts it.</summary>
    public float baseStart;

    public float baseEnd = 1;

    public required SpriteRenderer pic;

    private ColorData[] colors = new ColorData[3];
    private Color[] shownColors = [];
    private float[] thresholds = [];

    public void Set(ColorData[] colors)
    {
        this.colors = colors;
        Refresh();
    }

    public void SetColor(int index, Color color, bool refresh)
    {
        if (Has(index))
        {
            colors[index] = colors[index] with { color = color };
            RefreshIf(refresh);
        }
    }

    /// <summary>Lets a band begin at a fraction of the bar.</summary>
    public void SetColorStart(int index, float progress, bool refresh)
    {
        if (Has(index))
        {
            colors[index] = colors[index] with { startProgress = progress };
            RefreshIf(refresh);
        }
    }

    public void HideAllColors()
    {
        HideAllColorsAfter(0);
        SetColorStart(0, 0, refresh: true);
    }

    /// <summary>Hides a band and all after it, from the next refresh on.</summary>
    public void HideAllColorsAfter(int id) => Array.Fill(colors, new ColorData(1, Color.Clear), id, colors.Length - id);

    public void Refresh()
    {
        if (shownColors.Length != colors.Length)
        {
            (shownColors, thresholds) = (new Color[colors.Length], new float[colors.Length + 1]);
        }
        for (var i = 0; i < colors.Length; i++)
        {
            shownColors[i] = colors[i].color;
            thresholds[i] = baseStart + ((baseEnd - baseStart) * Math.Clamp(colors[i].startProgress, 0, 1));
        }
        thresholds[^1] = baseEnd;
        pic.PropertyBlock.Set("_Colors", shownColors);
        pic.PropertyBlock.Set("_Thresholds", thresholds);
        pic.PropertyBlock.Set("_ColorCount", colors.Length);
    }

    protected override void OnStarted() => Refresh();

    private bool Has(int index)
    {
        if (index < colors.Length)
        {
            return true;
        }
        Log.Error($"Trying to set nonexistent index: {index} vs {colors.Length}");
        return false;
    }

    private void RefreshIf(bool refresh)
    {
        if (refresh)
        {
            Refresh();
        }
    }

    /// <summary>One band: where along the bar it begins, and its colour.</summary>
    public readonly record struct ColorData(float startProgress, Color color);
}
