/*
 * Holds the totals, the streaks and the 24-hour window of wins that achievements are measured by,
 * and turns them into one text and back. The text is a flat list of names and values in turn, all
 * separated by semicolons, so Parse and GetSaveString must use the same names. The counters are
 * fields and not properties because AchievementManager passes them by reference to its Add method.
 */
using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>What the player has done so far towards the achievements.</summary>
public sealed class AchievementCounters
{
    private const char SaveSeparator = ';';

    public int idealShifts;
    public int idealStarts;
    public int idealShiftStreak;
    public int idealStartStreak;
    public int perfectRaceCount;
    public int racesWonStreak;
    public int racesWonInDay;
    public int cashSpentOnCars;
    public int cashSpentOnUpgrades;

    /// <summary>Whether a win has ever begun a day.</summary>
    public bool dayActive;

    /// <summary>When the 24 hours began in which wins are counted.</summary>
    public DateTime dayStart;

    /// <summary>
    /// A window begun at 20:00 runs until just before 20:00 on the next day, whatever midnight
    /// does.
    /// </summary>
    public bool IsDayRunning => dayActive && GameEngine.Clock.LocalNow - dayStart < TimeSpan.FromDays(1);

    /// <summary>
    /// When the window has run out, racesWonInDay keeps its old number until the next win clears
    /// it, so progress must be read here.
    /// </summary>
    public int WinsOfDay => IsDayRunning ? racesWonInDay : 0;

    public static AchievementCounters Parse(string saved)
    {
        var values = Helper.ParseStringToDictionary(saved, SaveSeparator);
        // Some saved names differ from their fields, such as idealStartsStreak and perfectRaces;
        // renaming them would make existing saves unreadable.
        return new AchievementCounters
        {
            idealShifts = GetNumber("idealShifts"),
            idealStarts = GetNumber("idealStarts"),
            idealShiftStreak = GetNumber("idealShiftStreak"),
            idealStartStreak = GetNumber("idealStartsStreak"),
            perfectRaceCount = GetNumber("perfectRaces"),
            racesWonStreak = GetNumber("racesWonStreak"),
            racesWonInDay = GetNumber("racesWonInDay"),
            cashSpentOnCars = GetNumber("cashSpentOnCars"),
            cashSpentOnUpgrades = GetNumber("cashSpentOnUpgrades"),
            dayActive = values["dayActive"] == "1",
            dayStart = new DateTime(long.Parse(values["dayStart"], CultureInfo.InvariantCulture)),
        };

        int GetNumber(string key) => int.Parse(values[key], CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The day's start is stored as ticks, which don't depend on the language of the device.
    /// </summary>
    public string GetSaveString() => string.Create(
        CultureInfo.InvariantCulture,
        $"idealShifts;{idealShifts};idealStarts;{idealStarts};idealShiftStreak;{idealShiftStreak};" +
        $"idealStartsStreak;{idealStartStreak};perfectRaces;{perfectRaceCount};racesWonStreak;{racesWonStreak};" +
        $"racesWonInDay;{racesWonInDay};cashSpentOnCars;{cashSpentOnCars};cashSpentOnUpgrades;{cashSpentOnUpgrades};" +
        $"dayActive;{dayActive.ToBitString()};dayStart;{dayStart.Ticks}");
}
