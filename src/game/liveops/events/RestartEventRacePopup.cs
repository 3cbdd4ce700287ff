using VortaRun.Game.UI;

namespace VortaRun.Game.LiveOps;

/// <summary>Offers another try at a lost event race; title, text and price are part of its template.</summary>
public sealed class RestartEventRacePopup : Popup;
