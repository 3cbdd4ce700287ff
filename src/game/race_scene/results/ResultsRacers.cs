/*
 * Carries a race's outcome into the two racer panels of the results, first the contents, then the
 * movement. Fill has to run before Animate, because a panel's animation counts up to the time and
 * drops the plate that SetRaceResult stored in it. A race without an opponent leaves the second
 * panel neither filled nor animated.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The two racers of the results: who, in which car, how fast.</summary>
internal sealed class ResultsRacers(ResultsRacerInfo player, ResultsRacerInfo opponent)
{
    public void Fill(Race race)
    {
        FillPlayerResult(race);
        FillOpponentResult(race);
    }

    /// <summary>Tells who has won.</summary>
    public void Animate(Race race, float winnerDelay, float loserDelay)
    {
        // The delay follows the outcome, not the side: with 0.2 for the winner and 1 for the
        // loser, a beaten player starts at 1 and the opponent at 0.2.
        player.StartAnimation(race.HasPlayerWon() ? winnerDelay : loserDelay);
        if (race.opponent != null)
        {
            opponent.StartAnimation(race.HasPlayerWon() ? loserDelay : winnerDelay);
        }
    }

    private void FillPlayerResult(Race race)
    {
        var car = CarManager.Instance.GetCar(race.playerCarParams.id);
        // The empty name is the fallback of the second branch, for a car that the manager doesn't
        // find.
        var carName = race.raceData is DailyRaceData daily ? daily.carNameOverride : car?.displayName ?? "";
        var ladderPlayer = MultiplayerController.IsInMultiplayerRace ? MultiplayerController.currentPlayer : null;
        player.SetRacer(ladderPlayer?.name ?? PlayerData.Name, carName, race.playerCarParams.Rating, car?.tier ?? 1);
        // If no branch matches, the badge stays as SetRacer left it.
        if (race.RaceVariant == RaceVariant.Daily)
        {
            player.SetPolice();
        }
        else if (race.raceData is VersusRaceData versus)
        {
            player.SetMultiplayerAvatar(versus.playerAvatarSprite);
        }
        else if (ladderPlayer != null)
        {
            player.SetMultiplayerAvatar(GetPicture(ladderPlayer));
        }
        // A positive difference means the player was slower: 350 shows as his gap, while the
        // opponent gets -350 and hides his own.
        player.SetRaceResult(race.HasPlayerWon(), race.playerResult ?? new Race.Result(), race.GetTimeDifference());
    }

    private void FillOpponentResult(Race race)
    {
        if (race.opponent is not { } rival)
        {
            Log.Info("[ResultsPane] No opponent");
            return;
        }
        var car = CarManager.Instance.GetCar(rival.carParams?.id);
        opponent.SetRacer(rival.Name ?? "", car?.displayName ?? "", rival.rating, car?.tier ?? 1);
        switch (race.raceData)
        {
            case VersusRaceData versus:
                opponent.SetMultiplayerAvatar(versus.opponentAvatarSprite);
                break;
            case DailyRaceData daily:
                opponent.SetCriminal(daily.criminalPicIndex);
                break;
            case BossRaceData boss:
                opponent.SetBoss(boss.picIdOverride);
                break;
            default:
                if (MultiplayerController.IsInMultiplayerRace)
                {
                    opponent.SetMultiplayerAvatar(GetPicture(MultiplayerController.currentOpponent));
                }
                break;
        }
        opponent.SetRaceResult(!race.HasPlayerWon(), race.opponentResult ?? new Race.Result(), -race.GetTimeDifference());
    }

    private static Sprite? GetPicture(MultiplayerRacer? racer) =>
        racer?.userProfile.Picture is { } picture ? new Sprite(picture) : null;
}
