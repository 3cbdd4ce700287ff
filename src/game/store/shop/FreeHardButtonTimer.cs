/*
 * Refreshes the button when it is enabled and then about once a second in unscaled time, enabling
 * it when no wait remains.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Says on the button of the free gold how long it takes until there is some again.</summary>
public sealed class FreeHardButtonTimer : Component
{
    private float updateDelay;

    public required ButtonElement button;

    public void Refresh()
    {
        var remaining = FreeGoldVideo.Remaining;
        var isReady = remaining <= TimeSpan.Zero;
        button.State = isReady ? ButtonState.Normal : ButtonState.Disabled;
        // Whole hours are not wrapped into days: 25 hours, 1 minute and 5 seconds show as
        // 25:01:05.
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
            // Taking off one second keeps the remainder, so 1.02 leaves 0.02 and the beat does not
            // drift.
            updateDelay--;
            Refresh();
        }
    }
}
