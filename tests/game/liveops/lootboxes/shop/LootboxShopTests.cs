/*
 * Buys boxes on the loot box page of the shop by tapping cards, and checks prices, stock and
 * wallet. xUnit builds the class anew for each test, so the constructor refills each currency and
 * opens the page again before every test body. The tests read the shelf through `Page` and the
 * result through `PlayerData` and `LootboxManager`. Once a box has started to play, `Leave` has to
 * close the unpack window before the next card is tapped.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public sealed class LootboxShopTests : CareerScreensFixture
{
    private const int Plenty = 100_000;
    private const string FreeBox = "0";

    public LootboxShopTests()
    {
        foreach (var currency in Enum.GetValues<CurrencyType>())
        {
            PlayerData.SetCurrencyAmount(currency, Plenty);
        }
        OpenBoxes();
    }

    private static LootboxShopPage Page => Menu.shopPane!.lootboxPage;

    [Fact]
    public void Every_box_costs_what_its_card_shows()
    {
        Assert.Equal(["0", "1", "5", "3", "8", "11"], Page.Items.Select(item => item.lootboxId));
        Assert.Equal(2, Page.shelf.Roller.pageCount);
        // Boxes paid with time have no price to compare. `ToArray` fixes the list up front, so a
        // shelf rebuilt by a purchase can't upset the loop.
        foreach (var item in Page.Items.Where(item => item.costCurrency != LootboxPurchaseCurrency.Time).ToArray())
        {
            var before = Money();
            TapCard(Page.shelf, item.PressedAction);
            if (item.costCurrency == LootboxPurchaseCurrency.CurrencyPremium)
            {
                Answer("popup_buy");
            }
            // What the box held is in the wallet by now.
            var spent = before - Money() + Won();
            // Drops in the currency that was paid hide part of the price. A box for 100 that holds
            // 30 of the same currency lowers the wallet by 70, and 70 + 30 gives the 100 on the
            // card.
            Assert.Equal(item.costQuantity, spent);
            Leave();

            int Money() => PlayerData.GetCurrencyAmount(CurrencyOf(item.costCurrency));
            int Won() => Menu.lootboxUnpackWindow!.currentLootbox!.allDrops.Where(drop => (drop.type, item.costCurrency) is
                (LootboxDropType.CurrencyCash, LootboxPurchaseCurrency.CurrencySoft) or
                (LootboxDropType.CurrencyPremium, LootboxPurchaseCurrency.CurrencyPremium)).Sum(drop => drop.quantity);
        }
    }

    [Fact]
    public void A_free_box_is_taken_once_and_then_waits()
    {
        var free = Page.Items.Single(item => item.lootboxId == FreeBox);
        Tap(free.card);
        Seconds(0.2f);
        Assert.True(LootboxManager.isAnimationPlaying);
        Leave();
        var cash = PlayerData.Cash;
        Tap(free.card);
        Seconds(0.2f);
        Assert.Equal((cash, false), (PlayerData.Cash, LootboxManager.isAnimationPlaying));
        Assert.Contains(":", free.card.Price.Text);
    }

    [Fact]
    public void Without_the_money_there_is_no_box()
    {
        // Replaces the plenty from the constructor. The test relies on box 3 costing more than 1
        // premium.
        PlayerData.SetCurrencyAmount(CurrencyType.Premium, 1);
        TapCard(Page.shelf, Page.Items.Single(item => item.lootboxId == "3").PressedAction);
        Assert.Equal((1, false), (PlayerData.PremiumCurrency, LootboxManager.isAnimationPlaying));
        Assert.NotNull(TopPopup);
    }

    [Fact]
    public void A_special_offer_stands_in_front_until_it_is_bought()
    {
        var offers = GameData.instance.shopData.specialLootboxOffers;
        GameEngine.Resources.Register(PopupIAP.ResourcePath, () => new PopupIAP());
        foreach (var data in new[] { offers[0], offers[^1] })
        {
            PopupIAP.Add(data.id);
            PromotionManager.Instance.LootboxOffer.StartSpecialLootboxOffer(data);
            // The page has to be opened again to show the offer that was just started.
            OpenBoxes();
            Assert.Equal((data.lootboxId, data.Price), (Page.Items[0].lootboxId, Page.Items[0].costQuantity));
        }
        var offer = Assert.IsType<SpecialOfferLootboxShopItem>(Page.Items[0]);
        Assert.Equal(3, Page.shelf.Roller.pageCount);
        Hand.Press(offer.PressedAction);
        Answer("popup_buy");
        // Six is the usual stock, so the purchase took the offer off the shelf.
        Assert.Equal(6, Page.Items.Count);
        Assert.True(LootboxManager.isAnimationPlaying);
    }

    /// <summary>
    /// Anything but premium and versus counts as cash, even `Time`, so callers must filter free
    /// boxes out first.
    /// </summary>
    private static CurrencyType CurrencyOf(LootboxPurchaseCurrency cost) => cost switch
    {
        LootboxPurchaseCurrency.CurrencyPremium => CurrencyType.Premium,
        LootboxPurchaseCurrency.CurrencyVersus => CurrencyType.Versus,
        _ => CurrencyType.Cash,
    };

    /// <summary>
    /// Skipping comes first because it turns the remaining cards and makes the window ready to be
    /// left.
    /// </summary>
    private static void Leave()
    {
        Hand.Press(Menu.lootboxUnpackWindow!.SkipAction);
        Hand.Press(Menu.lootboxUnpackWindow.ExitAction);
        Seconds(0.2f);
    }
}
