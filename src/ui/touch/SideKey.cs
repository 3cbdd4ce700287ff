using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Lets an arrow at the side of a screen be pressed with the arrow key that points there.</summary>
public sealed class SideKey : Component
{
    private const int LeftFinger = 21;
    private const int RightFinger = 22;

    public required Key Key { get; init; }

    public static void Init()
    {
        Input.MapKeys(LeftFinger, new KeySet(Key.Left), static () => FindPlace(Key.Left));
        Input.MapKeys(RightFinger, new KeySet(Key.Right), static () => FindPlace(Key.Right));
    }

    private static Vector2? FindPlace(Key key) =>
        SceneObject.FindAll<SideKey>().FirstOrDefault(side => side.Key == key) is { } found ? MainButtonKey.PlaceOf(found) : null;
}
