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
        // One race can bring several reasons to offer the plans.
        if (!IsActive())
        {
            StoreManager.ItemPurchasedEvent.Add(ItemPurchased);
        }
        base.Show();
        Array.ForEach(offerPanels, panel => panel.SetSubscriptionActive());
    }

    public override void Hide()
    {
        GameSessionInfo.manuallyEnteredIntoStarter = false;
        MenuControl.canOverride = false;
        Unsubscribe();
        if (MenuControl.instance is { shopPane: { } shop } menu && menu.GetCurrentPaneType() == PaneType.Shop)
        {
            shop.Refresh();
        }
        base.Hide();
    }

    public void EscapeButtonAction() => Hide();

    public void ButtonWeekly() => Buy(SubscriptionType.WEEKLY);

    public void ButtonMonthly() => Buy(SubscriptionType.MONTHLY);

    public void ButtonQuarterly() => Buy(SubscriptionType.QUARTERLY);

    protected override void OnDestroyed() => Unsubscribe();

    private static void Buy(SubscriptionType plan)
    {
        if (plan > Subscription.SubscritpionType)
        {
            StoreManager.TryPurchaseItem(ShopData.GetSubscriptionId(plan));
        }
        else
        {
            Log.Info($"The player has this plan or a longer one: {Subscription.SubscritpionType}");
        }
    }

    private void Unsubscribe()
    {
        StoreManager.ItemPurchasedEvent.Remove(ItemPurchased);
    }

    private void ItemPurchased(string id, int amount) => Hide();
}
