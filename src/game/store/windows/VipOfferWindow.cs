/*
 * Offers three subscription plans and starts the purchase of the chosen one. Each Show has the
 * panels read prices and the running plan again, and the three button methods all lead to Buy,
 * which accepts only a plan above the running one.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Sells the subscription in three plans; a running plan can be changed for a longer one.</summary>
public sealed class VipOfferWindow : Window, IEscapeBackable
{
    public required VipOfferPanel[] offerPanels;

    public override void Show()
    {
        base.Show();
        Array.ForEach(offerPanels, panel => panel.SetSubscriptionActive());
    }

    public override void Hide()
    {
        base.Hide();
        GameSessionInfo.manuallyEnteredIntoStarter = false;
        MenuControl.canOverride = false;
        // The shop is redrawn only if it is the current pane.
        if (MenuControl.instance is { shopPane: { } shop } menu && menu.GetCurrentPaneType() == PaneType.Shop)
        {
            shop.Refresh();
        }
    }

    public void EscapeButtonAction() => Hide();

    public void ButtonWeekly() => Buy(SubscriptionType.WEEKLY);

    public void ButtonMonthly() => Buy(SubscriptionType.MONTHLY);

    public void ButtonQuarterly() => Buy(SubscriptionType.QUARTERLY);

    private void Buy(SubscriptionType plan)
    {
        // Compares enum values: with monthly running, quarterly goes to purchase, while weekly and
        // monthly are just logged. The panels enable their buttons by the same rule.
        if (plan > Subscription.SubscritpionType)
        {
            new PurchaseRequest(ShopData.GetSubscriptionId(plan), Hide) { Asker = this }.Start();
        }
        else
        {
            Log.Info($"The player has this plan or a longer one: {Subscription.SubscritpionType}");
        }
    }
}
