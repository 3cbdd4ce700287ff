using System.Numerics;

namespace VortaRun.Rules;

/// <summary>What several numbers make together that the operators set in one text.</summary>
/// <param name="key">The name under which the operators set it.</param>
/// <param name="builtIn">What holds when theirs has too few parts or a damaged one.</param>
/// <param name="meaning">What it does.</param>
/// <param name="combine">Makes the value of the numbers; there are at least as many as a right text has.</param>
/// <param name="parts">The numbers in their order.</param>
public sealed class RemoteParts<TNumber, T>(
    string key, string builtIn, string meaning, Func<TNumber[], T> combine, params RemotePart[] parts)
    : RemoteList(key, builtIn, meaning, typeof(TNumber) == typeof(int), parts)
    where TNumber : struct, INumber<TNumber>
{
    private (string Text, T Value)? last;

    /// <summary>Some ask each second, so the text is read only when it is another one.</summary>
    public T Value
    {
        get
        {
            var text = Text;
            if (last?.Text != text)
            {
                last = (text, Combine(ReadNumbersInForce(text)));
            }
            return last.Value.Value;
        }
    }

    public bool TryRead(string text, out T? value)
    {
        var numbers = ReadNumbers(text);
        value = numbers != null ? Combine(numbers) : default;
        return numbers != null;
    }

    private T Combine(double[] numbers) => combine(Array.ConvertAll(numbers, TNumber.CreateChecked));
}
