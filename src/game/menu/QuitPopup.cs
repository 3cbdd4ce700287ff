/*
 * Builds the quit question under one root object and wires its two buttons to the menu's cancel
 * and confirm actions.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds the question whether to leave the game.</summary>
internal static class QuitPopup
{
    private const float Depth = -290;

    public static SceneObject Build(MenuControl menu)
    {
        var root = new SceneObject("QuitConfirm");
        root.Transform.LocalPosition = new Vector3(0, 0, Depth);
        PopupFrame.AddQuestion(
            root,
            "ui_quit_question",
            640,
            Ui.Button(ButtonColor.Grey, "").Saying("popup_no").Calls(menu.QuitCancelledAction),
            Ui.Button(ButtonColor.Orange, "").Saying("ui_quit").Calls(menu.QuitConfirmedAction));
        // Left inactive so that the question does not show as soon as the menu is built; MenuScene
        // keeps the returned root in quitConfirmPopup.
        root.SetActive(false);
        return root;
    }
}
