/*
 * Registers a builder under the path of the filter template, so that the list's items are made in
 * code. Each built card carries its look, a collider, a button and the ButtonListItem that ties
 * them together.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the items of the dealer's list: a tier's plate with its name on a card.</summary>
internal static class FilterItem
{
    /// <summary>
    /// DealerScreen passes this to the list as its element length, so changing it also changes
    /// swiping and fading.
    /// </summary>
    public const float Width = 220;

    private const float Height = 260;

    public static void RegisterTemplate() => GameEngine.Resources.RegisterTemplate(ButtonListItem.FilterTemplatePath, Build);

    private static SceneObject Build()
    {
        // Lies between the card's surface and its content, and becomes the item's background
        // renderer, apart from the card itself.
        var light = Ui.Surface(Art.Outlined("chosen filter", 12, Palette.Act.WithAlpha(0.14f), Palette.Act, 3));
        var icon = Ui.Icon("tier-1", 120);
        var name = Ui.Text("", TextStyles.Head.Sized(34).Centered().Cut()).Wide(Width - 32);
        var card = Ui.Over(
            Ui.Surface(Art.Surface("filter", 12, Color.Hex("1C2630E6"), Color.Hex("0C1116E6"), 0.2f)),
            light,
            Ui.Column(24, icon, name).Aligned(0.5f)).Sized(Width, Height);
        card.Object.AddComponent<ScreenLayout>();
        card.Object.AddComponent(new BoxCollider { Size = new Vector3(Width, Height, 1) });
        var button = card.Object.AddComponent<MenuButton>();
        var item = card.Object.AddComponent(new ButtonListItem
        {
            button = button,
            nameDisplay = name.Object.AddComponent<TMLocalizedLabel>(),
            iconRenderer = icon.Renderer,
            iconBgRenderer = light.Renderer,
        });
        // The press is bound last because it calls a method of the item, which itself needs the
        // button.
        button.SetAction(item.PressedAction);
        return card.Object;
    }
}
