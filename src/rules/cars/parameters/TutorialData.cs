namespace VortaRun.Rules;

/// <summary>How patient the first races are.</summary>
public sealed class TutorialData
{
    /// <summary>Weak starts after which the launch may be tried again.</summary>
    public int maxPerfectRetries { get; init; } = 1;

    /// <summary>Lost first races against somebody that may be driven again.</summary>
    public int maxStreetRaceRetries { get; init; } = 1;

    /// <summary>Drives that may be begun anew because of early shifts.</summary>
    public int maxShiftingRetries { get; init; } = 3;

    /// <summary>Seconds that the notice about an early shift stays.</summary>
    public float changedTooFastDuration { get; init; } = 4;
}
