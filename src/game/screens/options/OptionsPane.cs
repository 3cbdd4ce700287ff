/*
 * Shows the settings kept in Options and carries out what the player presses on the options
 * screen. A switch action flips the stored value and then calls Refresh, which writes the whole
 * display again from the stored state, so a widget is not the source of a setting. While enabled,
 * the pane also listens for a games service login, which runs the same Refresh. A change of
 * language goes further: it loads the active scene again through ShowNewLanguage.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The player's settings, and the way to the games service and its saved games.</summary>
public sealed class OptionsPane : Pane
{
    private const string English = "en";

    public required Toggle music;
    public required Toggle sound;
    public required Toggle notifications;
    public required TMProLocalizedLabel musicLabel;
    public required TMProLocalizedLabel soundLabel;
    public SceneObject? freeFuelButton;
    public required SceneObject languageButton;

    /// <summary>Names the language to which the button leads.</summary>
    public required Label languageLabel;

    public required SceneObject googleButton;

    public override void WillShow()
    {
        base.WillShow();
        Refresh();
        // Off while the pane is shown; WillHide turns it on again, so the two must stay a pair.
        DebugLangButtons.show = false;
    }

    public override void WillHide()
    {
        base.WillHide();
        DebugLangButtons.show = true;
    }

    public override void Refresh()
    {
        music.IsOn = Options.MusicEnabled;
        sound.IsOn = Options.SoundEnabled;
        notifications.IsOn = Options.NotificationsEnabled;
        musicLabel.Refresh(Options.MusicEnabled ? "options_music_on" : "options_music_off");
        soundLabel.Refresh(Options.SoundEnabled ? "options_sound_on" : "options_sound_off");
        // Either unlimited fuel or an active subscription is enough to hide the offer. The row is
        // optional, hence the null check.
        freeFuelButton?.SetActive(!PlayerData.UnlimitedFuel && !PlayerData.isSubscriptionActive);
        // There must be a second language to switch to: a system language of "en" hides the
        // button, and so does one for which there are no texts.
        languageButton.SetActive(LocalizationManager.SystemLangId != English && LocalizationManager.HasLanguage(LocalizationManager.SystemLangId));
        // Names the target, not the present state: while English is forced the label shows the
        // device's language, otherwise "English".
        languageLabel.Text = LocalizationManager.ForceEnglish ? $"{Hosted.Device.Language}" : "English";
        googleButton.SetActive(GameServices.IsPlayerAuthenticated);
    }

    public void MusicAction()
    {
        Options.MusicEnabled = !Options.MusicEnabled;
        Refresh();
    }

    public void SoundAction()
    {
        Options.SoundEnabled = !Options.SoundEnabled;
        Refresh();
    }

    public void NotificationAction()
    {
        Options.NotificationsEnabled = !Options.NotificationsEnabled;
        Refresh();
    }

    public void GetFreeFuelAction() => MenuControl.instance?.ShowMechanic(MechanicPane.Mode.Fuel);

    public void CreditsAction() => MenuControl.instance?.creditsWindow?.Show();

    public void RestoreAction()
    {
        if (Device.IsConnected())
        {
            StoreManager.RestorePurchases();
        }
        else
        {
            PopupManager.CreateNoNetPopup(null);
        }
    }

    public void LanguageAction()
    {
        // Flipped before the scene is loaded again, so that the new scene is built under the new
        // choice.
        LocalizationManager.ForceEnglish = !LocalizationManager.ForceEnglish;
        ShowNewLanguage();
        Refresh();
    }

    /// <summary>Builds the scene anew, in the language that has just been chosen.</summary>
    internal static void ShowNewLanguage()
    {
        PopupManager.ClearAll();
        GameEngine.Scenes.Load(GameEngine.Scenes.ActiveName);
        RaceManager.Instance.RefreshNamesForLang(LocalizationManager.CurrentLangId);
    }

    public void GooglePlayServicesAction() =>
        PopupManager.Ask(new("ui_sign_out", "popup_are_you_sure", PopupButtonParams.Refuse(), PopupButtonParams.Orange("ui_sign_out", SignOut)));

    protected override void OnEnabled() => GameServices.PlayerAuthdEvent.Add(Refresh);

    protected override void OnDisabled() => GameServices.PlayerAuthdEvent.Remove(Refresh);

    /// <summary>
    /// Runs only from the orange button of the question. The row disappears at once, and the
    /// delayed Refresh then reads the login state again, so the row returns if the player is still
    /// signed in.
    /// </summary>
    private void SignOut()
    {
        GameServices.LogOut();
        googleButton.SetActive(false);
        Invoke(Refresh, 1);
    }
}
