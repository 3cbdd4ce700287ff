/*
 * Takes a new player through the two tutorial races and makes the mistakes that the lessons react
 * to. In DriveAlone these are an early shift and an overdue one, in MeetOpponent a weak start. The
 * game stops its clock when it has something to say, so a time scale of 0 is the signal for the
 * next input. Driver takes over wherever faultless driving is wanted.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Simulation;

namespace VortaRun.Scenarios;

/// <summary>A new player's first two drives, with what the game says on the way.</summary>
internal static class LessonScenario
{
    public static void Play(Robot robot)
    {
        Scenarios.Start(robot);
        robot.Press("That's me");
        DriveAlone(robot);
        MeetOpponent(robot);
    }

    private static void DriveAlone(Robot robot)
    {
        robot.Press("Okay");
        var control = WaitForLine(robot);
        robot.Picture("hold-the-throttle");
        robot.Hold(Key.W, 1.5f);
        robot.Picture("let-go");
        new Driver(robot).Launch(control);
        robot.WaitUntil("the race stands still for the first shift", () => GameEngine.Time.Scale == 0);
        robot.Wait(0.5f);
        robot.Picture("shift-now");
        // This shift answers the lesson; the one half a second later comes too early on purpose
        // and stops the race again.
        robot.Hold(Key.Space);
        robot.Wait(0.5f);
        robot.Hold(Key.Space);
        robot.WaitUntil("the race stands still after an early shift", () => GameEngine.Time.Scale == 0);
        robot.Wait(0.5f);
        robot.Picture("too-early");
        robot.Hold(Key.Enter);
        // Nothing is pressed here until the reminder shows, so that the shift becomes overdue.
        robot.WaitUntil("the next shift is overdue", () => SceneObject.FindFirst<RaceTutorialElements>()!.gearShiftReminder.Object.IsActive);
        robot.Wait(0.3f);
        robot.Picture("shift-due");
        new Driver(robot).Drive(control);
        robot.WaitUntil("the menu is open", () => GameEngine.Scenes.ActiveName == "Menu");
    }

    private static void MeetOpponent(Robot robot)
    {
        robot.Press("Okay");
        robot.Wait(0.5f);
        robot.Picture("loading");
        var control = WaitForLine(robot);
        robot.Picture("a-perfect-start-matters");
        // A short touch of the throttle, meant to spoil the start and bring up the offer to
        // restart.
        robot.Hold(Key.W, 0.3f);
        robot.WaitUntil("a weak start can be tried again", () => GameEngine.Time.Scale == 0);
        robot.Wait(0.5f);
        robot.Picture("weak-start");
        robot.Press("Restart");
        // The second attempt is launched perfectly, so the lesson can go on to the nitro.
        new Driver(robot).Launch(control);
        ShiftUntilStopped(robot, control.player.car);
        robot.Wait(0.5f);
        robot.Picture("use-the-nitro");
        robot.Hold(Key.N);
        new Driver(robot).Drive(control);
        robot.Wait(1.5f);
        robot.Picture("finished");
    }

    /// <summary>
    /// Ends when the game stops its clock, not at the finish. Driver.Drive can't be used for this
    /// stretch, as it would press the nitro by itself in second gear.
    /// </summary>
    private static void ShiftUntilStopped(Robot robot, CarHolder car)
    {
        while (GameEngine.Time.Scale > 0)
        {
            if (car.CurrentPotentialShiftType == Car.ShiftType.Perfect && !car.IsShifting)
            {
                robot.Hold(Key.Space);
            }
            robot.Step();
        }
    }

    private static RaceControl WaitForLine(Robot robot)
    {
        // The control may exist before its race is set, so the race is checked before CanPause is
        // asked.
        robot.WaitUntil("the cars stand on the line", () => SceneObject.FindFirst<RaceControl>() is { } race && race.race != null && race.CanPause());
        robot.Wait(1.2f);
        return SceneObject.FindFirst<RaceControl>()!;
    }
}
