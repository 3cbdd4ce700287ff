using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceScene;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Career;

/// <summary>Lets a boss have the last word after a race, shows who comes next and what has opened, then leads back to the menu.</summary>
public sealed partial class BossMenuLoader : Component
{
    private const int MenuFrameRate = 60;

    /// <summary>What a boss race opens, by its id.</summary>
    private static readonly Dictionary<int, (NewFeatureTrigger Trigger, MapItem.Type? Mode, string ModeText)> Openings = new()
    {
        [2] = (NewFeatureTrigger.BossRaceWon, null, ""),
        [4] = (NewFeatureTrigger.BossRaceWonID4, MapItem.Type.Minigame, "map_label_minigame"),
        [9] = (NewFeatureTrigger.BossRaceWonID9, MapItem.Type.RaceLimited, "map_label_limited"),
        [13] = (NewFeatureTrigger.BossRaceWonID13, MapItem.Type.GameEvent, "ui_live_events"),
        [18] = (NewFeatureTrigger.BossRaceWonID18, MapItem.Type.Versus, "versus_mode"),
    };

    // Stands as it did before the race.
    private BossRaceGroup currentRaceGroup = null!;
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

    private bool DecidesBoss => bossCompletion.currentStep + 1 == bossCompletion.totalSteps;

    /// <summary>Goes on: to the next boss if there is one to be seen, or else to the menu.</summary>
    public void ContinueAction()
    {
        if (hasPlayerWon && !bossChangeAnimPlayed && DecidesBoss && (!bossCompletion.isLast || OpenedMode != null))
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
        if (!Global.Initialized)
        {
            yield return Global.EnsureInitialized();
        }
        Setup();
        Animate();
        GameEngine.Time.TargetFrameRate = MenuFrameRate;
    }

    private MapItem.Type? OpenedMode => Openings.TryGetValue(currentRaceData.id, out var opening) ? opening.Mode : null;

    private void Setup()
    {
        hasPlayerWon = Race.current?.HasPlayerWon() ?? true;
        var tier = Race.current?.raceData.Tier ?? 1;
        currentRaceGroup = Race.current?.GetBosses() ?? RaceManager.Instance.GetTierData(tier).bossRaceGroup.At(totalStep: 1);
        currentRaceData = Race.current?.raceData as BossRaceData ?? currentRaceGroup.GetCurrentRace();
        bossCompletion = currentRaceGroup.GetCurrentBossCompletion();

        raceNameDisplay.Refresh(currentRaceData.NameId ?? "");
        descriptionDisplay.Refresh(hasPlayerWon ? currentRaceData.winTextId : currentRaceData.loseTextId);
        speechBubble.Object.SetActive(BossDialogue.IsNew(currentRaceGroup, hasPlayerWon ? "1" : "0"));
        bossNameDisplay.Text = currentRaceData.opponent?.Name ?? "";
        bossPic.Sprite = Faces.Whole(currentRaceGroup.MapPicId);
        tierPic.Sprite = MenuSprites.GetTierSprite(tier);
        checkboxGroup.Set(bossCompletion.totalSteps, bossCompletion.currentStep);
        tierBossProgress.Setup(currentRaceGroup.CurrentBoss, currentRaceGroup.bossPicIds);
        if (hasPlayerWon && Openings.TryGetValue(currentRaceData.id, out var opening))
        {
            NewFeatureIndicatorController.ActiveTrigger(opening.Trigger);
        }
    }
}
