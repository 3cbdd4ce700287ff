namespace VortaRun.Rules;

/// <summary>How far the player has come in the lesson about upgrades.</summary>
public enum UpgradeTutorialStep
{
    NotStarted = 0,
    NotStartedCompat = 1,
    Started = 10,
    Explained = 20,
    Changed = 25,
    Upgraded = 30,
    Finished = 40,
}
