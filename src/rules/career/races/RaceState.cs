namespace VortaRun.Rules;

/// <summary>How a race stands, for the log.</summary>
public enum RaceState
{
    New = 0,
    Started = 1,
    PlayerWin = 2,
    PlayerLoss = 3,
    Forfeit = 4,
}
