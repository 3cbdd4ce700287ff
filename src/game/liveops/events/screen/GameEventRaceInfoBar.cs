/*
 * Describes the next race of an event: its number, what it asks of the car, the difficulty, the
 * fuel and the progress. Create builds the bar from the parts that RaceInfoBarScreen provides, and
 * GameEventDetails calls SetRaceInfo on each refresh that finds a race. The texts depend on
 * whether the race lends a car; if not, the car that RaceStart chooses is checked against the
 * requirements.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The next race of a live event at the foot of its screen, with the button that starts it.</summary>
public sealed class GameEventRaceInfoBar : Component
{
    private const float PictureSize = 150;

    public required Label raceNameDisplay { get; init; }

    /// <summary>What the race asks of the car.</summary>
    public required Label requirementDisplay { get; init; }

    public required RaceInfoDisplayGroup infoDisplays { get; init; }

    public required Label fuelCostDisplay { get; init; }

    public required ProgressBar progressBar { get; init; }

    public required Label progressDisplay { get; init; }

    public required RaceButton raceButton { get; init; }

    public required Picture eventPic { get; init; }

    /// <summary>
    /// Hands out the whole bar for the caller to place; the component lives on it, so both are
    /// shown and hidden together.
    /// </summary>
    public static GameEventRaceInfoBar Create(out Element bar)
    {
        var name = Ui.Text("", TextStyles.Title.Sized(42).Cut()).Wide(Length.Fill);
        var requirement = Ui.Text("", TextStyles.Text.In(Palette.Soft).Right());
        var sign = Ui.Picture(null, 90, 90);
        // Left out on narrow screens to make room for the texts; SetRaceInfo still sets its
        // sprite, which then isn't seen.
        var picture = Ui.Over(Ui.Round(8, Color.Hex("17202A")), sign).Sized(PictureSize, PictureSize).Hidden(!ScreenLayout.IsWide);
        var progress = RaceInfoBarScreen.CreateProgress(out var progressBar, out var figures);
        var info = RaceInfoDisplayGroup.Create();
        var start = RaceInfoBarScreen.CreateStart(out _, out var fuel, out var button);
        var texts = Ui.Column(8, Ui.Row(16, name, requirement).Wide(Length.Fill), progress, info.GetComponent<Element>()!).Wide(Length.Fill);
        bar = RaceInfoBarScreen.CreateBar(Ui.Row(24, picture, texts, start));
        return bar.Object.AddComponent(new GameEventRaceInfoBar
        {
            raceNameDisplay = name,
            requirementDisplay = requirement,
            infoDisplays = info,
            fuelCostDisplay = fuel,
            progressBar = progressBar,
            progressDisplay = figures,
            raceButton = button,
            eventPic = sign,
        });
    }

    public void SetRaceInfo(EventRaceData race, ActiveGameEvent gameEvent)
    {
        var sign = MenuSprites.GetGameEventRaceInfoBarPic(gameEvent.eventId);
        // Steps count from zero, so step 0 is shown as race 1.
        raceNameDisplay.Text = LocalizationManager.GetText("liveops_race_count", $"{race.step + 1}");
        // Where the car is lent, the player's own doesn't matter.
        var car = race.IsCarLent ? null : RaceStart.ChooseCar(race);
        requirementDisplay.Text = race.IsCarLent ? "" : GetRequirement(race);
        // Red only if a car was chosen and fails the requirements. A lent car or no car at all
        // leaves the soft colour.
        requirementDisplay.Color = car == null || race.IsCarValid(car) ? Palette.Soft : Palette.Stop;
        infoDisplays.SetInfo(race);
        // A lent car gives nothing to compare, so the difficulty is shown as unknown with the
        // event's sign. The wrong-car notice is only for the wrong model; other unmet requirements
        // show just in the colour above.
        if (race.IsCarLent)
        {
            infoDisplays.SetUnknownDifficultyPic(sign);
            infoDisplays.SetUnknownDifficultyText();
        }
        else if (car != null && !race.IsModelValid(car))
        {
            infoDisplays.ShowWrongCar();
        }
        fuelCostDisplay.Text = $"{FuelTank.GetCost(race)}";
        progressBar.Set(race.Progress);
        // Counts the steps before this race, so it is one behind the number in the name: at step 4
        // of 10 the name says 5 and this says 4 / 10.
        progressDisplay.Text = $"{race.step} / {race.parent!.MaxStep}";
        eventPic.Sprite = sign;
    }

    /// <summary>
    /// Names one requirement, the first that applies from the exact car down to the tier. A race
    /// that asks for a car and a part level shows only the car, and one without any requirement
    /// gets the text for all tiers.
    /// </summary>
    private static string GetRequirement(EventRaceData race) =>
        race.HasRequiredCar ? Describe("liveops_premium_requirements", CarManager.Instance.GetCar(race.reqCarId)?.displayName ?? "")
        : race.HasRequiredPartLevel ? Describe("liveops_tuning_requirements", $"{race.reqPartsLevel}")
        : race.HasRequiredSubPartRarity ? Describe("liveops_rarity_requirements", LocalizationHelper.GetSubPartRarityName(race.GetRequiredSubPartRarity()))
        : race.HasRequiredCarTier ? Describe("liveops_xtier_requirements", race.allowedTiers)
        : Describe("liveops_alltier_requirements");

    private static string Describe(string id, params string[] parameters) => LocalizationManager.GetText(id, parameters);
}
