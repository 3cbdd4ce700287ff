using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Scenarios;

/// <summary>Somebody who has never played: reads what is on the screen, presses what asks to be pressed, and races as the display says.</summary>
/// <param name="slips">Lets hands slip now and then: they shift early, late or twice, rev too high, and hit Escape.</param>
public sealed class Newcomer(Robot robot, Random? slips = null)
{
    /// <summary>How long a person looks at a screen before pressing anything.</summary>
    private const float Glance = 0.8f;

    private const float Reaction = 0.12f;

    /// <summary>While driving, people look away from the dial only now and then.</summary>
    private const int FramesPerLook = 15;

    /// <summary>How often somebody looks at a screen that asks for nothing.</summary>
    private const int Patience = 4;

    /// <summary>How many things somebody leafs through for one that can be paid.</summary>
    private const int MostPages = 12;

    /// <summary>What was pressed, and after how many seconds.</summary>
    private readonly List<(double Time, string Name)> presses = [];
    private RaceControl? race;
    private readonly HashSet<string> useless = [];
    private string lastPicture = "";
    private string latestPress = "";
    private bool isWaiting;
    private int unansweredGlances;
    private bool hasRunShort;
    private int turnedPages;
    private bool hasSeenBoss;
    private int idleGlances;
    private int dullScreens;
    private int frames;

    private static double Time => GameEngine.Clock.RealTime;

    /// <summary>Plays on until a goal is reached.</summary>
    public void PlayUntil(string goal, Func<bool> isReached, float atMost)
    {
        ForgetWhatWasInVain();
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

    private void ForgetWhatWasInVain()
    {
        hasSeenBoss = hasRunShort = isWaiting = false;
        turnedPages = 0;
        useless.Clear();
        latestPress = "";
    }

    private void ReadScreen()
    {
        var sights = Eyes.FindButtons();
        if (sights.Count == 0 || !HasAnswered(sights))
        {
            return;
        }
        if (IsTooDear(sights))
        {
            Press(Find(sights, "No, thanks")!);
        }
        else if (Find(sights, "Quit") != null)
        {
            // At the door people turn round and begin afresh.
            ForgetWhatWasInVain();
            Press(Find(sights, "No")!);
        }
        else if (!hasSeenBoss && Find(sights, "Boss") is { } boss)
        {
            hasSeenBoss = true;
            Press(boss);
        }
        else if (hasRunShort && (robot.Sees("Impossible") || robot.Sees("Hard")) && Find(sights, EasierRace) is { } easier)
        {
            Press(easier);
        }
        else if (sights.Where(sight => sight.Appeal > 0 && !useless.Contains(sight.Name)).MaxBy(sight => (sight.Appeal, sight.Point.X)) is { } sight)
        {
            Press(sight);
        }
        else if (hasRunShort && sights.Where(IsNextArrow).MaxBy(arrow => arrow.Point.X) is { } next && ++turnedPages < MostPages)
        {
            // There may be something cheaper.
            Press(next);
        }
        else if (++idleGlances > Patience)
        {
            LookAround(sights);
        }
    }

    /// <summary>Tells whether the latest press has done what it can. What was pressed in vain, or can't be paid, is left alone until the next race.</summary>
    private bool HasAnswered(List<Sight> sights)
    {
        var picture = string.Join('|', sights.Select(sight => $"{sight.Name} {sight.Point}"));
        var hasChanged = picture != lastPicture;
        lastPicture = picture;
        if (isWaiting && !hasChanged && ++unansweredGlances < 3)
        {
            return false;
        }
        var isTooDear = IsTooDear(sights);
        hasRunShort |= isTooDear;
        if (isWaiting && (isTooDear || !hasChanged))
        {
            useless.Add(latestPress);
        }
        isWaiting = false;
        unansweredGlances = 0;
        return true;
    }

    private string EasierRace => presses[^1].Name.StartsWith("Rival ladder") ? "Street race" : "Rival ladder";

    /// <summary>Where nothing asks to be pressed, people go back, or else try what they haven't tried.</summary>
    private void LookAround(List<Sight> sights)
    {
        idleGlances = 0;
        if (++dullScreens % 4 > 0)
        {
            // What has led here leads nowhere.
            useless.Add(latestPress);
            robot.Hold(Key.Escape);
        }
        else
        {
            Press(sights.MinBy(sight => presses.Count(press => press.Name == sight.Name))!);
        }
    }

    private static bool IsTooDear(List<Sight> sights) => Find(sights, "Go to shop") != null;

    private static bool IsNextArrow(Sight sight) => sight.Button.Object.GetComponentInParent<OptionCycler>() != null;

    private static Sight? Find(List<Sight> sights, string name) => sights.Find(sight => sight.Name.StartsWith(name));

    /// <summary>Does one thing in a race: holds, shifts, or waits.</summary>
    private void Race(RaceControl control)
    {
        if (race != control)
        {
            race = control;
            ForgetWhatWasInVain();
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
            robot.Keep(car.simCar!.RPM < car.simCar.CurrentGear.perfectRPM + (Slips(3) ? 900 : 100) ? [Key.W] : []);
            robot.Step();
        }
        else
        {
            robot.Keep();
            robot.Step();
            if (car.CurrentPotentialShiftType == Car.ShiftType.Perfect && car.GearNum < car.MaxGear && !car.IsShifting)
            {
                robot.Wait(Slips(4) ? 1 : Reaction);
                robot.Hold(Key.Space);
                if (Slips(4))
                {
                    robot.Hold(Key.Space);
                }
            }
            else if (Slips(800))
            {
                robot.Hold(Slips(2) ? Key.Escape : Key.Space);
            }
        }
    }

    /// <summary>Whether the hands slip this time, which happens once in so many times.</summary>
    private bool Slips(int times) => slips?.Next(times) == 0;

    private void Press(Sight sight)
    {
        robot.Picture(string.Concat(sight.Name.ToLowerInvariant().Select(letter => char.IsLetterOrDigit(letter) ? letter : '-')));
        presses.Add((Time, sight.Name));
        idleGlances = 0;
        latestPress = sight.Name;
        isWaiting = true;
        robot.PressAt(sight.Point);
    }

    private void GiveUp(string reason)
    {
        robot.Picture("lost");
        throw new ScenarioException($"{reason}\nSees: {string.Join(", ", Eyes.FindButtons().Select(sight => sight.Name))}\n{string.Join("\n", presses.Select(press => $"{press.Time:0} s  {press.Name}"))}");
    }
}
