using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>Makes drawn buttons speak and act.</summary>
public static class ButtonActions
{
    /// <summary>Labels a button with a text in the player's language.</summary>
    public static ButtonElement Saying(this ButtonElement button, string textId, params string[] locParams)
    {
        button.Words.Localized(textId, locParams);
        return button;
    }

    /// <summary>Names a row of a list in the player's language.</summary>
    public static ListRow Saying(this ListRow row, string textId, params string[] locParams)
    {
        row.Words.Localized(textId, locParams);
        return row;
    }

    /// <summary>Lets a press call a component's own method; the tutorial may forbid the button by its action name.</summary>
    public static T Calls<T>(this T part, Action method, string actionName = "")
        where T : Pressable
    {
        var behaviour = part.Object.AddComponent(new MenuButton { actionName = actionName });
        behaviour.SetAction(method);
        return part.Flashing();
    }

    /// <summary>Lets a click run an action even while the menu takes no touches.</summary>
    /// <param name="repeats">Whether it runs again and again while the part is held.</param>
    public static T Clicks<T>(this T part, Action action, bool repeats = false)
        where T : Pressable
    {
        part.Object.AddComponent(new CanvasButton(action, repeats));
        return part;
    }

    public static T ForMoney<T>(this T part)
        where T : Pressable
    {
        part.Press = PressKind.Pays;
        return part;
    }

    public static ButtonElement LeadingOn(this ButtonElement button)
    {
        button.Press = PressKind.LeadsOn;
        return button;
    }

    /// <summary>Lets a part show that it is held.</summary>
    public static T Flashing<T>(this T part)
        where T : Pressable
    {
        part.Object.AddComponent<PressedLook>();
        return part;
    }
}
