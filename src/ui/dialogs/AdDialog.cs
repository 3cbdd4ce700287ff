using VortaRun.Engine;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>An advertisement in front of everything else. It can be closed at any time; a video is worth its reward only at its end.</summary>
public sealed class AdDialog : Component, IEscapeBackable
{
    private const float SecondsToSettle = 0.5f;

    private double openedAt;
    private int shownShot = -1;

    public required AdScreen Screen { get; init; }

    public required Action<ServiceScreenAnswer> Closed { get; init; }

    /// <summary>The pictures of the advertisement, one after the other.</summary>
    public required Element[] Shots { get; init; }

    /// <summary>The lights that pass by.</summary>
    public required AdLights Lights { get; init; }

    /// <summary>Tells how long the reward takes.</summary>
    public required Label RewardText { get; init; }

    public required IconButton CloseButton { get; init; }

    /// <summary>Leads on; with a video only once it has earned its reward.</summary>
    public required ButtonElement CollectButton { get; init; }

    /// <summary>How much of a video has been played.</summary>
    public required ProgressBar Progress { get; init; }

    private double Seconds => GameEngine.Clock.RealTime - openedAt;

    private bool IsOver => Seconds >= Screen.SecondsToAccept;

    public static AdDialog Open(AdScreen screen, Action<ServiceScreenAnswer> closed) => AdDialogBuilder.Build(screen, closed);

    /// <summary>Leaves the advertisement, with the reward if it is earned.</summary>
    public void EscapeButtonAction() => Object.Destroy();

    protected override void OnCreated()
    {
        openedAt = GameEngine.Clock.RealTime;
        EscapeButtonHandler.Register(this);
        Show();
    }

    protected override void OnFrame() => Show();

    // Also when the dialog disappears with everything else: somebody waits for the answer.
    protected override void OnDestroyed()
    {
        EscapeButtonHandler.Deregister(this);
        Closed(new ServiceScreenAnswer(Screen.IsRewarded && IsOver, []));
    }

    private void Show()
    {
        var seconds = Seconds;
        Lights.Move((float)seconds);
        ShowShot(Screen.IsRewarded ? Math.Min((int)(seconds * Shots.Length / Screen.SecondsToAccept), Shots.Length - 1) : 0);
        if (Screen.IsRewarded)
        {
            Progress.Set((float)Math.Min(seconds / Screen.SecondsToAccept, 1));
            CollectButton.Object.SetActive(IsOver);
            RewardText.Text = IsOver
                ? LocalizationManager.GetText("ad_reward_earned")
                : LocalizationManager.GetText("ad_reward_in", $"{Math.Ceiling(Screen.SecondsToAccept - seconds)}");
        }
    }

    private void ShowShot(int number)
    {
        if (shownShot == number)
        {
            return;
        }

        shownShot = number;
        for (var i = 0; i < Shots.Length; i++)
        {
            Shots[i].Object.SetActive(i == number);
        }

        Element shot = Shots[number];
        Tweens.Run(-60, 0, SecondsToSettle, way => shot.Slide = new(way, 0)).With(Ease.OutCubic).Unscaled().OwnedBy(shot);
    }
}
