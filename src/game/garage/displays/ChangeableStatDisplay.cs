using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A stat that also shows what a change would bring: how much, and whether that is good.</summary>
public sealed class ChangeableStatDisplay : StatDisplay
{
    /// <summary>A decrease is an improvement.</summary>
    public bool lowerIsBetter;

    /// <summary>Holds the amount of the change and its arrow.</summary>
    public required SceneObject changeGroup;

    public required Label changeDisplay;
    public required Picture changeArrowRenderer;
    public Color improvementColor = Palette.BetterText;
    public Color regressionColor = Palette.WorseText;

    public override void Set(int currentValue, int changeValue)
    {
        valueDisplay.Text = FormatHelper.FormatAmount(currentValue);
        changeGroup.SetActive(changeValue != 0);
        label.Color = baseColor;
        if (changeValue != 0)
        {
            ShowChange(changeValue, isImprovement: changeValue > 0 != lowerIsBetter);
        }
        var up = GetPart(Math.Max(changeValue, 0));
        var down = GetPart(Math.Max(-changeValue, 0));
        SetBarProgress(GetProgress(currentValue) - down, lowerIsBetter ? down : up, lowerIsBetter ? up : down);
    }

    /// <param name="secondary">The part that gets better.</param>
    /// <param name="tertiary">The part that gets worse.</param>
    public void SetBarProgress(float main, float secondary, float tertiary) => bar.Set(main, secondary, tertiary);

    private void ShowChange(int amount, bool isImprovement)
    {
        var color = isImprovement ? improvementColor : regressionColor;
        // Fewer pounds are better: the arrow alone would read as more of them.
        changeDisplay.Text = (amount < 0 ? "−" : "") + FormatHelper.FormatAmount(Math.Abs(amount));
        changeArrowRenderer.Sprite = ArtFiles.Icon(isImprovement ? "up" : "down");
        (changeDisplay.Color, changeArrowRenderer.Color, label.Color) = (color, color, color);
    }
}
