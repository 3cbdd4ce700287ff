/*
 * Chooses what the player hears about after a race. RollOutPopups tries the occasions in order,
 * and the first to return true ends the search, whether it has spoken or only wants silence. The
 * ranking window interrupts this: its button leads to RankingWindowClosed, which runs the whole
 * list again, while shownRankingWindow keeps the window from opening twice. After a skipped
 * telling the window closes by itself, and the decal suggestion is then left out.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using VortaRun.Game.Store;
using VortaRun.Game.UI;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

// What the player hears about after a race: one thing at a time, the most important first.
public sealed partial class ResultsPane
{
    /// <summary>
    /// With the counter at 4 after a prompt, the next four checks find 4, 3, 2 and 1 and stay
    /// silent; the fifth finds 0 and prompts again.
    /// </summary>
    private const int ChecksBetweenDecalPrompts = 4;

    /// <summary>How long the ranking stays for somebody in a hurry.</summary>
    private const float RankingTime = 3;

    /// <summary>
    /// Lets the delayed CloseRanking reach the window. It isn't cleared when the window closes, so
    /// CloseRanking has to ask whether it is still active.
    /// </summary>
    private RankingWindow? openRanking;
    private bool hasRankingClosedItself;

    /// <summary>Goes through the occasions until one has said something or ends the search.</summary>
    private void RollOutPopups()
    {
        popupsRolled = true;
        Func<Race, bool>[] occasions =
        [
            PresentBossCar, EndDailyRace, ShowRanking, LeaveToTutorial, SuggestDecal, AwardLevels, SuggestUpgrades, PresentSpecialCar,
            SuggestMechanic,
        ];
        // Exists is used for its early stop: it calls the occasions in turn and leaves the rest
        // alone after the first true. The order of the array is therefore the order of importance.
        Array.Exists(occasions, occasion => occasion(race!));
    }

    /// <summary>Goes on where the ranking window interrupted.</summary>
    private void RankingWindowClosed()
    {
        // Drops the automatic close that may still be waiting when the player presses the button
        // in time.
        CancelInvoke(CloseRanking);
        RollOutPopups();
    }

    private void CloseRanking()
    {
        if (openRanking?.IsActive() == true)
        {
            // Set before the button is pressed, because the press can lead through
            // RankingWindowClosed to SuggestDecal, which reads it.
            hasRankingClosedItself = true;
            openRanking.ButtonAction();
        }
    }

    private static bool PresentBossCar(Race race)
    {
        // Speaks only if a tier is pending, the shop has a boss car for it and the player doesn't
        // own that car yet.
        if (PromotionManager.Instance.pendingBossCarTier is not { } tier
            || GameData.instance.shopData.GetBossCar(tier) is not { } item
            || CarManager.Instance.IsCarOwned(item.carId))
        {
            return false;
        }
        var menu = MenuControl.instance!;
        // Closing the popup and pressing its button do the same, so either way the player gets to
        // see the car.
        Say("seller", "popup_boss_car_intro", menu.ShowPendingBossCar, Orange("popup_sure", menu.ShowPendingBossCar));
        return true;
    }

    private static bool EndDailyRace(Race race)
    {
        if (race.RaceVariant == RaceVariant.Daily && race.HasPlayerWon())
        {
            (MenuControl.instance!.dailyPane as DailyPane)?.SetForAnimation();
        }
        // True after a lost daily race too, so none of the later occasions speaks after a daily
        // race; only a win prepares the animation.
        return race.RaceVariant == RaceVariant.Daily;
    }

    private bool ShowRanking(Race race)
    {
        var menu = MenuControl.instance!;
        var isMultiplayer = MultiplayerController.CanUseMultiplayer(race.RaceVariant);
        // The first test stops the second pass through the list. The last one picks the window for
        // the kind of race and also gives up if there is none.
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
        // Only after a skip does the window get a time limit; otherwise it waits for the player.
        if (skippedAlready)
        {
            Invoke(CloseRanking, RankingTime);
        }
        return true;
    }

    private bool LeaveToTutorial(Race race)
    {
        if (TutorialManager.Instance.IsDone)
        {
            return false;
        }
        Log.Info("Ignoring popups during tutorial");
        // Returns true without a popup, which silences everything further down the list.
        return true;
    }

    private bool SuggestDecal(Race race)
    {
        // Whoever didn't even touch the ranking is in a hurry.
        if (hasRankingClosedItself)
        {
            return false;
        }
        // The counter falls only for a car that needs customization, as the right side isn't
        // evaluated otherwise.
        if (CarManager.Instance.CurrentPlayerCar is not { NeedsCustomization: true } car || car.decalPromptCounter-- > 0)
        {
            return false;
        }
        car.decalPromptCounter = ChecksBetweenDecalPrompts;
        Say("agent", "popup_get_decal", null, Refuse(), Orange("popup_sure", MenuControl.instance!.ShowCustomize));
        return true;
    }

    private static bool AwardLevels(Race race)
    {
        var isDue = PlayerData.IsLevelPending();
        if (isDue)
        {
            MenuControl.instance!.AwardPendingLevels();
        }
        return isDue;
    }

    private static bool SuggestUpgrades(Race race)
    {
        // Speaks after a loss when the count divides by 3, such as 3 or 6. SuggestMechanic wants a
        // multiple of 2, so at 6 both could speak, and this one comes first in the list.
        if (race.HasPlayerWon()
            || GameSessionInfo.timesLostLastRace % 3 != 0
            || race.RaceVariant == RaceVariant.Modified
            || CarManager.Instance.CurrentPlayerCar is not { IsUpgradedToMax: false })
        {
            return false;
        }
        Say("agent", "popup_consecutive_losses", null, Refuse(), Orange("popup_sure", MenuControl.instance!.ShowUpgrades));
        return true;
    }

    private bool PresentSpecialCar(Race race)
    {
        if (!PromotionManager.Instance.PromotedCars.IsEligibleForSpecialPromo())
        {
            return false;
        }
        Say("seller", "popup_special_promotion", GoToSpecialPromotion, Orange("popup_ok", GoToSpecialPromotion));
        return true;
    }

    private bool SuggestMechanic(Race race)
    {
        if (race.HasPlayerWon()
            || GameSessionInfo.timesLostLastRace % 2 != 0
            || race.GetRaceDifficulty() == RaceDifficulty.Impossible)
        {
            return false;
        }
        Say("mechanic", "popup_losses_mechanic", null, Refuse(), Orange("popup_ok", MechanicAction));
        return true;
    }

    /// <summary>
    /// The heading is the same for each popup; speaker, text and buttons differ. A null closeAction
    /// means that closing leads nowhere.
    /// </summary>
    private static void Say(string character, string bodyId, Action? closeAction, params PopupButtonParams[] buttons)
    {
        var popup = PopupManager.GetCleanCharPopup();
        popup.Init(closeAction);
        popup.SetPic(character);
        popup.SetLabel("popup_boss_hello_label");
        popup.SetBody(bodyId);
        popup.SetButtons(buttons);
    }

    /// <summary>
    /// Has no action of its own: the press only closes the popup.
    /// </summary>
    private static PopupButtonParams Refuse() => new(PopupButtonVariant.Grey, null, closeOnPress: true, "popup_no_thanks");

    private static PopupButtonParams Orange(string labelId, Action action) =>
        new(PopupButtonVariant.Orange, action, closeOnPress: true, labelId);
}
