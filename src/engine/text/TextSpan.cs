namespace VortaRun.Engine;

/// <summary>A stretch of characters of one size and colour, or one inline picture.</summary>
/// <param name="Color">None takes the colour of the whole text.</param>
/// <param name="Picture">Number of the inline picture, or -1 for characters.</param>
public readonly record struct TextSpan(int Start, int End, float Size, Color? Color = null, int Picture = -1);
