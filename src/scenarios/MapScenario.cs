/*
 * Races the player's car on a chosen map and takes pictures from the loading screen to the results
 * in the menu. Each entry of the list wraps Play with a map number and options, and no race runs
 * until a robot is handed in. Play prepares race and car, loads the map, and passes the
 * RaceControl it finds there to Launch and then to Drive. Launch returns once the race has started
 * and Drive once it has left that state, so they must run in this order.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Scenarios;

/// <summary>A race on each map, driven to be looked at: the presentation, the start, the chase, the nitro and the finish.</summary>
internal static class MapScenario
{
    /// <summary>A car of each map's tier.</summary>
    private static readonly string[] CarIds = ["13", "24", "35", "46", "58", "64"];

    public static IReadOnlyList<Scenario> All { get; } =
    [
        .. from mapTier in Enumerable.Range(1, MapScenes.Count) select new Scenario($"map-{mapTier}", robot => Play(robot, mapTier)),
        .. from mapTier in Enumerable.Range(1, MapScenes.Count) select new Scenario($"lost-{mapTier}", robot => Play(robot, mapTier, isLost: true)),
        new("rain", robot => Play(robot, 3, WeatherTypes.RAIN)),
        new("snow", robot => Play(robot, 2, WeatherTypes.SNOW)),
        new("side-by-side", robot => Play(robot, 5, isEven: true)),
    ];

    private static void Play(Robot robot, int mapTier, WeatherTypes weather = WeatherTypes.NORMAL, bool isEven = false, bool isLost = false)
    {
        Scenarios.Start(robot);
        // Until then all keys type into the name.
        robot.Press("That's me");
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        // The last map borrows the race of the tier before it, and the override below still puts
        // it on its own map: with six maps, map 6 uses tier 5.
        var tier = Math.Min(mapTier, MapScenes.Count - 1);
        var race = RaceManager.Instance.GetTierData(tier).zoneRaceGroup.GetRaceForRank(ZoneRaceData.Rank.Rookie);
        race.mapTierOverride = mapTier;
        var upgrades = new UpgradeVals { nitro = 2, engine = 3, tires = 3 };
        var car = new CarParams { id = CarIds[mapTier - 1], colorId = mapTier + 1, neonColorId = CarCatalogue.NoNeonColorId, upgradeLevels = upgrades };
        if (isEven || isLost)
        {
            // The twin is cloned before the car gets its own upgrades, so in a lost race it keeps
            // engine 3 and tires 3 against the player's 1 and 2.
            race.opponent = new Opponent { name = "Twin", carParams = car.Clone() };
            car.upgradeLevels = isLost ? new UpgradeVals { nitro = 2, engine = 1, tires = 2 } : upgrades;
            race.opponents = [race.opponent];
        }
        Race.SetNew(race, car);
        RaceLoader.LoadMap();
        robot.Wait(0.3f);
        robot.Picture("loading");
        robot.WaitUntil("the map is there", () => GameEngine.Scenes.ActiveName == MapScenes.GetName(mapTier));
        robot.Wait(0.7f);
        robot.Picture("loaded");
        // The scene can be active while the loader still covers it, so both are checked.
        robot.WaitUntil(
            "the race is uncovered", () => GameEngine.Scenes.ActiveName == MapScenes.GetName(mapTier) && RaceLoader.instance == null);
        var control = SceneObject.FindFirst<RaceControl>()!;
        if (weather != WeatherTypes.NORMAL)
        {
            control.weatherSystem.SetWeather(weather);
        }
        robot.Wait(0.7f);
        robot.Picture("presentation");
        robot.Wait(1.2f);
        robot.Picture("rivals");
        robot.WaitUntil("the cars stand on the line", control.CanPause);
        robot.Wait(1.2f);
        robot.Picture("line");
        if (isEven)
        {
            // The car drives itself from here, and Drive must be told so that it presses no keys;
            // Launch still works the throttle.
            control.player.car.SetupForAI();
        }
        Launch(robot, control);
        Drive(robot, control, drivesItself: isEven);
        robot.Wait(0.2f);
        robot.Picture("over-the-line");
        robot.Wait(0.5f);
        robot.Picture("past-the-line");
        // Takes at least eight pictures, over about 4 s, even if the menu opens sooner, and goes
        // on until it is open.
        for (var picture = 0; GameEngine.Scenes.ActiveName != SceneNames.Menu || picture < 8; picture++)
        {
            robot.Wait(0.5f);
            robot.Picture("way-out");
        }
        for (var picture = 0; picture < 12; picture++)
        {
            robot.Picture("results");
            robot.Wait(picture < 2 ? 0.1f : 1.2f);
        }
    }

    private static void Launch(Robot robot, RaceControl control)
    {
        for (var frame = 0; control.state != RaceControl.State.Started; frame++)
        {
            var car = control.player.car.simCar!;
            // The throttle is let go at 150 above the perfect RPM and pressed again below that, so
            // the engine hovers there until the start.
            robot.Keep(car.RPM < car.CurrentGear.perfectRPM + 150 ? [Key.W] : []);
            robot.Step();
            if (frame == 120)
            {
                robot.Picture("revving");
            }
        }
        robot.Keep();
    }

    private static void Drive(Robot robot, RaceControl control, bool drivesItself)
    {
        var car = control.player.car;
        // Only the front of the queue is tested, so the pictures come in this order, and one that
        // isn't due holds back the rest.
        var pictures = new Queue<(string Name, Func<bool> IsDue)>(
        [
            ("launch", () => control.player.distance > 0.0015f), ("away", () => control.player.distance > 0.008f),
            ("chase", () => control.player.distance > 0.03f), ("nitro", () => car.NitroOn),
            ("halfway", () => control.player.progress > 0.5f), ("fast", () => control.player.progress > 0.7f), ("last-metres", () => control.raceWillEnd),
        ]);
        while (control.state == RaceControl.State.Started)
        {
            var isGreen = !drivesItself && car.GearNum < car.MaxGear && car.CurrentPotentialShiftType == Car.ShiftType.Perfect && !car.IsShifting;
            // A shift goes before the nitro, which is lit only in second gear while some is left.
            robot.Keep(isGreen ? [Key.Space] : !drivesItself && car is { GearNum: 2, NitroOn: false, NitroCurrentTime: > 0 } ? [Key.N] : []);
            robot.Step();
            if (pictures.Count > 0 && pictures.Peek().IsDue())
            {
                var name = pictures.Dequeue().Name;
                for (var frame = 0; frame < 8 && control.state == RaceControl.State.Started; frame++)
                {
                    robot.Step();
                }
                robot.Picture(name);
            }
        }
    }
}
