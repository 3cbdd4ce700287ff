namespace VortaRun.Sound;

/// <summary>What makes one combustion engine sound unlike another.</summary>
internal sealed record CombustionKind
{
    /// <summary>The cylinders in the order in which they fire, each by the pipe it breathes into: L or R.</summary>
    public required string Firing { get; init; }

    /// <summary>Length of the exhaust pipes in metres.</summary>
    public float Pipe { get; init; } = 2.2f;

    /// <summary>The note of the body around it, in hertz.</summary>
    public float Body { get; init; } = 110;

    /// <summary>The note of its bark.</summary>
    public float Bark { get; init; } = 480;

    /// <summary>From 0, muffled, to 1, bare.</summary>
    public float Edge { get; init; } = 0.5f;

    /// <summary>How unlike the single explosions are.</summary>
    public float Roughness { get; init; } = 0.1f;

    /// <summary>How much of a turbocharger's whistle there is.</summary>
    public float Turbo { get; init; }

    /// <summary>How much of a belt-driven compressor's howl there is.</summary>
    public float Compressor { get; init; }

    /// <summary>Brings all kinds to one loudness.</summary>
    public float Gain { get; init; } = 1;
}
