/*
 * Checks the curves that tweens follow. Reflection collects the public static fields of type Ease,
 * so a newly added one is tested without a change here; factories such as OutBackBy are not found
 * that way.
 */
using System.Reflection;

namespace VortaRun.Engine.Tests;

public sealed class EaseTests
{
    public static TheoryData<string> Names => [.. Eases.Select(ease => ease.Name)];

    private static IEnumerable<FieldInfo> Eases =>
        typeof(Ease).GetFields(BindingFlags.Public | BindingFlags.Static).Where(ease => ease.FieldType == typeof(Ease));

    [Theory]
    [MemberData(nameof(Names))]
    public void Every_ease_leads_from_start_to_end_without_a_jump(string name)
    {
        var ease = (Ease)typeof(Ease).GetField(name)!.GetValue(null)!;

        Assert.Equal(0, ease.At(0), 5);
        Assert.Equal(1, ease.At(1), 5);
        for (var i = 1; i <= 1000; i++)
        {
            // A thousandth of the way may change the value by less than 0.05, which leaves room
            // for steep curves but catches breaks.
            Assert.True(MathF.Abs(ease.At(i / 1000f) - ease.At((i - 1) / 1000f)) < 0.05f, $"{name} jumps at {i}");
        }
    }

    [Fact]
    public void In_begins_slowly_out_ends_slowly_and_back_overshoots()
    {
        Assert.Equal(0.25f, Ease.InQuad.At(0.5f), 5);
        Assert.Equal(0.75f, Ease.OutQuad.At(0.5f), 5);
        Assert.InRange(Ease.OutBack.At(0.6f), 1.05f, 1.15f);
        Assert.True(Ease.OutBackBy(3).At(0.7f) > Ease.OutBack.At(0.7f));
    }
}
