/*
 * Shows whether a video can pay for a boosted race, how many were used and how long until the
 * count starts over. It redraws when enabled and then about once a second, reading the state from
 * AdRewards each time. The redraw also starts a new period when the old one has run out, so it
 * changes shared data as well as the display.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Offers a boosted race for a video, a few times a day and one at a time.</summary>
public sealed class MechanicAdButton : MenuButton
{
    private float updateTimer;

    public required ButtonElement look { get; init; }

    public required SceneObject activeLayer { get; init; }

    public required SceneObject inactiveLayer { get; init; }

    public required Label inactiveText { get; init; }

    public required Label raceCountDisplay { get; init; }

    public required Label timerDisplay { get; init; }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateDisplay();
    }

    protected override void OnFrame()
    {
        updateTimer += GameEngine.Time.FrameTime;
        if (updateTimer >= 1)
        {
            // Takes off one second instead of clearing, so the remainder counts on: 1.02 becomes
            // 0.02. After a long frame of 3.5 the next frames each redraw until less than 1 is
            // left.
            updateTimer--;
            UpdateDisplay();
        }
    }

    private void UpdateDisplay()
    {
        // Must come before the counts are read below. The new period runs one day from this
        // moment, not from midnight.
        if (AdRewards.AdMechanicRacesReset < GameEngine.Clock.LocalNow)
        {
            AdRewards.AdMechanicRacesReset = GameEngine.Clock.LocalNow.AddDays(1);
            AdRewards.AdMechanicRacesUsed = 0;
        }
        var isUsedUp = AdRewards.AdMechanicRacesUsed >= MechanicPane.MostVideoRaces;
        var isActive = !isUsedUp && !AdRewards.AdMechanicRaceActive;
        activeLayer.SetActive(isActive);
        inactiveLayer.SetActive(!isActive);
        look.State = isActive ? ButtonState.Normal : ButtonState.Disabled;
        // Being used up takes precedence over a race still active. The text is set even while its
        // layer is hidden.
        inactiveText.Text = LocalizationManager.GetText(isUsedUp ? "mechanic_video_none" : "mechanic_video_active");
        var left = AdRewards.AdMechanicRacesReset - GameEngine.Clock.LocalNow;
        raceCountDisplay.Text = LocalizationManager.GetText(
            "mechanic_video_used", $"{AdRewards.AdMechanicRacesUsed}", $"{MechanicPane.MostVideoRaces}");
        timerDisplay.Text = LocalizationManager.GetText("mechanic_video_reset", $"{left.Hours}:{left.Minutes:00}:{left.Seconds:00}");
    }
}
