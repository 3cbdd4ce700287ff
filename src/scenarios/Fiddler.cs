/*
 * Presses a random button that Eyes finds, or Escape one time in eight and whenever there is none,
 * then pauses for less than a second.
 */
using VortaRun.Engine;

namespace VortaRun.Scenarios;

/// <summary>Somebody who presses anything, and reads nothing.</summary>
public sealed class Fiddler(Robot robot, Random chance)
{
    public void Press()
    {
        var sights = Eyes.FindButtons();
        if (sights.Count > 0 && chance.Next(8) > 0)
        {
            robot.PressAt(sights[chance.Next(sights.Count)].Point);
        }
        else
        {
            robot.Hold(Key.Escape);
        }
        robot.Wait(chance.NextSingle());
    }
}
