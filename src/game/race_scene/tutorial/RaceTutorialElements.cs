using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>What the first races say to a new player; all of it is hidden until its moment comes.</summary>
public sealed class RaceTutorialElements : Component
{
    public required Element rev { get; init; }

    /// <summary>The revs are above the green.</summary>
    public required Element release { get; init; }

    public required Element shift { get; init; }

    public required Element keepGreen { get; init; }

    public required Element perfectEssential { get; init; }

    /// <summary>Too early; the second waits for a tap.</summary>
    public required Element tooFast { get; init; }

    public required Element tooFastTap { get; init; }

    public required Element gearShiftReminder { get; init; }

    public required Element shortTooFast { get; init; }

    public required Element shortTooLate { get; init; }

    /// <summary>What was wrong with the launch.</summary>
    public required Element tooManyRevs { get; init; }

    public required Element tooFewRevs { get; init; }

    public required Element nitro { get; init; }

    public required Element tutorialRestartPopup { get; init; }

    public required TMProLocalizedLabel tutorialPopupText { get; init; }

    public required MultiTouchButton tutorialPopupButton { get; init; }

    /// <summary>The prompts that point at the green zone.</summary>
    public required Element[] atDial { get; init; }

    /// <summary>What stays for a moment only.</summary>
    public Element[] reminders => [shortTooFast, shortTooLate, tooManyRevs, tooFewRevs];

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

    public void HideAll()
    {
        Element[] prompts =
        [
            rev, release, shift, keepGreen, perfectEssential, tooFast, tooFastTap, gearShiftReminder, nitro, tutorialRestartPopup, .. reminders,
        ];
        foreach (var element in prompts)
        {
            element.Object.SetActive(false);
        }
    }

    protected override void OnCreated() => HideAll();
}
