/*
 * Offers two cards as ways to free gold and hands the player's choice to the shop pane that it was
 * built for. Build makes the cards and the frame first and wires the buttons last, because their
 * handlers are methods of the finished window. Either choice starts the pane's action and then
 * hides the window.
 */
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Lets the player choose how to earn gold: with offers of other companies, or with surveys.</summary>
public sealed class TapJoyResearchWindow : Window, IEscapeBackable
{
    public required ShopPane shopPane { get; init; }

    public static TapJoyResearchWindow Build(ShopPane shop)
    {
        var (quests, surveys) = (Way("tasks", "tapjoy_button"), Way("search", "tapresearch_button"));
        // The width follows from the cards, two of them with one gap between, plus 56.
        var frame = Ui.Window("", Ui.Row(ShopShelf.CardGap, quests, surveys)).Sized((2 * ShopCard.CardWidth) + ShopShelf.CardGap + 56, 600);
        frame.Title.Localized("free_gold");
        var window = frame.AddWindow(new TapJoyResearchWindow { shopPane = shop });
        quests.Calls(window.TapJoyAction);
        surveys.Calls(window.TapResearchAction);
        frame.CloseButton.Calls(window.Hide);
        return window;
    }

    public void TapJoyAction()
    {
        shopPane.FreeGoldAction();
        Hide();
    }

    public void TapResearchAction()
    {
        shopPane.TapResearchAction();
        Hide();
    }

    public void EscapeButtonAction() => Hide();

    private static ShopCard Way(string icon, string textId)
    {
        var card = ShopCard.Create(Palette.Gold);
        card.Name.Localized(textId);
        card.Stage.Add(Ui.Icon(icon, 130, Palette.Gold));
        card.Price.Localized("free_gold");
        return card;
    }
}
