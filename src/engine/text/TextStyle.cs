namespace VortaRun.Engine;

/// <summary>How a text is set: its letters, its colour and the room it has.</summary>
public readonly record struct TextStyle(float Size, FontWeight Weight = FontWeight.SemiBold)
{
    public bool Italic { get; init; }

    public Color Color { get; init; } = Color.White;

    public TextAlign Align { get; init; }

    /// <summary>The width the text may take; 0 sets no limit.</summary>
    public float Width { get; init; }

    public TextFit Fit { get; init; }

    /// <summary>The lines the text may take; 0 stands for any number, or for one line with an ellipsis.</summary>
    public int MaxLines { get; init; }

    /// <summary>All digits are equally wide, so that a running number stands still.</summary>
    public bool TabularDigits { get; init; }

    /// <summary>Tags in the text are read; leave it off for names from outside the game.</summary>
    public bool Rich { get; init; }

    /// <summary>The font of the player's language.</summary>
    public Font? Font { get; init; }
}
