/*
 * Checks the blueprints screen: assembling a car, being short of blueprints, leafing through cars
 * and tiers, and trading blank blueprints for a box. The constructor picks one car of tier 2 that
 * the player doesn't own and that has a blueprint price, and nearly all tests work on it. They
 * hand out blueprints first and call OpenFor afterwards, which opens the screen, picks the tier
 * and leafs to the car. Counts are set one above or one below the need, so that the result shows
 * exactly what was taken.
 */
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>Cars from blueprints, and boxes for blank ones.</summary>
public sealed class BlueprintTests : GarageFixture
{
    private readonly CarData car;

    public BlueprintTests() => car = Garage.GetCarsByTier("2", excludeOwned: true).First(item => item.HasBlueprintPrice());

    private static BlueprintsPane Screen => Menu.blueprintsWindow!;

    private string Blueprint => Blueprints.GetBlueprintData(item => item.carId == car.id)!.invId!;

    [Fact]
    public void Blueprints_become_a_car_that_arrives_later_and_then_stands_in_the_garage()
    {
        // One more than the car needs, so the single one left at the end proves that the exact
        // number was taken.
        PlayerData.AddItem(Blueprint, car.blueprintCount + 1);
        OpenFor(car);
        Tap(Screen.assemblyButton);
        Seconds(2);
        Assert.True(Menu.newCarWindow!.IsActive());
        Assert.Null(TopPopup);
        Hand.Press(Menu.newCarWindow.PressedAction);
        Assert.False(Menu.newCarWindow.IsActive());
        // Level rewards can lie on top after a new car and have to be collected before the
        // question about waiting can be answered.
        CloseLevels();
        Seconds(1);
        Answer("ui_wait");
        Assert.True(Garage.GetPlayerCar(car.id)!.IsBeingDelivered);
        Assert.Equal(1, PlayerData.GetItemQuantity(Blueprint));

        Seconds(0.5f);
        Tap(Screen.assemblyButton);
        // Both numbers are read before the answer, which ends the delivery and takes the gold. The
        // price is part of the button's text too, so a wrong one on the button makes the answer
        // fail.
        var (price, gold) = (DeliveryPrice.OfRunning(Garage.GetPlayerCar(car.id)!), PlayerData.PremiumCurrency);
        Answer($"[gold] {price}");
        Assert.Equal(gold - price, PlayerData.PremiumCurrency);
        Assert.False(Garage.GetPlayerCar(car.id)!.IsBeingDelivered);

        Seconds(0.3f);
        // The same button now serves a third purpose: it assembled the car, then offered to hurry
        // it, and with the car delivered it leads to the garage.
        Tap(Screen.assemblyButton);
        Seconds(1);
        Assert.Equal("Main Garage", Stack);
        Assert.Equal(car.id, Menu.garagePane!.currentCar!.carId);
    }

    [Fact]
    public void Too_few_blueprints_lead_to_the_boxes_and_cost_nothing()
    {
        PlayerData.AddItem(Blueprint, car.blueprintCount - 1);
        OpenFor(car);
        Tap(Screen.assemblyButton);
        // The popup names what is there and what is needed: for a car of 10 blueprints it shows 9
        // and 10.
        Assert.Equal([$"{car.blueprintCount - 1}", $"{car.blueprintCount}"], TopPopup!.bodyDisplay!.localizationParams);
        Answer("popup_no_thanks");
        Assert.False(Garage.IsCarOwned(car.id));
        Assert.Equal(car.blueprintCount - 1, PlayerData.GetItemQuantity(Blueprint));
    }

    [Fact]
    public void The_cars_of_a_tier_go_round()
    {
        OpenFor(car);
        // Owned cars are counted too, since the cycler shows them as well; as many steps back as
        // there are cars must end where they began.
        var count = Garage.GetCarsByTier("2", excludeOwned: false).Count(item => item.HasBlueprintPrice());
        for (var i = 0; i < count; i++)
        {
            TapArrow(Screen.carCycler.previousArrow);
        }
        Assert.Same(car, Screen.currentCar);
        for (var tier = 1; tier <= 5; tier++)
        {
            TapTier(tier);
            Assert.Equal(tier, Screen.currentCar!.tier);
        }
    }

    [Fact]
    public void Blank_blueprints_are_traded_for_a_box_after_a_question()
    {
        var offer = GameData.instance.blankBlueprintLootboxes.Single(entry => entry.placeId == "0");
        // One short of the offer, so the first press must not even ask. The single one added below
        // reaches the number exactly, and the trade leaves none.
        PlayerData.AddItem(Blueprints.BlankBlueprintId, offer.reqBlueprintCount - 1);
        OpenFor(car);
        Hand.Press(Screen.exchange.PressedAction);
        Assert.Null(TopPopup);

        PlayerData.AddItem(Blueprints.BlankBlueprintId, 1);
        OpenFor(car);
        Hand.Press(Screen.exchange.PressedAction);
        Answer("popup_yes");
        Assert.Equal(0, Blueprints.GetBlankBlueprintCount());
        Assert.True(LootboxManager.isAnimationPlaying);
    }

    [Fact]
    public void The_players_own_car_stands_there_as_it_is()
    {
        Garage.AwardCar(car.id);
        // A colour other than the first is chosen, so the showcase can't pass by showing the car
        // in its default paint.
        Garage.GetPlayerCar(car.id)!.SetColorId(car.colorIds[3]);
        OpenFor(car);
        Assert.Equal(CarCatalogue.GetColor(car.colorIds[3]).bodyColor, Menu.mainShowcase!.model!.colorableRenderers[0].SharedMaterial!.Color);
    }

    private static void CloseLevels()
    {
        // Several levels can be gained at once, and each has its own reward to collect.
        while (Menu.levelPopup!.Object.IsActive)
        {
            Hand.Press(Menu.levelPopup.CollectRewardAction);
        }
    }

    private static void OpenFor(CarData car)
    {
        Open(PaneType.Blueprints);
        TapTier(car.tier);
        // The car must have a blueprint price and so be among those the arrows reach, because
        // nothing else ends this loop.
        while (Screen.currentCar != car)
        {
            TapArrow(Screen.carCycler.nextArrow);
        }
    }

    private static void TapTier(int tier) =>
        Tap(Screen.tiers.Object.GetComponentsInChildren<TierTab>().First(tab => tab.tier == tier));
}
