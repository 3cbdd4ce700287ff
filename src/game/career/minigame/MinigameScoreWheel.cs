using System.Collections;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The dial that sweeps up to the score of the lucky race.</summary>
public sealed class MinigameScoreWheel : Component
{
    private const float Delay = 0.5f;

    /// <summary>The pane to which the sweep tells what it has reached.</summary>
    public MinigamePane? pane;

    public required Transform arrow { get; init; }

    public required CircularColoredBar fill { get; init; }

    /// <summary>Seconds that a sweep takes, however far it goes.</summary>
    public required float animationDuration { get; init; }

    /// <summary>The pointer's angles at no score and at the last prize.</summary>
    public required float zeroRot { get; init; }

    public required float fullRot { get; init; }

    /// <summary>The filled part of the dial at each prize, from 0 to 1.</summary>
    public required float[] rewardFills { get; init; }

    public bool animRunning { get; private set; }

    public void StartAnimationForScore(int score)
    {
        if (!animRunning)
        {
            Point(0);
            if (score > 0)
            {
                animRunning = true;
                StartCoroutine(Sweep(GetFill(score)));
            }
        }
    }

    public void StopAnimation()
    {
        StopAllCoroutines();
        animRunning = false;
    }

    private IEnumerator Sweep(float target)
    {
        yield return Wait.Seconds(Delay);
        var reward = MinigameController.GetRewardId();
        for (float time = 0; time < animationDuration; time += GameEngine.Time.FrameTime)
        {
            var filled = target * time / animationDuration;
            Point(filled);
            if (reward >= 0 && filled >= rewardFills[reward])
            {
                MarkReward(ref reward);
            }

            yield return null;
        }

        Point(target);
        MarkReward(ref reward);
        animRunning = false;
        pane?.Refresh();
    }

    private void MarkReward(ref int reward)
    {
        if (reward >= 0)
        {
            pane?.SetAchievedBackground();
            reward = -1;
        }
    }

    /// <summary>Between two prizes the dial follows the score evenly.</summary>
    private float GetFill(int score)
    {
        var (lowerScore, lowerFill) = (0, 0f);
        foreach (var (tier, fill) in MinigameController.currentRewards.Zip(rewardFills))
        {
            if (score < tier.scoreRequirement)
            {
                return lowerFill + ((fill - lowerFill) * (score - lowerScore) / (tier.scoreRequirement - lowerScore));
            }

            (lowerScore, lowerFill) = (tier.scoreRequirement, fill);
        }

        return lowerFill;
    }

    private void Point(float filled)
    {
        arrow.LocalEulerAngles = new(0, 0, zeroRot + ((fullRot - zeroRot) * filled));
        fill.SetColorStart(1, filled, refresh: true);
    }
}
