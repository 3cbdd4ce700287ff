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

    /// <summary>While driving, people look away from the dial only now and then.</summary>
    private const int FramesPerLook = 15;

    /// <summary>How often somebody presses the same things before giving up.</summary>
    private const int Patience = 12;

    private readonly List<(double Time, string Name)> presses = [];
    private RaceControl? race;
    private readonly HashSet<string> tooDear = [];
    private bool hasSeenBoss;
    private int idleGlances;
    private int triesHere;
    private int frames;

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
        if (robot.Sees("Not enough cash") || robot.Sees("Not enough gold"))
        {
            tooDear.Add(presses[^1].Name);
            Press(Find(sights, "No, thanks")!);
        }
        else if (!hasSeenBoss && Find(sights, "Boss") is { } boss)
        {
            hasSeenBoss = true;
            Press(boss);
        }
        else if (tooDear.Count > 0 && robot.Sees("Impossible") && Find(sights, EasierRace) is { } easier)
        {
            Press(easier);
        }
        else if (sights.Where(sight => sight.Appeal > 0 && !tooDear.Contains(sight.Name)).MaxBy(sight => (sight.Appeal, sight.Point.X)) is { } sight)
        {
            Press(sight);
        }
        else if (sights.Count > 0 && ++idleGlances > Patience)
        {
            LookAround(sights);
        }
    }

    private string EasierRace => presses[^1].Name.StartsWith("Rival ladder") ? "Street race" : "Rival ladder";

    /// <summary>Where nothing asks to be pressed, people try what they haven't tried, or go back.</summary>
    private void LookAround(List<Sight> sights)
    {
        idleGlances = Patience / 2;
        if (++triesHere % 4 == 0)
        {
            idleGlances = 0;
            robot.Hold(Key.Escape);
        }
        else
        {
            Press(sights.MinBy(sight => presses.Count(press => press.Name == sight.Name))!);
        }
    }

    private static Sight? Find(List<Sight> sights, string name) => sights.Find(sight => sight.Name.StartsWith(name));

    /// <summary>Does one thing in a race: holds, shifts, or waits.</summary>
    private void Race(RaceControl control)
    {
        if (race != control)
        {
            race = control;
            hasSeenBoss = false;
            tooDear.Clear();
            robot.Picture("race");
        }
        var car = control.player.car;
        var isDriving = control.state == RaceControl.State.Started;
        if (++frames % FramesPerLook == 0
            && Eyes.FindButtons().Find(sight => sight.Appeal == 2 || (sight.Appeal == 3 && isDriving)) is { } prompt)
        {
            robot.Wait(Glance);
            Press(prompt);
        }
        else if (!isDriving)
        {
            // Whoever holds and sees nothing happen lets go and tries again.
            var tryAgain = control.state == RaceControl.State.NotStarted && frames % 60 == 0;
            robot.Keep(car.simCar!.RPM < car.simCar.CurrentGear.perfectRPM + 100 && !tryAgain ? [Key.W] : []);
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
        var latest = presses.TakeLast(Patience).ToArray();
        idleGlances = 0;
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
