using System.Globalization;
using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>
/// Lets a start with a wrong date cost nothing. A date long before that of the last start is not believed until it has stood for a
/// day: the game goes on from where it was. One long after may be right, for players come back after months; but what it has ended
/// returns together with the right date.
/// </summary>
public static class ClockLeap
{
    /// <summary>The preference that holds the first date after a leap, in ticks of local time.</summary>
    private const string DateKey = "ClockLeap";

    private const string CopyBlock = "before_leap";

    /// <summary>Longer than any live event: what is copied is over after the leap, so nothing in it can be earned twice.</summary>
    private static readonly TimeSpan Shortest = TimeSpan.FromDays(32);

    /// <summary>The blocks of what lives by the calendar for more than a day.</summary>
    private static readonly string[] Blocks =
    [
        GameEventsManager.PrefsKey,
        PerfectShiftsGoal.TotalPerfectShiftRacesPrefsKey,
        DailyRewardsManager.PrefsKey,
        DailyTasksManager.PrefsKey,
        SavedPlayer.CalendarBlock,
    ];

    private static readonly PerRun<Direction> Seen = new(() => Direction.None);

    private enum Direction
    {
        None,
        Ahead,
        Return,
    }

    private static DateTime? DateAfterLeap
    {
        get => long.TryParse(GameEngine.Preferences.GetText(DateKey), CultureInfo.InvariantCulture, out var ticks) ? new DateTime(ticks) : null;
        set => GameEngine.Preferences.SetText(DateKey, value?.Ticks.ToString(CultureInfo.InvariantCulture) ?? "");
    }

    /// <summary>Compares the date with that of the last start, before anything lives by it.</summary>
    public static void CheckDate()
    {
        var clock = GameEngine.Clock;
        var (now, last, leap) = (clock.LocalNow, DateTimeStore.Latest, DateAfterLeap);
        if (leap - now > Shortest)
        {
            Seen.Value = Direction.Return;
            DateAfterLeap = null;
        }
        else if (now - last > Shortest)
        {
            Seen.Value = Direction.Ahead;
            DateAfterLeap = now;
        }
        else if (last - now > Shortest && !(now - leap > TimeSpan.FromDays(1)))
        {
            Log.Warning($"The device's date, {now:d}, lies long before the last start's; the game goes on from {last:d}");
            DateAfterLeap = leap ?? now;
            clock.GoOnFrom(clock.UtcNow + (last - now));
        }
        else if (now - leap > Shortest || last > now + Shortest)
        {
            DateAfterLeap = null;
        }
    }

    /// <summary>Copies what a leap may end, or puts it back; its owners read it afterwards.</summary>
    public static void KeepBlocks()
    {
        var save = SaveManager.Instance;
        if (Seen.Value == Direction.Ahead)
        {
            var copy = Blocks.Where(save.HasValue).ToDictionary(block => block, block => save.GetString(block)!);
            save.SetString(CopyBlock, JsonMapper.ToJson(copy));
        }
        else if (Seen.Value == Direction.Return && save.HasValue(CopyBlock))
        {
            Log.Warning("The date is back where it was before a leap, and so is what the leap has ended");
            save.TryLoadBlock(CopyBlock, PutBack);
            save.SetString(CopyBlock, "");
        }
    }

    private static void PutBack(string copy)
    {
        foreach (var (block, text) in SaveManager.TryParse(copy) ?? [])
        {
            // A calendar bought meanwhile has taken the place of the old one.
            if (block != SavedPlayer.CalendarBlock || !IsCalendarRunning())
            {
                SaveManager.Instance.SetString(block, text);
            }
        }
    }

    private static bool IsCalendarRunning() =>
        JsonMapper.ToObject<PlayerOffers.IapRetStat>(SaveManager.Instance.GetString(SavedPlayer.CalendarBlock) ?? "") is { boughtOrPending: true };
}
