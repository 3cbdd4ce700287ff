namespace VortaRun.Rules;

/// <summary>What has become of one day of the daily races; saved as a digit.</summary>
public enum DailyState
{
    Inactive = 0,
    Active = 1,

    /// <summary>Lost today; the race may be repeated.</summary>
    ActiveFailed = 2,

    Completed = 3,
    Failed = 4,
}
