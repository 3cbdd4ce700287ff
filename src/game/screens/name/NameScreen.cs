/*
 * Lays out the name window and connects its controls to an InitialNameWindow. The controls are
 * made first because the window requires them, and their presses are connected last because the
 * handlers are the window's own methods.
 */
using VortaRun.Services;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window that asks for the player's name.</summary>
internal static class NameScreen
{
    private const float Width = 760;

    /// <summary>As long as a name may be on the boards.</summary>
    private const int LongestName = 16;

    public static InitialNameWindow Build()
    {
        var field = OnScreenKeyboardField.Build(Width - 112, LongestName, TextStyles.Title, out var name);
        // The first letter typed then replaces an offered name as a whole instead of being added
        // to it.
        name.isSuggestion = true;
        var games = Ui.Button(ButtonColor.Grey, "", "profile").Saying("name_choose_login_with").Wide(Length.Fill);
        var network = Ui.Button(ButtonColor.Grey, "", "friends").Saying("name_choose_login_with").Wide(Length.Fill);
        var bonus = Ui.Text("", TextStyles.Head);
        // Sits inside the button and stays empty until RefreshNetworkButton writes the reward into
        // it.
        network.Content.Add(bonus);
        var privacy = Ui.Pressable(Ui.Text("", TextStyles.Label).Localized("ui_privacy"));
        var (skip, confirm) = (Ui.Button(ButtonColor.Grey, "").Saying("ui_name_skip"), Ui.Button(ButtonColor.Orange, "").Saying("ui_name_confirm"));
        // The field and both rows are 760 - 112 = 648 wide, so their edges line up. The filling
        // space in the last row pushes the skip and confirm buttons to its far end.
        var panel = Ui.Over(
            Ui.Surface(Ui.WindowSurface),
            Ui.Column(
                24,
                Ui.Text("", TextStyles.Title.Sized(52).Centered()).Localized("ui_name_title"),
                field,
                Ui.Row(16, Named(Hosted.Games.Name, games), Named(Hosted.SocialNetwork.Name, network)).Wide(Width - 112),
                Ui.Row(16, privacy, Ui.Space(Length.Fill, 1), skip, confirm).Wide(Width - 112)).Aligned(0.5f)).Sized(Width, 464);
        var window = panel.AddWindow(new InitialNameWindow
        {
            nameField = name,
            gpgsButton = games,
            networkButton = network,
            fbLoginBonusLabel = bonus.Object.AddComponent<TMProFontLabel>(),
        });
        field.Calls(window.NameAction);
        games.Calls(window.LoginGPlusAction);
        network.Calls(window.LoginFBAction);
        privacy.Calls(window.PrivacyPolicy);
        skip.Calls(window.SkipAction);
        confirm.Calls(window.ConfirmAction);
        return window;
    }

    /// <summary>
    /// Both columns fill, so the two services share the row's width.
    /// </summary>
    private static Element Named(string service, Element button) =>
        Ui.Column(6, Ui.Text(ServiceDialog.Translate(service), TextStyles.Label), button).Wide(Length.Fill);
}
