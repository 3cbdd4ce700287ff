/*
 * Sets a timer's text by the status of an event, then either stops it for a finished event or lets
 * it count to the next change.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Lets clocks tell when a live event begins or ends.</summary>
internal static class GameEventTimers
{
    public static void ShowTimeOf(this LocalizedTimerDisplay timer, ActiveGameEvent gameEvent)
    {
        timer.SetLocalizationId(gameEvent.status switch
        {
            GameEventStatus.Scheduled => "liveops_inactive_timer",
            GameEventStatus.Ongoing => "liveops_timer",
            _ => "liveops_finished",
        });
        if (gameEvent.IsFinished)
        {
            timer.Stop();
        }
        else
        {
            // The gap is held at 0 or more before 1 is added, so 90 seconds give 91, and a change
            // that is already due still gives 1.
            timer.Set(DateTimeUtils.GetSecondsBetweenDates(GameEngine.Clock.UtcNow, gameEvent.NextChange, minValue: 0) + 1);
        }
    }
}
