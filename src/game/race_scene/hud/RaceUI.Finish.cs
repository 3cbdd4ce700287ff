using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.RaceScene;

// The way over the line belongs to the cars and the time.
public sealed partial class RaceUI
{
    private const float LeavingWay = 420;
    private const float LeavingTime = 0.2f;

    /// <summary>What the player drives with; of no use behind the line.</summary>
    public required Element[] drivingParts { get; init; }

    public required FinishDisplay finishDisplay { get; init; }

    /// <summary>From now on the race goes on to its end.</summary>
    public void RaceWillEnd() => pauseButton.SetActive(false);

    public void SetForFinished(bool won)
    {
        if (control.isPaused)
        {
            ResumeAction();
        }
        clock.shiftDisplay.Stop();
        foreach (var part in drivingParts)
        {
            Tweens.Run(0, -LeavingWay, LeavingTime, height => part.Slide = new(0, height)).With(Ease.InQuad).Unscaled().OwnedBy(this);
        }
        finishDisplay.Play(control.player.time, control.isSoloRace ? null : control.player.time - control.opponent.time);
    }
}
