namespace VortaRun.UI;

/// <summary>Offers to repeat a race of the perfect-shift event; title, text and price are part of its template.</summary>
public sealed class RestartEventRacePopup : Popup;
