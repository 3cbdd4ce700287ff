/*
 * Builds a race that already has both results and makes it the current one, replacing whatever
 * race was there. Each public method picks the race data and the two times, and SetSample does the
 * rest with the player's current car.
 */
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Versus;

namespace VortaRun.Game.RaceScene;

// Finished races out of nothing, to look at the results screen without driving.
public sealed partial class Race
{
    /// <summary>
    /// The lower time wins, so a sample win has a time difference of -1000 and a loss one of 1000.
    /// </summary>
    private const int FasterTime = 10000;
    private const int SlowerTime = 11000;

    public static void SetDebugWithWinResult() => SetSample(GetSampleRace(), FasterTime, SlowerTime);

    public static void SetDebugWithLoseResult() => SetSample(GetSampleRace(), SlowerTime, FasterTime);

    public static void SetDebugVersusWithWinResult()
    {
        var car = GetSampleCar();
        var race = new VersusRaceData
        {
            Tier = 1,
            betValue = 160,
            idealStartCashBonus = 20,
            idealShiftCashBonus = 10,
            winReward = Reward.WithCurrency(CurrencyType.Versus, 100),
            loseReward = Reward.WithCurrency(CurrencyType.Versus, 50),
            opponent = new Opponent { name = "Versus Dummy", carParams = car.Clone() },
        };
        // With one perfect shift and a perfect start, this win pays bonuses of 10 and 20, and 2 *
        // 160 = 320 for the bet.
        SetSample(race, FasterTime, SlowerTime);
    }

    private static RaceData GetSampleRace() =>
        RaceManager.Instance.GetTierData(1).zoneRaceGroup.GetRace(ZoneRaceData.Rank.Rookie);

    private static CarParams GetSampleCar()
    {
        if (CarManager.Instance.CurrentPlayerCar == null)
        {
            CarManager.Instance.DebugSetPlayerCar();
        }
        return CarManager.Instance.CurrentPlayerCar!.GetParams(withSubParts: true, isBoss: false);
    }

    private static void SetSample(RaceData race, int playerTime, int opponentTime)
    {
        // Must come first, since it replaces current; the results belong to the new race.
        SetDebug(race, GetSampleCar());
        current!.playerResult = CreateSampleResult(playerTime);
        current.opponentResult = CreateSampleResult(opponentTime);
    }

    private static Result CreateSampleResult(int time) => new()
    {
        timeMillis = time,
        perfectStart = true,
        perfectShifts = 1,
        finishSpeed = 99,
        timeTo60Millis = 6606,
        timeTo100Millis = 9909,
    };
}
