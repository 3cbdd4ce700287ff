namespace VortaRun.Rules;

/// <summary>The kinds of live events that follow rules of their own.</summary>
public static class GameEventIds
{
    public const string PremiumCar = "premium_car";
    public const string PerfectShifts = "perfect_shifts";

    /// <summary>Ids come from the operators and become parts of addresses and file names.</summary>
    public static bool IsValid(string? eventId) =>
        !string.IsNullOrEmpty(eventId)
        && eventId.All(letter => char.IsAsciiLetterLower(letter) || char.IsAsciiDigit(letter) || letter == '_');

    /// <summary>Whether the event has a race set for each tier of cars.</summary>
    public static bool HasSetForEachTier(string eventId) => eventId is "alltier" or "rain" or "snow";

    public static bool IsForOneTier(string eventId) => eventId.StartsWith("tier_", StringComparison.Ordinal);
}
