namespace VortaRun.UI;

/// <summary>A popup whose template brings its own layout.</summary>
public sealed class CustomPopup : Popup;
