using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Puts the hidden rings of the tutorial around the buttons that it may ask for.</summary>
public static class TutorialRings
{
    private const float InFrontOfBar = -150;

    /// <summary>Rings around a button.</summary>
    public static SceneObject Around(Group button)
    {
        var rings = Ui.Rings().Hidden();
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
