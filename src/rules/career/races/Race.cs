using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.GamesService;
using VortaRun.Game.RaceSim;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

/// <summary>The race that is being played, from the decision to start it until its results have been seen.</summary>
public sealed partial class Race
{
    /// <summary>The time difference to nobody.</summary>
    public const int NoTimeDifference = 99999;

    /// <summary>Raised for each gear change of the player's car with the gear that is left, 0 for the launch, and its quality.</summary>
    public static readonly GameEvent<int, Car.ShiftType> PlayerGearShiftedEvent = new();

    private static readonly PerRun<Race?> Current = new(() => null);

    public RaceData raceData;
    public CarParams playerCarParams;

    /// <summary>None in a race against the clock.</summary>
    public Opponent? opponent;

    public RaceState state;
    public Result? playerResult;
    public Result? opponentResult;
    public bool isDebug;

    /// <summary>The player left before the line.</summary>
    public bool forfeited;

    /// <summary>The player left for the shop.</summary>
    public bool quitToShop;

    /// <summary>A race against another player ended with the connection.</summary>
    public bool quitByDisconnect;

    public Race(RaceData raceData, CarParams playerCarParams)
    {
        this.raceData = raceData;
        this.playerCarParams = playerCarParams;
        opponent = MultiplayerController.IsAgainstPlayer(raceData) ? raceData.opponent : raceData.GetOpponent();
        opponent?.RefreshColor();
        opponent?.RefreshName();
        opponent?.RefreshDecal();
    }

    /// <summary>The race in progress, or none. Its kind decides how shifts are graded.</summary>
    public static Race? current
    {
        get => Current.Value;
        set
        {
            Current.Value = value;
            RaceRules.ShiftRule = value == null || value.RaceVariant == RaceVariant.Minigame
                ? ShiftRule.Minigame(MinigameController.GoodShiftDistance, MinigameController.BadShiftDistance)
                : ShiftRule.Race;
        }
    }

    /// <summary>False where the race brings the player's car along.</summary>
    public bool UsePlayerCar => RaceVariant is not (RaceVariant.Daily or RaceVariant.Tutorial);

    public RaceVariant RaceVariant => raceData.Variant;

    public static void SetNew(RaceData raceData, CarParams playerCarParams) => current = new Race(raceData, playerCarParams);

    /// <summary>Lets the player drive a copy of the opponent's car.</summary>
    public static void SetNewDailyRace(RaceData raceData) => SetNew(raceData, raceData.opponent!.carParams!.Clone());

    /// <summary>Starts the same race over with the very same car.</summary>
    public static void SetRestart() => SetNew(current!.raceData, current.playerCarParams);

    public static void SetDebug(RaceData raceData, CarParams playerCarParams) =>
        current = new Race(raceData, playerCarParams) { isDebug = true };

    public void SetState(RaceState state) => this.state = state;

    public void SetPlayerResult(Result result) => playerResult = result;

    public void SetOpponentResult(Result result) => opponentResult = result;

    public bool HasPlayerWon() =>
        !forfeited && (opponent == null || (playerResult != null && playerResult.timeMillis < opponentResult?.timeMillis));

    /// <summary>The player's time minus the opponent's, in milliseconds.</summary>
    public int GetTimeDifference() =>
        opponentResult == null ? NoTimeDifference : (playerResult?.timeMillis ?? 0) - opponentResult.timeMillis;

    public RaceDifficulty GetRaceDifficulty() => RaceManager.Instance.CalcRelativeDifficultyByTime(
        raceData.Tier, raceData.targetTime, playerCarParams.GetSimTime());

    public override string ToString() =>
        $"[Race:\nraceData={raceData},\nplayerCarParams={playerCarParams},\nplayerRatingOverride=,\nopponent={opponent},\n" +
        $"state={state},\nplayerResult={playerResult},\nopponentResult={opponentResult},\nisDebug={isDebug},\n" +
        $"forfeited={forfeited},\nUsePlayerCar={UsePlayerCar},\nRaceVariant={RaceVariant}]";

    /// <summary>What one racer did in the race; times are milliseconds from the start signal.</summary>
    public sealed class Result
    {
        public int timeMillis;
        public int perfectShifts;
        public int earlyShifts;
        public int lateShifts;
        public bool perfectStart;

        /// <summary>Miles per hour at the finish line.</summary>
        public float finishSpeed;

        /// <summary>The time to 60 mph, if the car ever got there.</summary>
        public int? timeTo60Millis;

        public int? timeTo100Millis;

        /// <summary>The player's drive, when it went over the line.</summary>
        public SimCarReplay? replay;
    }
}
