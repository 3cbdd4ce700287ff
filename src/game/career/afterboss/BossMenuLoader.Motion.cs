/*
 * Plays what moves after a won race, in two stages. Animate ticks the step and lets a shine run
 * over the boss, and the continue button appears when the shine ends. AnimateBossChange then dims
 * the beaten boss, swaps figure and words for the next boss's, and announces an opened mode.
 * Delayed calls and tweens overlap on one timeline, so a changed delay has to be checked against
 * the others. The race state and the elements must be set before Animate runs.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.RaceScene;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

// What moves after a won race.
public sealed partial class BossMenuLoader
{
    private const float TickDelay = 1;
    private const float ShineDelay = 1.2f;
    private const float EntryDelay = 1.5f;
    private const float EntrySize = 3;
    private const float BannerSize = 20;
    private const float SlideWay = 1000;
    private const float RiseWay = 700;

    /// <summary>Brakes hard at the end, like a car before a line.</summary>
    private static readonly Ease nextBossEase = Ease.OutQuint;

    public ImprovedAudioSource? woosh1 { get; init; }

    public ImprovedAudioSource? woosh2 { get; init; }

    public ImprovedAudioSource? grat { get; init; }

    private static void Shine(Picture picture, float progress) => picture.Renderer.Material.Set("_Progress", progress);

    /// <summary>
    /// The offset is set before Invalidate, so the element is marked as changed with its new place
    /// already stored.
    /// </summary>
    private static void Slide(Element part, Vector2 offset)
    {
        part.Offset = offset;
        part.Invalidate();
    }

    private void Animate()
    {
        // After a loss the button shows at once. After a win it waits for the shine, which starts
        // at 1.2 s and takes 0.3 s, so it appears after about 1.5 s.
        ToggleContinue(!hasPlayerWon);
        if (!hasPlayerWon)
        {
            return;
        }
        checkboxGroup.AnimateForNext(TickDelay);
        Invoke(PlayGrat, TickDelay);
        Tweens.Run(-0.4f, 1.4f, 0.3f, progress => Shine(bossPic, progress)).After(ShineDelay).OnComplete(EnableContinue).OwnedBy(this);
    }

    private void EnableContinue() => ToggleContinue(true);

    private void ToggleContinue(bool shown) => continueButton.Object.SetActive(shown);

    /// <summary>Sends the beaten boss off and brings the next one in.</summary>
    private void AnimateBossChange()
    {
        Log.Info("Last sub boss");
        bossChangeAnimPlayed = true;
        // AnimNewBossEntry brings the button back on both of its ways out, with or without a next
        // boss.
        ToggleContinue(false);
        speechBubble.Object.SetActive(false);
        tierBossProgress.AnimateForNext(0.3f);
        bossPic.ColorTo(new Color(0.5f, 0.5f, 0.5f), 0.4f);
        Invoke(AnimNewBossEntry, EntryDelay);
        Invoke(PlayWoosh2, 1);
        if (!bossCompletion.isLast)
        {
            // Both slides measure from this one resting place, so the text returns exactly to
            // where it stood. The words change between the slides, while the group is 1000 units
            // aside.
            var home = textGroup.Offset;
            var away = home + new Vector2(SlideWay, 0);
            Tweens.Sequence().OwnedBy(this)
                .AppendWait(EntryDelay)
                .Append(Tweens.Run(0, 1, 0.3f, way => Slide(textGroup, Vector2.Lerp(home, away, way))).With(Ease.InCirc).OwnedBy(this))
                .Append(SwapTextToNew)
                .AppendWait(0.2f)
                .Append(Tweens.Run(1, 0, 0.3f, way => Slide(textGroup, Vector2.Lerp(home, away, way))).With(Ease.OutCirc).OwnedBy(this));
        }
        if (OpenedMode != null)
        {
            ShowOpenedMode();
        }
    }

    private void ShowOpenedMode()
    {
        // The caller has checked OpenedMode, so the mode has a value here.
        var (_, mode, text) = Openings[currentRaceData.id];
        openedModePic.Sprite = ArtFiles.Icon(MapItem.GetIcon(mode!.Value));
        openedModeDisplay.Refresh(text);
        new_race_type.Object.SetActive(true);
        new_race_type.Transform.LocalScale = new Vector3(BannerSize, BannerSize, 1);
        new_race_type.Transform.ScaleTo(1, 0.3f);
    }

    private void AnimNewBossEntry()
    {
        // ElementAtOrDefault gives null past the last boss. Then, or when the face has no picture,
        // the old figure stays and only the button returns.
        var next = currentRaceGroup.bossPicIds.ElementAtOrDefault(currentRaceGroup.CurrentBoss + 1);
        if (next == null || Faces.Whole(next) is not { } face)
        {
            EnableContinue();
            return;
        }
        var home = bossPic.Offset;
        Tweens.Run(0, RiseWay, 0.25f, way => Slide(bossPic, home + new Vector2(0, way))).With(Ease.InQuad).OwnedBy(this)
            .OnComplete(() => bossPic.Object.SetActive(false));
        nextBossPic.Sprite = face;
        nextBossPic.Color = Color.White.WithAlpha(0);
        nextBossPic.Object.SetActive(true);
        nextBossPic.Transform.LocalScale = new Vector3(EntrySize);
        nextBossPic.Transform.ScaleTo(1, 0.3f).With(nextBossEase).After(0.2f);
        nextBossPic.FadeTo(1, 0.5f).After(0.2f);
        // This is the last tween of the entry: 0.4 s of delay and 0.5 s of shine put the button
        // back 0.9 s after the entry starts.
        Tweens.Run(-0.4f, 1.4f, 0.5f, progress => Shine(nextBossPic, progress)).After(0.4f).OnComplete(EnableContinue).OwnedBy(this);
        Invoke(PlayWoosh1, 0.2f);
    }

    private void SwapTextToNew()
    {
        var next = currentRaceGroup.races[currentRaceGroup.CurrentTotalStep + 1];
        bossNameDisplay.Text = next.opponent?.Name ?? "";
        descriptionDisplay.Refresh(next.entryTextId);
        speechBubble.Object.SetActive(true);
    }

    private void PlayWoosh1() => woosh1?.Play();

    private void PlayWoosh2() => woosh2?.Play();

    private void PlayGrat() => grat?.Play();
}
