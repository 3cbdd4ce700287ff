using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One plan of the subscription: what it costs in a week and in all, and how much it saves.</summary>
public sealed class VipOfferPanel : Component
{
    public required SubscriptionType subscriptionType;
    public required ShopCard card;
    public required Label pricePerWeek;

    /// <summary>Lies over a plan that is shorter than the running one.</summary>
    public required SceneObject shade;

    private string Product => ShopData.GetSubscriptionId(subscriptionType);

    private decimal WeeklyPrice => StoreManager.GetPriceFor(Product) / GetNumberOfWeeksInSubscriptionType(subscriptionType);

    public static int GetNumberOfWeeksInSubscriptionType(SubscriptionType type) => type switch
    {
        SubscriptionType.QUARTERLY => 12,
        SubscriptionType.MONTHLY => 4,
        _ => 1,
    };

    /// <summary>Compares the plan with the one that the player has.</summary>
    public void SetSubscriptionActive()
    {
        var running = Subscription.SubscritpionType;
        var saving = GetSaving();
        pricePerWeek.Text = $"{WeeklyPrice.ToString("0.00", CultureInfo.InvariantCulture)} {StoreManager.GetCurrencyCodeFor(Product)}";
        card.Price.Text = subscriptionType == running
            ? LocalizationManager.GetText("vip_active")
            : LocalizationManager.GetText("vip_full_price", StoreManager.GetPriceStringFor(Product));
        card.Price.Color = subscriptionType == running ? Palette.Fine : Palette.Headlight;
        card.Badge.Object.SetActive(subscriptionType != running && saving > 0);
        card.Praise.Text = LocalizationManager.GetText("ui_discount", $"{saving}");
        shade.SetActive(subscriptionType < running);
        card.Object.GetComponent<MenuButton>()!.IsEnabled = subscriptionType > running;
    }

    /// <summary>What the plan saves beside the weekly one, in whole percents.</summary>
    private int GetSaving()
    {
        var weekly = StoreManager.GetPriceFor(ShopData.GetSubscriptionId(SubscriptionType.WEEKLY));
        return (int)((weekly - WeeklyPrice) / weekly * 100);
    }
}
