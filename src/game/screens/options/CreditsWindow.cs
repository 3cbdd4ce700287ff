/*
 * Shows the credits in a scrolling window that is built once and can be opened repeatedly, with
 * its text filled in by Show.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Names everybody who made the game.</summary>
public sealed class CreditsWindow : Window, IEscapeBackable
{
    public required Label label;
    public required ScrollFrame list;

    public static CreditsWindow Build()
    {
        var label = Ui.Text("", TextStyles.Body.Centered() with { Rich = true }).Wide(Length.Fill);
        var list = Ui.Scroll(label);
        var frame = Ui.Window("", list).Sized(880, 600);
        frame.Title.Localized("ui_credits");
        var window = frame.AddWindow(new CreditsWindow { label = label, list = list });
        frame.CloseButton.Calls(window.HideAction);
        return window;
    }

    public override void Show()
    {
        base.Show();
        // Read at each opening, so Build does not depend on the game data.
        label.Text = GameData.instance.creditsJoined;
        // Otherwise a reopened window could stand where the player last left it.
        list.ScrollToStart();
    }

    public void HideAction() => Hide();

    public void EscapeButtonAction() => Hide();
}
