namespace VortaRun.Rules;

/// <summary>Whole seconds, milliseconds, days and months between two dates of the same kind, and the end of a day of the game.</summary>
public static class DateTimeUtils
{
    /// <summary>The hour, in universal time, with which rewards and tasks end their day.</summary>
    private static readonly TimeSpan DayEnd = TimeSpan.FromHours(1);

    /// <summary>When the day ends to which a date in universal time belongs; that moment itself still does.</summary>
    public static DateTime GetDayEnd(DateTime date) => date.Date.AddDays(date.TimeOfDay > DayEnd ? 1 : 0) + DayEnd;

    public static int GetSecondsBetweenDates(DateTime dt1, DateTime dt2, int minValue = int.MinValue) =>
        Math.Max(minValue, ToWholeNumber((dt2 - dt1).TotalSeconds));

    public static int GetMillisBetweenDates(DateTime dt1, DateTime dt2, int minValue = int.MinValue) =>
        Math.Max(minValue, ToWholeNumber((dt2 - dt1).TotalMilliseconds));

    public static int GetSecondsUntilMidnight(DateTime date) =>
        (int)(TimeSpan.FromDays(1) - date.TimeOfDay).TotalSeconds;

    /// <summary>The number of days from one calendar date to the other; negative when the second is earlier.</summary>
    public static int GetMidnightsBetweenDates(DateTime date1, DateTime date2) => (date2.Date - date1.Date).Days;

    public static int GetMonthChangesBetweenDates(DateTime date1, DateTime date2) =>
        (Math.Abs(date2.Year - date1.Year) * 12) + Math.Abs(date2.Month - date1.Month);

    private static int ToWholeNumber(double amount) => (int)Math.Clamp((float)amount, int.MinValue, (float)int.MaxValue);
}
