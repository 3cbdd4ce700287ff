using System.Globalization;
using System.Numerics;

namespace VortaRun.Rules;

/// <summary>The smallest and the largest number that the operators can set; any other counts as unreadable.</summary>
public readonly record struct NumberLimits(int Least, int Most)
{
    /// <summary>A number within the limits; nothing for any other text.</summary>
    public T? Read<T>(string text)
        where T : struct, INumber<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var number) && number >= T.CreateChecked(Least) && number <= T.CreateChecked(Most)
            ? number
            : null;

    public override string ToString() => $"{Least} to {Most}";
}
