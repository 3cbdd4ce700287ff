/*
 * Fills and animates the panels of the two racers. ShowRacers switches on the pair that fits the
 * race, has both filled, refreshes the layout and only then starts the animations with the delays
 * of the current timing group. Names and pictures come from the race's data or, in a multiplayer
 * race, from MultiplayerController. Without an opponent, the opponent's panel stays off and
 * unfilled.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;
using VortaRun.Game.Versus;

namespace VortaRun.Game.RaceScene;

// The two racers: who, in which car, how fast.
public sealed partial class ResultsPane
{
    private const float ExitWay = -800;
    private const float ExitTime = 0.5f;

    private void ShowRacers(Race race)
    {
        // Goes over all four panels, so that the pair of the other layout is switched off too.
        foreach (var panel in new[] { playerDisplay, opponentDisplay, versusPlayerDisplay, versusOpponentDisplay })
        {
            panel.SetActive(panel == PlayerPanel || (panel == OpponentPanel && race.opponent != null));
            panel.SetNewBest(false);
        }
        FillPlayerResult(race);
        FillOpponentResult(race);
        // The panels animate their parts from where the layout has put them.
        GetComponent<ScreenLayout>()!.Refresh();
        // The delays belong to winner and loser, not to player and opponent, so they change sides
        // with the outcome.
        var (winner, loser) = (currentTimingGroup.winnerStatusDelay, currentTimingGroup.loserStatusDelay);
        PlayerPanel.StartAnimation(race.HasPlayerWon() ? winner : loser);
        if (race.opponent != null)
        {
            OpponentPanel.StartAnimation(race.HasPlayerWon() ? loser : winner);
            OpponentPanel.Leave(ExitWay, ExitTime, currentTimingGroup.opponentExitDelay);
        }
    }

    private void FillPlayerResult(Race race)
    {
        var car = CarManager.Instance.GetCar(race.playerCarParams.id);
        // A daily race brings its own car name; otherwise the car's is used, or an empty one if
        // the car isn't found.
        var carName = race.raceData is DailyRaceData daily ? daily.carNameOverride : car?.displayName ?? "";
        var ladderPlayer = MultiplayerController.isInMultiplayerRace ? MultiplayerController.currentPlayer : null;
        // Outside a multiplayer race ladderPlayer is null and the player's own name stands. A car
        // that isn't found counts as tier 1.
        PlayerPanel.SetRacer(ladderPlayer?.name ?? PlayerData.Name, carName, race.playerCarParams.Rating, car?.tier ?? 1);
        // The first match decides. A race that fits none of these gets no picture set here.
        if (race.RaceVariant == RaceVariant.Daily)
        {
            PlayerPanel.SetPolice();
        }
        else if (race.raceData is VersusRaceData versus)
        {
            PlayerPanel.SetMultiplayerAvatar(versus.playerAvatarSprite);
        }
        else if (ladderPlayer != null)
        {
            PlayerPanel.SetMultiplayerAvatar(GetPicture(ladderPlayer));
        }
        PlayerPanel.SetRaceResult(race.HasPlayerWon(), race.playerResult ?? new Race.Result(), race.GetTimeDifference());
    }

    private void FillOpponentResult(Race race)
    {
        if (race.opponent is not { } opponent)
        {
            Log.Info("No opponent");
            return;
        }
        // The id is null if the opponent has no car parameters; a car that isn't found gives an
        // empty name and tier 1.
        var car = CarManager.Instance.GetCar(opponent.carParams?.id);
        OpponentPanel.SetRacer(opponent.Name ?? "", car?.displayName ?? "", opponent.rating, car?.tier ?? 1);
        switch (race.raceData)
        {
            case VersusRaceData versus:
                OpponentPanel.SetMultiplayerAvatar(versus.opponentAvatarSprite);
                break;
            case DailyRaceData daily:
                OpponentPanel.SetCriminal(daily.criminalPicIndex);
                break;
            case BossRaceData boss:
                OpponentPanel.SetBoss(boss.picIdOverride);
                break;
            // Other race data gets a picture only in a multiplayer race.
            default:
                if (MultiplayerController.isInMultiplayerRace)
                {
                    OpponentPanel.SetMultiplayerAvatar(GetPicture(MultiplayerController.currentOpponent));
                }
                break;
        }
        // The same gap seen from the other side: if the player's panel gets 250, this one gets
        // -250. A missing result is replaced by a new, empty one.
        OpponentPanel.SetRaceResult(!race.HasPlayerWon(), race.opponentResult ?? new Race.Result(), -race.GetTimeDifference());
    }

    private static Sprite? GetPicture(MultiplayerRacer? racer) =>
        racer?.userProfile.Picture is { } picture ? new Sprite(picture) : null;
}
