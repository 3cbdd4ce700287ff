/*
 * Fills the profile screen from the stored player data and saves a changed name when the screen
 * closes. Refresh rewrites the totals, the best times and the list of cars, and it runs each time
 * the pane is about to be shown. The car list can also be rebuilt alone, which happens on
 * CarsChangedEvent while the pane is enabled. A missing time travels as NoTimeString from
 * GetFormattedTime to ShowTime, which recognises it by comparison.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The player's name, what they have achieved so far, and all their cars.</summary>
public sealed class ProfilePane : Pane
{
    /// <summary>
    /// Both a text to show and a mark for "no time": ShowTime compares with it, so a caller must
    /// pass this very text to get the dim colour.
    /// </summary>
    public const string NoTimeString = "--.--";
    public const string CarItemOdd = "Prefabs/ProfileCarItemOdd";
    public const string CarItemEven = "Prefabs/ProfileCarItemEven";

    public required OnScreenKeyboardField playerNameField;
    public required Label carsOwnedDisplay;
    public required Label quarterTimeDisplay;
    public required Label halfTimeDisplay;
    public required Label totalDistanceDisplay;
    public required Label totalCashDisplay;
    public required Label totalPremiumDisplay;
    public required Picture unlockedTierDisplay;
    public required Stack carList;
    public required ScrollFrame carFrame;

    /// <summary>The best times of each tier.</summary>
    public required ProfileTierItem[] tierItems;

    /// <summary>The table of the tiers.</summary>
    public required SceneObject times;

    /// <summary>Stands in its place until the first race.</summary>
    public required SceneObject noTimes;

    /// <summary>
    /// The rows now in the list. Its count picks the next template, and ClearCarList uses it to
    /// find what to destroy.
    /// </summary>
    private readonly List<ProfileCarItem> carItems = [];

    public override void WillShow()
    {
        base.WillShow();
        Refresh();
        // Comes after Refresh, which has just built the rows anew.
        carFrame.ScrollToStart();
    }

    public override void WillHide()
    {
        base.WillHide();
        // A blank name is dropped, and an unchanged one is not stored again. After a blank entry
        // the next Refresh puts the stored name back into the field.
        if (playerNameField.text != PlayerData.Name && !string.IsNullOrWhiteSpace(playerNameField.text))
        {
            PlayerData.SetName(playerNameField.text);
        }
    }

    public override void Refresh()
    {
        playerNameField.SetText(PlayerData.Name);
        carsOwnedDisplay.Text = $"{CarManager.Instance.GetPlayerCarCount()}";
        ShowTime(quarterTimeDisplay, GetFormattedTime(ProfileData.overallBestTime, RaceDistance.Quarter));
        ShowTime(halfTimeDisplay, GetFormattedTime(ProfileData.overallBestTime, RaceDistance.Half));
        totalDistanceDisplay.Text = FormatHelper.FormatMiles(ProfileData.TotalDistance);
        totalCashDisplay.Text = FormatHelper.FormatAmount(ProfileData.TotalCash);
        totalPremiumDisplay.Text = FormatHelper.FormatAmount(ProfileData.TotalPremium);
        unlockedTierDisplay.Sprite = MenuSprites.GetTierSprite(RaceManager.Instance.ClampedUnlockedTier);
        // One time in either distance is enough. With a half-mile time only, the table appears and
        // the quarter-mile places show "--.--".
        var hasTimes = ProfileData.overallBestTime is { BestQuarterTime: > 0 } or { BestHalfTime: > 0 };
        times.SetActive(hasTimes);
        noTimes.SetActive(!hasTimes);
        for (var i = 0; i < tierItems.Length; i++)
        {
            // Rows and stored times are paired by index, so tierBestTimes needs at least as many
            // entries as there are rows.
            var best = ProfileData.tierBestTimes[i];
            tierItems[i].SetTimes(GetFormattedTime(best, RaceDistance.Quarter), GetFormattedTime(best, RaceDistance.Half));
        }
        CreateCarList();
    }

    public static string GetFormattedTime(BestTimePair timePair, RaceDistance distance)
    {
        // Any distance other than Quarter reads the half-mile time.
        var time = distance == RaceDistance.Quarter ? timePair.BestQuarterTime : timePair.BestHalfTime;
        // Zero or less counts as not yet driven.
        return time > 0 ? FormatHelper.FormatTimeMillis(time, leadingZero: true) : NoTimeString;
    }

    /// <summary>Writes a time; one that is missing stays in the background.</summary>
    public static void ShowTime(Label display, string time) =>
        (display.Text, display.Color) = (time, time == NoTimeString ? Palette.Steel : Palette.Headlight);

    public void CreateCarList()
    {
        // The old rows go first; otherwise a second call would add every car again, and the
        // alternation would start from the old count.
        ClearCarList();
        foreach (var car in CarManager.Instance.GetPlayerCars())
        {
            // Counts the rows already made, so three cars get Even, Odd, Even. A row that fails to
            // spawn is not counted and does not disturb the pattern.
            var template = carItems.Count % 2 == 0 ? CarItemEven : CarItemOdd;
            if (CreationHelper.SpawnLocal<ProfileCarItem>(template, carList.Transform) is { } item)
            {
                item.Set(
                    car.Data.displayName,
                    $"{car.GetRating()}",
                    LocalizationManager.GetText("profile_best_car", GetFormattedTime(car.BestTime, RaceDistance.Quarter)));
                // The text is set even without a quarter-mile time and would then contain "--.--",
                // so the label is hidden in that case.
                item.bestTimeDisplay.Object.SetActive(car.BestTime.BestQuarterTime > 0);
                carItems.Add(item);
            }
        }
    }

    public void ClearCarList()
    {
        // Destroys the scene objects before the list forgets them; after Clear there would be no
        // reference left to reach them by.
        carItems.ForEach(static item => item.Object.Destroy());
        carItems.Clear();
    }

    public void NameAction() => playerNameField.ToggleKeyboard(true);

    protected override void OnEnabled() => CarManager.CarsChangedEvent.Add(CreateCarList);

    protected override void OnDisabled() => CarManager.CarsChangedEvent.Remove(CreateCarList);
}
