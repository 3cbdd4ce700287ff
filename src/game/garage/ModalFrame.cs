using System.Numerics;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>Puts windows in front of the screens, over a dimmed background that keeps touches from what lies behind.</summary>
internal static class ModalFrame
{
    private const float Depth = -150;
    private const float InFrontOfBackdrop = -4;

    /// <summary>Builds a window around its panel; it stays hidden until it is shown.</summary>
    public static T Put<T>(string name, Element panel, T window)
        where T : Window
    {
        var screen = Ui.Screen(name, panel);
        screen.Transform.LocalPosition = new Vector3(0, 0, Depth);
        panel.Transform.LocalPosition = new Vector3(0, 0, InFrontOfBackdrop);
        PopupFrame.AddBackdrop(screen.Object);
        screen.Object.AddComponent(window);
        screen.Object.SetActive(false);
        return window;
    }
}
