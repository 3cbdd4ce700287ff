namespace VortaRun.Studio.Tests;

public sealed class StressTests
{
    [Fact]
    public void Kills_and_damage_cost_the_player_nothing() => Assert.Equal(0, StressCommand.Run(minutes: 0.3));
}
