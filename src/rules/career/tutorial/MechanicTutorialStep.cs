namespace VortaRun.Rules;

/// <summary>How far the player has come in the lesson about the mechanic.</summary>
public enum MechanicTutorialStep
{
    NotStarted = 0,
    Started = 10,
    Explained = 20,
    Finished = 40,
}
