namespace VortaRun.Simulation.Tests;

/// <summary>Races with the cars of a usual catalogue.</summary>
internal static class TestRace
{
    public static CarEngineParams Car(int power = 300, int nitroTime = 0, int nitroPower = 0) => new()
    {
        stats = new StatGroup(power, 2700, 3174, 510, nitroTime, nitroPower),
        powerMultiplier = FInt.OneF,
        engineProfile = EngineProfile.ForTopSpeeds(52, 84, 116, 148, 180, 210),
        revPower = Math.Clamp(power, 450, 1300),
    };

    /// <summary>A race in which a driver takes the second car and nobody yet the first.</summary>
    public static SimRace AgainstDriver(params CarEngineParams[] cars)
    {
        var race = new SimRace(ShiftRule.Race);
        race.SetupCars(cars.Length > 0 ? cars : [Car(), Car(280)]);
        race.cars[^1].SetupForAI();
        race.StartRace();
        return race;
    }

    /// <summary>Drives as people do: revs into the launch, shifts a little off the best moment, uses the nitro in gear 2.</summary>
    public static void DriveLikeAPerson(Car car, int hesitation)
    {
        car.SetThrottle(car.framesPlayed % 40 < 22 || car.framesPlayed > 192);
        if (car.IsRaceStarted && car.GearNum > 0 && !car.IsShifting && car.RPM > 6200 + 90 * hesitation * (car.GearNum % 3))
        {
            car.ShiftUp();
        }

        if (car.GearNum == 2 && car.HasNitroRemaining && !car.input.nitro)
        {
            car.StartNitro();
        }
    }

    public static void Run(SimRace race, Action<Car>? drivePlayer = null)
    {
        for (var step = 0; step < 10_000 && !race.IsRaceFinished(); step++)
        {
            drivePlayer?.Invoke(race.cars[0]);
            race.Tick();
        }
    }
}
