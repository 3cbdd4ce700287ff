using VortaRun.Engine;

namespace VortaRun.Game.Ads;

/// <summary>The moment after a race in which an advertisement may be shown; then the game goes on, whatever became of it.</summary>
public sealed class AdBreak : Component
{
    private const string Trigger = "game_exit";

    /// <summary>An advertisement that has not ended by then never came.</summary>
    private const float LongestWait = 10;

    private Action? next;

    /// <summary>Goes on at once when there is nothing to show, and not at all when the asker is left meanwhile.</summary>
    /// <returns>Whether an advertisement is being shown.</returns>
    public static bool Take(Component asker, Action next)
    {
        AdManager.CameBackFromGame();
        var pause = asker.Object.AddComponent(new AdBreak { next = next });
        var isShowing = AdManager.ShowInGameInterstitial(Trigger);
        if (!isShowing)
        {
            pause.End();
        }
        return isShowing;
    }

    protected override void OnEnabled()
    {
        AdManager.InterstitialDismissedEvent.Add(End);
        Invoke(End, LongestWait);
    }

    protected override void OnDisabled()
    {
        next = null;
        AdManager.InterstitialDismissedEvent.Remove(End);
    }

    private void End()
    {
        var goOn = next;
        next = null;
        Destroy();
        goOn?.Invoke();
    }
}
