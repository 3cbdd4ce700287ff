/*
 * Fills the loading screen of a boss race from the current race and from the boss group of its
 * tier. Setup shows names, text, pictures and progress while the race button is hidden. GameLoaded
 * then swaps the spinner for that button, so the screen waits for the player here instead of
 * hiding itself as NormalRaceLoader does.
 */
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Covers the way into a race against a boss, who speaks once before each of them; the player says when it begins.</summary>
public sealed class BossRaceLoader : RaceLoader
{
    public required Picture bossPic { get; init; }

    public required Picture tierPic { get; init; }

    public required Label raceNameDisplay { get; init; }

    public required Label bossNameDisplay { get; init; }

    public required Label descriptionDisplay { get; init; }

    /// <summary>The bubble around what the boss says.</summary>
    public required Element speechBubble { get; init; }

    public required RaceInfoDisplayGroup infoDisplayGroup { get; init; }

    public required CheckboxGroup checkboxes { get; init; }

    public required TierBossProgressIndicator tierProgress { get; init; }

    public required Element raceButton { get; init; }

    public required Element loadingSpinner { get; init; }

    public override void GameLoaded()
    {
        base.GameLoaded();
        loadingSpinner.Object.SetActive(false);
        raceButton.Object.SetActive(true);
    }

    protected override void Setup()
    {
        // Needs a current race whose data is a BossRaceData; with any other kind the cast throws.
        var race = (BossRaceData)Race.current!.raceData;
        var group = RaceManager.Instance.GetTierData(race.Tier).bossRaceGroup;
        var completion = group.GetCurrentBossCompletion();
        raceNameDisplay.Localized(group.MapNameId);
        // A race without an opponent shows an empty name.
        bossNameDisplay.Text = race.opponent?.Name ?? "";
        descriptionDisplay.Localized(race.entryTextId);
        infoDisplayGroup.SetInfo(Race.current);
        checkboxes.Set(completion.totalSteps, completion.currentStep);
        bossPic.Sprite = Faces.Whole(group.MapPicId);
        tierPic.Sprite = MenuSprites.GetTierSprite(race.Tier);
        // Hidden until GameLoaded, so that the player cannot start a race that is still loading.
        raceButton.Object.SetActive(false);
        tierProgress.Setup(group.CurrentBoss, group.bossPicIds);
        speechBubble.Object.SetActive(BossDialogue.IsNew(group, "loader"));
    }
}
