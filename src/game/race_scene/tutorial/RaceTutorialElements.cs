using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.RaceScene;

/// <summary>What the first races say to a new player; all of it is hidden until its moment comes.</summary>
public sealed class RaceTutorialElements : Component
{
    public required Element rev { get; init; }

    public required Element shift { get; init; }

    public required Element keepGreen { get; init; }

    public required Element perfectEssential { get; init; }

    /// <summary>Too early; the second waits for a tap.</summary>
    public required Element tooFast { get; init; }

    public required Element tooFastTap { get; init; }

    public required Element gearShiftReminder { get; init; }

    public required Element shortTooFast { get; init; }

    public required Element shortTooLate { get; init; }

    public required Element nitro { get; init; }

    public required Element tutorialRestartPopup { get; init; }

    public required Label tutorialPopupText { get; init; }

    public required MultiTouchButton tutorialPopupButton { get; init; }

    /// <summary>The prompts that point at the green zone.</summary>
    public required Element[] atDial { get; init; }

    /// <summary>Lets them point at a place, counted from the middle of the screen.</summary>
    public void PointAtDial(Vector2 place)
    {
        foreach (var prompt in atDial)
        {
            if (prompt.Offset != place)
            {
                prompt.Offset = place;
                prompt.Invalidate();
            }
        }
    }

    protected override void OnCreated()
    {
        foreach (var element in new[]
        {
            rev, shift, keepGreen, perfectEssential, tooFast, tooFastTap, gearShiftReminder, shortTooFast, shortTooLate, nitro, tutorialRestartPopup,
        })
        {
            element.Object.SetActive(false);
        }
    }
}
