namespace VortaRun.Game;

/// <summary>The one line by which a maker's bodies are known, and how their ends lean. Lengths are in metres.</summary>
public sealed record BodyLine
{
    /// <summary>Height of the crease along the side, in parts of the side: at the nose and at the tail.</summary>
    public float CreaseFront { get; init; } = 0.7f;

    public float CreaseRear { get; init; } = 0.7f;

    /// <summary>How far the side falls back below the crease.</summary>
    public float CreaseDepth { get; init; }

    /// <summary>How much narrower the body is at the doors than over its wheels.</summary>
    public float Waist { get; init; } = 0.02f;

    /// <summary>How far the upper edge of the nose lies behind the lower one; less than 0 leans forward.</summary>
    public float NoseRake { get; init; }

    public float TailRake { get; init; }

    /// <summary>How much higher the tail is than the hood.</summary>
    public float Rise { get; init; } = 0.09f;

    /// <summary>How much the sides of the cabin lean inwards for a metre of height.</summary>
    public float CabinLean { get; init; } = 0.3f;

    /// <summary>How far below the upper edge of the tail the number plate is.</summary>
    public float PlateDrop { get; init; } = 0.3f;
}
