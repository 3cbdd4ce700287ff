/*
 * Sums up the ending session as a series of events, reading totals gathered in Current.Value along
 * with PlayerData and the managers, which must therefore still be usable when AppWillQuit runs.
 */
using VortaRun.Engine;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using static VortaRun.Game.Core.Analytics;

namespace VortaRun.Game.Core;

// What the session was like, told when the player ends the game.
public static partial class GameAnalytics
{
    public static void AppWillQuit()
    {
        Session session = Current.Value;
        // Measured once, so the session event and the first-session event carry the same number.
        var seconds = DateTimeUtils.GetSecondsBetweenDates(session.StartTime, GameEngine.Clock.LocalNow, minValue: -1);
        ReportEvent("exit_app_energy_status", "energy_amount", PlayerData.Fuel);
        ReportEvent("exit_app_energy_used", "energy_used_amount", session.FuelUsed);
        ReportEvent("exit_app_game_balance", "game_balance_amount", session.GameBalance);
        // Sent only while a delivery is running; no 0 is reported otherwise, so a missing event
        // means none was.
        if (CarManager.Instance.Deliveries.AnyDeliveriesActive())
        {
            ReportEvent("exit_app_timer", "timer_active", 1);
        }

        ReportEvent("exit_app_session_time", "session_time_amount", seconds);
        ReportEvent("exit_app_session_rewarded", "rewarded_video_amount", session.VidsWatched);
        if (GameSessionInfo.IsFirst())
        {
            ReportEvent("exit_time_first_session", "first_session_time_amount", seconds);
        }

        if (DailyRewardsManager.Instance.CanClaimForToday)
        {
            ReportEvent("exit_daily_login", "daily_login_active", 1);
        }
    }
}
