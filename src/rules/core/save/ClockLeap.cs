using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>
/// Judges the device's date whenever the game begins or goes on after a break. A date ahead is believed, for players come back
/// after months; whoever lives by the calendar remembers what it has ended. One that lies days back is believed only when it leads
/// into time that the game has skipped: the date ahead was the wrong one. Else the game goes on from where it was, until the date
/// has stood for a day.
/// </summary>
public static class ClockLeap
{
    /// <summary>The preference that holds the first date that was not believed, in ticks of local time.</summary>
    private const string DoubtKey = "ClockLeap";

    /// <summary>The preference that holds the first day that the last leaps have skipped, in ticks of local time.</summary>
    private const string SkippedFromKey = "SkippedFrom";

    /// <summary>The preference that holds where the last leap led, in ticks of local time.</summary>
    private const string ArrivalKey = "LeaptTo";

    private static readonly TimeSpan Day = TimeSpan.FromDays(1);

    public static void CheckDate()
    {
        var clock = GameEngine.Clock;
        clock.BelieveDevice();
        var (now, expected, doubted) = (clock.LocalNow, DateTimeStore.Expected, ReadDate(DoubtKey));
        if (expected - now > Day && !IsSkipped(now))
        {
            if (!(now - doubted > Day))
            {
                Log.Warning($"The device's date, {now:d}, lies long before the last one, {expected:d}, from which the game goes on");
                WriteDate(DoubtKey, doubted ?? now);
                clock.GoOnFrom(clock.UtcNow + (expected - now));
                return;
            }
            WriteDate(SkippedFromKey, now);
        }
        // Several wrong dates in a row have skipped the same days.
        else if (now - expected > Day && !(expected - ReadDate(ArrivalKey) < Day))
        {
            WriteDate(SkippedFromKey, expected);
        }
        if ((now - expected).Duration() > Day)
        {
            WriteDate(ArrivalKey, now);
        }
        if (doubted != null)
        {
            WriteDate(DoubtKey, null);
        }
        _ = DateTimeStore.Now;
    }

    /// <summary>
    /// Whether the player has not been in these days, neither before the last leaps nor since. The clock may have been some hours
    /// ahead when it leapt.
    /// </summary>
    private static bool IsSkipped(DateTime date) => ReadDate(SkippedFromKey) - date < Day && date < ReadDate(ArrivalKey);

    private static DateTime? ReadDate(string key) =>
        long.TryParse(GameEngine.Preferences.GetText(key), NumberStyles.None, CultureInfo.InvariantCulture, out var ticks)
        && ticks <= DateTime.MaxValue.Ticks
            ? new DateTime(ticks)
            : null;

    private static void WriteDate(string key, DateTime? date) =>
        GameEngine.Preferences.SetText(key, date?.Ticks.ToString(CultureInfo.InvariantCulture) ?? "");
}
