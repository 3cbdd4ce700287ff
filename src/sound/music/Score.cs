namespace VortaRun.Sound;

/// <summary>A piece of music as rules: it is played a little differently each time round and has no end.</summary>
internal sealed record Score
{
    /// <summary>Beats a minute.</summary>
    public required float Tempo { get; init; }

    /// <summary>How late every second sixteenth comes, as a part of its length.</summary>
    public float Swing { get; init; }

    /// <summary>Keys: the bass's first, then those of the pad, from which melodies are made.</summary>
    public required int[][] Chords { get; init; }

    /// <summary>Other chords for the parts that lead away from home; the last one leads back.</summary>
    public required int[][] Bridge { get; init; }

    public int BarsPerChord { get; init; } = 2;

    /// <summary>A bar of sixteenths: x is a beat, o a soft one.</summary>
    public required string Pulse { get; init; }

    /// <summary>Bars for the small metal, one of which is chosen anew now and then.</summary>
    public required string[] Ticks { get; init; }

    /// <summary>Bars for the bass: 1 is its key, 5 the fifth, 8 the octave.</summary>
    public required string[] BassLines { get; init; }

    /// <summary>Two bars each: a digit is a note of the chord, counted upwards from 0.</summary>
    public required string[] Phrases { get; init; }

    public required Part[] Form { get; init; }

    /// <summary>How bright the melody's instrument is struck.</summary>
    public float Glass { get; init; } = 1.2f;
}

/// <summary>A stretch of a piece, and how much of each instrument is heard in it.</summary>
internal readonly record struct Part(int Bars, float Pad, float Bass, float Pulse, float Ticks, float Melody, bool IsBridge = false);
