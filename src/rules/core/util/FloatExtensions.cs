namespace VortaRun.Game.Core;

/// <summary>Rounds fractions to whole numbers.</summary>
public static class FloatExtensions
{
    public static int ToFloorInt(this float value) => (int)MathF.Floor(value);
}
