using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>
/// The gameplay clock: local time that doesn't run backwards, so that no wait is shortened by setting the clock. Only a clock
/// that was wrong by days is followed back, and a player into another time zone.
/// </summary>
public static class DateTimeStore
{
    private const string PrefsKey = "DTS";

    /// <summary>The preference that holds what the stored time is ahead of the universal one, in minutes.</summary>
    private const string ZonePrefsKey = "DTSZone";

    /// <summary>How far a clock may be ahead without being wrong: players travel, and clocks are corrected.</summary>
    private static readonly TimeSpan Tolerance = TimeSpan.FromDays(1);

    /// <summary>In universal time.</summary>
    private static readonly PerRun<DateTime> LastTime = new(Begin);

    /// <summary>When the last time was read, by the clock that nobody sets.</summary>
    private static readonly PerRun<double> LastReading = new(() => GameEngine.Clock.RealTime);

    /// <summary>What the device should show now, by the last time that the game has known and what has passed in this run since.</summary>
    internal static DateTime Expected => GameEngine.Clock.ToLocal(ExpectedUtc);

    private static DateTime ExpectedUtc => LastTime.Value.AddSeconds(GameEngine.Clock.RealTime - LastReading.Value);

    public static DateTime Now
    {
        get
        {
            DateTime now = GameEngine.Clock.UtcNow;
            if (now > LastTime.Value || IsTooFar(LastTime.Value, now))
            {
                LastTime.Value = now;
                LastReading.Value = GameEngine.Clock.RealTime;
            }

            return GameEngine.Clock.ToLocal(LastTime.Value);
        }
    }

    /// <summary>
    /// Whether a stored date lies further ahead than the latest that it can be: the clock was wrong when it was set, and nobody
    /// has to wait for it.
    /// </summary>
    public static bool IsTooFar(DateTime date, DateTime latest) => date - latest > Tolerance;

    /// <summary>A stored end, or the latest that it can be if a wrong clock has set it.</summary>
    public static DateTime Limit(DateTime end, DateTime latest) => IsTooFar(end, latest) ? latest : end;

    public static void Init() => Load();

    public static void Load() => (LastTime.Value, LastReading.Value) = (ReadLastTime(), GameEngine.Clock.RealTime);

    public static void Save()
    {
        var (preferences, utc) = (GameEngine.Preferences, ExpectedUtc);
        preferences.SetText(PrefsKey, GameEngine.Clock.ToLocal(utc).Ticks.ToString(CultureInfo.InvariantCulture));
        preferences.SetInt(ZonePrefsKey, GetZone(utc));
    }

    /// <summary>The time is read all the while, so it is noted only when something is written anyway.</summary>
    private static DateTime Begin()
    {
        GameEngine.Preferences.Writing.Add(Save);
        return ReadLastTime();
    }

    private static DateTime ReadLastTime()
    {
        var (preferences, now) = (GameEngine.Preferences, GameEngine.Clock.UtcNow);
        var isTime = long.TryParse(preferences.GetText(PrefsKey), NumberStyles.Integer, CultureInfo.InvariantCulture, out var ticks)
            && ticks >= 0 && ticks <= DateTime.MaxValue.Ticks;
        var zone = preferences.GetInt(ZonePrefsKey, GetZone(now)) * TimeSpan.TicksPerMinute;
        return isTime ? new DateTime(Math.Clamp(ticks - zone, 0, DateTime.MaxValue.Ticks)) : now;
    }

    private static int GetZone(DateTime utc) => (int)(GameEngine.Clock.ToLocal(utc) - utc).TotalMinutes;
}
