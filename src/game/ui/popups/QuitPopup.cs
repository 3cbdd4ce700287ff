/*
 * Assembles the question from a column of text and two answers, places it on the shared backdrop
 * of PopupFrame and ties both answers to the given menu, which decides what they do.
 */
using System.Numerics;
using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Game.UI;

/// <summary>Builds the question whether to leave the game.</summary>
internal static class QuitPopup
{
    private const float Depth = -290;

    public static SceneObject Build(MenuControl menu)
    {
        var root = new SceneObject("QuitConfirm");
        root.Transform.LocalPosition = new Vector3(0, 0, Depth);
        PopupFrame.AddBackdrop(root);
        var answers = Ui.Row(
            20,
            Ui.Button(ButtonColor.Grey, "").Saying("popup_no").Calls(menu.QuitCancelledAction),
            Ui.Button(ButtonColor.Orange, "").Saying("ui_quit").Calls(menu.QuitConfirmedAction));
        var question = Ui.Column(40, Ui.Text("", TextStyles.Title).Localized("ui_quit_question"), answers).Aligned(0.5f);
        PopupFrame.Put(
            Ui.Over(Ui.Surface(PopupFrame.Panel), question).Sized(640, 280), root.Transform, new Vector3(0, 0, -1));
        // The caller receives it inactive and has to activate it to ask the question.
        root.SetActive(false);
        return root;
    }
}
