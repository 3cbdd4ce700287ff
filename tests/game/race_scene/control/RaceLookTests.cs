/*
 * Checks that a car's neon colour in a race comes from the raced car, not from the one in use in
 * the garage. The test buys two cars, lights their neons differently, opens a versus race in the
 * second and reads the colour of the player's neon sprite.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>How the player's car is dressed in a race.</summary>
public sealed class RaceLookTests : RaceFixture
{
    /// <summary>
    /// Red is the id over ten, so id 3 gives 0.3 and a wrong id shows as a different colour.
    /// </summary>
    private static readonly Color[] Neons = [.. Enumerable.Range(0, 8).Select(id => new Color(id / 10f, 0, 0))];

    /// <summary>For versus races the player chooses a car of each tier; another one may stand in the garage.</summary>
    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, CarCatalogue.NoNeonColorId)]
    public void A_car_races_in_its_own_neons(bool areBought, int shown)
    {
        CarManager.Instance.BuyCar("21", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: true);
        CarManager.Instance.BuyCar("11", skipDelivery: true, colorId: 0, setAsUsedIfSkipped: false);
        // Colour 5 on the car in use is the decoy: it would show up if the race dressed the wrong
        // car.
        Light(CarManager.Instance.CurrentPlayerCar!, 5);
        var racing = CarManager.Instance.GetPlayerCar("11")!;
        if (areBought)
        {
            Light(racing, 3);
        }

        Open(RaceAgainst<VersusRaceData>("11"), racing.GetParams(withSubParts: true, isBoss: false));
        var car = SceneObject.FindAll<CarHolder>().Single(car => car.isPlayer).model!;
        Assert.Equal(Neons[shown], car.Object.GetComponentsInChildren<SpriteRenderer>().Single(light => light.Object.Name == "Neons").Color);
    }

    protected override GameData CreateContent()
    {
        var content = base.CreateContent();
        content.carDecalColors = Neons;
        content.cars[0].modelId = "Car_35";
        return content;
    }

    private static void Light(PlayerCar car, int colorId)
    {
        car.UnlockNeons();
        car.SetNeonColorId(colorId);
    }
}
