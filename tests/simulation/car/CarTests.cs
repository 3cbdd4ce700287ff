/*
 * Tests a single car's part in a race: recorded inputs, launch, gear changes and how shifts are
 * graded. Some tests step a whole race, because shifting takes effect over many ticks, while
 * others build a car alone and ask it or its current gear directly.
 */
namespace VortaRun.Simulation.Tests;

public class CarTests
{
    [Fact]
    public void A_recorded_launch_is_a_press_and_a_release()
    {
        var race = new SimRace(ShiftRule.Race);
        race.SetupCar(0, TestRace.Car());
        race.cars[0].SetThrottle(true);
        race.StartRace();
        for (var step = 0; step < 200; step++)
        {
            race.Tick();
        }

        // Only changes of input are recorded, so 200 steps leave three entries. The throttle is
        // held from frame 0; the launch sets the shift at 192 and releases it one frame later.
        var recorded = race.cars[0].inputFrames.Select(input => (input.frame, input.throttle, input.shift));
        Assert.Equal([(0, true, false), (192, true, true), (193, true, false)], recorded);
    }

    [Fact]
    public void The_rule_driver_launches_perfectly_and_shifts_well()
    {
        // With a single car given, the first is also the last, so the driver takes cars[0].
        var race = TestRace.AgainstDriver(TestRace.Car(nitroTime: 3, nitroPower: 100));
        var launch = default((int Gear, Car.ShiftType Type)?);
        // Keeps the first shift only; the launch is reported as a shift out of gear 0.
        race.cars[0].GearShiftStartEvent += (gear, type) => launch ??= (gear, type);
        TestRace.Run(race);

        Assert.Equal((0, Car.ShiftType.Perfect), launch);
        Assert.True(race.cars[0].HadPerfectStart());
        Assert.InRange(race.cars[0].GetPerfectShiftCount(), 3, 5);
        Assert.False(race.cars[0].HasNitroRemaining);
    }

    [Fact]
    public void Shift_grades_are_counted_after_the_launch()
    {
        var car = new Car(0, TestRace.Car(), ShiftRule.Race)
        {
            gearShifts =
            [
                Car.ShiftType.Perfect, Car.ShiftType.Good, Car.ShiftType.Perfect, Car.ShiftType.Late,
                Car.ShiftType.Bad, Car.ShiftType.Perfect, null,
            ],
        };

        // The first entry is the launch and is left out, otherwise there would be three perfect
        // shifts. The empty last slot is not counted. Good and Bad make up the two early ones.
        Assert.Equal(
            (2, 2, 1, false),
            (car.GetEarlyShiftCount(), car.GetPerfectShiftCount(), car.GetLateShiftCount(), car.HadPerfectRun()));
    }

    [Fact]
    public void A_shift_is_dead_time_first_and_a_bonus_afterwards()
    {
        var race = TestRace.AgainstDriver(TestRace.Car());
        var car = race.cars[0];
        // Stops right after the step in which the driver reached gear 2, so the dead time is
        // counted from its beginning.
        while (car.GearNum < 2)
        {
            race.Tick();
        }

        var speed = car.Speed;
        // For 33 steps the speed must stay exactly the same; the 34th is the first to accelerate,
        // with a factor of nearly 1.2.
        for (var step = 0; step < 33; step++)
        {
            race.Tick();
            Assert.Equal(speed, car.Speed);
        }

        race.Tick();
        Assert.True(car.Speed > speed);
        Assert.InRange(car.engine.curr.shiftFactor.ToDouble(), 1.19, 1.2);
    }

    [Fact]
    public void The_top_gear_has_no_further_one()
    {
        var car = new Car(0, TestRace.Car(), ShiftRule.Race);
        car.DebugSetGearToMax();
        Assert.False(car.ShiftUp());
        // A refused shift must not leave the input set, or it would be recorded as a change.
        Assert.False(car.input.shift);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1.5f, 1.5)]
    public void The_perfect_window_widens_around_its_middle(float multiplier, double growth)
    {
        var car = new Car(0, TestRace.Car(), ShiftRule.Race);
        var gear = car.CurrentGear;
        // Both ends are read first, because the call changes the gear in place.
        var (from, to) = (gear.perfectRPM.ToDouble(), gear.perfectMaxRPM.ToDouble());

        car.EnlargePerfectShiftZone(multiplier);

        Assert.Equal((to - from) * growth, (gear.perfectMaxRPM - gear.perfectRPM).ToDouble(), 2);
        // The sum of both ends is twice the middle and must not move. A window from 6000 to 7000
        // widened by 1.5 would reach from 5750 to 7250.
        Assert.Equal(from + to, (gear.perfectMaxRPM + gear.perfectRPM).ToDouble(), 2);
    }

    /// <summary>
    /// Each engine speed is graded by both rules. At 6200 the race already says Early where the
    /// minigame still says Good; at 6400 they agree.
    /// </summary>
    [Theory]
    [InlineData(6200, Car.ShiftType.Early, Car.ShiftType.Good)]
    [InlineData(6400, Car.ShiftType.Perfect, Car.ShiftType.Perfect)]
    [InlineData(7400, Car.ShiftType.Late, Car.ShiftType.Good)]
    [InlineData(4000, Car.ShiftType.Early, Car.ShiftType.Bad)]
    [InlineData(2000, Car.ShiftType.VeryEarly, Car.ShiftType.Early)]
    public void A_shift_is_graded_by_the_rule_of_the_race(int rpm, Car.ShiftType inRace, Car.ShiftType inMinigame)
    {
        var gear = new Car(0, TestRace.Car(), ShiftRule.Race).CurrentGear;
        Assert.Equal((inRace, inMinigame), (ShiftRule.Race.Rate(gear, rpm), ShiftRule.DefaultMinigame.Rate(gear, rpm)));
    }
}
