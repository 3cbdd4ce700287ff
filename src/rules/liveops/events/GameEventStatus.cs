namespace VortaRun.Rules;

/// <summary>Where a live event stands in time.</summary>
public enum GameEventStatus
{
    Scheduled = 0,
    Ongoing = 1,

    /// <summary>Over; what was won can still be claimed.</summary>
    Finished = 2,
}
