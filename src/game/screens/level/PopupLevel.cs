using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Celebrates a new level. The menu has paid its reward before the panel opens.</summary>
public sealed class PopupLevel : Window, IEscapeBackable
{
    private const float GlowTurnTime = 5;
    private const float ButtonsBelow = 200;
    private const float ButtonsTime = 0.5f;

    /// <summary>Over how many units the numbers fade at the ends of their band.</summary>
    private const float BandSoftness = 20;

    public required Transform glow;

    /// <summary>The new level's number, which pulses once it has arrived.</summary>
    public required Transform levelLabel;

    public required Label oldLevelDisplay;
    public required Label newLevelDisplay;
    public required Label rewardDisplay;

    /// <summary>The ends of the band in which the numbers are to be seen.</summary>
    public required Transform topCutoffPoint;

    public required Transform botCutoffPoint;
    public required Transform buttonGroup;

    /// <summary>Plays each time the panel opens.</summary>
    public required ClipPlayer animation;

    private Vector3 initialLevelLabelScale;
    private Vector3 initialButtonGroupPos;
    private Tween? pulse;
    private int shareLevel;
    private bool shared;
    private Action? onCloseAction;

    public int reward { get; private set; }

    public void Show(int level, PlayerLevelData levelData, Action? onCloseAction)
    {
        this.onCloseAction = onCloseAction;
        shareLevel = level;
        reward = levelData.reward;
        SetActive(true);
        (oldLevelDisplay.Text, newLevelDisplay.Text) = ($"{level - 1}", $"{level}");
        rewardDisplay.Text = $"+{reward}";
        Begin();
        Analytics.ReportEvent(
            "next_level",
            new Analytics.EventParam(Analytics.Target.EngineService, "next_level_soft", PlayerData.Cash),
            new Analytics.EventParam(Analytics.Target.EngineService, "next_level_hard", PlayerData.PremiumCurrency),
            new Analytics.EventParam(Analytics.Target.EngineService, "next_level_versus", PlayerData.VersusCurrency));
    }

    public void CollectRewardAction() => CollectReward();

    public void CollectReward() => Close();

    public void ShareAction()
    {
        if (!Device.IsConnected())
        {
            PopupManager.CreateInfoPopup(null, null, "popup_no_net_label", "popup_no_net");
            return;
        }
        Log.Info("Trying to share level");
        if (!shared)
        {
            // Whoever is asked to log in first hasn't shared it yet.
            shared = SocialMedia.FBIsLoggedIn;
            SocialMedia.ShareLevel(shareLevel);
        }
    }

    public void Close()
    {
        SetActive(false);
        shared = false;
        onCloseAction?.Invoke();
    }

    public void EscapeButtonAction() => Close();

    /// <summary>Lets the new number breathe.</summary>
    public void StartMovingLevelUp()
    {
        pulse = Tweens.Sequence()
            .Append(levelLabel.ScaleTo(initialLevelLabelScale * 1.1f, 0.25).With(Ease.OutSine))
            .Append(levelLabel.ScaleTo(initialLevelLabelScale * 0.9f, 0.5).With(Ease.InOutSine))
            .Append(levelLabel.ScaleTo(initialLevelLabelScale, 0.25).With(Ease.InSine))
            .LoopForever();
    }

    /// <summary>Brings the buttons in.</summary>
    public void AnimEnded() => buttonGroup.LocalMoveYTo(initialButtonGroupPos.Y, ButtonsTime);

    public void PlaySound1() => MenuAudio.instance?.PlayWinImpact();

    public void PlaySound2() => MenuAudio.instance?.PlayGratification();

    public void PlaySound3() => MenuAudio.instance?.PlayWoosh2();

    protected override void OnCreated()
    {
        initialLevelLabelScale = levelLabel.LocalScale;
        initialButtonGroupPos = buttonGroup.LocalPosition;
        glow.TurnBy(new Vector3(0, 0, 360), GlowTurnTime).With(Ease.Linear).LoopForever();
    }

    protected override void OnLate()
    {
        var band = new Vector4(topCutoffPoint.Position.Y, botCutoffPoint.Position.Y, BandSoftness, 0);
        oldLevelDisplay.Renderer.Material.Set("_CutoffY", band);
        newLevelDisplay.Renderer.Material.Set("_CutoffY", band);
    }

    /// <summary>Puts everything back to where the celebration starts, as the panel may open several times in a row.</summary>
    private void Begin()
    {
        pulse?.Kill();
        levelLabel.LocalScale = initialLevelLabelScale;
        buttonGroup.LocalPosition = initialButtonGroupPos - new Vector3(0, ButtonsBelow, 0);
        // The new number waits below the band.
        newLevelDisplay.Color = newLevelDisplay.Color.WithAlpha(0);
        newLevelDisplay.FadeTo(1, 0.1f).After(0.5f);
        animation.Stop();
        animation.Play();
    }
}
