/*
 * Runs five complete races with fixed cars and a scripted player and compares the player's finish
 * time and the final state hash with stored values.
 */
namespace VortaRun.Simulation.Tests;

/// <summary>Finish times and final states that every machine and every build must reach; change them only with the rules.</summary>
public class StoredRaceTests
{
    [Theory]
    [InlineData(180, 0, RaceDistance.Quarter, 0, 15866, 7759773545932113449UL)]
    [InlineData(300, 3, RaceDistance.Quarter, 1, 12557, 639533943851623985UL)]
    [InlineData(300, 3, RaceDistance.Half, 4, 18682, 1903571984225636092UL)]
    [InlineData(700, 5, RaceDistance.Half, 9, 15233, 11877671632117385134UL)]
    [InlineData(1000, 0, RaceDistance.Quarter, 2, 9057, 2918550842567207320UL)]
    public void Ends_as_it_always_did(
        int power, int nitroTime, RaceDistance distance, int hesitation, int playerTime, ulong stateHash)
    {
        var race = TestRace.AgainstDriver(TestRace.Car(power, nitroTime, 100), TestRace.Car(power));
        race.SetTargetDistanceInCentimeters(distance == RaceDistance.Half ? 80468 : 40234);

        // The hesitation delays some shifts: with 4 the player waits for 6920 in gear 2 but only
        // for 6200 in gear 3.
        TestRace.Run(race, car => TestRace.DriveLikeAPerson(car, hesitation));

        // The hash also catches deviations that leave the finish time unchanged.
        Assert.Equal((playerTime, stateHash), (race.GetFinishTime(0), race.GetStateHash()));
    }
}
