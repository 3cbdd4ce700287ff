namespace VortaRun.Engine;

/// <summary>Which part of its lines a text keeps in place.</summary>
public enum TextAlign
{
    Left,
    Center,
    Right,
}
