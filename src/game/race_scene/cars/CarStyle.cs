namespace VortaRun.Game;

/// <summary>The drawing of a car's lamps, by which its maker is known.</summary>
public enum LampSign
{
    Rings,
    Frames,
    Posts,
    Bars,
    Brow,
    Lash,
    Arrows,
    Stroke,
    Line,
    Dashes,
}

/// <summary>What is drawn on a car's body and fitted to it.</summary>
public sealed record CarStyle
{
    public LampSign Lamps { get; init; }

    public required RimStyle Rim { get; init; }

    /// <summary>1 to 5; higher ones have thinner lamps, vents and carbon.</summary>
    public int Tier { get; init; } = 1;

    /// <summary>Where the exhaust pipes end, in parts of half the width from the middle.</summary>
    public float[] Pipes { get; init; } = [];

    /// <summary>Of the pipes above the lower edge of the tail, in metres.</summary>
    public float PipeHeight { get; init; }

    /// <summary>The roof is cloth.</summary>
    public bool HasSoftTop { get; init; }

    /// <summary>The engine lies behind the seats and breathes through the sides.</summary>
    public bool IsMidEngined { get; init; }

    public bool HasFourDoors { get; init; }

    public bool HasWing { get; init; }

    /// <summary>No openings at the front at all.</summary>
    public bool IsElectric { get; init; }

    /// <summary>The cabin has the dark second tone of the paint.</summary>
    public bool HasTwoTones { get; init; }

    /// <summary>A boss repairs lamps with tape.</summary>
    public bool HasTapedLamp { get; init; }

    /// <summary>The police carries lights on the roof.</summary>
    public bool HasLightBar { get; init; }

    /// <summary>Slats lie over the rear window.</summary>
    public bool HasSlats { get; init; }
}
