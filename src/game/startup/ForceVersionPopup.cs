using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Ends the way into the game for a withdrawn version: it only leads to the place of a newer one.</summary>
public sealed class ForceVersionPopup : Component
{
    public const string Path = "Prefabs/ForceVersionPopup";

    /// <summary>The page of the game's store.</summary>
    public string url = "";

    public static void Register() => GameEngine.Resources.RegisterTemplate(Path, Build);

    public void ButtonPressed() => GameEngine.Pages.Open(url);

    private static SceneObject Build()
    {
        var root = new SceneObject("ForceVersionPopup");
        var popup = root.AddComponent<ForceVersionPopup>();
        PopupFrame.AddBackdrop(root);
        var content = Ui.Column(
            36,
            Ui.Text("", TextStyles.Body.Sized(32).Centered()).Localized("force_update_body").Wide(640),
            Ui.Button(ButtonColor.Orange, "").Saying("force_update_button").Sized(280, 72).Clicks(popup.ButtonPressed)).Aligned(0.5f);
        PopupFrame.AddPanel(root, content, 760, 280);
        return root;
    }
}
