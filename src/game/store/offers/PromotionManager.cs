using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.Store;

/// <summary>Decides which offer the player sees when.</summary>
public sealed class PromotionManager : MonoSingleton<PromotionManager>
{
    /// <summary>Menu visits until the starter pack is offered; -1 when none is due.</summary>
    public int starterPackPromptCounter = -1;

    /// <summary>The beaten tier whose boss car waits to be presented.</summary>
    public int? pendingBossCarTier;

    public void DecrementStarterPackCounter()
    {
        if (starterPackPromptCounter > 0)
        {
            starterPackPromptCounter--;
            Log.Info($"{GetTag()}Decrementing counter to: {starterPackPromptCounter}");
        }
    }

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
