using System.Numerics;

namespace VortaRun.Engine;

/// <summary>
/// What the player does at one moment, as a value: read from a window, written by a script or made by a test.
/// The presses and releases need to be named only where they would be lost between two snapshots.
/// </summary>
public readonly record struct InputSnapshot
{
    public InputSnapshot()
    {
    }

    /// <summary>In pixels of the game's picture, y up.</summary>
    public Vector2 Pointer { get; init; }

    public bool IsPointerDown { get; init; }

    public int PointerPresses { get; init; }

    public bool WasPointerReleased { get; init; }

    /// <summary>Notches turned since the last snapshot, away from the player counting up.</summary>
    public float Wheel { get; init; }

    public KeySet HeldKeys { get; init; }

    public KeySet PressedKeys { get; init; }

    /// <summary>Characters typed, with "\b" for each step back.</summary>
    public string Text { get; init; } = "";

    /// <summary>The same moment lasting on, without anything new.</summary>
    public InputSnapshot Lasting() => new() { Pointer = Pointer, IsPointerDown = IsPointerDown, HeldKeys = HeldKeys };

    /// <summary>Joins a later snapshot to this one when no frame ran between them.</summary>
    public InputSnapshot Then(InputSnapshot later) => later with
    {
        PointerPresses = PointerPresses + Math.Max(later.PointerPresses, later.IsPointerDown && !IsPointerDown ? 1 : 0),
        WasPointerReleased = WasPointerReleased || later.WasPointerReleased || (IsPointerDown && !later.IsPointerDown),
        Wheel = Wheel + later.Wheel,
        PressedKeys = PressedKeys | later.PressedKeys | (later.HeldKeys - HeldKeys),
        Text = Text + later.Text,
    };
}
