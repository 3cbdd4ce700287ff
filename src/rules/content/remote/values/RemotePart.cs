namespace VortaRun.Rules;

/// <summary>One of the numbers that make a remote value.</summary>
public sealed record RemotePart(string Meaning, NumberLimits Limits)
{
    /// <summary>
    /// The name in the log of a part that fails alone, while the others hold; without one a damaged part spoils the whole value.
    /// </summary>
    public string? OwnName { get; init; }

    /// <summary>A part that is 1 for yes.</summary>
    public static RemotePart Switch(string meaning) => new(meaning, new(0, 1));
}
