/*
 * Works the garage screen by simulated taps, swipes and waits, and checks which car the pane
 * shows, which one the player drives and what stands on the stage. The tests share the static menu
 * and garage of the base fixture, so a car has to be bought or awarded before the pane opens and
 * the cycler is moved on to it. Deliveries end through StayAway, fed with the time that the car
 * itself still reports. SwipeCar turns one swipe into a speed, so that two window sizes can be
 * compared.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The player's own cars.</summary>
public sealed class GaragePaneTests : GarageFixture
{
    private static GaragePane Pane => Menu.garagePane!;

    [Fact]
    public void A_car_on_its_way_is_shown_but_cannot_be_driven()
    {
        Garage.BuyCar("5", skipDelivery: false, colorId: 1, setAsUsedIfSkipped: false);
        Open(PaneType.Garage);
        TapArrow(Pane.carCycler.nextArrow);

        Assert.Equal("5", Pane.currentCar!.carId);
        Assert.True(Pane.deliveryButton.Object.IsActiveInHierarchy);
        Assert.False(Pane.useButton.Object.IsActiveInHierarchy);

        // The use button was hidden until now, so the tap below relies on this wait ending the
        // delivery while the pane stays open.
        StayAway(Garage.GetCar("5")!.deliveryTime);
        Tap(Pane.useButton);
        Assert.Equal("5", Garage.CurrentPlayerCarId);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_car_that_has_arrived_is_new_until_it_was_seen(bool isSeenArriving)
    {
        Garage.BuyCar("5", skipDelivery: false, colorId: 1, setAsUsedIfSkipped: false);
        var mark = ((MainPane)Menu.mainPane!).dealerMark;
        // The two cases differ only in when the car arrives. Unseen, it arrives before the garage
        // opens, lights the dealer mark, and a look at it puts the mark out. Seen, it arrives
        // while it is already on show, and no mark may be left on the main pane.
        if (!isSeenArriving)
        {
            StayAway(Garage.GetCar("5")!.deliveryTime);
            Assert.True(mark.IsActive);
        }
        Open(PaneType.Garage);
        TapArrow(Pane.carCycler.nextArrow);
        if (isSeenArriving)
        {
            StayAway(Garage.GetCar("5")!.deliveryTime);
        }
        Open(PaneType.Main);
        Assert.False(mark.IsActive);
    }

    [Theory]
    [InlineData(PaneType.Garage)]
    [InlineData(PaneType.Blueprints)]
    [InlineData(PaneType.CarShop)]
    [InlineData(PaneType.CarShop, true)]
    public void A_car_on_the_stage_goes_on_standing_when_an_upgrade_arrives(PaneType screen, bool isForSale = false)
    {
        Car.SetOwnedUpgradeStage(UpgradeType.Engine, 1, forceNoDelivery: false);
        // The car shop is entered through the garage's dealer button, so both shop cases start in
        // the garage.
        Open(screen == PaneType.CarShop ? PaneType.Garage : screen);
        if (screen == PaneType.CarShop)
        {
            Tap(Pane.dealerButton);
            Seconds(1);
            if (isForSale)
            {
                TapArrow(Dealer.carCycler.nextArrow);
            }
            TapArrow(Dealer.colorPicker.nextArrow);
            Assert.Equal(isForSale, Dealer.currentCar != Car.Data);
        }
        // The model is remembered before the wait and has to equal the one on stage afterwards.
        // Stage 1 in the same assert proves that the upgrade really arrived in between.
        var standing = Menu.mainShowcase!.model;
        StayAway(Car.UpgradeDeliverySeconds(UpgradeType.Engine) + 1);
        Seconds(1);
        Assert.Equal((1, standing), (Car.GetUsedUpgradeStage(UpgradeType.Engine), Menu.mainShowcase.model));
    }

    [Fact]
    public void The_offer_to_hurry_a_car_goes_when_it_has_arrived()
    {
        Garage.BuyCar("5", skipDelivery: false, colorId: 1, setAsUsedIfSkipped: false);
        Open(PaneType.Garage);
        TapArrow(Pane.carCycler.nextArrow);
        Hand.Press(Pane.DeliveryAction);
        Assert.NotNull(TopPopup);
        // Nobody answers the popup, so it can only have closed because the delivery ended.
        StayAway(Garage.GetCar("5")!.deliveryTime);
        Assert.Null(TopPopup);
    }

    [Fact]
    public void Another_screens_choice_leaves_the_current_car()
    {
        Garage.AwardCar("2");
        PlayerCar? chosen = Garage.GetPlayerCar("2");
        // The overrides make the pane read and write this local variable instead of the garage's
        // current car. It starts at "2", the arrow moves on to the first car, and the use button
        // writes that into the variable.
        Pane.SetCurrentCarOverrides(() => chosen, car => chosen = car);
        Open(PaneType.Garage);
        TapArrow(Pane.carCycler.nextArrow);
        Tap(Pane.useButton);

        Assert.Equal((FirstCar, FirstCar), (chosen!.carId, Garage.CurrentPlayerCarId));
        // Now the garage's own value changes, and the pane must still answer with the overriding
        // choice.
        Garage.CurrentPlayerCarId = "2";
        Assert.Equal(FirstCar, Pane.GetCurrentPlayerCar()!.carId);
    }

    [Fact]
    public void A_car_chosen_for_something_else_is_upgraded_itself()
    {
        Garage.AwardCar("2");
        // The getter looks the car up anew on each call and the setter drops the choice, so the
        // pane is bound to car "2".
        Pane.SetCurrentCarOverrides(() => Garage.GetPlayerCar("2"), _ => { });
        Open(PaneType.Garage);
        Assert.Equal(ButtonState.Disabled, Pane.customizeButton.GetComponent<ButtonElement>()!.State);

        Tap(Pane.upgradesButton.GetComponent<ButtonElement>()!);
        Seconds(0.5f);
        Assert.Equal(("2", FirstCar), (Upgrades.playerCar.carId, Garage.CurrentPlayerCarId));
        Hand.Hold(Key.Escape);
        Seconds(0.5f);
        Assert.Equal("2", Pane.currentCar!.carId);
    }

    [Fact]
    public void A_tier_without_cars_offers_the_dealer()
    {
        Open(PaneType.Garage);
        Tap(Pane.tiers.Object.GetComponentsInChildren<TierTab>().Single(tab => tab.tier == 4));

        Assert.Null(Pane.currentCar);
        Assert.True(Pane.noCars.IsActiveInHierarchy);
        Tap(Pane.noCars.GetComponentInChildren<ButtonElement>()!);
        Seconds(0.5f);
        Assert.Equal(PaneType.CarShop, Menu.paneStack[^1].type);
    }

    [Fact]
    public void The_same_swipe_turns_the_car_as_far_on_a_larger_window()
    {
        Open(PaneType.Garage);
        var small = SwipeCar();
        // The swipe is a tenth of the width, so it is three times as many pixels long here, yet
        // the speed may differ by 5 percent at most.
        Screen.SetSize(Screen.Width * 3, Screen.Height * 3);
        Assert.InRange(SwipeCar() / small, 0.95f, 1.05f);
        // The ratio says something only if the first swipe really turned the car.
        Assert.True(small > 10);
    }

    [Fact]
    public void The_showcase_stays_while_any_screen_needs_it()
    {
        var showcase = Menu.mainShowcase!;
        // Starts from a hidden showcase, so that the two names alone decide. It stays up while one
        // name still holds it, and goes when the last lets go.
        showcase.ForceSetActive(false);
        showcase.SetActive("one", true);
        showcase.SetActive("other", true);
        showcase.SetActive("one", false);
        Assert.True(showcase.Object.IsActive);
        showcase.SetActive("other", false);
        Assert.False(showcase.Object.IsActive);
    }

    /// <summary>Pulls the car by a tenth of the window and tells how fast it turns then.</summary>
    private static float SwipeCar()
    {
        var showcase = Menu.mainShowcase!;
        // Speed left over from an earlier swipe would otherwise mix with the one measured now.
        showcase.rotationSpeed = default;
        var middle = new Vector2(Screen.Width, Screen.Height) / 2;
        Swipe(middle, middle + new Vector2(Screen.Width / 10f, 0));
        return MathF.Abs(showcase.rotationSpeed.X);
    }
}
