/*
 * Asks for permission to notify and records the answer together with the place that prompted the
 * question. ShowFor keeps the place and opens the window; both buttons end in Answer, which passes
 * the choice on and hides it.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Asks whether the game may tell the player when something is done.</summary>
public sealed class NotificationsPromptWindow : Window, IEscapeBackable
{
    private Notifications.Place place;

    public static NotificationsPromptWindow Build()
    {
        var root = new SceneObject("NotificationsPrompt");
        // Made before the question, whose buttons need its methods.
        var window = root.AddComponent<NotificationsPromptWindow>();
        PopupFrame.AddQuestion(
            root,
            "notif_prompt_body",
            760,
            Ui.Button(ButtonColor.Grey, "").Saying("popup_no_thanks").Calls(window.CloseAction),
            Ui.Button(ButtonColor.Orange, "").Saying("notif_prompt_allow").Calls(window.AllowAction));
        root.SetActive(false);
        return window;
    }

    public void ShowFor(Notifications.Place where)
    {
        // Must be set before an answer can come, since Answer reads it.
        place = where;
        Show();
    }

    public void AllowAction() => Answer(isAllowed: true);

    public void CloseAction() => Answer(isAllowed: false);

    /// <summary>The question wants an answer: the back key is none.</summary>
    public void EscapeButtonAction()
    {
    }

    private void Answer(bool isAllowed)
    {
        // A refusal is recorded as well, not only a consent.
        Notifications.Instance.MarkAskedForNotifs(place, isAllowed);
        Hide();
    }
}
