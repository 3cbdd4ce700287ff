using VortaRun.Engine;
using VortaRun.Game.RaceScene;
using VortaRun.Simulation;

namespace VortaRun.Scenarios;

/// <summary>Somebody who has never played: reads what is on the screen, presses what asks to be pressed, and races as the display says.</summary>
public sealed class Newcomer(Robot robot)
{
    /// <summary>How long a person looks at a screen before pressing anything.</summary>
    private const float Glance = 0.8f;

    private const float Reaction = 0.12f;

    /// <summary>How often somebody presses the same things before giving up.</summary>
    private const int Patience = 12;

    private readonly List<(double Time, string Name)> presses = [];
    private RaceControl? race;
    private bool needsMoney;
    private bool hasSeenBoss;
    private int idleGlances;

    /// <summary>What was pressed, and after how many seconds.</summary>
    public IReadOnlyList<(double Time, string Name)> Presses => presses;

    private static double Time => GameEngine.Clock.RealTime;

    /// <summary>Plays on until a goal is reached.</summary>
    public void PlayUntil(string goal, Func<bool> isReached, float atMost)
    {
        for (var end = Time + atMost; !isReached();)
        {
            if (Time > end)
            {
                GiveUp($"A new player doesn't get there in {atMost} s: {goal}");
            }
            if (!RaceLoader.instance.IsAlive() && SceneObject.FindFirst<RaceControl>() is { race: not null } control)
            {
                Race(control);
            }
            else
            {
                robot.Wait(Glance);
                ReadScreen();
            }
        }
    }

    private void ReadScreen()
    {
        var sights = Eyes.FindButtons();
        if (robot.Sees("Not enough cash"))
        {
            needsMoney = true;
            Press(sights.Find(sight => sight.Name == "No, thanks")!);
        }
        else if (!hasSeenBoss && sights.Find(sight => sight.Name == "Boss") is { } boss)
        {
            hasSeenBoss = true;
            Press(boss);
        }
        else if (needsMoney && robot.Sees("Impossible") && sights.Find(sight => sight.Name == EasierRace) is { } easier)
        {
            Press(easier);
        }
        else if (sights.OrderBy(sight => sight.Appeal).ThenBy(sight => sight.Point.X).LastOrDefault() is { Appeal: > 0 } sight
            && !(needsMoney && sight.Name == "Buy"))
        {
            Press(sight);
        }
        else if (sights.Count > 0 && ++idleGlances > Patience)
        {
            // Nothing to do here leads back.
            idleGlances = 0;
            robot.Hold(Key.Escape);
        }
    }

    private string EasierRace => presses[^1].Name == "Rival ladder" ? "Street race" : "Rival ladder";

    /// <summary>Does one thing in a race: holds, shifts, or waits.</summary>
    private void Race(RaceControl control)
    {
        if (race != control)
        {
            race = control;
            needsMoney = hasSeenBoss = false;
            robot.Picture("race");
        }
        var car = control.player.car;
        var isDriving = control.state == RaceControl.State.Started;
        if (Eyes.FindButtons().Find(sight => sight.Appeal == 2 || (sight.Appeal == 3 && isDriving)) is { } prompt)
        {
            robot.Wait(Glance);
            Press(prompt);
        }
        else if (!isDriving && control.CanPause())
        {
            robot.Keep(car.simCar!.RPM < car.simCar.CurrentGear.perfectRPM + 100 ? [Key.W] : []);
            robot.Step();
        }
        else
        {
            robot.Keep();
            robot.Step();
            if (car.CurrentPotentialShiftType == Car.ShiftType.Perfect && car.GearNum < car.MaxGear && !car.IsShifting)
            {
                robot.Wait(Reaction);
                robot.Hold(Key.Space);
            }
        }
    }

    private void Press(Sight sight)
    {
        robot.Picture(string.Concat(sight.Name.ToLowerInvariant().Select(letter => char.IsLetterOrDigit(letter) ? letter : '-')));
        presses.Add((Time, sight.Name));
        idleGlances = 0;
        var latest = presses.TakeLast(Patience).ToArray();
        if (latest.Length == Patience && latest.DistinctBy(press => press.Name).Count() < 3 && Time - latest[0].Time < 2 * Patience)
        {
            GiveUp($"A new player presses in vain: {sight.Name}");
        }
        robot.PressAt(sight.Point);
    }

    private void GiveUp(string reason)
    {
        robot.Picture("lost");
        throw new ScenarioException($"{reason}\n{string.Join("\n", presses.Select(press => $"{press.Time:0} s  {press.Name}"))}");
    }
}
