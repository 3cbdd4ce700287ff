namespace VortaRun.Rules;

/// <summary>How far the player has come in the lesson about dressing a car.</summary>
public enum CustomizeTutorialStep
{
    NotStarted = 0,
    Started = 10,
    ChangedColor = 20,
    ChangedDecal = 30,
    Finished = 40,
}
