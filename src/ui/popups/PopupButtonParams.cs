namespace VortaRun.Game.UI;

/// <summary>One button of a popup: how it looks, what it says and what it does.</summary>
public sealed record PopupButtonParams(
    PopupButton.Variant variant, Action? action, bool closeOnPress, string labelId, params string[] locParams);
