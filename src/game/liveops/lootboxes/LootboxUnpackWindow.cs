/*
 * Raises LootboxManager's animation flag before the window shows; OnDisabled lowers it and then
 * runs the exit callback, which thus already finds it false.
 */
using VortaRun.Game.UI;

namespace VortaRun.Game.LiveOps;

/// <summary>Shows what an opened lootbox held, card by card.</summary>
public sealed class LootboxUnpackWindow : Window
{
    private Action? onExit;

    public void PlayUnpackAnimation(UnpackedLootbox unpackedLootbox, Action? onExit)
    {
        this.onExit = onExit;
        LootboxManager.isAnimationPlaying = true;
        Show();
    }

    protected override void OnDisabled()
    {
        LootboxManager.isAnimationPlaying = false;
        onExit?.Invoke();
        onExit = null;
    }
}
