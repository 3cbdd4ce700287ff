using System.Diagnostics.CodeAnalysis;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>
/// Something that the player is given, whoever gives it. What the content promises becomes one by its record's
/// <c>ToPrize</c>; where that finds none, there is nothing to give.
/// </summary>
public abstract record Prize
{
    /// <summary>Whether a reward has something to give; one that has nothing must not count as taken.</summary>
    public static bool Exists([NotNullWhen(true)] Prize? prize, object reward)
    {
        if (prize == null)
        {
            Log.Error($"There is nothing to give for {reward}");
        }
        return prize != null;
    }

    /// <summary>Puts the prize into the player's hands.</summary>
    public abstract void Give();

    /// <summary>The things that chance makes of the prize, or just the prize.</summary>
    public virtual IReadOnlyList<Prize> Draw() => [this];
}
