using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>The race that is being played, from the decision to start it until its results have been seen.</summary>
public sealed class Race
{
    /// <summary>The time difference to nobody.</summary>
    public const int NoTimeDifference = 99999;

    /// <summary>Raised for each gear change of the player's car with the gear that is left, 0 for the launch, and its quality.</summary>
    public static readonly GameEvent<int, Car.ShiftType> PlayerGearShiftedEvent = new();

    // Times of sample races.
    private const int FasterTime = 10000;
    private const int SlowerTime = 11000;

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

    /// <summary>The result has reached the career and the wallet; it must not do so again.</summary>
    public bool isApplied;

    /// <summary>The menu has led its player to what the race brought.</summary>
    public bool isPresented;

    /// <summary>The player has never been faster: of all races, in this tier or with this car.</summary>
    public bool isPlayerBest;

    /// <summary>The bosses as they stood before the result counted; see <see cref="GetBosses"/>.</summary>
    public BossRaceGroup? bossesBefore;

    public Race(RaceData raceData, CarParams playerCarParams)
        : this(raceData, playerCarParams, ChooseOpponent(raceData))
    {
        opponent?.RefreshColor();
        opponent?.RefreshName();
        opponent?.RefreshDecal();
    }

    private Race(RaceData raceData, CarParams playerCarParams, Opponent? opponent)
    {
        this.raceData = raceData;
        this.playerCarParams = playerCarParams;
        this.opponent = opponent;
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
    public bool UsePlayerCar => !raceData.IsCarLent;

    /// <summary>The player's own car in this race, whichever is in use otherwise; none in a lent one, even if the player has its like.</summary>
    public PlayerCar? DrivenCar => UsePlayerCar && CarManager.Instance.IsCarOwned(playerCarParams.id)
        ? CarManager.Instance.GetPlayerCar(playerCarParams.id)
        : null;

    /// <summary>Whether the player's own car lacks upgrades that would give it a chance.</summary>
    public bool CanUpgradesHelp => DrivenCar is { IsUpgradedToMax: false } && RaceChances.CanUpgradeFor(raceData, playerCarParams);

    public RaceVariant RaceVariant => raceData.Variant;

    /// <summary>The money that the race is about.</summary>
    public CurrencyType Currency => RaceVariant == RaceVariant.Versus ? CurrencyType.Versus : CurrencyType.Cash;

    public static void SetNew(RaceData raceData, CarParams playerCarParams) => current = new Race(raceData, playerCarParams);

    /// <summary>Lets the player drive a copy of the opponent's car, without the handicap that an earlier try has left in it.</summary>
    public static void SetNewDailyRace(RaceData raceData)
    {
        var car = raceData.opponent!.carParams!.Clone();
        (car.powerMultPercent, car.baseEngineMultPercent) = (100, 100);
        // Under the police car's looks nothing else draws them, and others meet this drive in them.
        car.GetColor();
        car.decalId = car.GetDecalId();
        SetNew(raceData, car);
    }

    /// <summary>Starts the same race over with the very same cars.</summary>
    public static void SetRestart() => current = new Race(current!.raceData, current.playerCarParams, current.opponent);

    public static void SetDebug(RaceData raceData, CarParams playerCarParams) =>
        current = new Race(raceData, playerCarParams) { isDebug = true };

    /// <summary>A finished race out of nothing, to look at the results screen without driving.</summary>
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
        SetSample(race, FasterTime, SlowerTime);
    }

    public void SetState(RaceState state) => this.state = state;

    public void SetPlayerResult(Result result) => playerResult = result;

    public void SetOpponentResult(Result result) => opponentResult = result;

    public bool HasPlayerWon() =>
        !forfeited && (opponent == null || (playerResult != null && playerResult.timeMillis < opponentResult?.timeMillis));

    /// <summary>The player's time minus the opponent's, in milliseconds.</summary>
    public int GetTimeDifference() =>
        opponentResult == null ? NoTimeDifference : (playerResult?.timeMillis ?? 0) - opponentResult.timeMillis;

    public RaceDifficulty GetRaceDifficulty() => RaceChances.GetDifficulty(raceData, playerCarParams);

    /// <summary>The tier's bosses as the player met them in this race, whatever its result has changed since.</summary>
    public BossRaceGroup GetBosses() => bossesBefore ?? RaceManager.Instance.GetTierData(raceData.Tier).bossRaceGroup;

    public Reward GetBaseReward() => HasPlayerWon() ? raceData.GetWinReward() : raceData.loseReward.AsPaid();

    /// <summary>Good shifts pay, whoever wins.</summary>
    public Reward GetIdealShiftReward() => Reward.WithCurrency(Currency, (playerResult?.perfectShifts ?? 0) * raceData.idealShiftCashBonus);

    public Reward GetIdealStartReward() => Reward.WithCurrency(Currency, playerResult is { perfectStart: true } ? raceData.idealStartCashBonus : 0);

    public bool HasDecalReward() => HasPlayerWon() && RaceVariant is not (RaceVariant.Daily or RaceVariant.Versus);

    /// <summary>What the look of the car earns: its part group, or else its decal.</summary>
    public Reward GetDecalReward()
    {
        if (!HasDecalReward())
        {
            return default;
        }
        return playerCarParams.GetCarPartGroup() is { } partGroup
            ? partGroup.winReward
            : Reward.WithCash(playerCarParams.GetCarDecal()?.cashBonus ?? 0);
    }

    /// <summary>The stake comes back with as much again.</summary>
    public Reward GetBetReward() => raceData is VersusRaceData race && HasPlayerWon()
        ? Reward.WithCurrency(CurrencyType.Versus, 2 * race.betValue)
        : default;

    /// <summary>What left the player's purse at the start, as a loss.</summary>
    public Reward GetPaidStake() => raceData is VersusRaceData race
        ? Reward.WithCurrency(CurrencyType.Versus, -race.betValue)
        : default;

    /// <summary>All that the race pays, in the order in which the player is told.</summary>
    public (PayReason Reason, Reward Amount)[] GetRewards() =>
    [
        (PayReason.RaceFinish, GetBaseReward()),
        (PayReason.IdealShifts, GetIdealShiftReward()),
        (PayReason.IdealStart, GetIdealStartReward()),
        RaceVariant == RaceVariant.Versus ? (PayReason.Bet, GetBetReward()) : (PayReason.BonusDecals, GetDecalReward()),
    ];

    public Reward GetTotalReward() => GetRewards().Aggregate(default(Reward), (total, reward) => total + reward.Amount);

    /// <summary>How much more cash the race would have paid to a subscriber.</summary>
    public int GetMissedSubscriberCash() => raceData is ZoneRaceData street && HasPlayerWon()
        ? street.GetWinReward(isSubscribed: true).Cash - street.GetWinReward().Cash
        : 0;

    public override string ToString() =>
        $"[Race:\nraceData={raceData},\nplayerCarParams={playerCarParams},\nplayerRatingOverride=,\nopponent={opponent},\n" +
        $"state={state},\nplayerResult={playerResult},\nopponentResult={opponentResult},\nisDebug={isDebug},\n" +
        $"forfeited={forfeited},\nUsePlayerCar={UsePlayerCar},\nRaceVariant={RaceVariant}]";

    private static Opponent? ChooseOpponent(RaceData raceData) =>
        MultiplayerController.IsAgainstPlayer(raceData) ? raceData.opponent : raceData.GetOpponent();

    private static RaceData GetSampleRace() =>
        RaceManager.Instance.GetTierData(1).zoneRaceGroup.GetRaceForRank(ZoneRaceData.Rank.Rookie);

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
