/*
 * Tells the player which currency is short and closes itself once a fitting purchase arrives.
 * Build creates an empty frame, and Show with a kind and a price fills in title, icon and cost.
 * While enabled, the window listens for granted items and hides when one of them settles the
 * matter.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Shows which currency the player lacks and what a pack of it costs, until a pack is bought.</summary>
public sealed class NoFundsIapWindow : Window, IEscapeBackable
{
    /// <summary>The currency of each kind of <see cref="NoFundsIapTypes"/>, and what the player is told without it.</summary>
    private static readonly (CurrencyType Currency, string TextId)[] Missing =
    [
        (CurrencyType.Cash, "popup_not_enough_cash_label"),
        (CurrencyType.Premium, "popup_not_enough_gold_label"),
        (CurrencyType.Versus, "popup_not_enough_vs_label"),
    ];

    public required LocalizedLabel title { get; init; }

    public required Picture currencyRenderer { get; init; }

    public required Label costsText { get; init; }

    public NoFundsIapTypes type { get; private set; }

    public static NoFundsIapWindow Build()
    {
        var (picture, price) = (Ui.Picture(null, 160, 160), Ui.Text("", TextStyles.Won));
        var frame = Ui.Window("", Ui.Column(20, picture, price).Aligned(0.5f).Wide(Length.Fill)).Sized(560, 420);
        var window = frame.AddWindow(new NoFundsIapWindow
        {
            title = frame.Title.Object.AddComponent<TMProLocalizedLabel>(),
            currencyRenderer = picture,
            costsText = price,
        });
        frame.CloseButton.Calls(window.Hide);
        return window;
    }

    /// <summary>
    /// The price is shown exactly as passed, so the caller has to format it.
    /// </summary>
    public void Show(NoFundsIapTypes missing, string price)
    {
        base.Show();
        type = missing;
        // The kind's number is the index into the table, so rows must keep the order of the enum;
        // a kind without a row would throw here.
        var (currency, textId) = Missing[(int)missing];
        title.Refresh(textId);
        (currencyRenderer.Sprite, currencyRenderer.Color) = (ArtFiles.Icon(currency.Icon()), currency.Color());
        costsText.Text = price;
    }

    public override void Hide()
    {
        base.Hide();
        // Runs for every way of closing, be it button, escape or purchase. The cast lets the offer
        // refresh be skipped when there is no menu or its main pane is of another type.
        GameSessionInfo.manuallyEnteredIntoStarter = false;
        (MenuControl.instance?.mainPane as MainPane)?.RefreshOfferStatus();
    }

    public void EscapeButtonAction() => Hide();

    protected override void OnEnabled() => StoreManager.ItemGrantedEvent.Add(ItemPurchased);

    protected override void OnDisabled() => StoreManager.ItemGrantedEvent.Remove(ItemPurchased);

    private void ItemPurchased(string id)
    {
        // An id for which Take returns null leaves the window open. Otherwise it closes if the
        // bought pack is in the garage, or if the promotion manager has no pack left.
        if (BoughtPack.Take(id) is { } bought && (bought.IsInGarage || !PromotionManager.Instance.HasAnyPack))
        {
            Hide();
        }
    }
}
