using System.Numerics;

namespace VortaRun.Engine;

/// <summary>What a touch did in this frame.</summary>
public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,

    /// <summary>Ended by the system, not by the player.</summary>
    Cancelled,
}

/// <summary>A finger on the screen in one frame; the mouse and some keys act as fingers too.</summary>
/// <param name="Position">In pixels, y up.</param>
/// <param name="Movement">The way since the last frame.</param>
public readonly record struct Touch(int FingerId, TouchPhase Phase, Vector2 Position, Vector2 Movement)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
