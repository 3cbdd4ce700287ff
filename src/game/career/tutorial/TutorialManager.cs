using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

/// <summary>Leads a new player into the game and tells every screen which features are open yet.</summary>
public sealed partial class TutorialManager : MonoSingleton<TutorialManager>
{
    /// <summary>While there are any, the only menu actions that work.</summary>
    public string[] possibleActions = [];

    public static GameEvent StepChangedEvent { get; } = new();

    public TutorialStep Step { get; private set; }

    public UpgradeTutorialStep UpgradeStep { get; private set; }

    /// <summary>The pane that was shown last.</summary>
    public PaneType? currentPaneType { get; private set; }

    /// <summary>The first race against a rival was lost.</summary>
    public bool wasInfluenceRaceLost;

    /// <summary>Whether the map should encourage the player after that.</summary>
    public bool ShouldShowPopupAfterInfuelnceRace =>
        Step == TutorialStep.BossRace && UpgradeStep == UpgradeTutorialStep.Finished && wasInfluenceRaceLost;

    public bool IsDone => Step == TutorialStep.TutorialFinished;

    public bool StepIsDone(TutorialStep step) => Step >= step;

    public void ChangeStep(TutorialStep step)
    {
        Step = step;
        StepChangedEvent.Fire();
    }

    public bool IsActionRestricted(string action) => !IsDone && possibleActions.Length > 0 && !possibleActions.Contains(action);

    public void PaneLoaded(PaneType pane) => currentPaneType = pane;

    public void ResetPane() => currentPaneType = PaneType.Main;

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        MenuControl.PaneLoadedEvent.Add(PaneLoaded);
    }
}
