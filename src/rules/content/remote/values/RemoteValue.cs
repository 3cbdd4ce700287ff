using System.Globalization;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>A value that the operators set: how it is written, what holds without it, and what it does.</summary>
/// <param name="key">The name under which the operators set it.</param>
/// <param name="builtIn">What holds while they don't, or while theirs can't be read.</param>
/// <param name="meaning">What it does.</param>
public abstract class RemoteValue(string key, object builtIn, string meaning)
{
    public string Key => key;

    public object BuiltIn => builtIn;

    public string Meaning => meaning;

    /// <summary>Whether the service is told what holds without the value; else the game knows it alone.</summary>
    public bool IsRegistered { get; init; } = true;

    /// <summary>How it is written, in words.</summary>
    public abstract string Expected { get; }

    /// <summary>The built-in value as an operator would write it.</summary>
    public virtual string BuiltInText => Convert.ToString(builtIn, CultureInfo.InvariantCulture)!;

    /// <summary>What each part means in a value that has several.</summary>
    public virtual IEnumerable<string> PartMeanings => [];

    /// <summary>What the operators have set, readable or not.</summary>
    public string Text => Hosted.RemoteConfiguration.GetText(key);

    /// <summary>What is wrong with a text for this value.</summary>
    public virtual string? FindProblem(string text) => IsRight(text) ? null : $"must be {Expected}: '{text}'";

    protected abstract bool IsRight(string text);
}
