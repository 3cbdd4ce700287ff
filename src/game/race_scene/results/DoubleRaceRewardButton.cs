using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Offers the cash of a race a second time for a video, a few times in each period.</summary>
public sealed class DoubleRaceRewardButton : MenuButton
{
    private float updateTimer;

    public required ButtonElement look { get; init; }

    /// <summary>Seen while there is something to earn.</summary>
    public required SceneObject active { get; init; }

    /// <summary>Seen until the next period begins.</summary>
    public required SceneObject inactive { get; init; }

    public required Label timerText { get; init; }

    public required Label totalText { get; init; }

    public required Label usedText { get; init; }

    private static int Allowance => RemoteConfig.Instance.DoubleRewardsAllowedInPeriod;

    public void SetRaceCompleted() => Show(AdRewards.AdDoubleRaceCount < Allowance);

    public void SetRewardText(string text) => totalText.Text = text;

    /// <summary>The doubled sum is the player's, and each race pays twice at most.</summary>
    public void SetAdWatched(int total)
    {
        SetRewardText(FormatHelper.FormatAmount(total));
        Show(isActive: true);
        look.State = ButtonState.Disabled;
    }

    public void SetDisabled() => SetActive(false);

    protected override void OnFrame()
    {
        if (AdRewards.AdDoubleRaceReset < GameEngine.Clock.LocalNow)
        {
            AdRewards.AdDoubleRaceReset = GameEngine.Clock.LocalNow.AddHours(RemoteConfig.Instance.DoubleRewardsPeriodLength);
            AdRewards.AdDoubleRaceCount = 0;
            SetRaceCompleted();
        }
        updateTimer += GameEngine.Time.FrameTime;
        if (updateTimer >= 1)
        {
            updateTimer--;
            Refresh();
        }
    }

    private void Show(bool isActive)
    {
        SetActive(true);
        active.SetActive(isActive);
        inactive.SetActive(!isActive);
        look.State = isActive ? ButtonState.Normal : ButtonState.Disabled;
        Refresh();
    }

    private void Refresh()
    {
        var left = AdRewards.AdDoubleRaceReset - GameEngine.Clock.LocalNow;
        timerText.Text = $"{(int)left.TotalHours}:{left.Minutes:00}:{left.Seconds:00}";
        usedText.Text = $"{AdRewards.AdDoubleRaceCount}/{Allowance}";
    }
}
