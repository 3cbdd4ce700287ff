/*
 * Starts the managers, gives the player car "1" and makes it the current one, so that derived
 * tests begin from the same state. The static shortcuts ask for the singleton on each read and so
 * need no renewal after Reopen.
 */
using VortaRun.Engine;

namespace VortaRun.Rules.Tests;

/// <summary>A player beyond the tutorial, with the game's own catalogue of offers and one car.</summary>
public abstract class OffersFixture : GameFixture
{
    protected const string FirstCar = "1";

    protected OffersFixture()
    {
        StartManagers();
        Garage.AwardCar(FirstCar);
        Garage.CurrentPlayerCarId = FirstCar;
    }

    protected static PromotionManager Offers => PromotionManager.Instance;

    protected static MonsterOffersManager Trucks => MonsterOffersManager.Instance;

    protected static CarManager Garage => CarManager.Instance;

    protected static RaceManager Races => RaceManager.Instance;

    protected static ShopData Shop => GameData.instance.shopData;

    protected override void RegisterResources() => ContentRecords.RegisterBuiltIn(GameEngine.Resources);

    /// <summary>Closes the game, lets time pass and starts it again.</summary>
    protected void Reopen(TimeSpan closedFor = default)
    {
        // The clock moves between shutdown and start, so the managers meet the later time while
        // they load; the default of zero makes a plain restart.
        Restart();
        Clock.Advance(closedFor);
        StartManagers();
    }

    protected static void Finish(RaceData race, bool hasWon)
    {
        // Raised first, so that what reads the total during RaceFinished already counts this race.
        GameSessionInfo.totalGameCount++;
        Races.RaceFinished(race, hasWon, doesRaceCount: true);
    }

    protected static void BuyCar(string id) => Garage.BuyCar(id, skipDelivery: true, colorId: 0, setAsUsedIfSkipped: false);
}
