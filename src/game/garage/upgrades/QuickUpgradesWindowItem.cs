/*
 * Builds and draws one cell of a grid of upgrade levels and passes presses on. Build wires the
 * press to ClickAction; Show then sets both the colours and whether a press counts, so it has to
 * be called again whenever the car's levels change.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One level of one kind in the grid of the quick upgrades.</summary>
public sealed class QuickUpgradesWindowItem : Pressable
{
    public required UpgradeType type;
    public required int level;

    /// <summary>Tells the window which level the player wants.</summary>
    public required Action<UpgradeType, int> onClick;

    public required Surface Background { get; init; }

    public required Label Words { get; init; }

    /// <summary>
    /// False until the first Show, so a fresh cell ignores presses.
    /// </summary>
    public bool clickable { get; private set; }

    public static QuickUpgradesWindowItem Build(UpgradeType type, int level, Action<UpgradeType, int> onClick)
    {
        var (background, words) = (Ui.Round(8, Palette.Raised), Ui.Text($"{level}", TextStyles.Head));
        var item = new SceneObject($"{type} {level}").AddComponent(new QuickUpgradesWindowItem
        {
            type = type,
            level = level,
            onClick = onClick,
            Background = background,
            Words = words,
            Width = 84,
            Height = 56,
        });
        item.Add(background);
        item.Add(words);
        return item.Calls(item.ClickAction);
    }

    /// <summary>Levels that the car doesn't own are only hinted at.</summary>
    public void Show(bool isOwned, bool isFitted)
    {
        // Fitting picks the colour and owning picks the strength: a level that is owned but not
        // fitted is drawn in the raised colour at full strength and can be pressed.
        clickable = isOwned;
        Background.Color = (isFitted ? Palette.Act : Palette.Raised).WithAlpha(isOwned ? 1 : 0.5f);
        Words.Color = (isFitted ? Palette.Ink : Palette.Headlight).WithAlpha(isOwned ? 1 : 0.3f);
    }

    public void ClickAction()
    {
        if (clickable)
        {
            onClick(type, level);
        }
    }
}
