using ZLT.Localization;

namespace VortaRun.Game.UI;

/// <summary>Makes drawn buttons speak and act.</summary>
public static class ButtonActions
{
    /// <summary>Labels a button with a text in the player's language.</summary>
    public static ButtonElement Saying(this ButtonElement button, string textId, params string[] locParams)
    {
        button.Words!.Localized(textId, locParams);
        return button;
    }

    /// <summary>Lets a press call a component's own method; the tutorial may forbid the button by its action name.</summary>
    public static ButtonElement Calls(this ButtonElement button, Action method, string actionName = "")
    {
        var behaviour = button.Object.AddComponent(new MenuButton { actionName = actionName });
        behaviour.SetAction(method);
        return button.Flashing();
    }

    /// <summary>Lets a button light up while it is held.</summary>
    public static ButtonElement Flashing(this ButtonElement button)
    {
        button.Object.AddComponent(new MenuButtonFlashSprite { sprites = [button.Surface.Renderer] });
        return button;
    }
}
