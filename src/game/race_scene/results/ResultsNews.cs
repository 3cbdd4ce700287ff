using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;
using static VortaRun.Rules.PopupButtonParams;

namespace VortaRun.Game;

/// <summary>What the player hears about after a race: one thing at a time, the most important first.</summary>
internal sealed class ResultsNews(ResultsPane pane, Race race)
{
    private const int ChecksBetweenDecalPrompts = 4;

    /// <summary>How long the ranking stays for somebody in a hurry.</summary>
    private const float RankingTime = 3;

    private bool isInHurry;
    private bool popupsRolled;
    private bool shownRankingWindow;
    private RankingWindow? openRanking;
    private bool hasRankingClosedItself;

    /// <summary>The race has been told to its end; that is said once.</summary>
    /// <param name="isInHurry">The player didn't want to hear it all.</param>
    public void Tell(bool isInHurry)
    {
        this.isInHurry = isInHurry;
        if (!popupsRolled)
        {
            popupsRolled = true;
            RollOutPopups();
        }
    }

    /// <summary>Goes through the occasions until one has said something or ends the search.</summary>
    private void RollOutPopups()
    {
        Func<bool>[] occasions =
        [
            AnnounceBossCar, EndDailyRace, ShowRanking, LeaveToTutorial, SuggestDecal, AwardLevels, SuggestUpgrades, PresentSpecialCar,
            SuggestMechanic,
        ];
        Array.Exists(occasions, occasion => occasion());
    }

    /// <summary>Goes on where the ranking window interrupted.</summary>
    private void RankingWindowClosed()
    {
        pane.CancelInvoke(CloseRanking);
        RollOutPopups();
    }

    private void CloseRanking()
    {
        if (openRanking?.IsActive() == true)
        {
            hasRankingClosedItself = true;
            openRanking.ButtonAction();
        }
    }

    private static bool AnnounceBossCar()
    {
        if (!IsBossCarForSale())
        {
            return false;
        }
        // Nobody sells anything into the triumph; the player finds the seller on the way on, before all others.
        Offers.Sell(PresentBossCar, isFirst: true);
        AwardLevels();
        return true;
    }

    /// <summary>Without a network it waits: it is offered only once.</summary>
    private static bool IsBossCarForSale() => Device.IsConnected() && PromotionManager.Instance.PendingBossCarTier != null;

    private static void PresentBossCar(MenuControl menu)
    {
        if (IsBossCarForSale())
        {
            PopupManager.Say(
                GameConstants.CharSeller,
                new Question("popup_boss_hello_label", "popup_boss_car_intro", Orange("popup_sure", menu.ShowPendingBossCar)) { OnClose = menu.ShowPendingBossCar });
        }
    }

    private bool EndDailyRace()
    {
        if (race.RaceVariant != RaceVariant.Daily)
        {
            return false;
        }
        if (race.HasPlayerWon())
        {
            (MenuControl.instance!.dailyPane as DailyPane)?.SetForAnimation();
        }
        AwardLevels();
        return true;
    }

    private bool ShowRanking()
    {
        var menu = MenuControl.instance!;
        var isMultiplayer = MultiplayerController.CanUseMultiplayer(race.RaceVariant);
        if (shownRankingWindow
            || race.RaceVariant != RaceVariant.Influence
            || !race.HasPlayerWon()
            || (isMultiplayer ? menu.rankingWindowMultiplayer : menu.rankingWindow) is not { } window)
        {
            return false;
        }
        shownRankingWindow = true;
        window.SetForTier(race.raceData.Tier, offsetForAnim: true);
        window.AnimateForNext();
        window.onButtonPress = RankingWindowClosed;
        window.Show();
        openRanking = window;
        if (isInHurry)
        {
            pane.Invoke(CloseRanking, RankingTime);
        }
        return true;
    }

    private bool LeaveToTutorial()
    {
        if (TutorialManager.Instance.IsDone)
        {
            return false;
        }
        // Whoever is stuck on the way needs the advice most, and a new level's fuel.
        if (!AwardLevels() && (!TutorialManager.Instance.StepIsDone(TutorialStep.BossRaceWon) || !SuggestUpgrades()))
        {
            Log.Info("[ResultsPane] Ignoring popups during tutorial");
        }
        return true;
    }

    private bool SuggestDecal()
    {
        // Whoever didn't even touch the ranking is in a hurry, and after a defeat something else matters.
        if (hasRankingClosedItself || !race.HasPlayerWon())
        {
            return false;
        }
        // Only the car in use can be dressed.
        if (race.DrivenCar is not { NeedsCustomization: true } car || car != CarManager.Instance.CurrentPlayerCar || car.decalPromptCounter-- > 0)
        {
            return false;
        }
        car.decalPromptCounter = ChecksBetweenDecalPrompts;
        Say(GameConstants.CharAgent, "popup_get_decal", null, Refuse(), Orange("popup_sure", pane.GoToDecals));
        return true;
    }

    private static bool AwardLevels()
    {
        var isDue = PlayerData.IsLevelPending();
        if (isDue)
        {
            MenuControl.instance!.AwardPendingLevels();
        }
        return isDue;
    }

    private bool SuggestUpgrades()
    {
        if (race.HasPlayerWon()
            || GameSessionInfo.timesLostLastRace % 3 != 0
            || race.RaceVariant == RaceVariant.Modified
            || !race.CanUpgradesHelp)
        {
            return false;
        }
        Say(GameConstants.CharAgent, "popup_consecutive_losses", null, Refuse(), Orange("popup_sure", pane.GoToUpgrades));
        return true;
    }

    private bool PresentSpecialCar()
    {
        if (!PromotionManager.Instance.PromotedCars.IsEligibleForSpecialPromo())
        {
            return false;
        }
        Say(GameConstants.CharSeller, "popup_special_promotion", pane.GoToSpecialPromotion, Orange("popup_ok", pane.GoToSpecialPromotion));
        return true;
    }

    private bool SuggestMechanic()
    {
        if (race.HasPlayerWon()
            || race.RaceVariant == RaceVariant.Boss
            || !race.UsePlayerCar
            || GameSessionInfo.timesLostLastRace % 2 != 0
            || race.GetRaceDifficulty() == RaceDifficulty.Impossible)
        {
            return false;
        }
        Say(GameConstants.CharMechanic, "popup_losses_mechanic", null, Refuse(), Orange("popup_ok", pane.MechanicAction));
        return true;
    }

    private static void Say(string character, string bodyId, Action? closeAction, params PopupButtonParams[] buttons)
    {
        GameSessionInfo.isOfferMade = true;
        PopupManager.Say(character, new Question("popup_boss_hello_label", bodyId, buttons) { OnClose = closeAction });
    }
}
