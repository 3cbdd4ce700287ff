/*
 * Lays out the options screen and connects it to the code that acts on it. Build first makes the
 * rows, then hands the changeable parts to a new OptionsPane, and only then attaches the presses,
 * because the handlers are methods of that pane. Saving and loading go to the
 * LoadingSavingToGoogle object passed in, which also receives the spinner, the tick and the
 * loading panel.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the settings: switches at the left, everything that leads on at the right.</summary>
internal static class OptionsScreen
{
    /// <summary>
    /// Distance kept free at the top. It is used negated, and the columns add 88 for the title, so
    /// they start at -184.
    /// </summary>
    private const float BelowBar = 96;

    public static OptionsPane Build(LoadingSavingToGoogle cloud)
    {
        var width = ScreenLayout.IsWide ? 560 : 456;
        var (music, sound, notifications) = (Ui.Toggle(), Ui.Toggle(), Ui.Toggle());
        var (musicRow, musicLabel) = Switch("music", "options_music_on", music);
        var (soundRow, soundLabel) = Switch("sound", "options_sound_on", sound);
        // The label is dropped because the wording of this row stays the same; music and sound
        // change theirs between on and off.
        var (noticeRow, _) = Switch("bell", "ui_notifications", notifications);
        var language = Ui.ListRow("globe", "").Saying("ui_language");
        var fuel = Ui.ListRow("fuel", "").Saying("ui_free_fuel");
        var restore = Ui.ListRow("restart", "").Saying("ui_restore");
        var credits = Ui.ListRow("star", "").Saying("ui_credits");
        var (save, load) = (Ui.ListRow("cloud", "", leadsOn: false).Saying("ui_save"), Ui.ListRow("cloud", "").Saying("ui_load"));
        var signOut = Ui.ListRow("profile", "", leadsOn: false).Saying("ui_sign_out");
        // Both are built hidden inside the save row and handed to the cloud object below, which
        // holds the references needed to show them.
        var (spinner, tick) = (Ui.Busy(26).Hidden(), Ui.Icon("check", 30, Palette.Fine).Hidden());
        save.Content.Add(spinner);
        save.Content.Add(tick);
        // A dark layer with a busy sign that fills the screen. It starts hidden, so the options
        // can be used until the cloud object's loadingPanel is made active.
        var loading = Ui.Over(Ui.Block(Palette.Night.WithAlpha(0.74f), Length.Fill, Length.Fill), Ui.Busy(72)).Sized(Length.Fill, Length.Fill).Hidden();
        var screen = Ui.Screen(
            "Options",
            MapTown.BuildBackdrop(0.87f),
            Ui.Text("", TextStyles.Title.Sized(52)).Localized("ui_options").At(Anchor.UpperLeft, 40, -BelowBar),
            Ui.Column(8, musicRow, soundRow, noticeRow, language).Wide(width).At(Anchor.UpperLeft, 40, -BelowBar - 88),
            Ui.Column(8, fuel, restore, credits, save, load, signOut).Wide(width).At(Anchor.UpperRight, -40, -BelowBar - 88),
            loading);
        var pane = screen.AddPane(new OptionsPane
        {
            type = PaneType.Options,
            music = music,
            sound = sound,
            notifications = notifications,
            musicLabel = musicLabel,
            soundLabel = soundLabel,
            freeFuelButton = fuel.Object,
            languageButton = language.Object,
            languageLabel = language.Value,
            googleButton = signOut.Object,
        });
        // The press belongs to the whole row, not to the toggle inside it; the pane then sets the
        // toggle from the stored option.
        musicRow.Calls(pane.MusicAction);
        soundRow.Calls(pane.SoundAction);
        noticeRow.Calls(pane.NotificationAction);
        language.Calls(pane.LanguageAction);
        fuel.Calls(pane.GetFreeFuelAction);
        restore.Calls(pane.RestoreAction);
        credits.Calls(pane.CreditsAction);
        save.Calls(cloud.OptionsSaveToGoogleAction);
        load.Calls(cloud.LoadFromGoogleAction);
        cloud.loadingPanel = loading.Object;
        (cloud.savingInOptionsSpinner, cloud.optionsConfirmationTick) = (spinner.Object, tick.Object);
        signOut.Calls(pane.GooglePlayServicesAction);
        return pane;
    }

    /// <summary>A row that is a switch as a whole.</summary>
    private static (ListRow Row, TMProLocalizedLabel Label) Switch(string icon, string textId, Toggle toggle)
    {
        var row = Ui.ListRow(icon, "", leadsOn: false).Saying(textId);
        // The value text at the end of the row is switched off, as the toggle shows the state
        // instead.
        row.Value.Object.SetActive(false);
        row.Content.Add(toggle);
        // The result rests on the words' object carrying a TMProLocalizedLabel: the missing case
        // is not handled, and the pane needs the label to change the text.
        return (row, row.Words.Object.GetComponent<TMProLocalizedLabel>()!);
    }
}
