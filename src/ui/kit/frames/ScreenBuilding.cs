namespace VortaRun.UI;

/// <summary>Makes panes and windows out of drawn screens.</summary>
public static class ScreenBuilding
{
    /// <summary>Gives a screen its behaviour, and the motion with which it comes and goes; it stays hidden until it is shown.</summary>
    public static T AddPane<T>(this Pile screen, T pane)
        where T : Pane
    {
        (pane.showTime, pane.hideTime) = (ScreenMotion.TimeIn, ScreenMotion.TimeOut);
        screen.Object.AddComponent<ScreenMotion>();
        screen.Object.SetActive(false);
        return screen.Object.AddComponent(pane);
    }

    /// <summary>Makes a window over a dimmed background; it stays hidden until it is shown.</summary>
    public static T AddWindow<T>(this Element panel, T window)
        where T : Window
    {
        var screen = Ui.Screen(window.GetType().Name, panel);
        var backdrop = PopupFrame.AddBackdrop(screen.Object);
        backdrop.Transform.LocalPosition = new(0, 0, 4);
        screen.Object.AddComponent(new WindowMotion { Panel = panel, Backdrop = backdrop });
        screen.Object.AddComponent(window);
        screen.Object.SetActive(false);
        return window;
    }
}
