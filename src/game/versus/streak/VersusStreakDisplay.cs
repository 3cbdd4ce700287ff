/*
 * Shows a tier's streak as a count, a bar, a countdown and a row of reward cards. RefreshForTier
 * reads everything from VersusManager and rebuilds the row's state through RefreshRewards, which
 * also stops a running animation. AnimateForNext plays a win on the existing cards and ends in the
 * same refresh, so the stored state has the last word. It needs an earlier RefreshForTier, which
 * creates the cards and remembers the tier that claims use too.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The day's wins: how many there are, what each pays, and how long the day still lasts.</summary>
public sealed class VersusStreakDisplay : Component
{
    /// <summary>
    /// Distance from one card's centre to the next, wider than the card itself.
    /// </summary>
    private const float rewardItemWidth = 170;
    /// <summary>
    /// An enlarged card is 132 * 1.3 = 171.6 wide and still clears its neighbours: the half widths
    /// 85.8 and 66 make 151.8, below the 170 between centres.
    /// </summary>
    private const float currentItemScale = 1.3f;
    private const float StepTime = 0.5f;

    /// <summary>Steps that stand beside the current one where the row has an end.</summary>
    private const int StepsBeforeEnd = 2;

    private readonly List<VersusRewardItem> rewardItems = [];
    private Sequence? seq;
    private int tier;

    public required Label streakDisplay { get; init; }

    public required ProgressBar streakProgressBar { get; init; }

    public required Label streakTimeDisplay { get; init; }

    /// <summary>Carries the rewards and rolls with them.</summary>
    public required HorizontalRoller roller { get; init; }

    /// <summary>Where the carrier stands while the current step is far from both ends.</summary>
    public required float rewardItemStartX { get; init; }

    private static VersusManager Versus => VersusManager.Instance;

    /// <summary>How far the row of rewards is moved so that the current one stands in the middle.</summary>
    public static float GetRewardPositionOffset(int step, int stepCount)
    {
        // With 7 steps this is 3: steps 0 and 1 give 340 and 170, steps 2 and 3 give 0, and steps
        // 4 to 6 give -170, -340 and -510. In a very short row the test for the beginning wins.
        var beforeEnd = stepCount - (2 * StepsBeforeEnd);
        return step < StepsBeforeEnd ? rewardItemWidth * (StepsBeforeEnd - step)
            : step > beforeEnd ? -rewardItemWidth * (step - beforeEnd)
            : 0;
    }

    public void RefreshForTier(int tier)
    {
        // Kept for ClaimItem and for the refresh that ends an animation, neither of which is told
        // the tier.
        this.tier = tier;
        var (step, max) = (Versus.GetStreakStep(tier), Versus.GetStreakMax(tier));
        streakDisplay.Text = $"{step}/{max}";
        // The cast comes before the division; whole numbers would give 0 until the streak is full.
        streakProgressBar.Set((float)step / max);
        RefreshTime();
        ReinvokeRepeating(RefreshTime, 0.9f, 1);
        // Without data for the tier the count, bar and time are still updated, but the cards stay
        // as they were.
        if (Versus.GetStreakData(tier) is { } data)
        {
            RefreshRewards(step, data, Versus.GetRewardsToClaim(tier));
        }
    }

    /// <summary>Shows that a step was won, and moves on to the next.</summary>
    public void AnimateForNext(int currentStep, int maxStep)
    {
        // Here maxStep is the last index, not the count. An earlier animation is stopped even when
        // the step lies beyond the end and nothing new is played.
        StopAnim();
        if (currentStep > maxStep)
        {
            return;
        }
        var item = rewardItems[currentStep];
        item.AnimateShowCheckmark(StepTime);
        seq = Tweens.Sequence().OwnedBy(this).AppendWait(StepTime);
        // The last step has no successor, so it gets just its checkmark, a wait and the refresh.
        // Otherwise the parts run in turn, 0.5 seconds each: wait, shrink, roll, then grow the
        // next card while its padlock fades, 2 seconds in all.
        if (currentStep < maxStep)
        {
            var next = rewardItems[currentStep + 1];
            seq.Append(item.Transform.ScaleTo(1, StepTime))
                .Append(roller.Transform.LocalMoveXTo(PlaceFor(currentStep + 1, maxStep + 1), StepTime))
                .Append(() => next.AnimateHidePadlock(StepTime))
                .Append(next.Transform.ScaleTo(currentItemScale, StepTime).With(Ease.OutBack));
        }
        seq.Append(() => RefreshForTier(tier));
    }

    /// <summary>Pays the reward of a won step, once.</summary>
    public void ClaimItem(int step)
    {
        VersusStreakPayout.ClaimReward(tier, step);
        // Reads the claimable steps again, so the button goes away once the paid step is no longer
        // among them.
        RefreshForTier(tier);
    }

    private void RefreshTime() => streakTimeDisplay.Text =
        $"{LocalizationManager.GetText("ends_in_vs")} {FormatHelper.FormatSeconds(Math.Max(0, Versus.DailyStreakRemainingSeconds))}";

    private void RefreshRewards(int step, VersusStreakData data, IReadOnlyList<int> toClaim)
    {
        StopAnim();
        var count = data.rewards.Length;
        CreateRewardItems(count);
        // A full streak has step equal to count, which is no valid index; the last card then stays
        // the enlarged one. There must be at least one reward, because Clamp throws when its upper
        // bound is below the lower.
        var current = Math.Clamp(step, 0, count - 1);
        for (var i = 0; i < count; i++)
        {
            var item = rewardItems[i];
            // With 7 rewards and step 3, cards 0 to 2 are finished, 3 is open and 4 to 6 are
            // locked; with step 7 all are finished and none is locked.
            item.Set(i, finished: i < current || step >= count, locked: i > current, data.rewards[i]);
            item.SetClaimable(toClaim.Contains(i));
            item.Transform.LocalScale = new Vector3(i == current ? currentItemScale : 1);
        }
        (roller.start, roller.end) = (PlaceFor(count - 1, count), PlaceFor(0, count));
        // The position is set directly on the transform, so the roller must be told to take it
        // over, after its bounds are in place. With 7 cards and a start of -510 these are -1020
        // and -170.
        roller.Transform.SetLocalPositionX(PlaceFor(current, count));
        roller.ForceRefreshCurrentPosition();
    }

    private float PlaceFor(int step, int count) => rewardItemStartX + GetRewardPositionOffset(step, count);

    private void CreateRewardItems(int totalItems)
    {
        // Cards are only ever added, each one spacing after the last; a tier with fewer steps
        // hides the surplus for later use.
        while (rewardItems.Count < totalItems)
        {
            var item = VersusRewardItem.Create(this, roller.Transform, roller);
            item.Transform.LocalPosition = new Vector3(rewardItemWidth * rewardItems.Count, 0, 0);
            rewardItems.Add(item);
        }
        for (var i = 0; i < rewardItems.Count; i++)
        {
            rewardItems[i].SetActive(i < totalItems);
        }
    }

    private void StopAnim()
    {
        seq?.Kill();
        seq = null;
    }
}
