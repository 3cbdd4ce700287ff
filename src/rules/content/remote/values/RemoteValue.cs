using System.Globalization;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>A value that the operators set: how it is written, what holds without it, and what it does.</summary>
/// <param name="Key">The name under which the operators set it.</param>
/// <param name="BuiltIn">What holds while they don't.</param>
/// <param name="Expected">How it is written, in words.</param>
/// <param name="Reads">Whether the game can read a text as this value.</param>
/// <param name="Meaning">What it does.</param>
/// <param name="Parts">What each part means in a value that has several.</param>
public sealed record RemoteValue(
    string Key, object BuiltIn, string Expected, Predicate<string> Reads, string Meaning, params IReadOnlyList<string> Parts)
{
    private const string SwitchForm = "true or false";

    /// <summary>Whether the service is told what holds without the value; else the game knows it alone.</summary>
    public bool IsRegistered { get; init; } = true;

    public bool IsSwitch => Expected == SwitchForm;

    public string BuiltInText => Convert.ToString(BuiltIn, CultureInfo.InvariantCulture)!;

    /// <summary>A whole number.</summary>
    public static RemoteValue Number(string key, object builtIn, string meaning) =>
        new(key, builtIn, "a whole number", text => CompositeValue.TryNumber(text, out _), meaning);

    /// <summary>True or false.</summary>
    public static RemoteValue Switch(string key, object builtIn, string meaning) =>
        new(key, builtIn, SwitchForm, text => SwitchText.Read(text) != null, meaning);

    public static RemoteValue Text(string key, string builtIn, string meaning) => new(key, builtIn, "a text", _ => true, meaning);

    /// <summary>Whole numbers joined by ";".</summary>
    public static RemoteValue Numbers(string key, string builtIn, string meaning, params IReadOnlyList<string> parts) =>
        new(key, builtIn, $"{parts.Count} whole numbers joined by ;", text => CompositeValue.ReadNumbers(text, 1)?.Length == parts.Count, meaning, parts);

    /// <summary>What it costs to skip a delivery.</summary>
    internal static RemoteValue Skip(string key, string builtIn, string meaning) => new(
        key,
        builtIn,
        "4 numbers joined by ;, the third of them not 0",
        text => DeliverySkip.Read(text) != null,
        meaning,
        "1 lets videos shorten the delivery",
        "gold that skips some minutes",
        "how many minutes",
        "seconds that one video takes off");
}
