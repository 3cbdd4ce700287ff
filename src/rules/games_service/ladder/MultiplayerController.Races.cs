using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using VortaRun.Simulation;

namespace VortaRun.Game.GamesService;

// A race of the career with somebody from the leaderboards at the wheel of the opponent's car.
public sealed partial class MultiplayerController
{
    private const int StreetRivals = 10;

    /// <summary>The racers of the last race between players.</summary>
    public static MultiplayerRacer? currentPlayer => Process.Value.CurrentPlayer;

    public static MultiplayerRacer? currentOpponent => Process.Value.CurrentOpponent;

    /// <summary>Whether somebody from the leaderboards has taken the place of the race's own opponent.</summary>
    public static bool IsAgainstPlayer(RaceData raceData) => IsLadderKind(raceData.Variant) && raceData.opponent?.MpProfile != null;

    /// <summary>Starts a race of the career against another player; false when nobody can be found for it.</summary>
    public static bool GoRaceMultiplayer(RaceData raceData)
    {
        RaceWasRestarted = false;
        if (FindOpponent(raceData) is not { MpProfile: not null } found || playerProfile == null)
        {
            Log.Info($"{logTag}No player for a race of the kind {raceData.Variant}");
            return false;
        }
        CreateMultiplayerRace(GetTargetTime(raceData), found, raceData);
        return true;
    }

    /// <summary>Ends a race between players for good; the next ones meet other rivals.</summary>
    public static void LeaveRace()
    {
        if (isInMultiplayerRace)
        {
            isInMultiplayerRace = false;
            SetRankingOpponents();
        }
    }

    private static Opponent? FindOpponent(RaceData raceData)
    {
        var tier = RaceManager.Instance.GetTierData(raceData.Tier);
        var start = instance?.startPos.GetValueOrDefault(tier.tier) ?? 0;
        return raceData.Variant switch
        {
            RaceVariant.Influence => MultiplayerPlayerData.GetRankingOpponent(tier.tier, tier.influenceRaceGroup.CurrentStep),
            RaceVariant.Zone => FindAt(
                start + GameEngine.Random.Range(0, StreetRivals),
                tier.zoneRaceGroup.currentRank == ZoneRaceData.Rank.Amateur ? RaceDistance.Half : RaceDistance.Quarter),
            RaceVariant.Limited => FindAt(DrawPlace(start + tier.limitedRaceGroup.CurrentStep, tier.limitedRaceGroup.MaxStep)),
            RaceVariant.Modified => FindAt(start + tier.modifiedGroup.CurrentStep),
            RaceVariant.Master => FindAt(start + tier.masterRaceGroup.CurrentStep),
            _ => null,
        };

        Opponent? FindAt(int place, RaceDistance distance = RaceDistance.Quarter) => MultiplayerPlayerData.OpponentFromScorePosition(
            place, GameServices.GetTierLeaderboard(tier.tier, distance), forRanking: false);

        static int DrawPlace(int first, int end) => first < end ? GameEngine.Random.Range(first, end) : first;
    }

    private static int GetTargetTime(RaceData raceData) => raceData is ZoneRaceData street
        ? street.targetTime + GameEngine.Random.Range(-street.targetTimeModMinus, street.targetTimeModPlus)
        : raceData.targetTime;

    /// <summary>Lends a copy of the race the name and the picture of the player found, and a car that drives the reference time.</summary>
    private static void CreateMultiplayerRace(int referenceTime, Opponent found, RaceData raceData)
    {
        var race = raceData.Clone();
        var opponent = raceData.GetOpponent()!.Clone();
        var car = opponent.carParams!;
        (car.decalId, car.colorId) = (CarParams.RandomDecalId, CarParams.RandomColorId);
        (opponent.name, opponent.MpProfile) = (found.name, found.MpProfile);
        // All target times are those of a quarter mile.
        var simulator = new GameSimulator();
        simulator.Setup(car.Clone(), RaceDistance.Quarter, raceData.DifficultyRating);
        opponent.baseEngineMultPercent = simulator.FindBestEngineMult(referenceTime);
        race.opponent = opponent;

        var process = Process.Value;
        process.CurrentOpponent = new MultiplayerRacer(found.MpProfile!, car.id!);
        process.CurrentPlayer = new MultiplayerRacer(playerProfile!, CarManager.Instance.CurrentPlayerCar?.Data.id ?? "");
        IMenu.Current.GoRace(race);
    }
}
