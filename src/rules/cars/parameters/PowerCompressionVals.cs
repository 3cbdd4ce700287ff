using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>Squeezes the powers between two bounds into a range that begins at the lower one.</summary>
public sealed class PowerCompressionVals(int start, int end, int target)
{
    private readonly FInt factor = (FInt)(target - start) / (end - start);

    public int GetCompressedValue(int power) => ((MathFInt.Clamp(power, start, end) - start) * factor + start).ToInt();
}
