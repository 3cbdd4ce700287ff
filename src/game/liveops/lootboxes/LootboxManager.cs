using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

/// <summary>The boxes that the player can open.</summary>
public sealed class LootboxManager : MonoSingleton<LootboxManager>
{
    /// <summary>Raised when a box that opens after a time changes its state.</summary>
    public static GameEvent TimeLootboxStatusChangedEvent { get; } = new();

    /// <summary>Boxes come into the game with the first boss.</summary>
    public bool AreLootboxesEnabled => TutorialManager.Instance.StepIsDone(TutorialStep.BossRace);

    /// <summary>Whether any box that opens after a time is ready.</summary>
    public bool AnyTimeLootboxClaimable => false;
}
