/*
 * Holds the state of the daily tasks and decides from it whether the player should be led to them.
 */
using VortaRun.Game.Career;
using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

/// <summary>Gives the player small tasks each day.</summary>
public sealed class DailyTasksManager : MonoSingleton<DailyTasksManager>
{
    public bool hasPlayerSeenPaneToday;

    public bool AnyRewardsToCollect;

    public bool IsShowingEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);

    /// <summary>
    /// Once the pane counts as seen today, waiting rewards alone no longer redirect.
    /// </summary>
    public bool ShouldRedirectToPane() => IsShowingEnabled && !hasPlayerSeenPaneToday && AnyRewardsToCollect;

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
