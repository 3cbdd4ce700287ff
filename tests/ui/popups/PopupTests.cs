/*
 * Checks how popups stack, take input, place their buttons and fill in their texts, and which
 * offer comes up when money is missing. Most tests open a popup through PopupManager, reach it as
 * TopPopup and tap its buttons after a wait. The actions given to a popup write to the list log,
 * whose content and order show which of them ran. The tests about buying gold call SellGold first,
 * because the offer is chosen from the shop data.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.UI.Tests;

public sealed class PopupTests : MenuFixture
{
    /// <summary>
    /// xUnit creates a new instance for each test, so the list starts empty every time.
    /// </summary>
    private readonly List<string> log = [];

    [Fact]
    public void The_lower_popup_sleeps_and_wakes()
    {
        PopupManager.CreateInfoPopup(() => log.Add("first"), null, "", "popup_no_fuel");
        // Taken before the second popup opens, since TopPopup means that one from then on.
        var first = TopPopup;
        PopupManager.CreateInfoPopup(() => log.Add("second"), null, "", "popup_no_fuel");
        var second = TopPopup;
        Assert.NotSame(first, second);
        Assert.False(first.Object.IsActive);

        Seconds(0.5f);
        // Closing the second popup must wake the first at once, without another frame being run by
        // the test.
        Tap(second.buttons[0]);
        Assert.False(second.IsAlive());
        Assert.True(first.Object.IsActive);

        Seconds(1);
        Tap(first.buttons[0]);
        Assert.Equal(["second", "first"], log);
        Assert.False(PopupManager.HasActivePopups());
    }

    [Fact]
    public void A_popup_opened_by_a_button_stays_on_top()
    {
        // The new popup opens while the first is still handling its button. Closing the first must
        // take away only itself and not whatever is on top by then.
        PopupManager.CreateInfoPopup(() => PopupManager.CreateNoVideoPopup(null), null, "", "popup_no_fuel");
        var first = TopPopup;
        Seconds(0.5f);
        Tap(first.buttons[0]);

        Assert.False(first.IsAlive());
        Assert.Equal("no_video", TopPopup.bodyDisplay!.localizationId);
        Assert.True(TopPopup.Object.IsActive);
    }

    [Fact]
    public void A_canvas_is_deaf_while_a_popup_lies_over_it()
    {
        var canvas = new SceneObject("canvas").AddComponent<CanvasGroup>();
        // The component watches the popups on behalf of the canvas: it turns deaf when one opens
        // and listens again once the last is closed.
        canvas.Object.AddComponent(new CanvasInteractivityDisabler { canvasGroup = canvas });
        PopupManager.CreateNoVideoPopup(null);
        Assert.False(canvas.IsInteractable);

        PressBackKey();
        Assert.True(canvas.IsInteractable);
    }

    [Fact]
    public void The_back_key_runs_the_close_action_and_a_button_never_does()
    {
        // The same two actions are given twice. The key must run only "close" and the button only
        // "confirm", which gives exactly one entry for each popup.
        PopupManager.CreateInfoPopup(() => log.Add("confirm"), () => log.Add("close"), "", "popup_no_fuel");
        PressBackKey();
        PopupManager.CreateInfoPopup(() => log.Add("confirm"), () => log.Add("close"), "", "popup_no_fuel");
        Seconds(0.5f);
        Tap(TopPopup.buttons[0]);
        Assert.Equal(["close", "confirm"], log);

        // Init is called without a close action here, and the back key then leaves the popup
        // alive.
        var stubborn = PopupManager.GetCleanPopup();
        stubborn.Init();
        PressBackKey();
        Assert.True(stubborn.IsAlive());
    }

    [Fact]
    public void A_button_pressed_before_input_is_on_does_nothing()
    {
        PopupManager.CreateInfoPopup(() => log.Add("confirm"), null, "", "popup_no_fuel");
        Seconds(0.5f);
        var button = TopPopup.buttons[0];
        // The press begins while input is off and ends while it is on. Since the button never took
        // the press, the release must not set it off.
        SetInputEnabled(false);
        Press(PointOf(button));
        SetInputEnabled(true);
        Release(PointOf(button));

        Assert.Empty(log);
        Assert.True(PopupManager.HasActivePopups());
    }

    [Fact]
    public void Moving_away_calls_a_press_off()
    {
        PopupManager.CreateInfoPopup(() => log.Add("confirm"), null, "", "popup_no_fuel");
        Seconds(0.5f);
        var point = PointOf(TopPopup.buttons[0]);
        Press(point);
        // The finger moves 101 units away and is released back on the button. Having left once is
        // enough to call the press off.
        Press(point + new Vector2(0, 101));
        Release(point);

        Assert.Empty(log);
        Assert.True(PopupManager.HasActivePopups());
    }

    /// <summary>
    /// Neighbours stand 300 apart and the row is centred, so the first lies at -150 times one less
    /// than the count: 0 for one button, -150 for two, -300 for three.
    /// </summary>
    [Theory]
    [InlineData(1, new[] { 0f })]
    [InlineData(2, new[] { -150f, 150f })]
    [InlineData(3, new[] { -300f, 0, 300 })]
    public void Buttons_stand_in_a_row_around_the_pivot(int count, float[] places)
    {
        var popup = PopupManager.GetCleanPopup();
        popup.SetButtons([.. Enumerable.Repeat(new PopupButtonParams(PopupButtonVariant.Grey, null, true, "popup_ok"), count)]);

        // The pivot's own position is subtracted, so the expected places hold wherever the pivot
        // lies.
        Assert.Equal(places, popup.buttons.Select(button => button.Transform.LocalPosition.X - popup.buttonPivot.X));
    }

    [Fact]
    public void A_change_of_character_leaves_only_the_new_one()
    {
        var popup = PopupManager.GetCleanCharPopup();
        popup.SetPic("agent");
        popup.SetPic("mechanic");
        // Both pictures were set within one frame; this one lets the replaced picture go before
        // the children are counted.
        Frames(1);

        var picture = Assert.Single(popup.pic!.Transform.Children);
        Assert.Equal("mechanic_big", picture.Object.Name);
    }

    /// <summary>
    /// Each row holds a name, the opening action, the title and the body. The texts pin down the
    /// format: thousands are set apart by a space, as in "12 345", and currencies with an amount of
    /// 0 are left out. Two currencies are joined by "and", three by a comma and "and".
    /// </summary>
    public static TheoryData<string, Action, string, string> Catalogue => new()
    {
        { "mechanic", () => PopupManager.CreateBuyMechanicPopup(12345, 3, null), "Tune the car?", "Pay 12 345 gold for a power boost in 3 races?" },
        { "upgrade", () => PopupManager.CreateBuyUpgradePopup(CurrencyType.Cash, 5, null), "Buy upgrade", "Buy this upgrade for <sprite=2> 5?" },
        { "decal", () => PopupManager.CreateBuyDecalPopup(new Price(0, 7, 0), null), "Are you sure?", "Buy this decal for <sprite=1> 7?" },
        { "last fuel", () => PopupManager.CreateLowFuelDailyPopup(null, null), "Hold on!", "This is your last fuel. Use it for today's daily race instead?" },
        { "one currency", () => PopupManager.CreateIAPSuccessPopup(new Reward(0, 0, 9, 0), null), "Thank you!", "You received <sprite=0> 9." },
        { "two currencies", () => PopupManager.CreateIAPSuccessPopup(new Reward(1000, 5, 0, 0), null), "Thank you!", "You received <sprite=2> 1 000 and <sprite=1> 5." },
        { "three currencies", () => PopupManager.CreateIAPSuccessPopup(new Reward(1, 2, 3, 0), null), "Thank you!", "You received <sprite=2> 1, <sprite=1> 2 and <sprite=0> 3." },
    };

    [Theory]
    [MemberData(nameof(Catalogue), DisableDiscoveryEnumeration = true)]
    public void Each_popup_says_what_it_is_about(string name, Action open, string title, string body)
    {
        open();

        // The name is the same on both sides and can't cause a failure; it only shows in the
        // message which row went wrong.
        Assert.Equal((name, title, body), (name, TopPopup.labelDisplay!.text, TopPopup.bodyDisplay!.text));
    }

    /// <summary>
    /// The packs give 1000 + 100 = 1100 and 2000 + 300 = 2300 gold. A lack of 1100 is just covered
    /// by the first, 1500 needs the second, and 10000 exceeds both, so the biggest is offered.
    /// </summary>
    [Theory]
    [InlineData(1500, "gold_2", "achievements_claim")]
    [InlineData(10000, "gold_2", "achievements_claim")]
    [InlineData(1100, "gold_1", "achievements_claim")]
    public void Missing_money_brings_the_pack_that_covers_it(int missing, string pack, string button)
    {
        SellGold();
        // The missing sum reaches the popup through this field and not as an argument, so it must
        // be set before the popup is created.
        PlayerData.LastAmount = missing;

        PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null, null, false, isOverriden: true, () => log.Add("exit"));
        var popup = (NoFundsPopup)TopPopup;
        Assert.Equal(StoreManager.GetPriceStringFor(pack), popup.costsText!.display.Text);
        Assert.Equal(pack == "gold_1" ? "1 100" : "2 300", popup.amountText!.display.Text);
        Assert.Equal([false, true, false], popup.currencyPictures.Select(picture => picture.IsActive));

        // Noted before the tap, so that the difference below is what the purchase brought, free
        // gold included.
        var before = PlayerData.PremiumCurrency;
        Seconds(0.5f);
        Tap(ButtonOf(popup, button));
        Seconds(1);
        Assert.Equal(["exit"], log);
        Assert.Equal(pack == "gold_1" ? 1100 : 2300, PlayerData.PremiumCurrency - before);
        // The space after the name makes sure that the whole event name matches and not just the
        // start of a longer one.
        Assert.Contains(Hosted.StandIns.PlatformAnalytics.Journal, call => call.Contains("missing_currency_purchase "));
    }

    [Fact]
    public void Without_a_connection_no_purchase_starts()
    {
        SellGold();
        PopupManager.CreateInsufficientFundsPopup(CurrencyType.Premium, null, null, false, isOverriden: true, null);
        var offer = TopPopup;
        Seconds(0.5f);
        // The connection is cut only after the offer has opened, so it has to be checked when the
        // button is pressed.
        GameEngine.Network.IsConnected = false;
        Tap(ButtonOf(offer, "achievements_claim"));

        Assert.Equal("network_conn_error_vs", TopPopup.labelDisplay!.localizationId);
        Assert.Equal(-450, TopPopup.Transform.LocalPosition.Z);
    }

    [Fact]
    public void Where_nothing_covers_the_lack_only_the_shop_is_offered()
    {
        // No gold is put on sale here and the lack is in cash, so no pack can be offered. The back
        // key must not run the exit action.
        PopupManager.CreateInsufficientFundsPopup(CurrencyType.Cash, () => log.Add("exit"));

        Assert.Equal(["popup_no_thanks", "popup_go_shop"], TopPopup.buttonParams.Select(button => button.labelId));
        PressBackKey();
        Assert.Empty(log);
    }

    [Fact]
    public void Every_template_of_a_popup_can_be_spawned()
    {
        // Every path under "Prefabs/" has to load as a Template; the copy of the list keeps the
        // loop independent of what loading does to it.
        foreach (var path in GameEngine.Resources.RegisteredPaths.Where(path => path.StartsWith("Prefabs/")).ToArray())
        {
            Assert.NotNull(GameEngine.Resources.Load<Template>(path)!.Spawn());
        }
        // Some errors show only once the spawned components run, so two frames pass before the log
        // is read.
        Frames(2);
        Assert.DoesNotContain(LogLines, line => line.Level == LogLevel.Error);
    }

    /// <summary>
    /// Replaces the whole game data. An id must appear in both lists: the item says how much gold
    /// there is, and the product of the same id carries the price.
    /// </summary>
    private static void SellGold() => GameData.instance = new GameData
    {
        shopData = new ShopData
        {
            items = [Pack("gold_1", 1000, 100), Pack("gold_2", 2000, 300)],
            iaps = [Product("gold_1", 1.99f), Product("gold_2", 4.99f)],
        },
    };

    /// <summary>
    /// Bought and free gold are kept apart here, though the popup shows and the purchase pays out
    /// their sum.
    /// </summary>
    private static ShopData.Item Pack(string id, int amount, int free) => new()
    {
        id = id,
        type = CurrencyType.Premium,
        amount = Reward.WithPremium(amount),
        freeAmount = Reward.WithPremium(free),
    };

    private static IAPData Product(string id, float price) =>
        new() { id = id, skuVariants = [new IAPData.SKUVariant { varId = id, sku = id, referencePrice = price }] };
}
