namespace VortaRun.Rules;

/// <summary>Rounds fractions to whole numbers.</summary>
public static class FloatExtensions
{
    public static int ToFloorInt(this float value) => (int)MathF.Floor(value);
}
