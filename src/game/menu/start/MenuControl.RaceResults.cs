/*
 * Settles a race once its player is back in the menu: it informs RaceManager, counts and pays the
 * race, and chooses the panes that follow. StartFromRaceResults runs ApplyRace and the save inside
 * one flush. ApplyRace sends a race down one of several ways: minigame and tutorial races leave
 * early, a forfeited race only gets panes, and a finished one goes through CountRace, PayRace and
 * StackAfterFinish in that order. The methods share paneStack, to which Stack adds panes in the
 * order of the calls.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Game.Versus;

namespace VortaRun.Game.UI;

// What a race leads to when its player is back in the menu.
public sealed partial class MenuControl
{
    private const int LargestPack = 2;

    /// <summary>Applies the race just run, once, and stacks the panes that it leads to.</summary>
    private void StartFromRaceResults(Race race)
    {
        // Set before the work begins, so the race counts as applied even if something below
        // throws.
        race.isApplied = true;
        // Whenever the program may be killed, either all of the result is on the disk or nothing.
        GameEngine.Preferences.FlushTogether(() =>
        {
            ApplyRace(race);
            SaveManager.Instance.Save(force: false);
        });
        // The race is kept only while the results pane may still read it. An empty stack gives
        // null, which also differs from Results, so the race is dropped then too.
        if (paneStack.LastOrDefault()?.type != PaneType.Results)
        {
            Race.current = null;
        }
    }

    private void ApplyRace(Race race)
    {
        GameSessionInfo.totalGameCount++;
        // Leaves before RaceManager hears of the race: a minigame has its own reward and neither
        // wins nor shifts to count.
        if (race.RaceVariant == RaceVariant.Minigame)
        {
            MinigameController.CalculateReward();
            Stack(PaneType.Minigame);
            return;
        }

        var hasWon = race.HasPlayerWon();
        if (race.forfeited)
        {
            RaceManager.Instance.RaceForfeited(race.raceData);
            MultiplayerController.LeaveRace();
        }
        else
        {
            RaceManager.Instance.RaceFinished(race.raceData, hasWon, doesRaceCount: true);
        }
        if (race.RaceVariant == RaceVariant.Tutorial)
        {
            Log.Info(GetTag() + "Skipping results flow for tutorial race");
            return;
        }

        if (race.forfeited)
        {
            StackAfterForfeit(race);
        }
        else
        {
            CountRace(race, hasWon);
            PayRace(race, hasWon);
            StackAfterFinish(race);
            // The |= keeps a wish from an earlier race. A win sets it only while the offers are
            // unseen and the count under key 2 is still 0.
            shouldShowSpecialOfferOnMainMenu |= hasWon
                && !SpecialOfferController.specialOffersSeen
                && SpecialOfferController.offerPrefs.OfferBought[LargestPack] <= 0;
        }
        RestoreCar();
    }

    /// <summary>
    /// Needs playerResult, so it is called only for races that were not forfeited. Daily races skip
    /// the best times but still count shifts and boosts.
    /// </summary>
    private static void CountRace(Race race, bool hasWon)
    {
        if (hasWon)
        {
            AchievementManager.Instance.AddWonRace();
        }
        else
        {
            AchievementManager.Instance.ResetWonRaceStreak();
        }

        var result = race.playerResult!;
        if (race.RaceVariant != RaceVariant.Daily)
        {
            // The race may have brought its own car along, which has no best times.
            var driven = race.playerCarParams.id;
            var ownCar = CarManager.Instance.IsCarOwned(driven) ? driven : "";
            race.isPlayerBest = ProfileData.RaceCompleted(race.raceData.distance, result.timeMillis, race.raceData.Tier, ownCar);
            ProfileData.RaceWonWithCar(ownCar);
        }
        ProfileData.AddShifts(result.earlyShifts, result.perfectShifts, result.lateShifts);
        if (race.playerCarParams.isBoosted)
        {
            ProfileData.AddPowerBoost();
        }
    }

    private static void PayRace(Race race, bool hasWon)
    {
        var reward = race.GetTotalReward();
        PlayerData.AddReward(reward, isIap: false, refresh: true);
        if (race.raceData is VersusRaceData versus && reward.VersusCurrency >= 1)
        {
            // A winner's stake is taken off the points: a reward of 150 with a bet of 50 adds 100
            // after a win, but 150 after a loss.
            VersusManager.Instance.ChangeVersusPoints(versus.Tier, reward.VersusCurrency - (hasWon ? versus.betValue : 0));
        }
        if (race.playerResult!.replay is { } replay)
        {
            Log.Info(GetTag() + "Found replay after race, reporting");
            VersusManager.Instance.SaveLocalPlayerReplay(replay);
        }
    }

    /// <summary>
    /// Leaving for the shop goes before a lost connection; any other forfeit adds no pane.
    /// </summary>
    private void StackAfterForfeit(Race race)
    {
        if (race.quitToShop)
        {
            Stack(PaneType.Shop);
        }
        else if (race.quitByDisconnect)
        {
            StackVersus(race.raceData.Tier);
        }
    }

    /// <summary>
    /// Adds at most one other pane, rewards before tasks, and always pushes the results after it.
    /// </summary>
    private void StackAfterFinish(Race race)
    {
        if (race.RaceVariant == RaceVariant.Versus)
        {
            StackVersus(race.raceData.Tier);
        }
        else if (DailyRewardsManager.Instance.ShouldRedirectToPane())
        {
            Stack(PaneType.DailyRewards);
            DailyRewardsManager.Instance.hasRedirectedThisSession = true;
        }
        else if (DailyTasksManager.Instance.ShouldRedirectToPane())
        {
            Stack(PaneType.DailyTasks);
        }
        Stack(PaneType.Results);
    }

    private void StackVersus(int tier)
    {
        Stack(PaneType.RaceMap);
        // The tier is set before the pane is pushed, so that it is already right when the pane
        // comes up.
        if (versusPane != null)
        {
            versusPane.tier = tier;
        }
        Stack(PaneType.Versus);
    }

    /// <summary>
    /// A type without a registered pane is passed over silently.
    /// </summary>
    private void Stack(PaneType type)
    {
        if (panes.TryGetValue(type, out var pane))
        {
            paneStack.Push(pane);
        }
    }
}
