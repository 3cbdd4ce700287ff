namespace VortaRun.Rules;

/// <summary>How far the player has come in the lesson about nitro.</summary>
public enum NitroTutorialStep
{
    NotStarted = 0,
    Started = 10,
    Asked = 20,
    Bought = 30,
    Finished = 40,
}
