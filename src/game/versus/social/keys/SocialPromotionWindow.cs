/*
 * Runs the window in which keys are collected for a free car. Build lays it out and ties its
 * buttons; Show then draws the state and, with internet, listens for a lost connection and redraws
 * each second until Hide stops both. Asking for keys and sending them share Request, which logs
 * the player in first if needed. Offer announces news and then opens the window with
 * UnlockKeyAnimated, which lets a key shine and, once the prize can be claimed, schedules
 * ClaimPrize, the step that leads on to the garage.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Shows the keys that friends have sent for the free car, and hands it over when there are enough.</summary>
public sealed class SocialPromotionWindow : Window, IEscapeBackable
{
    /// <summary>
    /// Kept in the preferences as 1 once the owner has been told, so that TryTellOwner does not ask
    /// again in a later run.
    /// </summary>
    private const string OwnerToldKey = "ALREADY_OWNED_FB_REWARD";
    private const float PrizeDelay = 1;
    private const float GarageSparksDelay = 0.5f;
    private const int SparkCount = 40;

    public required StarterPackCarGroup car { get; init; }

    public required Picture[] keys { get; init; }

    public required ParticleSystem[] keysParticle { get; init; }

    public required Element requestCode { get; init; }

    /// <summary>Shows while friends wait for a key.</summary>
    public required Element sendIndicator { get; init; }

    public required Element complete { get; init; }

    public static SocialPromotionWindow Build()
    {
        const int KeySize = 72;
        var picture = StarterPackCarGroup.Build(out var car);
        car.SetRoom(besideLootbox: true);
        // One icon for each key that the car costs; the length of this array therefore serves as
        // the full count in Refresh and UnlockKeyAnimated.
        var keys = Enumerable.Range(0, SocialPromotion.KeysForCar).Select(_ => Ui.Icon("key", KeySize)).ToArray();
        var (ask, send) = (
            Ui.Button(ButtonColor.Orange, "").Saying("keys_ask").Sized(Length.Fill, 72),
            Ui.Button(ButtonColor.Grey, "").Saying("keys_send").Sized(Length.Fill, 72));
        var dot = Ui.Dot(29).At(Anchor.UpperRight, 8, 8);
        send.Add(dot);
        var requests = Ui.Column(14, ask, send).Wide(Length.Fill);
        var done = Ui.Row(12, Ui.Icon("check", 40, Palette.Fine), Ui.Text("", TextStyles.Head.In(Palette.Fine)).Localized("keys_done"));
        var frame = Ui.Window("", Ui.Row(
            28,
            picture,
            Ui.Column(
                28,
                Ui.Text("", TextStyles.Body).Localized("keys_info").Wide(Length.Fill),
                Ui.Row(16, keys),
                requests,
                done).Aligned(0.5f).Wide(Length.Fill)).Sized(Length.Fill, Length.Fill)).Sized(ScreenLayout.IsWide ? 920 : 860, 520);
        frame.Title.Localized("keys_title");
        var window = frame.AddWindow(new SocialPromotionWindow
        {
            car = car,
            keys = keys,
            keysParticle = [.. keys.Select(key => Sparks.Create(key.Transform, Palette.Gold))],
            requestCode = requests,
            sendIndicator = dot,
            complete = done,
        });
        // The handlers belong to the window, so they can be tied only after AddWindow has returned
        // it.
        frame.CloseButton.Calls(window.Hide);
        ask.Calls(window.RequestCode);
        send.Calls(window.ShareCode);
        return window;
    }

    public override void Show()
    {
        base.Show();
        car.SetCar(SocialPromotion.CarId);
        Refresh();
        // Offline the window is drawn once and the popup leads to Hide; neither the listener nor
        // the repeated refresh is started.
        if (!Connectivity.IsInternetConnected())
        {
            PopupManager.CreateNoNetPopup(Hide);
            return;
        }
        Connectivity.networkStateChange.Add(ConnectionState);
        // The first repeat comes after a second because Refresh has already run above.
        InvokeRepeating(Refresh, 1, 1);
        // CheckAskPopups runs once the owner has answered the notice, or right away when there is
        // no notice to give.
        if (!TryTellOwner(SocialMedia.CheckAskPopups))
        {
            SocialMedia.CheckAskPopups();
        }
        SocialMedia.dailyFreeCarNotifOnce = true;
    }

    public override void Hide()
    {
        base.Hide();
        Connectivity.networkStateChange.Remove(ConnectionState);
        CancelInvoke(Refresh);
        // A claim still waiting out its delay is dropped with the window; UnlockKeyAnimated has to
        // be called again to schedule it.
        CancelInvoke(ClaimPrize);
    }

    public void EscapeButtonAction() => Hide();

    /// <summary>
    /// Passes itself along, so that the same request is tried again after a login.
    /// </summary>
    public void RequestCode() => Request(SocialMedia.RequestType.AskFor, RequestCode);

    public void ShareCode() => Request(SocialMedia.RequestType.Send, ShareCode);

    /// <summary>Tells the player something new about the car and then opens, unless the player is busy elsewhere.</summary>
    public void Offer(string news)
    {
        // News that comes at a bad moment is dropped, not kept for later.
        if (!SocialMedia.CanBringNews)
        {
            return;
        }
        PopupManager.Ask(new Question(
            "", "", PopupButtonParams.Green(SocialPromotion.IsLastKey ? "fc_face_btn_3" : "fc_face_ppup_key_received_2", TryShowPromotionWindow))
        {
            BodyText = news,
            OnClose = TryShowPromotionWindow,
        });

        // Show comes first, so that the keys have their colours before the newest one sparks.
        void TryShowPromotionWindow()
        {
            Show();
            UnlockKeyAnimated();
        }
    }

    /// <summary>Lets the newest key shine; the last one brings the car.</summary>
    public void UnlockKeyAnimated()
    {
        // Capped so that surplus ids cannot index past the icons. With three keys, the sparks come
        // from index 2; with none, nothing shines.
        var count = Math.Min(SocialPromotion.Keys.Ids.Count, keys.Length);
        if (count > 0)
        {
            keysParticle[count - 1].Emit(SparkCount);
        }
        if (SocialPromotion.CanClaimPrize)
        {
            Invoke(ClaimPrize, PrizeDelay);
        }
    }

    private static void Request(SocialMedia.RequestType type, Action again)
    {
        if (!Device.IsConnected())
        {
            PopupManager.CreateNoNetPopup(null);
        }
        else if (SocialMedia.FBIsLoggedIn)
        {
            SocialMedia.CreateRequest(type, SocialMedia.RewardType.RewardKeyCode);
        }
        else
        {
            SocialMedia.LoginToFb(again);
        }
    }

    /// <summary>Says once that there is no second car, and then goes on.</summary>
    private static bool TryTellOwner(Action next)
    {
        // False means that nothing was asked and the caller must go on by itself; true means that
        // the question will call next.
        if (!SocialPromotion.CheckIfRewardAlreadyOwned() || GameEngine.Preferences.GetInt(OwnerToldKey) == 1)
        {
            return false;
        }
        GameEngine.Preferences.SetInt(OwnerToldKey, 1);
        PopupManager.Ask(new Question("", "update_car_already_own", PopupButtonParams.Green("popup_ok", next)) { OnClose = next });
        return true;
    }

    private void ConnectionState(bool isConnected)
    {
        if (!isConnected)
        {
            // Stops listening before asking, so that a connection that comes and goes does not
            // stack up popups.
            Connectivity.networkStateChange.Remove(ConnectionState);
            PopupManager.CreateNoNetPopup(Hide);
        }
    }

    private void Refresh()
    {
        // Owning the car counts as complete, even with too few keys: then all icons turn gold and
        // the buttons give way to the done line. Otherwise two ids, for example, colour the first
        // two icons.
        var isComplete = SocialPromotion.IsLastKey || SocialPromotion.CheckIfRewardAlreadyOwned();
        var count = isComplete ? keys.Length : SocialPromotion.Keys.Ids.Count;
        for (var i = 0; i < keys.Length; i++)
        {
            keys[i].Color = i < count ? Palette.Gold : Palette.Line;
        }
        requestCode.Object.SetActive(!isComplete);
        complete.Object.SetActive(isComplete);
        sendIndicator.Object.SetActive(SocialMedia.HasPendingKeyCodesRequests());
    }

    private void ClaimPrize()
    {
        SocialPromotion.ClaimPrize();
        Hide();
        var menu = MenuControl.instance!;
        var garage = menu.garagePane!;
        // The garage is told which car to show before its pane opens.
        garage.ForceCar(SocialPromotion.CarId);
        menu.ShowPane(PaneType.Garage, canBackToPrevious: true);
        var sparks = Sparks.Create(garage.useButton.Transform, Palette.Gold);
        // Scheduled on the garage, since this window is already hidden by now.
        garage.Invoke(() => sparks.Emit(SparkCount), GarageSparksDelay);
    }
}
