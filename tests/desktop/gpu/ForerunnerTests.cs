/*
 * Checks when a Forerunner makes its caller wait for a helping process. Run carries out the steps
 * that Watch and Wait hand out and counts them, so a wait shows as a count above zero and none as
 * an empty sequence.
 */
using System.Diagnostics;

namespace VortaRun.Desktop.Tests;

public sealed class ForerunnerTests
{
    private static readonly Action Quick = static () => { };
    private static readonly Action Slow = static () => Thread.Sleep(60);

    [Fact]
    public void Waits_for_the_other_process_where_shaders_take_long()
    {
        var command = new ProcessStartInfo("dotnet", "--version") { RedirectStandardOutput = true };
        using var forerunner = new Forerunner(command);

        Run(forerunner.Watch([Slow, Quick]));

        Assert.NotEqual(0, Run(forerunner.Wait()));
        // A second wait has nothing left to wait for.
        Assert.Empty(forerunner.Wait());
    }

    public static TheoryData<Action, string?> Unhelped => new()
    {
        { Quick, "dotnet" },
        { Slow, null },
        { Slow, "no-such-program" },
    };

    [Theory]
    [MemberData(nameof(Unhelped))]
    public void Goes_on_at_once_where_nobody_can_or_need_help(Action firstUse, string? program)
    {
        using var forerunner = new Forerunner(program is null ? null : new(program));

        // The slow step comes second here: after a quick first one it must not bring about a wait,
        // even with a program to start.
        Run(forerunner.Watch([firstUse, Slow]));

        Assert.Empty(forerunner.Wait());
    }

    private static int Run(IEnumerable<Action> steps)
    {
        var count = 0;
        foreach (var step in steps)
        {
            step();
            count++;
        }
        return count;
    }
}
