using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Puts the hidden rings of the tutorial around the buttons that it may ask for.</summary>
public static class TutorialRings
{
    private const float InFrontOfBar = -130;
    private const float FromEnd = 28;
    private const float Above = 10;
    private const float AboveTab = 24;

    /// <summary>Rings around a button; where it has words they stand at its upper corner and leave these, and what is said above them, readable.</summary>
    public static SceneObject Around(Group button)
    {
        var rings = Ui.Rings().Hidden();
        if (button is ButtonElement)
        {
            rings.At(Anchor.UpperLeft, FromEnd, Above);
            // Orange would be lost on the main buttons.
            rings.Color = Palette.Headlight;
        }
        else if (button is Tab)
        {
            rings.At(Anchor.Top, 0, AboveTab);
        }
        else if (button is Pressable and not IconButton)
        {
            rings.At(Anchor.UpperLeft, FromEnd, -FromEnd);
        }
        button.Add(rings);
        return rings.Object;
    }

    /// <summary>Rings around the way back out of a screen.</summary>
    public static SceneObject AroundWayBack(Group screen)
    {
        var rings = Ui.Rings().At(Anchor.UpperLeft, 42, -34).Hidden();
        screen.Add(rings);
        rings.Transform.LocalPosition = new Vector3(0, 0, InFrontOfBar);
        return rings.Object;
    }
}
