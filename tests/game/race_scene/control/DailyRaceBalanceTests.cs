using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>The daily races of the shipped content, in which the player can neither choose nor better the car.</summary>
public sealed class DailyRaceBalanceTests : RaceFixture
{
    private const int EarlyBy = 400;

    /// <summary>A good drive isn't a perfect one: the second gear is left too early, and the nitro waits for the third.</summary>
    [Fact]
    public void A_good_drive_wins_on_every_day_and_the_last_ones_are_the_tightest()
    {
        var leads = Array.ConvertAll(DailyManager.Instance.races, Drive);
        Assert.Equal(14, leads.Length);
        Assert.All(leads, lead => Assert.InRange(lead, 100, 500));
        Assert.True(leads[..4].Min() > leads[^4..].Max(), string.Join(' ', leads));
    }

    protected override void RegisterResources() => ContentRecords.RegisterBuiltIn(GameEngine.Resources);

    /// <summary>Gives the milliseconds by which the player is ahead at the line.</summary>
    private static int Drive(DailyRaceData race)
    {
        Race.SetNewDailyRace(race);
        GameEngine.Scenes.Load(MapScenes.GetName(race.mapTierOverride));
        Seconds(4);
        Rev(() => Control.state == RaceControl.State.Started);
        RunUntil(() =>
        {
            var car = Control.player.car;
            var bestMoment = car.simCar!.CurrentGear.perfectRPM - (car.GearNum == 2 ? EarlyBy : 0);
            var isTimeToShift = car.GearNum < car.MaxGear && !car.IsShifting && car.simCar.RPM > bestMoment;
            Keep(isTimeToShift ? [Key.Space] : car is { GearNum: 3, NitroOn: false, NitroCurrentTime: > 0 } ? [Key.N] : []);
            return Race.current is { playerResult: not null, opponentResult: not null };
        });
        return -Race.current!.GetTimeDifference();
    }
}
