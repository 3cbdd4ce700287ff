using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One line of what a race has paid; a rolling sign uncovers it.</summary>
public sealed class ResultsReward : Component
{
    private const float CountDelay = 0.5f;
    private const float SwollenScale = 1.1f;
    private const float Turns = 1080;

    private float currentCount;

    public required Label rewardDisplay { get; init; }

    public Label? label { get; init; }

    /// <summary>Rolls in from the right to its place.</summary>
    public required Picture icon { get; init; }

    /// <summary>Seconds until the amount stands.</summary>
    public float animTime { get; init; } = 1;

    /// <summary>From where the sign comes.</summary>
    public float posOffset { get; init; } = 600;

    public void SetActive(bool active) => Object.SetActive(active);

    public void SetCurrency(CurrencyType currency) => rewardDisplay.Color = MenuSprites.Instance.GetCurrencyColor(currency);

    /// <summary>Shows an amount at once.</summary>
    public void Set(float amount)
    {
        currentCount = amount;
        rewardDisplay.Text = FormatHelper.FormatAmount((int)currentCount);
    }

    /// <summary>Lets the line appear and count up after a while.</summary>
    public void SetAnimated(int reward, float delay)
    {
        SetActive(true);
        Set(0);
        Roll(delay);
        var countTime = animTime - CountDelay;
        Tweens.Run(0, reward, countTime, Set).After(delay + CountDelay).OwnedBy(this);
        Tweens.Sequence()
            .Append(Tweens.Run(1, SwollenScale, countTime * 0.75f, Swell))
            .Append(Tweens.Run(SwollenScale, 1, countTime * 0.25f, Swell))
            .After(delay + CountDelay).OwnedBy(this);
    }

    /// <summary>The amount grows away from its sign.</summary>
    private void Swell(float scale)
    {
        rewardDisplay.Transform.LocalScale = new Vector3(scale);
        rewardDisplay.Slide = new Vector2((scale - 1) * rewardDisplay.Size.X / 2, 0);
    }

    private void Roll(float delay)
    {
        // A sign right beside its amount is out of the way before that counts.
        var rollTime = label == null ? CountDelay : animTime;
        icon.Color = icon.Color.WithAlpha(0);
        icon.FadeTo(1, 0.1f).After(delay);
        SlideSign(posOffset);
        Tweens.Run(posOffset, 0, rollTime, SlideSign).After(delay).OwnedBy(this).OnComplete(() => Uncover(float.NegativeInfinity));
        // Upright again before it reaches the first digit, it doesn't brush it.
        icon.Transform.TurnBy(new Vector3(0, 0, Turns), rollTime * 0.8f).After(delay);
    }

    private void SlideSign(float way)
    {
        icon.Slide = new Vector2(way, 0);
        // A turning sign reaches further than its edge.
        Uncover(icon.Transform.Position.X + (icon.Size.X * 0.7f));
    }

    /// <summary>Shows of the words only what lies to the right.</summary>
    private void Uncover(float left)
    {
        rewardDisplay.Renderer.PropertyBlock.Set("_CutoffX", left);
        label?.Renderer.PropertyBlock.Set("_CutoffX", left);
    }
}
