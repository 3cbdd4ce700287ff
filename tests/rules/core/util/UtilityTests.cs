/*
 * Pins the edge cases of small helpers for lists, ranges, random numbers, dates and arithmetic.
 * The tests share nothing and need no running game.
 */
namespace VortaRun.Rules.Tests;

public class UtilityTests
{
    [Fact]
    public void Shuffling_leaves_no_element_in_its_place()
    {
        // The order is random, so a hundred rounds make a chance success unlikely. The second
        // check shows that no element was lost or doubled.
        for (var round = 0; round < 100; round++)
        {
            int[] items = [.. Enumerable.Range(0, 6)];
            items.Shuffle();
            Assert.DoesNotContain(true, items.Select((item, place) => item == place));
            Assert.Equal(Enumerable.Range(0, 6), items.Order());
        }
    }

    [Fact]
    public void Popping_past_the_end_changes_nothing()
    {
        var items = new List<int> { 1, 2 };
        // Index 2 is past the end: the default 0 comes back and both elements stay, as the next
        // two lines show.
        Assert.Equal(0, items.Pop(2));
        Assert.Equal(2, items.Pop(1));
        Assert.Equal(1, items.PopRandom());
        Assert.Equal(0, items.PopRandom());
    }

    [Fact]
    public void Ranges()
    {
        var range = new IntRange(2, 8);
        Assert.False(range.ContainsValue(8, inclusive: false));
        Assert.True(range.ContainsValue(8, inclusive: true));
        // (5 - 2) / 6 is 0.5; 2 + 0.99 * 6 is 7.94, cut to 7; -3 is raised to the lower bound 2.
        Assert.Equal((0.5f, 7, 2), (range.ILerp(5), range.LerpInt(0.99f), range.ClampValue(-3)));
        Assert.Equal("-5--2", new IntRange(-5, -2).ToString());
    }

    [Fact]
    public void A_seeded_generator_goes_on_where_it_was()
    {
        var first = new BetterRandom(42);
        first.Next();
        first.Next();
        // Arguments are evaluated from left to right, so seed and state are copied before first
        // moves on. Swapping the two would compare different steps.
        Assert.Equal(new BetterRandom(first.Seed, first.State).Next(), first.Next());
    }

    [Fact]
    public void Dates()
    {
        var noon = new DateTime(2024, 3, 5, 12, 0, 0);
        // 10.9 seconds are cut towards zero in both directions, giving 10 and -10.
        Assert.Equal(10, DateTimeUtils.GetSecondsBetweenDates(noon, noon.AddSeconds(10.9)));
        Assert.Equal(-10, DateTimeUtils.GetSecondsBetweenDates(noon.AddSeconds(10.9), noon));
        Assert.Equal(0, DateTimeUtils.GetSecondsBetweenDates(noon.AddSeconds(10), noon, minValue: 0));
        // 40 days are 3,456,000,000 milliseconds, more than an int holds, so the result stops at
        // the limit.
        Assert.Equal(int.MaxValue, DateTimeUtils.GetMillisBetweenDates(noon, noon.AddDays(40)));
        Assert.Equal(30, DateTimeUtils.GetSecondsUntilMidnight(noon.Date.AddSeconds(86370)));
        // At midnight itself a whole day is left, not zero.
        Assert.Equal(86400, DateTimeUtils.GetSecondsUntilMidnight(noon.Date));
        // Thirteen hours before noon is 23:00 of the day before, one midnight back.
        Assert.Equal(-1, DateTimeUtils.GetMidnightsBetweenDates(noon, noon.AddHours(-13)));
    }

    [Fact]
    public void Arithmetic()
    {
        // Both bounds belong to the range, so 0 to 5 has six values: 7 becomes 1 and -1 becomes 5.
        // Equal bounds give that one value.
        Assert.Equal((1, 5, 4), (Helper.ClampRepeat(7, 0, 5), Helper.ClampRepeat(-1, 0, 5), Helper.ClampRepeat(3, 4, 4)));
        Assert.Equal((2, 2), (Helper.CyclicDistance(1, 9, 10), Helper.CyclicDistance(9, 1, 10)));
        Assert.Equal([10, 20, -20, -10], new[] { 13, 14, -14, -13 }.Select(number => Helper.RoundTo(number, 10)));
        // The factor falls from 1 to 0.5 between 0 and 2, stays there up to 4 and is back at 1
        // from 6 on. So 1 and 5, each halfway along a slope, give 0.75.
        Assert.Equal(
            [1, 0.75f, 0.5f, 0.5f, 0.75f, 1],
            new[] { 0f, 1, 2, 3, 5, 9 }.Select(value => Helper.GetInwardTaperedValue(value, 0, 2, 4, 6, 0.5f)));
    }
}
