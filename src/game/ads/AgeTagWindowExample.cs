/*
 * Asks for a birth date on three wheels and hands it to the advertisement filter. AgeGate calls
 * Show, waits until isShown turns false and then destroys the window. Turning the month or year
 * wheel adapts the day wheel, so the three numbers form a real date when SetAge reads them. Show
 * and Hide keep the visible part, isShown and the back key block in step.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Ads;

namespace VortaRun.Game;

/// <summary>The window in which the player enters a birth date; it goes only with a valid one.</summary>
public sealed class AgeTagWindowExample : Component, IAgeWindow
{
    private const int EarliestYear = 1900;
    /// <summary>
    /// The difference in years must exceed this, so 18 is the first that counts.
    /// </summary>
    private const int AdultYears = 17;

    /// <summary>While the window is open, the back key does nothing.</summary>
    public static ref bool blockBackqueue => ref EscapeButtonHandler.IsBlocked;

    /// <summary>Everything that the player sees of the window.</summary>
    public required SceneObject parent { get; init; }

    /// <summary>Says that the date cannot be a birthday.</summary>
    public required SceneObject errorText { get; init; }

    public required DateWheel dayDropdown { get; init; }

    public required DateWheel monthDropdown { get; init; }

    public required DateWheel yearDropdown { get; init; }

    public bool isShown { get; private set; }

    private static DateTime Today => GameEngine.Clock.LocalNow.Date;

    public void Show()
    {
        SelectDefaultDate();
        HideError();
        parent.SetActive(true);
        isShown = true;
        blockBackqueue = true;
        Analytics.AgeTageShowEvent();
    }

    public void Hide()
    {
        parent.SetActive(false);
        isShown = false;
        blockBackqueue = false;
    }

    /// <summary>Takes the chosen date for the player's birthday.</summary>
    public void SetAge()
    {
        var birthday = new DateTime(yearDropdown.Number, monthDropdown.Number, dayDropdown.Number);
        // A wheel with half-typed digits still holds its last valid number, so the date alone
        // would not show that the player sees something else. Today itself is refused as well.
        if (birthday >= Today || dayDropdown.IsUnfinished || monthDropdown.IsUnfinished || yearDropdown.IsUnfinished)
        {
            errorText.SetActive(true);
            return;
        }

        AdHelper.SetAgeFilter(birthday);
        Hide();
        Analytics.AgeTageAcceptEvent((Today.Year - birthday.Year > AdultYears).ToBit());
    }

    public void HideError() => errorText.SetActive(false);

    protected override void OnCreated()
    {
        monthDropdown.Turned = OnMonthOrYearChange;
        yearDropdown.Turned = OnMonthOrYearChange;
        dayDropdown.Turned = HideError;
    }

    /// <summary>
    /// Without a usable default the date is 1 January of year 1, which the year wheel clamps to
    /// 1900. Year and month come first because the length of the month depends on them; the day is
    /// selected last, within its new range.
    /// </summary>
    private void SelectDefaultDate()
    {
        AgeTagConfig config = AgeTagManager.currentConfig ?? AgeTagManager.defaultConfig;
        var isSet = DateTime.TryParseExact(
            config.DefaultDate, "dd.MM.yyyy", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date);
        if (!isSet || !config.AutoComplete)
        {
            date = DateTime.MinValue;
        }

        yearDropdown.SetRange(EarliestYear, Today.Year);
        monthDropdown.SetRange(1, 12);
        yearDropdown.Select(date.Year);
        monthDropdown.Select(date.Month);
        // Select does not raise Turned, so the day range has to be set by hand.
        OnMonthOrYearChange();
        dayDropdown.Select(date.Day);
    }

    private void OnMonthOrYearChange()
    {
        HideError();
        // Shortening the range pulls the day along: 31 becomes 28 when the month turns to February
        // 2023.
        dayDropdown.SetRange(1, DateTime.DaysInMonth(yearDropdown.Number, monthDropdown.Number));
    }
}
