/*
 * Draws the list of upgrade kinds and lets the player switch between them. A press goes from
 * UpgradeButton through its group to the pane's ChooseUpgrade. SetUpgradeActive works the other
 * way: it disables the button of the chosen kind, enables the rest and has each row redraw its
 * highlight and its progress from the pane's car.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One button for each kind of upgrade; the one that is shown is lit.</summary>
public sealed class UpgradeButtonGroup : Component
{
    /// <summary>
    /// Must be set before a button is pressed or SetUpgradeActive is called, as both use it without
    /// a check.
    /// </summary>
    public UpgradePane control = null!;
    public required UpgradeButton[] buttons;

    public void SetUpgradeActive(UpgradeType type)
    {
        foreach (var button in buttons)
        {
            button.Set(active: true, buttonEnabled: button.upgradeType != type);
            button.row.ShowKind(
                isSelected: button.upgradeType == type, control.playerCar.GetMaxOwnedStage(button.upgradeType, withDelivered: true));
        }
    }

    public void ButtonPressed(UpgradeType type) => control.ChooseUpgrade(type);
}

/// <summary>The button of one kind of upgrade; while that is shown, it can't be pressed.</summary>
public sealed class UpgradeButton : ToggleMenuButton
{
    public UpgradeType upgradeType;
    public required UpgradeRow row;
    /// <summary>
    /// While this is null a press does nothing.
    /// </summary>
    public UpgradeButtonGroup? group;

    public void PressedAction() => group?.ButtonPressed(upgradeType);
}

/// <summary>How such a button looks: the kind's sign and name, and how far it has come.</summary>
public sealed class UpgradeRow : Pressable
{
    private const int Levels = CarUpgradeStatus.MaxLevel;

    private UpgradeType type;

    public required Surface Background { get; init; }

    public required Surface Line { get; init; }

    public required Picture Sign { get; init; }

    public required Label Words { get; init; }

    public required Surface[] Steps { get; init; }

    public static UpgradeRow Build(UpgradeType type)
    {
        // One bar for each level above stock, so a stock car lights none.
        var steps = Enumerable.Range(0, Levels).Select(_ => Ui.Round(3, Color.White).Sized(22, 8)).ToArray();
        var (background, line) = (Ui.Round(8, Palette.Panel), Ui.Block(Palette.Act, Length.Fill, 3).At(UI.Anchor.Bottom));
        var sign = Ui.Picture(MenuSprites.Instance.GetUpgradeIcon(type), 40, 40);
        // The name stays blank until ShowKind fills it in.
        var words = Ui.Text("", TextStyles.Text.Cut()).Wide(136);
        var content = Ui.Row(16, sign, Ui.Column(4, words, Ui.Row(6, steps))).Padded((16, 0)).At(UI.Anchor.Left);
        var row = new SceneObject($"{type}").AddComponent(new UpgradeRow
        {
            type = type,
            Background = background,
            Line = line,
            Sign = sign,
            Words = words,
            Steps = steps,
            Width = 230,
            Height = 80,
        });
        foreach (var part in new Element[] { background, Ui.Over(line).Padded((8, 0)).Sized(Length.Fill, Length.Fill), content })
        {
            row.Add(part);
        }
        return row;
    }

    public void ShowKind(bool isSelected, int level)
    {
        Background.Color = isSelected ? Color.Hex("3C4854") : Palette.Panel.WithAlpha(0.86f);
        Line.Object.SetActive(isSelected);
        Words.Text = CarCatalogue.GetUpgradeName(type);
        (Sign.Color, Words.Color) = isSelected ? (Palette.Headlight, Palette.Headlight) : (Palette.Soft, Palette.Soft);
        // Runs after the words are coloured, because lit bars copy that colour. Level 3 lights
        // bars 0 to 2 and leaves the others faint.
        for (var i = 0; i < Steps.Length; i++)
        {
            Steps[i].Color = i < level ? Words.Color : Color.White.WithAlpha(0.2f);
        }
    }
}
