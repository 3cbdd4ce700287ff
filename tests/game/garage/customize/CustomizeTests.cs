/*
 * Checks the screen for paint, decals, neons and body kits: what a purchase leaves on the car,
 * what merely trying on must not change, and which tabs and buttons are open. The tests open the
 * Customize pane, change tabs through Tabs and leaf or buy through Look, then compare with the
 * data of Car. Car follows the current car, so values of one car are read before DriveCar changes
 * to another. Some tests alter the game data or the remote settings first, which has to happen
 * before the pane is opened.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game.Tests;

/// <summary>Paint, decals, neons and body kits.</summary>
public sealed class CustomizeTests : GarageFixture
{
    private const string CarWithKits = "31";

    private static CustomizeDecalsWindow Look => Menu.carPane!.paintAndDecalsWindow;

    private static PaneCarLowerBar Tabs => Menu.carPane!.lowerBar;

    [Fact]
    public void What_was_bought_is_on_the_car_after_a_restart()
    {
        Open(PaneType.Customize);
        TapArrow(Look.colorPicker.nextArrow);
        Tap(Tabs.decalsBlend);
        TapArrow(Look.decalCycler.nextArrow);
        Buy(Look.priceButtons.cashButton);
        Tap(Tabs.neonsBlend);
        TapArrow(Look.neons.neonColorPicker.nextArrow);
        Tap(Tabs.neonBuyButton.GetComponent<ButtonElement>()!);
        Answer("popup_buy");
        // Taken now, because Car means another car after DriveCar below; the last value is what
        // areNeonsBought must be after the restart.
        var expected = (Car.currentColorId, Car.currentDecalId, Car.currentNeonColorId, true);
        Assert.Equal("3", Car.currentDecalId);
        Assert.True(Car.areNeonsBought);

        DriveCar(CarWithKits, levels: 0);
        // Leaves the pane that still shows the first car, so that opening it again takes up the
        // new one.
        Hand.Hold(Key.Escape);
        Seconds(0.5f);
        Open(PaneType.Customize);
        Tap(Tabs.decalsBlend);
        TapArrow(Look.partGroupCycler.nextArrow);
        Buy(Look.priceButtons.cashButton);
        Assert.Equal("street", Car.currentPartGroupId);

        StartAgain(isKilled: false);
        var first = Garage.GetPlayerCar(FirstCar)!;
        Assert.Equal(expected, (first.currentColorId, first.currentDecalId, first.currentNeonColorId, first.areNeonsBought));
        Assert.Equal("street", Garage.GetPlayerCar(CarWithKits)!.currentPartGroupId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_bought_decal_can_be_worn_as_long_as_there_is_such_a_decal(bool isDeleted)
    {
        Car.UnlockDecal("3");
        Car.SetCurrentDecal("3");
        var data = Car.Data;
        // The decal leaves the car's own list but stays in the game's, so whoever has bought it
        // can still wear it.
        data.decals = Array.FindAll(data.decals, decal => decal.decalId != "3");
        if (isDeleted)
        {
            // With the decal gone from the game's list too, the saved choice points to nothing and
            // the car must be drawn with its default decal.
            GameData.instance.decals = Array.FindAll(GameData.instance.decals, decal => decal.id != "3");
            Assert.Equal(data.GetDefaultDecalId(), Car.GetParams(withSubParts: true, isBoss: false).decalId);
            return;
        }
        Car.SetCurrentDecalToDefault();
        Open(PaneType.Customize);
        Tap(Tabs.decalsBlend);
        // One step back from the default decal goes round to the end, where the owned decal is
        // offered although the car's list lacks it.
        TapArrow(Look.decalCycler.previousArrow);
        Tap(Look.button);
        Assert.Equal(("3", "3"), (Car.currentDecalId, Car.GetParams(withSubParts: true, isBoss: false).decalId));
    }

    [Fact]
    public void The_lesson_shows_which_tabs_are_closed_yet()
    {
        TutorialManager.Instance.Lessons.CustomizeStep = CustomizeTutorialStep.Started;
        Open(PaneType.Customize);
        Assert.Equal((TabState.Selected, TabState.Locked, TabState.Locked), States());
        // Trying a colour is the step of the lesson that opens the decals; neons stay locked until
        // the lesson is finished.
        TapArrow(Look.colorPicker.nextArrow);
        Assert.Equal((TabState.Selected, TabState.Normal, TabState.Locked), States());

        TutorialManager.Instance.Lessons.CustomizeStep = CustomizeTutorialStep.Finished;
        Open(PaneType.Customize);
        Tap(Tabs.decalsBlend);
        Assert.Equal((TabState.Normal, TabState.Selected, TabState.Normal), States());

        static (TabState Colors, TabState Decals, TabState Neons) States() => (Tabs.colorsBlend.State, Tabs.decalsBlend.State, Tabs.neonsBlend.State);
    }

    [Fact]
    public void Darkness_is_not_for_sale()
    {
        Open(PaneType.Customize);
        Tap(Tabs.neonsBlend);
        // Three steps back lead to the entry without light. Its button must be disabled, and a tap
        // on it must not open a question.
        for (var i = 0; i < 3; i++)
        {
            TapArrow(Look.neons.neonColorPicker.previousArrow);
        }
        Tap(Look.neons.buyButton);
        Seconds(0.3f);
        Assert.Equal((false, ButtonState.Disabled), (PopupManager.HasActivePopups(), Look.neons.buyButton.State));
    }

    [Fact]
    public void The_neons_that_were_chosen_are_bought_though_gold_had_to_be_fetched_first()
    {
        Open(PaneType.Customize);
        Tap(Tabs.neonsBlend);
        TapArrow(Look.neons.neonColorPicker.nextArrow);
        TapArrow(Look.neons.neonColorPicker.nextArrow);
        // Read before the visit to the shop, because coming back could reset the picker, and then
        // both sides of the comparison would be wrong alike.
        var chosen = Look.neons.ShownColor;
        GoShopping();
        Tap(Look.neons.buyButton);
        Answer("popup_buy");
        Assert.Equal((true, chosen), (Car.areNeonsBought, Car.currentNeonColorId));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Neons_that_are_switched_off_stay_with_whoever_has_bought_them(bool isBought)
    {
        if (isBought)
        {
            Car.UnlockNeons();
        }
        // The setting hides the tab from players without neons; it has to be made before the pane
        // opens.
        SetRemote("neon_controller", "0");
        Open(PaneType.Customize);
        Assert.Equal(isBought, Tabs.neonsBlend.Object.IsActive);
    }

    [Fact]
    public void A_decal_that_came_in_a_pack_is_free_on_the_next_car_that_can_wear_it()
    {
        const string Decal = "6";
        Assert.False(Car.Data.IsDecalAvailable(Decal));
        // The offer is given a decal that the first car can't wear, so the gift has to wait for
        // another car.
        GameData.instance.shopData.GetSpecialStartingOffer(1)!.decalId = Decal;
        StoreManager.PurchaseItem("start_offer_2");
        Seconds(0.5f);
        // The unpacking has to be skipped and then left, or its window would cover the screens
        // used below.
        Hand.Press(Menu.lootboxUnpackWindow!.SkipAction);
        Hand.Press(Menu.lootboxUnpackWindow.ExitAction);
        DriveCar(Garage.GetCars(car => car.IsDecalAvailable(Decal), excludeOwned: true, tier: 1)[0].id, levels: 0);
        // Read after the pack and the new car, so that equal cash at the end means the decal
        // itself cost nothing.
        var cash = PlayerData.Cash;

        Open(PaneType.Customize);
        Tap(Tabs.decalsBlend);
        while (Look.currentDecal.decalId != Decal)
        {
            TapArrow(Look.decalCycler.nextArrow);
        }
        Tap(Look.priceButtons.cashButton);
        Seconds(0.5f);
        Assert.Equal((Decal, cash, ""), (Car.currentDecalId, PlayerData.Cash, PlayerOffers.StarterIapDecal));
    }

    [Fact]
    public void Trying_things_on_changes_nothing()
    {
        Car.UnlockDecal("3");
        Car.SetCurrentDecal("3");
        Car.SetDecalColorId(1);
        // The save text holds the whole state of the car, so one comparison finds any trace that
        // trying on has left; the event counter finds a change that was reported without one.
        var before = Car.GetSaveString();
        var customized = 0;
        CarManager.PlayerCarCustomizedEvent.Add(() => customized++);
        Open(PaneType.Customize);
        Tap(Tabs.decalsBlend);
        TapArrow(Look.decalCycler.nextArrow);
        TapArrow(Look.decalColorPicker.nextArrow);
        // The tried decal starts from the worn colour 1 and one step leads to 2. Going back to the
        // worn decal must show its saved colour 1 again.
        Assert.Equal(2, Look.ShownDecalColor);
        TapArrow(Look.decalCycler.previousArrow);
        Assert.Equal(1, Look.ShownDecalColor);
        Tap(Tabs.neonsBlend);
        TapArrow(Look.neons.neonColorPicker.nextArrow);

        Assert.Equal((before, 0), (Car.GetSaveString(), customized));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_decal_is_put_on_in_the_colour_in_which_it_was_tried(bool isOwned)
    {
        if (isOwned)
        {
            Car.UnlockDecal("3");
        }
        Open(PaneType.Customize);
        Tap(Tabs.decalsBlend);
        TapArrow(Look.decalCycler.nextArrow);
        TapArrow(Look.decalColorPicker.nextArrow);
        TapArrow(Look.decalColorPicker.nextArrow);
        // An owned decal is put on with the plain button, a new one is put on by buying it; both
        // ways must take over the tried colour.
        if (isOwned)
        {
            Tap(Look.button);
        }
        else
        {
            Buy(Look.priceButtons.cashButton);
        }
        Assert.Equal(("3", 2), (Car.currentDecalId, Car.currentDecalColorId));
        // The decal is worn by now, so the arrow changes the car itself: colour 2 becomes 3
        // without a further button.
        TapArrow(Look.decalColorPicker.nextArrow);
        Assert.Equal(3, Car.currentDecalColorId);
    }

    [Theory]
    [InlineData("street", "Straßenkit")]
    [InlineData("drift", "Drift kit")]
    public void A_body_kit_is_named_in_the_players_language_if_it_has_a_text(string id, string name)
    {
        LocalizationManager.SwitchTo("de");
        // Both cases carry the same display name and differ in the id alone. "street" has a German
        // text and shows it; "drift" has none, so the display name is used.
        var kit = DriveCar(CarWithKits, levels: 0).Data.partGroups[1];
        (kit.id, kit.displayName) = (id, "Drift kit");
        Open(PaneType.Customize);
        Tap(Tabs.decalsBlend);
        TapArrow(Look.partGroupCycler.nextArrow);
        Assert.Equal(name, Look.partGroupCycler.label!.Text);
    }

    [Fact]
    public void The_camera_rises_for_a_decal_on_the_roof_alone()
    {
        Open(PaneType.Customize);
        Tap(Tabs.decalsBlend);
        // Looks for a decal that covers nothing but the top of the car; the car must have one, or
        // the loop would not end.
        while (!DecalPictures.IsOnlyOnTop(CarCatalogue.GetDecal(Look.currentDecal.decalId).textureName))
        {
            TapArrow(Look.decalCycler.nextArrow);
        }
        AssertRaised(true);
        Tap(Tabs.neonsBlend);
        AssertRaised(false);

        Tap(Tabs.decalsBlend);
        // Leafing away and back leaves the pane with such a decal chosen again, so the camera must
        // come down because of the leaving itself.
        TapArrow(Look.decalCycler.nextArrow);
        TapArrow(Look.decalCycler.previousArrow);
        Hand.Hold(Key.Escape);
        Open(PaneType.Upgrades);
        AssertRaised(false);

        static void AssertRaised(bool isRaised)
        {
            // The camera moves over some time, so its angle is read after it has come to rest.
            Seconds(1.5f);
            // The remainder brings the angle into the range from -180 to 180: 350 becomes -10 and
            // counts as raised, 357 becomes -3 and does not. Without it a slight turn below zero
            // would look like a large one.
            Assert.Equal(isRaised, MathF.Abs(MathF.IEEERemainder(Menu.mainShowcase!.cameraPivot.LocalEulerAngles.Z, 360)) > 5);
        }
    }
}
