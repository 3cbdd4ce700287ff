/*
 * Checks the simulator that runs a car over a distance and searches for the engine percentage or
 * upgrades that reach a wanted time, along with the rating formulas of GameUtils. Times are in
 * milliseconds. The constructor loads the catalogue before Setup, because the car parameters find
 * their car through the global content.
 */
using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules.Tests;

public class GameSimulatorTests : GameFixture
{
    private readonly CarData car;
    private readonly GameSimulator simulator = new();

    public GameSimulatorTests()
    {
        car = TestCatalogue.Load();
        simulator.Setup(TestCatalogue.Params(), RaceDistance.Quarter, GameSimulator.NoRaceRating);
    }

    [Theory]
    [InlineData(12500)]
    [InlineData(14000)]
    public void Finds_the_engine_for_a_time(int target)
    {
        // No exact percentage is expected. It is enough that neither neighbour, one percent lower
        // or higher, comes closer to the target.
        var percent = simulator.FindBestEngineMult(target);
        var reached = Math.Abs(simulator.SimulateCompletionTime(percent) - target);
        Assert.InRange(reached, 0, Math.Abs(simulator.SimulateCompletionTime(percent - 1) - target));
        Assert.InRange(reached, 0, Math.Abs(simulator.SimulateCompletionTime(percent + 1) - target));
    }

    /// <summary>
    /// No engine reaches five seconds, so the search ends at its upper limit, 190.
    /// </summary>
    [Fact]
    public void Gives_the_strongest_engine_for_a_time_out_of_reach() => Assert.Equal(190, simulator.FindBestEngineMult(5000));

    [Fact]
    public void Runs_are_alike()
    {
        var time = simulator.SimulateCompletionTime(100);
        Assert.Equal(time, simulator.SimulateCompletionTime(100));
        Assert.Equal(time, TestCatalogue.Params().GetSimTime());
        Assert.InRange(time, 12000, 13500);
    }

    [Fact]
    public void A_car_that_does_not_arrive_gets_half_a_minute()
    {
        // The simulator was set up earlier but still sees this change, as it uses the same car
        // object. Without power the run ends at the time limit of 30000.
        car.stats.power = 0;
        Assert.Equal(30000, simulator.SimulateCompletionTime(100));
        Assert.True(HasLogged(LogLevel.Warning, "Sim exceeded timeout!"));
    }

    [Fact]
    public void Finds_the_fewest_upgrades_for_a_time()
    {
        // The target is the time of two engine levels, so each answer holds two levels in all,
        // shared between engine and turbo.
        var target = TestCatalogue.Params(new UpgradeVals { engine = 2 }).GetSimTime();
        var found = simulator.FindUpgrades(target, tolerance: 1, iterationLimit: 36);

        // Every kind adds the same power in this catalogue.
        Assert.Equal([(2, 0), (1, 1), (0, 2)], found.Select(group => (group.vals.engine, group.vals.turbo)));
    }

    /// <summary>
    /// Ten rating points are worth about one percent: 100 below the target gives 90. Above it the
    /// result is one under the straight line, 109 for 100 points and 119 for 200.
    /// </summary>
    [Theory]
    [InlineData(200, 200, 100)]
    [InlineData(100, 200, 90)]
    [InlineData(400, 200, 119)]
    [InlineData(300, 200, 109)]
    public void Power_follows_the_ratings(int rating, int target, int percent) =>
        Assert.Equal(percent, GameUtils.GetPowerMultiplierPercent(rating, target));

    /// <summary>
    /// The race rates 100. The last two rows pin a border: 44 below is still difficult, 45 below is
    /// impossible.
    /// </summary>
    [Theory]
    [InlineData(146, RaceDifficulty.Easy)]
    [InlineData(116, RaceDifficulty.Challenging)]
    [InlineData(56, RaceDifficulty.Difficult)]
    [InlineData(55, RaceDifficulty.Impossible)]
    public void Difficulty_is_the_distance_to_the_race(int carRating, RaceDifficulty difficulty) =>
        Assert.Equal(difficulty, GameUtils.CalcRelativeDifficulty(100, carRating));
}
