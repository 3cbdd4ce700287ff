namespace VortaRun.Sound;

/// <summary>What a place sounds like: how much there is of everything that can be heard outdoors at night.</summary>
internal sealed record AmbienceKind
{
    /// <summary>The city as a whole, far away.</summary>
    public float City { get; init; } = 0.6f;

    public float Wind { get; init; }

    public float Rain { get; init; }

    public float Sea { get; init; }

    /// <summary>Transformers, neon tubes, cold stores.</summary>
    public float Hum { get; init; }

    /// <summary>People behind the barriers.</summary>
    public float Crowd { get; init; }

    /// <summary>Cars that pass somewhere else; so many seconds lie between them, or none pass.</summary>
    public float SecondsBetweenCars { get; init; }

    /// <summary>Brings all streets to one loudness.</summary>
    public float Gain { get; init; } = 1;
}
