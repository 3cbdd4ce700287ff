namespace VortaRun.Rules;

/// <summary>Several numbers that the operators set in one text, joined by ";".</summary>
/// <remarks>Apart from what the numbers make: for each type of that, the first start would compile all of this anew.</remarks>
/// <param name="key">The name under which the operators set it.</param>
/// <param name="builtIn">What holds when theirs has too few parts or a damaged one.</param>
/// <param name="meaning">What it does.</param>
/// <param name="isWhole">Whether only whole numbers are right.</param>
/// <param name="parts">The numbers in their order.</param>
public abstract class RemoteList(string key, string builtIn, string meaning, bool isWhole, RemotePart[] parts) : RemoteValue(key, builtIn, meaning)
{
    /// <summary>How many parts there must be.</summary>
    public int Fewest { get; init; } = parts.Length;

    /// <summary>Whether more parts may follow that mean the same as the last.</summary>
    public bool IsEndless { get; init; }

    /// <summary>The text whose value holds: the operators', or the built-in one.</summary>
    public string TextInForce => ReadNumbers(Text) != null ? Text : builtIn;

    public override string Expected =>
        $"{Fewest}{(!IsEndless && Fewest < parts.Length ? $" to {parts.Length}" : "")} {NumberWord}s{(IsEndless ? " or more" : "")} joined by ;";

    public override IEnumerable<string> PartMeanings => parts.Select(part => $"{part.Meaning} ({part.Limits})");

    private string NumberWord => isWhole ? "whole number" : "number";

    public override string? FindProblem(string text) => base.FindProblem(text) ?? FindDamagedParts(text)
        .Select(damaged => $"must have a {NumberWord} from {damaged.Part.Limits} in place of '{damaged.Text}': '{text}'")
        .FirstOrDefault();

    public bool HasEnoughParts(string text) => text.Split(';').Length >= Fewest;

    /// <summary>The parts that are no numbers or outside their limits.</summary>
    public IEnumerable<(RemotePart Part, string Text)> FindDamagedParts(string text)
    {
        var texts = text.Split(';');
        for (var i = 0; i < texts.Length && (IsEndless || i < parts.Length); i++)
        {
            if (Read(PartAt(i), texts[i]) == null)
            {
                yield return (PartAt(i), texts[i]);
            }
        }
    }

    protected override bool IsRight(string text) =>
        HasEnoughParts(text) && (IsEndless || text.Split(';').Length <= parts.Length);

    protected double[] ReadNumbersInForce(string text) => ReadNumbers(text) ?? ReadNumbers(builtIn)!;

    /// <summary>The numbers of a text, or nothing when it is damaged.</summary>
    protected double[]? ReadNumbers(string text)
    {
        if (!HasEnoughParts(text))
        {
            return null;
        }
        var texts = text.Split(';');
        var numbers = new double[IsEndless ? texts.Length : Math.Min(texts.Length, parts.Length)];
        for (var i = 0; i < numbers.Length; i++)
        {
            var part = PartAt(i);
            if ((Read(part, texts[i]) ?? (part.OwnName != null ? ReadNumbers(builtIn)![i] : null)) is not { } number)
            {
                return null;
            }
            numbers[i] = number;
        }
        return numbers;
    }

    private RemotePart PartAt(int index) => parts[Math.Min(index, parts.Length - 1)];

    private double? Read(RemotePart part, string text) => isWhole ? part.Limits.Read<int>(text) : part.Limits.Read<double>(text);
}
