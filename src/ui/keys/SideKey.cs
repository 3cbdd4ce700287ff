using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>Lets an arrow at the side of a screen be pressed with the arrow key that points there, unless that key chooses a button.</summary>
public sealed class SideKey : Component
{
    private const int LeftFinger = 21;
    private const int RightFinger = 22;

    public required Key Key { get; init; }

    public static void Init()
    {
        Map(LeftFinger, Key.Left);
        Map(RightFinger, Key.Right);
    }

    private static void Map(int finger, Key key) => Input.MapKeys(
        finger,
        new KeySet(key),
        () => KeyFocus.FindNext(key) == null && SceneObject.FindAll<SideKey>().FirstOrDefault(side => side.Key == key) is { } found
            ? ButtonSpot.Locate(found)?.Area.Center
            : null);
}
