/*
 * Runs the scene after a boss race from one startup routine: Setup reads the race and fills the
 * elements, then Animate plays the win. All race state is a snapshot from before the result
 * counts, so the next race or boss is found by adding one. After a win that leads on, the first
 * press of the button runs AnimateBossChange and the second loads the menu; otherwise the first
 * press loads it. The button is hidden while an animation that ends in EnableContinue is running.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Lets a boss have the last word after a race, shows who comes next and what has opened, then leads back to the menu.</summary>
public sealed class BossMenuLoader : Component
{
    private const int MenuFrameRate = 60;
    private const float TickDelay = 1;
    private const float ShineDelay = 1.2f;
    private const float EntryDelay = 1.5f;
    private const float EntrySize = 3;
    private const float BannerSize = 20;
    private const float SlideWay = 1000;
    private const float RiseWay = 700;

    /// <summary>Brakes hard at the end, like a car before a line.</summary>
    private static readonly Ease nextBossEase = Ease.OutQuint;

    /// <summary>What a boss race opens, by its id.</summary>
    private static readonly Dictionary<int, Opening> Openings = new()
    {
        [2] = new(NewFeatureTrigger.BossRaceWon, null, ""),
        [4] = new(NewFeatureTrigger.BossRaceWonID4, MapItem.Type.Minigame, "map_label_minigame"),
        [9] = new(NewFeatureTrigger.BossRaceWonID9, MapItem.Type.RaceLimited, "map_label_limited"),
        [13] = new(NewFeatureTrigger.BossRaceWonID13, MapItem.Type.GameEvent, "ui_live_events"),
        [18] = new(NewFeatureTrigger.BossRaceWonID18, MapItem.Type.Versus, "versus_mode"),
    };

    // Stands as it did before the race.
    private BossRaceGroup currentRaceGroup = null!;
    /// <summary>
    /// Setup fills this and the fields below; the properties that judge the race depend on them and
    /// must not be read earlier.
    /// </summary>
    private BossRaceData currentRaceData = null!;
    private BossCompletion bossCompletion;
    private bool hasPlayerWon;
    private bool bossChangeAnimPlayed;

    public required Picture bossPic { get; init; }

    public required Label bossNameDisplay { get; init; }

    public required Picture nextBossPic { get; init; }

    public required Picture tierPic { get; init; }

    public required LocalizedLabel raceNameDisplay { get; init; }

    public required LocalizedLabel descriptionDisplay { get; init; }

    /// <summary>The bubble around what the boss says.</summary>
    public required Element speechBubble { get; init; }

    /// <summary>The boss's name and words, which make room for the next boss's.</summary>
    public required Element textGroup { get; init; }

    public required CheckboxGroup checkboxGroup { get; init; }

    public required TierBossProgressIndicator tierBossProgress { get; init; }

    public required ButtonElement continueButton { get; init; }

    /// <summary>The kind of race that the win has opened.</summary>
    public required Picture openedModePic { get; init; }

    public required LocalizedLabel openedModeDisplay { get; init; }

    /// <summary>Announces it.</summary>
    public required Element new_race_type { get; init; }

    public ImprovedAudioSource? woosh1 { get; init; }

    public ImprovedAudioSource? woosh2 { get; init; }

    public ImprovedAudioSource? grat { get; init; }

    /// <summary>
    /// Steps count from 0 and this one is not yet counted as won. With 3 steps, currentStep 2 gives
    /// 2 + 1 == 3, so this race settles the boss; currentStep 1 does not.
    /// </summary>
    private bool DecidesBoss => bossCompletion.currentStep + 1 == bossCompletion.totalSteps;

    /// <summary>Whether the beaten boss makes room for somebody or something.</summary>
    private bool LeadsOn => DecidesBoss && (!bossCompletion.isLast || OpenedMode != null);

    /// <summary>What the race opens, unless it could be raced already or is switched off.</summary>
    private Opening? Opened =>
        Openings.TryGetValue(currentRaceData.id, out var opening)
        && !(opening.Mode is { } mode && (SpecialRacesRaceItem.IsOnMainScreen(mode) || SpecialRacesRaceItem.IsSwitchedOff(mode)))
            ? opening
            : null;

    /// <summary>
    /// Null also for an opening without a mode, such as race 2, which fires its trigger but has
    /// nothing to announce.
    /// </summary>
    private MapItem.Type? OpenedMode => Opened?.Mode;

    /// <summary>Goes on: to the next boss if there is one to be seen, or else to the menu.</summary>
    public void ContinueAction()
    {
        // The flag lets the boss change run once, so the next press falls through to the menu. A
        // loss, or a win that leaves the boss with steps to go, goes there directly.
        if (hasPlayerWon && !bossChangeAnimPlayed && LeadsOn)
        {
            AnimateBossChange();
        }
        else
        {
            GameEngine.Scenes.Load(SceneNames.Menu);
        }
    }

    protected override IEnumerator StartedRoutine()
    {
        // Setup reads race and tier data, so it waits for the global start-up when the scene is
        // entered before that has finished.
        if (!Global.Initialized)
        {
            yield return Global.EnsureInitialized();
        }
        // Setup comes first, because Animate decides by hasPlayerWon and advances the boxes and
        // the indicator from the state that Setup gives them.
        Setup();
        Animate();
        GameEngine.Time.TargetFrameRate = MenuFrameRate;
    }

    private void Setup()
    {
        // Without a current race the scene plays as a win in tier 1, with that tier's bosses set
        // to total step 1.
        hasPlayerWon = Race.current?.HasPlayerWon() ?? true;
        var tier = Race.current?.raceData.Tier ?? 1;
        currentRaceGroup = Race.current?.GetBosses() ?? RaceManager.Instance.GetTierData(tier).bossRaceGroup.At(totalStep: 1);
        // A race that is not a boss race gives null in the cast, and the group's current race
        // stands in for it.
        currentRaceData = Race.current?.raceData as BossRaceData ?? currentRaceGroup.GetCurrentRace();
        bossCompletion = currentRaceGroup.GetCurrentBossCompletion();

        raceNameDisplay.Refresh(currentRaceData.NameId ?? "");
        descriptionDisplay.Refresh(hasPlayerWon ? currentRaceData.winTextId : currentRaceData.loseTextId);
        // Asking IsNew also marks the line as said, so it must be asked only once per visit. The
        // text is filled in either way; only the bubble depends on the answer.
        speechBubble.Object.SetActive(BossDialogue.IsNew(currentRaceGroup, hasPlayerWon ? "1" : "0"));
        bossNameDisplay.Text = currentRaceData.opponent?.Name ?? "";
        bossPic.Sprite = Faces.Whole(currentRaceGroup.MapPicId);
        tierPic.Sprite = MenuSprites.GetTierSprite(tier);
        // Shows the steps as they were before the race; after a win AnimateForNext adds the new
        // one.
        checkboxGroup.Set(bossCompletion.totalSteps, bossCompletion.currentStep);
        tierBossProgress.Setup(currentRaceGroup.CurrentBoss, currentRaceGroup.bossPicIds);
        // Uses Opened and not OpenedMode, so that race 2, which has no mode, still fires its
        // trigger.
        if (hasPlayerWon && Opened is { } opening)
        {
            NewFeatureIndicatorController.ActiveTrigger(opening.Trigger);
        }
    }

    private static void Shine(Picture picture, float progress) => picture.Renderer.Material.Set("_Progress", progress);

    private static void Slide(Element part, Vector2 offset)
    {
        part.Offset = offset;
        part.Invalidate();
    }

    private void Animate()
    {
        ToggleContinue(!hasPlayerWon);
        if (!hasPlayerWon)
        {
            return;
        }
        checkboxGroup.AnimateForNext(TickDelay);
        Invoke(PlayGrat, TickDelay);
        // When the win leads on, AnimateBossChange advances this indicator later. Advancing it
        // here as well would move it twice, so only a decided boss with nothing to follow is
        // handled here.
        if (DecidesBoss && !LeadsOn)
        {
            tierBossProgress.AnimateForNext(TickDelay);
        }
        // The shine runs from 1.2 s to 1.5 s and its end shows the button, so the boss change
        // cannot be started by a press before that.
        Tweens.Run(-0.4f, 1.4f, 0.3f, progress => Shine(bossPic, progress)).After(ShineDelay).OnComplete(EnableContinue).OwnedBy(this);
    }

    private void EnableContinue() => ToggleContinue(true);

    private void ToggleContinue(bool shown) => continueButton.Object.SetActive(shown);

    /// <summary>Sends the beaten boss off and brings the next one in.</summary>
    private void AnimateBossChange()
    {
        Log.Info("Last sub boss");
        // Set before anything moves, so that the next press of the button leads to the menu.
        bossChangeAnimPlayed = true;
        ToggleContinue(false);
        speechBubble.Object.SetActive(false);
        tierBossProgress.AnimateForNext(0.3f);
        bossPic.ColorTo(new Color(0.5f, 0.5f, 0.5f), 0.4f);
        // Counted from the press: woosh at 1 s, then at 1.5 s the figures change and the text
        // starts to leave. The words are swapped at 1.8 s, and the text is back at 2.3 s.
        Invoke(AnimNewBossEntry, EntryDelay);
        Invoke(PlayWoosh2, 1);
        // The last boss has no successor whose words could be shown, and SwapTextToNew would look
        // for a race after the current one. The text therefore stays in place, even when a new
        // mode is announced.
        if (!bossCompletion.isLast)
        {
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
            NewPinAnimation();
        }
    }

    private void NewPinAnimation()
    {
        // Opened cannot be null here, nor its mode, since the caller has seen a value in
        // OpenedMode.
        var (_, mode, text) = Opened!;
        openedModePic.Sprite = ArtFiles.Icon(MapItem.GetIcon(mode!.Value));
        openedModeDisplay.Refresh(text);
        new_race_type.Object.SetActive(true);
        // Starts at 20 times its size and shrinks to normal within 0.3 s, as if stamped onto the
        // screen.
        new_race_type.Transform.LocalScale = new Vector3(BannerSize, BannerSize, 1);
        new_race_type.Transform.ScaleTo(1, 0.3f);
    }

    private void AnimNewBossEntry()
    {
        // Past the end of the list this is null. Without a next boss or a picture of one, the
        // button must still come back, or the player could not leave the scene.
        var next = currentRaceGroup.bossPicIds.ElementAtOrDefault(currentRaceGroup.CurrentBoss + 1);
        if (next == null || Faces.Whole(next) is not { } face)
        {
            EnableContinue();
            return;
        }
        // Taken before the tween starts, since Slide overwrites the offset on each step and the
        // way must be added to a fixed place.
        var home = bossPic.Offset;
        Tweens.Run(0, RiseWay, 0.25f, way => Slide(bossPic, home + new Vector2(0, way))).With(Ease.InQuad).OwnedBy(this)
            .OnComplete(() => bossPic.Object.SetActive(false));
        nextBossPic.Sprite = face;
        // Made transparent before it is switched on, so the figure does not flash up at triple
        // size during the 0.2 s before the fade begins.
        nextBossPic.Color = Color.White.WithAlpha(0);
        nextBossPic.Object.SetActive(true);
        nextBossPic.Transform.LocalScale = new Vector3(EntrySize);
        nextBossPic.Transform.ScaleTo(1, 0.3f).With(nextBossEase).After(0.2f);
        nextBossPic.FadeTo(1, 0.5f).After(0.2f);
        // Ends 0.9 s after the entry starts, about 2.4 s after the press. That is later than the
        // text's return at 2.3 s, so the button appears when all is at rest.
        Tweens.Run(-0.4f, 1.4f, 0.5f, progress => Shine(nextBossPic, progress)).After(0.4f).OnComplete(EnableContinue).OwnedBy(this);
        Invoke(PlayWoosh1, 0.2f);
    }

    private void SwapTextToNew()
    {
        // The group still stands at the race just won, so one step further is the next boss's
        // first race. If the win was total step 4, races[5] supplies the name and the entry line.
        var step = currentRaceGroup.CurrentTotalStep + 1;
        var next = currentRaceGroup.races[step];
        // The next boss may have another number of steps, so the total is read from the group as
        // it stands at that step, with none ticked yet.
        checkboxGroup.Set(currentRaceGroup.At(step).GetCurrentBossCompletion().totalSteps, 0);
        bossNameDisplay.Text = next.opponent?.Name ?? "";
        descriptionDisplay.Refresh(next.entryTextId);
        speechBubble.Object.SetActive(true);
    }

    private void PlayWoosh1() => woosh1?.Play();

    private void PlayWoosh2() => woosh2?.Play();

    private void PlayGrat() => grat?.Play();

    /// <summary>
    /// Mode is null when a win only fires a trigger. ModeText is the id of a text and goes through
    /// the localized label.
    /// </summary>
    private sealed record Opening(NewFeatureTrigger Trigger, MapItem.Type? Mode, string ModeText);
}
