/*
 * Displays one super pack, on a card of the shop or in the popup, with parts that SuperPackScreens
 * makes. SetRewards is the way in: it keeps the pack, fills in the main reward, money, extra
 * reward, price and uses left, and greys it all when sold out. BuyAction buys the kept pack, so it
 * needs an earlier SetRewards. The countdown runs apart from this, started whenever the component
 * is enabled.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Shows a super pack: what the player would be given now, the price, and how often and how long it can be bought.</summary>
public sealed class SpecialOfferItem : Component
{
    /// <summary>
    /// The picture that Put last placed in each pile, kept so that it can be destroyed when the
    /// next one comes; otherwise each refresh would add one more.
    /// </summary>
    private readonly Dictionary<Pile, Element> pictures = [];
    /// <summary>
    /// Lets SetGrayedout leave the sprites alone when they were not grey and are not to become so.
    /// </summary>
    private bool lastGrayout;

    public required Pile mainReward;
    public required Label mainRewardName;
    public required float mainRewardSize;

    /// <summary>How many there are, and the tiers of the cars that they are for.</summary>
    public required Stack countRow;
    public required Label count;
    public required Picture[] tiers;

    /// <summary>Says what keeps the pack's car from racing.</summary>
    public required Label hindrance;

    public required SpecialOfferCurrencyReward cash;
    public required SpecialOfferCurrencyReward premium;

    public required Element bottomRewardPane;
    public required Pile bottomReward;
    public required Label lootboxName;
    public required float bottomRewardSize;

    public required Label priceText;
    public required Label offerUsage;
    public required Element valueSticker;
    public required Label valueText;
    public required Element timerField;
    public required Label timerText;
    public required Element soldOut;

    public SpecialOfferData? myData { get; private set; }

    public void SetRewards(SpecialOfferData data)
    {
        myData = data;
        var isSoldOut = SpecialOfferController.IsSoldOut(data);
        var main = SuperPackReward.GetMain(data);
        ShowMain(data, main, isSoldOut);
        var currency = SuperPackReward.GetCurrency(data, main);
        cash.SetReward(currency.Cash);
        premium.SetReward(currency.PremiumCurrency);

        var extra = SuperPackReward.GetExtra(data);
        bottomRewardPane.Object.SetActive(extra.Type != SpecialOfferRewardType.NONE);
        Put(bottomReward, PrizePicture.Of(extra.ToPrize(), bottomRewardSize));
        // Three lootboxes read as "3×" and the name, while a single one has just its name.
        lootboxName.Text = extra.IsLootbox && extra.Amount > 1 ? $"{extra.Amount}× {Describe(extra)}" : Describe(extra);

        priceText.Text = StoreManager.GetPriceStringFor(data.iapTitle);
        // Tells what is left, not what was bought: with 3 allowed and 1 bought it reads 2/3.
        offerUsage.Text = $"{data.offerRebuyable - SpecialOfferController.offerPrefs.OfferBought[data.offerSubId]}/{data.offerRebuyable}";
        valueSticker.Object.SetActive(data.offerValue > 1);
        valueText.Text = $"×{data.offerValue}";
        // Has to follow both Put calls, since it colours the sprites that are there at that
        // moment; a picture placed later would keep its colours on a sold-out pack.
        SetGrayedout(isSoldOut);
        SpecialOfferController.specialOffersSeen = true;
    }

    public void BuyAction() => SpecialOfferController.Instance.BuyOffer(myData!, wasPopup: false);

    protected override void OnEnabled() => StartCoroutine(CountDown);

    private void ShowMain(SpecialOfferData data, SuperPackReward main, bool isSoldOut)
    {
        var isCar = main.Type == SpecialOfferRewardType.Car;
        // Who has the car gets another one; a pack that has brought it keeps showing it.
        var isMystery = isCar
            && CarManager.Instance.IsCarOwned(main.TextId)
            && !(isSoldOut && SpecialOfferController.offerPrefs.ReceivedMainReward);
        // Tier 0 means that there is no car, and no icon matches it because the comparison below
        // starts at 1.
        var tier = isCar ? CarManager.Instance.GetCar(main.TextId)!.tier : 0;
        // The order of the cases matters: an owned car is drawn as an unknown one, a pack without
        // a main reward shows its money, and the rest show their own prize.
        Put(mainReward, isMystery ? PrizePicture.OfUnknownCar(mainRewardSize)
            : main.Type == SpecialOfferRewardType.NONE ? PrizePicture.Of(new MoneyPrize(data.currencyReward), mainRewardSize)
            : PrizePicture.Of(main.ToPrize(), mainRewardSize));
        mainRewardName.Text = isMystery ? LocalizationManager.GetText("super_offers_mystery_car", $"{tier}") : Describe(main);

        var isBlueprint = main.Type == SpecialOfferRewardType.Blueprint;
        // Blueprints have a number even when there is just one, lootboxes from two on. A car opens
        // the row for its tier but hides the number.
        var isCounted = isBlueprint || (main.IsLootbox && main.Amount > 1);
        countRow.Object.SetActive(isCounted || isCar);
        count.Object.SetActive(isCounted);
        count.Text = $"{main.Amount}×";
        for (var i = 0; i < tiers.Length; i++)
        {
            // A blueprint's Id is the highest tier that it serves, so Id 3 lights the first three
            // icons. A car of tier 3 lights just the third, at index 2.
            tiers[i].Object.SetActive(isBlueprint ? i < main.Id : i + 1 == tier);
        }
        hindrance.Text = CarForSale.GetHindrance(tier);
    }

    private void Put(Pile place, Element picture)
    {
        if (pictures.TryGetValue(place, out var old))
        {
            old.Object.Destroy();
        }
        pictures[place] = picture;
        place.Add(picture);
    }

    private void SetGrayedout(bool grayout)
    {
        // The last state counts too, because a pack that can be bought again must get its colours
        // back.
        if (grayout || lastGrayout)
        {
            foreach (var picture in Object.GetComponentsInChildren<SpriteRenderer>(includeInactive: true))
            {
                picture.Material.Set("_GrayscaleFactor", grayout ? 1 : 0);
            }
        }
        lastGrayout = grayout;
        soldOut.Object.SetActive(grayout);
        timerField.Object.SetActive(!grayout);
    }

    private System.Collections.IEnumerator CountDown()
    {
        while (SpecialOfferController.Instance.TimeLeft is { Ticks: > 0 } left)
        {
            // Hours are totalled instead of wrapping at a day: 2 days, 3 hours, 4 minutes and 5
            // seconds read 51:04:05.
            timerText.Text = string.Create(CultureInfo.InvariantCulture, $"{(int)left.TotalHours}:{left:mm\\:ss}");
            yield return Wait.RealSeconds(1);
        }
        timerField.Object.SetActive(false);
    }

    /// <summary>
    /// Money is named by its currency without the amount, which the caller shows elsewhere or draws
    /// as a picture.
    /// </summary>
    private static string Describe(SuperPackReward reward) => reward.ToPrize() switch
    {
        DrawnPrize => LocalizationManager.GetText("super_offers_tier_car"),
        MoneyPrize money => LocalizationManager.GetText(money.Currency == CurrencyType.Premium ? "ui_gold" : "ui_cash"),
        var prize => PrizeText.Of(prize),
    };
}
