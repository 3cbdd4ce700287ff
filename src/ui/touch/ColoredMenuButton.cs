namespace VortaRun.UI;

/// <summary>A menu button in a colour of its own.</summary>
public sealed class ColoredMenuButton : MenuButton;
