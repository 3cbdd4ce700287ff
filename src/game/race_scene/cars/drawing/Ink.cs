namespace VortaRun.Game;

/// <summary>What a part of a car's drawing is made of.</summary>
internal enum Ink
{
    /// <summary>The car's paint, for gaps in what lies below.</summary>
    Paint,

    /// <summary>Windows on the cabin, dark gloss on the body.</summary>
    Glass,

    /// <summary>Dull black: seams, openings and plastic.</summary>
    Trim,

    Lamp,

    /// <summary>A lamp that only glimmers.</summary>
    FaintLamp,

    /// <summary>The dark second tone of the paint.</summary>
    SecondPaint,

    Chrome,

    /// <summary>Dull metal, for the slats of grilles.</summary>
    Slat,
}
