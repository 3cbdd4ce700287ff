namespace VortaRun.Game;

/// <summary>A pad that calls nothing: what counts is how long it is held.</summary>
public sealed class RaceUIBoolButton : RaceUIButton;
