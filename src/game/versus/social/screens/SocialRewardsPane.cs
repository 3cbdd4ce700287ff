/*
 * Runs the friends' screen from what SocialMedia and DailySends report, keeping just one flag of
 * its own. WillShow fills the widgets, then either reports a missing connection or listens for
 * network changes and repeats Refresh every second until WillHide. The buttons call the public
 * methods, which hand requests to SocialMedia, open a return window or use up a gift. A lost
 * connection leads through CreateNoNetPopup to CloseNoInternetWindow, which leaves the screen.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The screen of the friends: gifts to use, to send and to ask for, and the day's reward for sending.</summary>
public sealed class SocialRewardsPane : Pane
{
    /// <summary>
    /// True from the moment the popup is asked for until the player closes it, so a connection that
    /// drops repeatedly doesn't stack popups.
    /// </summary>
    private bool isTellingNoNet;

    /// <summary>Lies behind everything.</summary>
    public required MapTown town { get; init; }

    public required Label fuelIndicatorDisplay { get; init; }

    public required Label powerBoostIndicatorDisplay { get; init; }

    public required ButtonElement useFuel { get; init; }

    public required ButtonElement usePowerBoost { get; init; }

    /// <summary>What only a player can do whom the network knows.</summary>
    public required Element windowFb { get; init; }

    public required Element windowNoFb { get; init; }

    public required ReturnFavorWindow returnFavorWindow { get; init; }

    public required ReturnFavorWindow returnAskRequestsWindow { get; init; }

    public required ListRow returnFavourDonors { get; init; }

    public required ListRow returnAskRequesters { get; init; }

    public required Element dailyToDo { get; init; }

    public required Element dailyCompleted { get; init; }

    public required TMProLocalizedLabel dailyRewardLabel { get; init; }

    public required CheckboxGroup dailySends { get; init; }

    public required Label timeUntilDailyEnd { get; init; }

    /// <summary>The day's reward as texts name it.</summary>
    internal static string DailyCashText =>
        $"{MenuSprites.GetCurrencyTextTag(CurrencyType.Cash, 0)}\u00A0{FormatHelper.FormatAmount(SocialMedia.GetDailyCashAmount())}";

    public override void WillShow()
    {
        base.WillShow();
        town.Tier = RaceManager.Instance.ClampedUnlockedTier;
        // Fills the screen before the connection is checked, so that current values stand behind
        // the popup even when the timer below is not started.
        Refresh();
        if (!Connectivity.IsInternetConnected())
        {
            CreateNoNetPopup();
            return;
        }
        Connectivity.networkStateChange.Add(ConnectionState);
        // Drives the countdown, and also picks up gifts, requests and a new day that arrive while
        // the screen is open.
        InvokeRepeating(Refresh, 0, 1);
        SocialMedia.dailyNotifCenterNotifOnce = true;
    }

    public override void WillHide()
    {
        base.WillHide();
        Connectivity.networkStateChange.Remove(ConnectionState);
        CancelInvoke(Refresh);
        CloseWindows();
    }

    public override void Refresh()
    {
        base.Refresh();
        // Comes before the daily widgets are filled, because they read the day's state; as Refresh
        // repeats, this runs every second too.
        SocialMedia.InitDaily();
        // Login decides which of the two overlapping areas is active, and it is never both.
        windowFb.Object.SetActive(SocialMedia.FBIsLoggedIn);
        windowNoFb.Object.SetActive(!SocialMedia.FBIsLoggedIn);
        ShowGift(SocialMedia.Fuel, fuelIndicatorDisplay, useFuel);
        ShowGift(SocialMedia.PowerBoost, powerBoostIndicatorDisplay, usePowerBoost);
        ShowFriends(SocialMedia.Donors, returnFavourDonors);
        ShowFriends(SocialMedia.Requesters, returnAskRequesters);
        dailyToDo.Object.SetActive(!DailySends.IsCompleted);
        dailyCompleted.Object.SetActive(DailySends.IsCompleted);
        // Passes the label its own text id again, because the call is needed to put the current
        // cash amount into the text.
        dailyRewardLabel.Refresh(dailyRewardLabel.localizationId, DailyCashText);
        dailySends.Set(DailySends.ForReward, DailySends.Count);
        // The colons are escaped because a TimeSpan format takes no bare literals; 3661 seconds
        // read 01:01:01.
        timeUntilDailyEnd.Text = $"{TimeSpan.FromSeconds(SocialMedia.SecondsUntilDayEnd):hh\\:mm\\:ss}";
    }

    public void LoginToFb()
    {
        if (Device.IsConnected())
        {
            // Refresh serves as the callback, so the login's outcome can swap the areas without
            // waiting for the next tick.
            SocialMedia.LoginToFb(Refresh);
        }
        else
        {
            // Passes no close action, so unlike CreateNoNetPopup this one doesn't send the player
            // back.
            PopupManager.CreateNoNetPopup(null);
        }
    }

    public void SendFuelSimple() => SocialMedia.CreateRequest(SocialMedia.RequestType.Send, SocialMedia.RewardType.Fuel);

    public void SendPowerBoostSimple() => SocialMedia.CreateRequest(SocialMedia.RequestType.Send, SocialMedia.RewardType.PowerBoost);

    public void AskFuel()
    {
        SocialMedia.CreateRequest(SocialMedia.RequestType.AskFor, SocialMedia.RewardType.Fuel);
        Analytics.ReportEvent("ask_friends_fuel");
    }

    public void AskPowerBoost()
    {
        SocialMedia.CreateRequest(SocialMedia.RequestType.AskFor, SocialMedia.RewardType.PowerBoost);
        Analytics.ReportEvent("ask_friends_power_boost");
    }

    public void UseFuel()
    {
        // Refreshes only after a gift was really used, so that count and button follow the press
        // at once instead of at the next tick.
        if (SocialMedia.Fuel.TryUse())
        {
            Refresh();
        }
    }

    public void UsePowerBoost()
    {
        if (SocialMedia.PowerBoost.TryUse())
        {
            Refresh();
        }
    }

    public void ReturnFavorAction()
    {
        returnFavorWindow.Show();
        Analytics.ReportEvent("reply_for_request");
    }

    public void ReturnAskRequestsAction() => returnAskRequestsWindow.Show();

    /// <summary>
    /// Covers a pane destroyed without being hidden first: the event outlives the pane and would go
    /// on calling it.
    /// </summary>
    protected override void OnDestroyed() => Connectivity.networkStateChange.Remove(ConnectionState);

    private static void ShowGift(SocialGift gift, Label count, ButtonElement use)
    {
        count.Text = $"{gift.Count}";
        // A count of zero disables the button, so an empty stock can't be pressed.
        use.State = gift.Count > 0 ? ButtonState.Normal : ButtonState.Disabled;
    }

    private static void ShowFriends(IReadOnlyList<string> friends, ListRow row)
    {
        // Logged out counts as no friends, whatever the list still holds, which also disables the
        // row and with it the way into the return window.
        var count = SocialMedia.FBIsLoggedIn ? friends.Count : 0;
        row.Value.Text = $"{count}";
        row.State = count > 0 ? RowState.Normal : RowState.Disabled;
    }

    private void ConnectionState(bool isConnected)
    {
        // Only a loss matters here; a connection that comes back doesn't close a popup already
        // shown.
        if (!isConnected)
        {
            CreateNoNetPopup();
        }
    }

    /// <summary>Says once that there is no connection, and leaves the screen.</summary>
    private void CreateNoNetPopup()
    {
        if (!isTellingNoNet)
        {
            isTellingNoNet = true;
            PopupManager.CreateNoNetPopup(CloseNoInternetWindow);
        }
    }

    private void CloseNoInternetWindow()
    {
        // Cleared before going back, because the same pane can be shown again and must then be
        // able to report a missing connection anew.
        isTellingNoNet = false;
        CloseWindows();
        MenuControl.instance!.GoBack();
    }

    private void CloseWindows()
    {
        returnFavorWindow.Hide();
        returnAskRequestsWindow.Hide();
    }
}
