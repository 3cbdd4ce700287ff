/*
 * Evaluates smooth, linear and stepped curves at, between and outside their keys.
 */
namespace VortaRun.Engine.Tests;

public sealed class CurveTests
{
    [Fact]
    public void A_curve_passes_its_keys_and_stands_outside_them()
    {
        var curve = Curve.Smooth((1, 1), (2, 3), (4, 2));

        Assert.Equal([1, 1, 3, 2, 2], new[] { 0, 1, 2, 4, 9f }.Select(curve.Evaluate));
        Assert.Equal(3, curve.LargestKeyValue);
        // Samples from 0 to 3.96 stay within the lowest and highest key, so smoothing does not
        // overshoot.
        Assert.All(Enumerable.Range(0, 100), i => Assert.InRange(curve.Evaluate(i / 25f), 1, 3));
    }

    [Fact]
    public void Lines_are_straight_and_steps_hold()
    {
        Assert.Equal(2.5f, Curve.Linear((0, 0), (4, 10), (8, 0)).Evaluate(1), 4);
        // A quarter of the way from 10 down to 0.
        Assert.Equal(7.5f, Curve.Linear((0, 0), (4, 10), (8, 0)).Evaluate(5), 4);
        Assert.Equal(1, Curve.Steps((0, 1), (4, 10)).Evaluate(3.9f));
        Assert.Equal(0, new Curve().Evaluate(1));
    }
}
