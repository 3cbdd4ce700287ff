using System.Numerics;

namespace VortaRun.Rules;

/// <summary>Several numbers that the operators set in one text, joined by ";".</summary>
/// <param name="key">The name under which the operators set it.</param>
/// <param name="builtIn">What holds when theirs has too few parts or a damaged one.</param>
/// <param name="meaning">What it does.</param>
/// <param name="combine">Makes the value of the numbers; there are at least as many as a right text has.</param>
/// <param name="parts">The numbers in their order.</param>
public sealed class RemoteParts<TNumber, T>(
    string key, string builtIn, string meaning, Func<TNumber[], T> combine, params RemotePart[] parts)
    : RemoteValue(key, builtIn, meaning)
    where TNumber : struct, INumber<TNumber>
{
    private (string Text, T Value)? last;

    /// <summary>How many parts there must be.</summary>
    public int Fewest { get; init; } = parts.Length;

    /// <summary>Whether more parts may follow that mean the same as the last.</summary>
    public bool IsEndless { get; init; }

    /// <summary>Some ask each second, so the text is read only when it is another one.</summary>
    public T Value
    {
        get
        {
            var text = Text;
            if (last?.Text != text)
            {
                last = (text, combine(ReadNumbers(text) ?? ReadNumbers(builtIn)!));
            }
            return last.Value.Value;
        }
    }

    /// <summary>The text whose value holds: the operators', or the built-in one.</summary>
    public string TextInForce => ReadNumbers(Text) != null ? Text : builtIn;

    public override string Expected =>
        $"{Fewest}{(!IsEndless && Fewest < parts.Length ? $" to {parts.Length}" : "")} {NumberWord}s{(IsEndless ? " or more" : "")} joined by ;";

    public override IEnumerable<string> PartMeanings => parts.Select(part => $"{part.Meaning} ({part.Limits})");

    private static string NumberWord => typeof(TNumber) == typeof(int) ? "whole number" : "number";

    public bool TryRead(string text, out T? value)
    {
        var numbers = ReadNumbers(text);
        value = numbers != null ? combine(numbers) : default;
        return numbers != null;
    }

    public override string? FindProblem(string text) => base.FindProblem(text) ?? FindDamagedParts(text)
        .Select(damaged => $"must have a {NumberWord} from {damaged.Part.Limits} in place of '{damaged.Text}': '{text}'")
        .FirstOrDefault();

    public bool HasEnoughParts(string text) => text.Split(';').Length >= Fewest;

    /// <summary>The parts that are no numbers or outside their limits.</summary>
    public IEnumerable<(RemotePart Part, string Text)> FindDamagedParts(string text) =>
        Split(text).Where(part => part.Part.Limits.Read<TNumber>(part.Text) == null);

    protected override bool IsRight(string text) =>
        HasEnoughParts(text) && (IsEndless || text.Split(';').Length <= parts.Length);

    private IEnumerable<(RemotePart Part, string Text)> Split(string text) => text.Split(';')
        .Take(IsEndless ? int.MaxValue : parts.Length)
        .Select((part, index) => (parts[Math.Min(index, parts.Length - 1)], part));

    private TNumber[]? ReadNumbers(string text)
    {
        if (!HasEnoughParts(text))
        {
            return null;
        }
        TNumber?[] numbers = [.. Split(text).Select((part, index) => part.Part.Limits.Read<TNumber>(part.Text)
            ?? (part.Part.OwnName != null ? ReadNumbers(builtIn)![index] : null))];
        return numbers.Contains(null) ? null : [.. numbers.Select(number => number!.Value)];
    }
}
