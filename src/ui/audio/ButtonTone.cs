namespace VortaRun.UI;

/// <summary>What a button's click tells about it.</summary>
public enum ButtonTone
{
    Plain,

    /// <summary>The one thing to do: the click has weight.</summary>
    Main,

    /// <summary>The way back: the same click, lower.</summary>
    Back,
}
