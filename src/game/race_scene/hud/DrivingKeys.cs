/*
 * Lets the keyboard drive by pressing the race's own buttons at their place on the screen. Map
 * ties each group of keys to a finger number and a button, and Unmap releases the same numbers, so
 * the two must be kept in step.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Keys act as fingers on the buttons of the race, so that whatever lies over a button holds for them too.</summary>
internal static class DrivingKeys
{
    private const int ThrottleFinger = 10;
    private const int GearUpFinger = 11;
    private const int NitroFinger = 12;

    public static void Map(RaceUI ui)
    {
        // Passed as a function, so place and state are read when asked for and not fixed at
        // mapping.
        Input.MapKeys(ThrottleFinger, new KeySet(Key.Up, Key.W), () => PlaceOf(ui.throttle, ui.throttle.pressable), countsWhenHeld: true);
        Input.MapKeys(GearUpFinger, new KeySet(Key.Space), () => PlaceOf(ui.gearUp, ui.gearUp.pressable));
        Input.MapKeys(NitroFinger, new KeySet(Key.N, Key.LeftShift), () => PlaceOf(ui.nitroButton, ui.nitroButton.pressable));

        Vector2? PlaceOf(Component button, bool isPressable)
        {
            var place = ui.camera.WorldToScreen(button.Transform.Position);
            // A button that is hidden, even through a parent, or not pressable gives null, which
            // leaves the key no place to press.
            return isPressable && button.Object.IsActiveInHierarchy ? new(place.X, place.Y) : null;
        }
    }

    public static void Unmap()
    {
        Input.UnmapKeys(ThrottleFinger);
        Input.UnmapKeys(GearUpFinger);
        Input.UnmapKeys(NitroFinger);
    }
}
