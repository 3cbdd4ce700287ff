/*
 * Runs the versus screen of one tier, from opening through login, search and bet to the start of a
 * race. WillShow picks a car, starts a search and checks the login; the versus manager keeps the
 * car and the found opponents and calls Refresh when the search brings something. A picked
 * opponent goes through ReplayChosen and ShowBetChoosing to BettingFinished or BettingCancelled.
 * The main group, the bet window and the leaderboard take turns on screen, with ShowMain as the
 * way back. Since answers may come late, isOpen guards Refresh and new searches after a bet.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The screen on which the player looks for an opponent among other players, in one tier at a time.</summary>
public sealed class VersusPane : Pane
{
    /// <summary>
    /// Kept as long as the pane, so an upload that has succeeded once still counts when the pane
    /// opens again.
    /// </summary>
    private readonly VersusLogin login = new();

    /// <summary>What is asked for here may be answered when the player has gone on.</summary>
    private bool isOpen;

    /// <summary>
    /// Set by ReplayChosen before the bet opens; ShowBetChoosing and BettingFinished rely on it not
    /// being null.
    /// </summary>
    private VersusReplay? chosenReplay;

    /// <summary>The tier that is shown; set before the pane opens.</summary>
    public int tier = 1;

    public required Element mainGroup { get; init; }

    public required VersusOpponentList opponents { get; init; }

    /// <summary>Lies behind everything.</summary>
    public required MapTown tierTown { get; init; }

    /// <summary>The plate of the tier beside the heading.</summary>
    public required Picture tierSign { get; init; }

    public required VersusBetWindow betChooseGroup { get; init; }

    public required VersusLeaderboardWindow leaderboardGroup { get; init; }

    public required VersusStreakDisplay streakDisplay { get; init; }

    /// <summary>Asks the player to connect to the social network.</summary>
    public required VersusLoginWindow fbWindow { get; init; }

    /// <summary>Stands while the player is being logged in.</summary>
    public required VersusLoginWindow loadingWindow { get; init; }

    public override (CarData Data, int Rating)? CarInBar => GetPlayerCar()?.Rated;

    private static VersusManager Versus => VersusManager.Instance;

    private static PlayFabManager Backend => PlayFabManager.Instance;

    private static MenuControl Menu => MenuControl.instance!;

    /// <summary>False again once a race is agreed on, while the screen changes.</summary>
    private bool IsBargaining => betChooseGroup.IsActive() && !Menu.IsPreparingForSceneChange;

    public override void WillShow()
    {
        base.WillShow();
        Log.Info($"Entering versus for tier: {tier}");
        // Must be set before Refresh, which does nothing while the pane counts as closed.
        isOpen = true;
        loadingWindow.Hide();
        fbWindow.Hide();
        ShowMain();
        // A car chosen earlier for this tier is kept. The default has to be set before the search,
        // which needs a car.
        if (GetPlayerCar() == null)
        {
            SetDefaultCar();
        }
        GetNewReplays();
        Refresh();
        // Without a session on the social network the player is asked first. With one, but without
        // the backend login or the saved account data, the login runs unasked. Otherwise only the
        // avatar is renewed.
        if (!SocialMedia.FBIsLoggedIn)
        {
            fbWindow.ShowWithReward();
        }
        else if (!Backend.IsLoggedIn || !login.IsFBDataConditionSatisfied)
        {
            StartCoroutine(LoginForVersus);
        }
        else
        {
            Versus.RefreshPlayerAvatar();
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        // A search or a timer may still call this after the pane has closed.
        if (!isOpen)
        {
            return;
        }
        (tierTown.Tier, tierSign.Sprite) = (tier, MenuSprites.Instance.GetTierIcon(tier));
        RefreshStreak();
        opponents.RefreshReplays(tier, GetPlayerCar() != null);
        if (betChooseGroup.IsActive())
        {
            betChooseGroup.Refresh();
        }
        if (leaderboardGroup.IsActive())
        {
            leaderboardGroup.Refresh();
        }
        // Comes back when the daily streak runs out: 3600 seconds left means one refresh in an
        // hour. The lower limit of 1 keeps a count of zero or less from refreshing without pause.
        Reinvoke(Refresh, Math.Max(1, Versus.DailyStreakRemainingSeconds));
    }

    public override void WillHide()
    {
        base.WillHide();
        // Cleared before the windows close, so that a cancelled bet or a refresh from here on
        // starts no new search.
        isOpen = false;
        // The top bar leads away without asking, and clocks run on behind other screens.
        betChooseGroup.Hide();
        leaderboardGroup.Hide();
        Versus.StopSearchingForReplays();
        Versus.ClearReplays();
        opponents.StopPictures();
    }

    /// <summary>
    /// Each open window holds the pane. PrepareToHide deals with three of them but not with the
    /// loading window, so the player can't leave while a login runs; the time limits in VersusLogin
    /// keep that wait from lasting forever.
    /// </summary>
    public override bool CanHide() =>
        base.CanHide() && !betChooseGroup.IsActive() && !leaderboardGroup.IsActive() && !loadingWindow.IsActive() && !fbWindow.IsActive();

    public override void PrepareToHide()
    {
        base.PrepareToHide();
        if (betChooseGroup.IsActive())
        {
            betChooseGroup.CancelBetting(VersusBetWindow.BetCancelReason.Other);
        }
        if (leaderboardGroup.IsActive())
        {
            ShowMain();
        }
        if (fbWindow.IsActive())
        {
            CancelFBLoginAction();
        }
    }

    /// <summary>
    /// Lets go of the search and its results as WillHide does, but leaves the windows and isOpen
    /// alone.
    /// </summary>
    public override void WillChangeScene()
    {
        base.WillChangeScene();
        Versus.StopSearchingForReplays();
        Versus.ClearReplays();
    }

    public void ShowMain()
    {
        mainGroup.Object.SetActive(true);
        betChooseGroup.Hide();
        leaderboardGroup.Hide();
    }

    public void ShowLeaderboardsAction()
    {
        mainGroup.Object.SetActive(false);
        leaderboardGroup.Show(tier);
    }

    public void LoginFBAction() => StartCoroutine(LoginForVersus);

    public void CancelFBLoginAction()
    {
        // Hidden before going back, because CanHide refuses while this window is open.
        fbWindow.Hide();
        Menu.GoBack();
    }

    /// <summary>Brings the opponents back when a leaderboard can't be had.</summary>
    public void GettingLeaderboardPlayersFailed()
    {
        ShowMain();
        PopupManager.CreateNoNetPopup(null);
    }

    /// <summary>Looks for opponents anew; a player who can't race yet sees who might be there.</summary>
    public void GetNewReplays()
    {
        // Placeholders come when there is no car, or when the player is online but something else
        // is missing, such as the login. With a car but no connection neither branch runs, and the
        // list stays as it was.
        if (CanSearchForReplays())
        {
            Versus.SearchForReplays(tier, Refresh);
        }
        else if (GetPlayerCar() == null || Connectivity.IsInternetConnected())
        {
            Versus.GetDummyReplays(tier, Refresh);
        }
    }

    public bool CanSearchForReplays() =>
        SocialMedia.FBIsLoggedIn
        && Backend.IsLoggedIn
        && login.IsFBDataConditionSatisfied
        && GetPlayerCar() != null
        && Connectivity.IsInternetConnected();

    public void ReplayChosen(VersusReplay replay)
    {
        // Both checks come before the opponent is marked as used, so a refusal costs the player
        // nobody. The race data is created only to read the fuel cost.
        if (!FuelTank.CanSpendFuel(new VersusRaceData().fuelCost))
        {
            // An agreement would be lost by the time the tank is full.
            Menu.ShowMechanic(MechanicPane.Mode.Fuel);
            return;
        }
        // Measured against the lowest stake: where the range starts at 50, a player who can't
        // spend 50 is turned away. Missing bet data passes here and is logged by ShowBetChoosing.
        if (Versus.GetBetData(tier) is { } bet && !PlayerData.CanSpendCurrency(CurrencyType.Versus, bet.betRange.min))
        {
            PopupManager.CreateInsufficientFundsPopup(CurrencyType.Versus, onExit: null);
            return;
        }
        chosenReplay = replay;
        Versus.MarkReplayUsed(replay);
        ShowBetChoosing();
    }

    /// <summary>Lets the player agree on a stake with the chosen opponent.</summary>
    public void ShowBetChoosing()
    {
        // Leaves before the main group is hidden, so the list stays usable when the tier has no
        // bet data.
        if (Versus.GetBetData(tier) is not { } bet)
        {
            Log.Warning($"Cant find bet condition for tier: {tier}");
            return;
        }
        // Used twice: shown on the player's side, and set against the opponent's rating to find
        // the range of the opponent's bets. A car for the tier is needed by now, as the results
        // are used without a null check.
        var rating = Versus.GetCarParams(tier)!.Rating;
        mainGroup.Object.SetActive(false);
        betChooseGroup.Show();
        betChooseGroup.playerItem.SetPlayer(GetPlayerCar()!, rating);
        betChooseGroup.Set(
            chosenReplay!,
            bet.betRange,
            bet.GetAIBetRange(rating, chosenReplay!.replay.rating),
            bet.buttonDelta,
            bet.maxBetChangeCount,
            bet.allowedChange);
        Refresh();
    }

    /// <summary>Starts the race for the agreed stake; where it can't start, the list comes back.</summary>
    public void BettingFinished(int finalBetValue)
    {
        Menu.GoRace(Versus.GenerateRaceData(tier, chosenReplay!, finalBetValue), Versus.GetCarParams(tier)!);
        // GoRace returns nothing, so a scene change that isn't being prepared means that the race
        // was refused, and the bet is undone.
        if (!Menu.IsPreparingForSceneChange)
        {
            BettingCancelled();
        }
    }

    public void BettingCancelled()
    {
        ShowMain();
        // A bet may also be cancelled when the pane is already closed, and then no search may
        // start.
        if (isOpen)
        {
            GetNewReplays();
            Refresh();
        }
    }

    /// <summary>
    /// The stored id alone isn't enough: a car that is no longer owned counts as none, and the
    /// callers then offer a default or the dealer.
    /// </summary>
    public PlayerCar? GetPlayerCar() =>
        Versus.GetCarId(tier) is { } id && CarManager.Instance.IsCarOwned(id) ? CarManager.Instance.GetPlayerCar(id) : null;

    public void SetPlayerCar(PlayerCar? playerCar)
    {
        // Null keeps the stored choice, so a default that finds nothing changes nothing.
        if (playerCar != null)
        {
            Versus.SetCarId(tier, playerCar.carId);
        }
    }

    /// <summary>Takes the car that the player drives anyway, or else the first that fits the tier.</summary>
    public void SetDefaultCar()
    {
        var current = CarManager.Instance.CurrentPlayerCar;
        // In tier 3 a current car of tier 3 is taken; with one of tier 2 the first tier 3 car that
        // has been delivered is, and a car still on its way doesn't count.
        SetPlayerCar(current?.Data.tier == tier
            ? current
            : CarManager.Instance.GetPlayerCarsByTier(tier, includeDelivered: false).FirstOrDefault());
    }

    public void ChooseCarAction()
    {
        // The garage would have nothing to offer for this tier, so the way leads to the dealer.
        if (GetPlayerCar() == null)
        {
            DealerAction();
            return;
        }
        Menu.garagePane?.SetAllowedTiers([tier]);
        // Passed as methods and not as a car, so the garage reads and changes the car of this tier
        // through them.
        Menu.garagePane?.SetCurrentCarOverrides(GetPlayerCar, SetPlayerCar);
        Menu.ShowPane(PaneType.Garage, canBackToPrevious: true);
    }

    public void DealerAction()
    {
        Menu.dealerPane?.SetForSpecificTier(tier);
        Menu.ShowPane(PaneType.CarShop, canBackToPrevious: true);
    }

    public void UpgradesAction()
    {
        if (GetPlayerCar() is { } car)
        {
            Menu.upgradePane?.SetForcedCar(car.carId);
            Menu.ShowPane(PaneType.Upgrades, canBackToPrevious: true);
        }
    }

    public void MechanicAction() => Menu.ShowMechanic();

    public void RefreshReplayListAction()
    {
        // Started before the refresh, so that the loading group shows at once if a search runs.
        GetNewReplays();
        Refresh();
    }

    protected override void OnEnabled()
    {
        AppStateEventDispatcher.WillResume.Add(AppWillResume);
        Connectivity.networkStateChange.Add(InternetStateChanged);
        CarManager.CarsChangedEvent.Add(CarsChanged);
    }

    /// <summary>
    /// Has to mirror OnEnabled: these events live outside the pane, and a handler left behind would
    /// be called while it is disabled, or twice after it is enabled again.
    /// </summary>
    protected override void OnDisabled()
    {
        AppStateEventDispatcher.WillResume.Remove(AppWillResume);
        Connectivity.networkStateChange.Remove(InternetStateChanged);
        CarManager.CarsChangedEvent.Remove(CarsChanged);
    }

    private IEnumerator LoginForVersus()
    {
        fbWindow.Hide();
        loadingWindow.Show();
        // Waits for the whole login, which tells of its failures itself.
        yield return login.Run();
        loadingWindow.Hide();
        // Somebody who said no is led back without a message or a new search.
        if (login.IsDeclined)
        {
            Menu.GoBack();
            yield break;
        }
        // Also reached after a failed login; CanSearchForReplays then says no, and placeholders
        // may appear instead of real opponents.
        GetNewReplays();
        Refresh();
    }

    private void RefreshStreak()
    {
        streakDisplay.RefreshForTier(tier);
        // What the search brings would cut the animation short.
        if (Versus.HasPendingStreak(tier) && !Versus.searchingForReplays)
        {
            streakDisplay.AnimateForNext(Versus.GetPendingStreak(tier), Versus.GetStreakMax(tier) - 1);
            // Marked as soon as the animation starts, or the next refresh would start it again.
            Versus.MarkPendingStreakAsShown(tier);
        }
    }

    private void AppWillResume()
    {
        // Only an open bet is cancelled; once the race is agreed on and the scene changes, coming
        // back does no harm to it.
        if (IsBargaining)
        {
            Log.Warning("Player came back during betting, cancelling");
            betChooseGroup.CancelBetting(VersusBetWindow.BetCancelReason.Timeout);
        }
    }

    /// <summary>Lets a player go on who has waited here for a car.</summary>
    private void CarsChanged()
    {
        // A player who already has a car for the tier keeps it, and the list isn't searched anew
        // under their hands.
        if (isOpen && GetPlayerCar() == null)
        {
            SetDefaultCar();
            RefreshReplayListAction();
        }
    }

    private void InternetStateChanged(bool enabled)
    {
        // The race is already agreed on, so neither a lost nor a regained connection may touch it.
        if (Menu.IsPreparingForSceneChange)
        {
            return;
        }
        if (enabled)
        {
            GetNewReplays();
            Refresh();
            return;
        }
        Log.Warning("Connection lost");
        // A bet can't go on without a connection and is cancelled with its reason; otherwise the
        // refresh puts up the offline overlay.
        if (IsBargaining)
        {
            betChooseGroup.CancelBetting(VersusBetWindow.BetCancelReason.ConnectionLost);
        }
        else
        {
            Refresh();
        }
    }
}
