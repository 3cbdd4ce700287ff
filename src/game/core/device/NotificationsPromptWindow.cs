/*
 * Builds and runs the question whether notices are allowed. Build leaves the window hidden, and
 * ShowFor notes the place that asks before it shows the window. Either button ends in Answer,
 * which passes that place and the choice to Notifications and then hides the window.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Core;

/// <summary>Asks whether the game may tell the player when something is done.</summary>
public sealed class NotificationsPromptWindow : Window, IEscapeBackable
{
    private const float Depth = -280;

    /// <summary>
    /// Set by ShowFor alone; a bare Show would answer for the place of the time before.
    /// </summary>
    private Notifications.Place place;

    public static NotificationsPromptWindow Build()
    {
        var root = new SceneObject("NotificationsPrompt");
        root.Transform.LocalPosition = new Vector3(0, 0, Depth);
        var window = root.AddComponent<NotificationsPromptWindow>();
        PopupFrame.AddBackdrop(root);
        var answers = Ui.Row(
            20,
            Ui.Button(ButtonColor.Grey, "").Saying("popup_no_thanks").Calls(window.CloseAction),
            Ui.Button(ButtonColor.Orange, "").Saying("notif_prompt_allow").Calls(window.AllowAction));
        var question = Ui.Column(40, Ui.Text("", TextStyles.Title).Localized("notif_prompt_body"), answers).Aligned(0.5f);
        PopupFrame.Put(
            Ui.Over(Ui.Surface(PopupFrame.Panel), question).Sized(760, 280), root.Transform, new Vector3(0, 0, -1));
        root.SetActive(false);
        return window;
    }

    public void ShowFor(Notifications.Place where)
    {
        place = where;
        Show();
    }

    public override void Show()
    {
        base.Show();
        // Registered while shown, so that the back key comes to this window's empty action.
        EscapeButtonHandler.Register(this);
    }

    public override void Hide()
    {
        // Undone in the reverse order of Show, so that a hidden window does not stay registered
        // for the back key.
        EscapeButtonHandler.Deregister(this);
        base.Hide();
    }

    public void AllowAction() => Answer(isAllowed: true);

    public void CloseAction() => Answer(isAllowed: false);

    /// <summary>The question wants an answer: the back key is none.</summary>
    public void EscapeButtonAction()
    {
    }

    private void Answer(bool isAllowed)
    {
        Notifications.Instance.MarkAskedForNotifs(place, isAllowed);
        Hide();
    }
}
