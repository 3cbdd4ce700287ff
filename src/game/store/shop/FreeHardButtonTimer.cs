using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Store;

/// <summary>Says on the button of the free gold how long it takes until there is some again.</summary>
public sealed class FreeHardButtonTimer : Component
{
    private static readonly TimeSpan Period = TimeSpan.FromHours(12);

    private float updateDelay;

    public required ButtonElement button;

    /// <summary>How long the player has to wait; nothing or less when a video pays now.</summary>
    public static TimeSpan Remaining => Period - (GameEngine.Clock.LocalNow - PlayerData.LastFreeHardAdWatched);

    public void Refresh()
    {
        var remaining = Remaining;
        var isReady = remaining <= TimeSpan.Zero;
        button.State = isReady ? ButtonState.Normal : ButtonState.Disabled;
        button.Words.Text = isReady
            ? LocalizationManager.GetText("ui_free_currency")
            : $"{(int)remaining.TotalHours}:{remaining.Minutes:00}:{remaining.Seconds:00}";
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnFrame()
    {
        updateDelay += GameEngine.Time.UnscaledFrameTime;
        if (updateDelay > 1)
        {
            updateDelay--;
            Refresh();
        }
    }
}
