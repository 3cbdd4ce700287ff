namespace VortaRun.UI;

/// <summary>The kinds of popup, each with a template of its own.</summary>
public enum PopupType
{
    Normal = 0,
    Character = 1,
    CharacterBig = 2,
    Custom = 3,
    NoFunds = 4,
    RestartEventRace = 5,
    TradeBlueprints = 6,
    Delivery = 7,
}
