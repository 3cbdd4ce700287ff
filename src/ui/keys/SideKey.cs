using VortaRun.Engine;

namespace VortaRun.UI;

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

    internal static ButtonSpot? Find(Key key, ButtonSpot[] open) =>
        Array.Find(open, spot => spot.Button.GetComponent<SideKey>()?.Key == key) is { Button: not null } spot ? spot : null;

    private static void Map(int finger, Key key) => Input.MapKeys(finger, new KeySet(key), () =>
    {
        var open = ButtonSpot.FindAll();
        return KeyFocus.FindNext(key, open) == null ? Find(key, open)?.Area.Center : null;
    });
}
