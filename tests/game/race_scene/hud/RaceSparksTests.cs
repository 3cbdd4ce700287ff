/*
 * Checks that the sparks of the shift display and the nitro gauge appear with their action and die
 * out after it. Both tests start a street race, press a key and count the living particles. The
 * content is changed so that the car has nitro to burn.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game.Tests;

public sealed class RaceSparksTests : RaceFixture
{
    private static RaceUI Display => SceneObject.FindFirst<RaceUI>()!;

    [Fact]
    public void A_shift_throws_sparks_that_can_be_seen_for_a_moment()
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        Rev(() => Control.state == RaceControl.State.Started);
        RunUntil(() => Control.player.car.CurrentPotentialShiftType == Car.ShiftType.Perfect);
        var sparks = Display.clock.shiftDisplay.particles;
        // Lets earlier sparks die, so that those counted below come from the shift.
        Seconds(1.5f);
        Assert.Equal(0, sparks.ParticleCount);

        Hand.Hold(Key.Space);
        RunUntil(() => sparks.ParticleCount > 0);
        // A transparent particle would be counted too, so its opacity is checked as well.
        Assert.Equal(1, sparks.StartColor.A);

        Seconds(1.5f);
        Assert.Equal(0, sparks.ParticleCount);
    }

    [Fact]
    public void The_nitro_gauge_throws_sparks_as_long_as_the_nitro_burns()
    {
        Open(RaceAgainst<ZoneRaceData>("11"));
        Rev(() => Control.state == RaceControl.State.Started);
        var sparks = Display.nitroClock.particles;

        Hand.Hold(Key.N);
        Seconds(0.5f);
        Assert.True(Control.player.car.NitroOn);
        Assert.True(sparks.ParticleCount > 0);

        // The nitro burns out by itself; the key isn't pressed again.
        RunUntil(() => !Control.player.car.NitroOn);
        Seconds(1);
        Assert.Equal(0, sparks.ParticleCount);
    }

    protected override GameData CreateContent()
    {
        var content = base.CreateContent();
        (content.cars[0].stats.nitroTime, content.cars[0].stats.nitroPower) = (2, 50);
        return content;
    }
}
