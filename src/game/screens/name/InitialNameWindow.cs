/*
 * Lets a new player type a name or take one over from a sign-in, and hands the result to
 * PlayerData. OnStarted sets the field and both sign-in buttons to the present state; after that,
 * the events subscribed in OnEnabled bring in later sign-ins. Names that the player did not type
 * go through OfferName, which leaves typed text alone. ConfirmAction and SkipAction both end in
 * Finish, which stores the name and hides the window.
 */
using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Asks a new player for a name, which may also come from the games service or the social network.</summary>
public sealed class InitialNameWindow : Window, IEscapeBackable
{
    private const string PrivacyAddress = $"https://{WebAddress.StandInHost}/privacy";

    public required OnScreenKeyboardField nameField;
    public required ButtonElement gpgsButton;
    public required ButtonElement networkButton;

    /// <summary>What signing in to the social network pays.</summary>
    public required TMProFontLabel fbLoginBonusLabel;

    /// <summary>
    /// The localized hint, kept so that ConfirmAction can tell it from a real name.
    /// </summary>
    private string initialName = "";

    /// <summary>What stands in the field without the player's doing.</summary>
    private string offeredName = "";

    /// <summary>
    /// Set as soon as the social network login succeeds, before its name has arrived, so that a
    /// games service name coming in meanwhile is not offered over it.
    /// </summary>
    private bool fbNameIsSet;

    public override void Show()
    {
        base.Show();
        Analytics.ReportEvent("show_privacy_policy");
    }

    // A player needs a name.
    public void EscapeButtonAction()
    {
    }

    public void NameAction()
    {
        nameField.ToggleKeyboard(true);
        Analytics.ReportEvent("choose_name");
    }

    public void ConfirmAction()
    {
        Analytics.ReportEvent("ok_privacy_policy");
        // Blank text and the untouched hint both count as no name: "  " leads to
        // PlayerData.DefaultName, "Ann" is kept as typed.
        var hasName = !string.IsNullOrWhiteSpace(nameField.text) && nameField.text != initialName;
        if (hasName)
        {
            Analytics.ReportEvent("accept_name");
        }
        Finish(hasName ? nameField.text : PlayerData.DefaultName);
    }

    public void SkipAction() => Finish(PlayerData.DefaultName);

    public void LoginGPlusAction()
    {
        Analytics.ReportEvent("google_privacy_policy");
        Log.Info("GPGS login");
        if (IsOnline())
        {
            // Disabled before the request goes out, so that it can't be pressed again while the
            // answer is pending; PlayerAuthFailed offers it again.
            RefreshGPGSButton(active: false);
            GameServices.AuthenticatePlayer(silent: false);
        }
    }

    public void LoginFBAction()
    {
        Analytics.ReportEvent("facebook_privacy_policy");
        Log.Info("FB login");
        if (IsOnline())
        {
            SocialMedia.LoginToFb(null);
        }
    }

    public void PrivacyPolicy() => GameEngine.Pages.Open(PrivacyAddress);

    /// <summary>Offers to sign in to the games service, or says that this is done.</summary>
    public void RefreshGPGSButton(bool active) => Refresh(gpgsButton, active);

    /// <summary>The same for the social network, with what signing in for the first time pays.</summary>
    public void RefreshNetworkButton(bool active)
    {
        // The reward stands on the button only while signing in is offered and has not been paid
        // yet; otherwise the label is emptied.
        Refresh(networkButton, active);
        fbLoginBonusLabel.SetLabelText(
            active && !PlayerData.ReceivedRewardForFacebook ? $"+ [gold] {GameData.instance.facebookLoginReward}" : "");
    }

    public void PlayerAuthenticated()
    {
        // A missing profile or user name becomes "", which changes nothing in the field but still
        // marks the button as signed in.
        var name = GameServices.GetLocalPlayerProfile()?.UserName ?? "";
        Log.Info($"Player authenticated, name = {name}");
        if (name != "" && !fbNameIsSet)
        {
            OfferName(name);
        }
        RefreshGPGSButton(active: false);
    }

    public void PlayerAuthFailed() => RefreshGPGSButton(active: true);

    public void FBLoginSuccess()
    {
        fbNameIsSet = true;
        RefreshNetworkButton(active: false);
        // The login is reported while the user's data may still be loading, so the name is fetched
        // by a coroutine that waits for it.
        StartCoroutine(ShowFBName);
    }

    public void SetFBName(string fbName) => OfferName(fbName);

    protected override void OnEnabled()
    {
        // Each handler added here has its counterpart in OnDisabled; a new one needs both, or a
        // hidden window would go on answering.
        SocialMedia.FBLoggedInEvent.Add(FBLoginSuccess);
        GameServices.PlayerAuthdEvent.Add(PlayerAuthenticated);
        GameServices.PlayerAuthFailedEvent.Add(PlayerAuthFailed);
    }

    protected override void OnDisabled()
    {
        SocialMedia.FBLoggedInEvent.Remove(FBLoginSuccess);
        GameServices.PlayerAuthdEvent.Remove(PlayerAuthenticated);
        GameServices.PlayerAuthFailedEvent.Remove(PlayerAuthFailed);
    }

    protected override void OnStarted()
    {
        initialName = LocalizationManager.GetText("player_tap_here_new");
        OfferName(initialName);
        // A sign-in finished before the handlers were added raises no event here, so its state is
        // read directly.
        if (GameServices.IsPlayerAuthenticated)
        {
            PlayerAuthenticated();
        }
        else
        {
            RefreshGPGSButton(active: true);
        }
        RefreshNetworkButton(active: !SocialMedia.FBIsLoggedIn);
        // The hint remains only if no account name has replaced it. It is then cleared, and
        // offeredName becomes "" too, so a later sign-in can still fill the empty field.
        if (nameField.text == initialName)
        {
            OfferName("");
        }
        nameField.AddDoneCallback(ConfirmAction);
    }

    /// <summary>The keys write the name until they lead to a button, but not through what lies in front of the window.</summary>
    protected override void OnFrame()
    {
        // Compared with the field's state in each frame, so the keyboard is toggled only on a
        // change, and opens again if the field closed itself while the window is still in front.
        var isWriting = EscapeButtonHandler.IsNext(this) && !nameField.IsLeft;
        if (isWriting != nameField.IsTyping)
        {
            nameField.ToggleKeyboard(isWriting);
        }
    }

    /// <summary>Without a connection, the player is told so.</summary>
    private static bool IsOnline()
    {
        if (Device.IsConnected())
        {
            return true;
        }
        PopupManager.CreateNoNetPopup(null);
        return false;
    }

    private static void Refresh(ButtonElement button, bool isSignInOffered)
    {
        button.State = isSignInOffered ? ButtonState.Normal : ButtonState.Disabled;
        button.Words.Object.GetComponent<TMProLocalizedLabel>()!.Refresh(isSignInOffered ? "name_choose_login_with" : "logged_in_new");
    }

    /// <summary>A name that the player has typed stays.</summary>
    private void OfferName(string name)
    {
        // Text that differs from the last offer was typed. After "Ann" was offered, "Bob" replaces
        // it; once the player has made it "Anna", "Bob" is dropped.
        if (nameField.text == offeredName)
        {
            nameField.SetText(name);
            offeredName = nameField.text;
        }
    }

    private void Finish(string name)
    {
        TutorialManager.Instance.TutorialEventCompleted(TutorialEvent.NameChosen);
        PlayerData.SetName(name);
        Hide();
    }

    private IEnumerator ShowFBName()
    {
        // Checks once a frame until the user's data has been refreshed.
        while (SocialMedia.isRefreshingFBUserInfo)
        {
            yield return null;
        }
        SetFBName(SocialMedia.fbName);
    }
}
