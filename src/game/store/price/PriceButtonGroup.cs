using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Shows a price as one button for each currency and tells the owning screen which one the player pressed.</summary>
public sealed class PriceButtonGroup : Component
{
    private const int MostPrices = 2;

    /// <summary>The screen that buys.</summary>
    public IBuyer? control;

    public required PriceButton cashButton;
    public required PriceButton premiumButton;
    public required PriceButton versusButton;
    public required PriceButton realButton;

    /// <summary>Holds the buttons; the first price stands at its right end.</summary>
    public required Stack row;

    /// <summary>What is shown and hidden with the prices; the row alone unless the screen adds to it.</summary>
    public SceneObject? whole;

    private string iapId = "";

    public void SetPrice(Price price)
    {
        HideAll();
        List<PriceButton> shown = [];
        if (price.HasCashPrice())
        {
            shown.Add(cashButton);
        }
        if (price.HasPremiumPrice())
        {
            shown.Add(premiumButton);
        }
        if (price.HasVersusPrice() && VersusManager.Instance.modeEnabled)
        {
            shown.Add(versusButton);
        }
        if (shown.Count > MostPrices)
        {
            Log.Error("Having over 2 prices is not supported");
        }
        if (!price.HasAnyPrice())
        {
            Show(cashButton, isFirst: true);
            cashButton.SetFree("");
        }
        foreach (var button in shown.Take(MostPrices))
        {
            Show(button, isFirst: button == shown[0]);
            button.Set(price);
        }
    }

    /// <summary>Shows the store's price of a product in place of the game's own currencies.</summary>
    public void SetRealButton(string bossCardItemId)
    {
        HideAll();
        Show(realButton, isFirst: true);
        realButton.SetRealPrice(StoreManager.GetPriceStringFor(bossCardItemId));
        iapId = bossCardItemId;
    }

    public void SetActive(bool active) => (whole ?? Object).SetActive(active);

    public void BuyWithCashAction() => Invoke(() => control?.BuyWithCashAction(), 0);

    public void BuyWithPremiumAction() => Invoke(() => control?.BuyWithPremiumAction(), 0);

    public void BuyWithVersusAction() => Invoke(() => control?.BuyWithVersusAction(), 0);

    public void BuyWithRealAction()
    {
        if (control is DealerPane dealer && iapId != "")
        {
            dealer.BuyWithRealAction(iapId);
        }
    }

    private void HideAll()
    {
        foreach (var button in new[] { cashButton, premiumButton, versusButton, realButton })
        {
            button.SetActive(false);
        }
    }

    private void Show(PriceButton button, bool isFirst)
    {
        button.SetActive(true);
        button.Place(isFirst);
        button.Transform.SiblingIndex = isFirst ? row.Transform.Children.Count : 0;
    }
}
