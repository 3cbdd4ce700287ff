/*
 * Tests the race as a whole: its phases, distances and times, and whether copies and replays reach
 * the same end. Most tests build a race with TestRace, step it with Tick and compare times or the
 * state hash. Equal hashes matter because a copy or a replay is only useful if the same inputs
 * lead to the same race.
 */
namespace VortaRun.Simulation.Tests;

public class SimRaceTests
{
    [Fact]
    public void The_race_begins_with_the_193rd_step()
    {
        var race = TestRace.AgainstDriver();
        // After 192 steps the race still revs: its time is 0 and the driver's car is in gear 0.
        // The next step starts the clock and puts that car in gear 1.
        for (var step = 0; step < 192; step++)
        {
            race.Tick();
        }

        Assert.Equal((SimRace.Phase.Revving, 0, 0), (race.phase, race.GetRaceTime(), race.cars[1].GearNum));
        race.Tick();
        Assert.Equal((SimRace.Phase.Racing, 15, 1), (race.phase, race.GetRaceTime(), race.cars[1].GearNum));
    }

    [Fact]
    public void Without_revving_the_first_step_races()
    {
        // With no revving time there is no step to wait for, and the first tick must already move
        // the car.
        var race = new SimRace(ShiftRule.Race) { revvingTime = 0 };
        race.SetupCar(0, TestRace.Car());
        race.StartRace();
        race.Tick();
        Assert.True(race.cars[0].Speed > 2);
    }

    [Fact]
    public void The_half_mile_is_804_metres_and_68_centimetres()
    {
        var race = new SimRace(ShiftRule.Race);
        race.SetTargetDistanceInCentimeters(GameUtils.HalfMileInCentimeters);
        // 804.68 times 262144 is 210942033.92, and the fraction is cut off.
        Assert.Equal(210942033, race.targetDistance.RawValue);
    }

    /// <summary>
    /// The first frame is at 6 seconds, 3 of them revving, and the other one step of 1/64 second
    /// later. The line at 402 is halfway from 400 to 404, which gives 3.0078 seconds or 3007; a
    /// crossing exactly at the second frame gives 3015.
    /// </summary>
    [Theory]
    [InlineData(400, 404, 3007)] // crossed between two steps: by the share of the way
    [InlineData(400, 402, 3015)] // exactly on the line
    [InlineData(402, 404, 0)] // already there at the first step
    public void A_finish_time_lies_between_two_steps(int before, int after, int time)
    {
        var race = new SimRace(ShiftRule.Race) { targetDistance = 402 };
        race.SetupCar(0, TestRace.Car());
        var car = race.cars[0];
        car.carFrames.Add(new CarFrame(100, before, 6));
        car.carFrames.Add(new CarFrame(102, after, 6 + race.timeStep));
        car.position = after;

        Assert.Equal(time, race.GetFinishTime(0));
    }

    [Fact]
    public void Times_to_a_speed_count_from_the_signal()
    {
        var race = TestRace.AgainstDriver();
        TestRace.Run(race, car => TestRace.DriveLikeAPerson(car, 0));

        var toSixty = race.GetTimeToSpeed(1, 60);
        Assert.InRange(toSixty, 1000, 8000);
        // Reaching 100 must take longer than reaching 60 and happen no later than the finish.
        Assert.InRange(race.GetTimeToSpeed(1, 100), toSixty + 1, race.GetFinishTime(1));
        // A speed that the car never reaches gives 0, so callers have to treat 0 as no result.
        Assert.Equal(0, race.GetTimeToSpeed(1, 900));
    }

    [Fact]
    public void A_copy_finishes_without_touching_the_race()
    {
        var race = TestRace.AgainstDriver();
        // Listeners must not be carried over to the copy, whose shifts would otherwise reach
        // whoever watches the real race.
        race.cars[0].GearShiftStartEvent += (_, _) => Assert.Fail("a copy's shift reached the race's listener");
        // Stops before the start, so that the launch and each later shift happen in the copy.
        for (var step = 0; step < 191; step++)
        {
            race.Tick();
        }

        var state = race.GetStateHash();
        var copy = race.Clone();
        TestRace.Run(copy, car => TestRace.DriveLikeAPerson(car, 0));

        Assert.True(copy.IsRaceFinished());
        Assert.Equal(state, race.GetStateHash());
        // There is one frame per step, so still having 191 shows that the copy does not add to the
        // race's own list.
        Assert.Equal(191, race.cars[1].carFrames.Count);
    }

    [Fact]
    public void A_copy_of_the_second_half_ends_as_the_race_itself()
    {
        var race = TestRace.AgainstDriver();
        for (var step = 0; step < 400; step++)
        {
            race.Tick();
        }

        var copy = race.Clone();
        // The inputs depend only on the car's state and the hesitation, so equal states lead to
        // equal inputs in both races.
        TestRace.Run(race, car => TestRace.DriveLikeAPerson(car, 3));
        TestRace.Run(copy, car => TestRace.DriveLikeAPerson(car, 3));

        Assert.Equal(race.GetStateHash(), copy.GetStateHash());
    }

    [Fact]
    public void A_driver_repeats_a_recorded_race()
    {
        var race = TestRace.AgainstDriver(TestRace.Car(nitroTime: 3, nitroPower: 100), TestRace.Car());
        TestRace.Run(race, car => TestRace.DriveLikeAPerson(car, 5));

        // The replay runs without the second car, so the result must not depend on an opponent.
        var repeated = TestRace.AgainstDriver(TestRace.Car(nitroTime: 3, nitroPower: 100));
        // The recorded inputs take the place of the driver's own decisions, which AgainstDriver
        // had set up for this car.
        repeated.cars[0].SetReplayMode(race.cars[0].inputFrames);
        TestRace.Run(repeated);

        Assert.Equal(race.GetFinishTime(0), repeated.GetFinishTime(0));
        Assert.Equal(race.cars[0].gearShifts, repeated.cars[0].gearShifts);
    }

    [Fact]
    public void Stepping_leaves_no_garbage()
    {
        var race = TestRace.AgainstDriver(TestRace.Car(), TestRace.Car());
        foreach (var car in race.cars)
        {
            // Reserves room before measuring; otherwise the growing frame lists would count as
            // memory used by the steps.
            car.EnsureCarFrameListCapacity(2000);
        }

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var step = 0; step < 1000; step++)
        {
            race.Tick();
        }

        // The recorded changes of input are all that stays.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 10_000);
    }
}
