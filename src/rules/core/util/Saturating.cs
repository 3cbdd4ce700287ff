namespace VortaRun.Rules;

/// <summary>Sums that stop at the largest value, so that no reward turns a balance negative.</summary>
public static class Saturating
{
    public static int Add(int a, int b) => int.CreateSaturating((long)a + b);

    public static long Add(long a, long b) => long.CreateSaturating((Int128)a + b);
}
