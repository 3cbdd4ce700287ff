/*
 * Checks what a car lets be heard: its motor, nitro, siren and gear shifts. The constructor gives
 * each test a fresh CarAudio, and Init has to set the nitro level and engine variant before motor
 * or nitro are looked at. Sounds change as Frames and Seconds move the engine on, while pause and
 * finish reach the car through events of RaceControl.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game.Tests;

public class CarAudioTests : SoundFixture
{
    private readonly CarAudio car;

    public CarAudioTests() => car = GameSounds.AddCarAudio(new SceneObject("car"));

    /// <summary>
    /// Looked up at each use. A car that was set up with sound off has none, so this suits only
    /// cars with sound.
    /// </summary>
    private MotorSound Motor => car.GetComponent<MotorSound>()!;

    [Theory]
    [InlineData(0, 2)]
    [InlineData(1, 2)]
    [InlineData(2, 3)]
    [InlineData(5, 3)]
    public void The_nitro_sounds_as_long_as_its_bottle_lasts(int nitroLevel, float seconds)
    {
        car.Init(nitroLevel, engineVariant: 1);
        Assert.Equal(seconds, car.nitroSource!.ClipLength);
    }

    [Theory]
    [InlineData(1, 1, 1000, 1000)]
    [InlineData(1, 0.1733f, 1000, 600)]
    [InlineData(1, 1, 6000, 5000)]
    [InlineData(2, 1, 1000, 2500)]
    public void The_engine_is_heard_at_its_speed(int engineVariant, float timeScale, float rpm, float heard)
    {
        car.Init(nitroLevel: 0, engineVariant);
        car.SetRPM(rpm);
        GameEngine.Time.Scale = timeScale;
        // Gives the sound time to settle. What is heard differs from what was set: slowed time
        // turns 1000 into 600, 6000 comes out as 5000, and variant 2 turns 1000 into 2500.
        Seconds(2);
        Assert.Equal(heard, Motor.Rpm, 0);
        Assert.Equal(0.6f, Motor.Load, 2);
    }

    [Fact]
    public void An_engine_that_speeds_up_works_harder_than_one_that_slows_down()
    {
        car.Init(nitroLevel: 0, engineVariant: 1);
        car.SetRPM(3000);
        // The load has to be read soon after the change, since at a steady speed it returns to
        // 0.6.
        Frames(5);
        Assert.True(Motor.Load > 1);
        Seconds(1);
        car.SetRPM(1000);
        Frames(5);
        Assert.True(Motor.Load < 0);
    }

    [Fact]
    public void A_pause_silences_the_car_and_brings_back_only_what_it_interrupted()
    {
        car.Init(nitroLevel: 1, engineVariant: 1);
        car.SpawnSiren();
        Frames(1);
        // The first round shows that the end of a pause does not start a nitro that was not
        // burning, the second that it brings back one that was.
        foreach (bool isBurning in new[] { false, true })
        {
            if (isBurning)
            {
                car.StartNitro();
            }
            RaceControl.PausedEvent.Fire(true);
            Assert.Equal((false, false, false), (Motor.IsRunning, car.siren!.IsPlaying, car.nitroSource!.IsPlaying));
            RaceControl.PausedEvent.Fire(false);
            Assert.Equal((true, true, isBurning), (Motor.IsRunning, car.siren.IsPlaying, car.nitroSource.IsPlaying));
        }

        RaceControl.WillEndEvent.Fire();
        // Read without a frame in between, so the event itself has to silence the motor.
        Assert.Equal(0, Motor.Volume);
    }

    [Fact]
    public void With_sound_off_at_the_start_the_engine_stays_silent_for_the_race()
    {
        Options.SoundEnabled = false;
        var silent = GameSounds.AddCarAudio(new SceneObject("silent"));
        silent.Init(nitroLevel: 1, engineVariant: 1);
        // Sound is on again before the pause event, so the silence can only come from what Init
        // found.
        Options.SoundEnabled = true;
        Frames(2);
        RaceControl.PausedEvent.Fire(false);
        Assert.Null(silent.GetComponent<MotorSound>());
        Assert.Equal(0, silent.nitroSource!.Volume);
    }

    [Theory]
    [InlineData(Car.ShiftType.Perfect, "Sounds/gear_shift_perfect")]
    [InlineData(Car.ShiftType.Good, "Sounds/gear_shift")]
    [InlineData(Car.ShiftType.VeryEarly, "Sounds/gear_shift_early")]
    [InlineData(Car.ShiftType.Late, "Sounds/gear_shift_late")]
    public void A_shift_tells_how_good_it_was(Car.ShiftType quality, string clip)
    {
        car.PlayGearShift(quality);
        Assert.Equal(clip, car.gearShiftSource!.Clip?.Name);
        Assert.True(car.gearShiftSource.IsPlaying);
    }

    [Fact]
    public void Every_model_has_an_engine_that_can_be_heard()
    {
        var kinds = CarDesigns.Models.Select(CarMotors.OfModel).Distinct().ToList();
        // Models share engines, but mapping nearly all of them to the same few would fail here.
        Assert.True(kinds.Count > 4);
        // An infinite length means that the clip cannot run out while the engine runs.
        Assert.All(kinds, static kind => Assert.True(float.IsInfinity(GameEngine.Resources.Load<AudioClip>(kind)!.Length)));
    }
}
