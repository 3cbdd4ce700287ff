using VortaRun.Game.Career;
using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

/// <summary>Rewards the player for coming back each day.</summary>
public sealed class DailyRewardsManager : MonoSingleton<DailyRewardsManager>
{
    /// <summary>Whether the menu has led the player to the rewards since the program started.</summary>
    public bool hasRedirectedThisSession;

    /// <summary>Whether today's reward waits.</summary>
    public bool CanClaimForToday;

    public bool IsEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);

    public bool ShouldRedirectToPane() =>
        IsEnabled
        && CanClaimForToday
        && !hasRedirectedThisSession
        && TutorialManager.Instance.UpgradeStep == UpgradeTutorialStep.Finished;

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
