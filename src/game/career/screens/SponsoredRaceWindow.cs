/*
 * Shows a sponsored race with its car, difficulty and costs, and sends the player on to the race
 * or to the car dealer. Build puts the window together once, and ShowFor fills it for a race,
 * which the car properties and GoAction then read. If the car is missing, GoAction opens the shop
 * and sets isWaitingForCar. Resume uses that flag to show the same race again once the car can
 * drive.
 */
using VortaRun.Rules;
using VortaRun.Simulation;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Tells what a sponsor wants and pays before the player spends anything on it, and leads to the race or to its car.</summary>
public sealed class SponsoredRaceWindow : Window, IEscapeBackable
{

    /// <summary>
    /// Null until the first ShowFor, so nothing that reads the car or the race may run before it.
    /// </summary>
    private LimitedRaceData race = null!;

    /// <summary>The player has gone for the car and finds the race again on coming back with it.</summary>
    private bool isWaitingForCar;

    public required CarPicture picture { get; init; }

    public required Label carName { get; init; }

    public required RaceInfoDisplayGroup info { get; init; }

    /// <summary>Says what the player still needs.</summary>
    public required TMProFontLabel note { get; init; }

    public required Element costs { get; init; }

    public required Label fuelCost { get; init; }

    public required RaceButton button { get; init; }

    private static CarManager Cars => CarManager.Instance;

    private static MenuControl Menu => MenuControl.instance!;

    private CarData Car => Cars.GetCar(race.requiredCarId)!;

    /// <summary>
    /// Ownership is checked before the player's car is fetched, so null stands for a car not owned.
    /// A car still on its way counts as owned.
    /// </summary>
    private PlayerCar? OwnedCar => Cars.IsCarOwned(race.requiredCarId) ? Cars.GetPlayerCar(race.requiredCarId) : null;

    /// <summary>
    /// The pattern also fails on null, so this is false both for a missing car and for one still
    /// being delivered.
    /// </summary>
    private bool CanRace => OwnedCar is { IsBeingDelivered: false };

    public static SponsoredRaceWindow Build()
    {
        // The picture keeps a height of 0.625 of its width, so 360 gives 225 and 290 gives 181.25.
        var (width, pictureWidth) = ScreenLayout.IsWide ? (1140, 360) : (960, 290);
        var picture = CarPicture.Create(pictureWidth, pictureWidth * 0.625f);
        var (name, note) = (Ui.Text("", TextStyles.Title.Cut()).Wide(Length.Fill), Ui.Text("", TextStyles.Body).Wide(Length.Fill));
        var info = RaceInfoDisplayGroup.Create();
        var start = RaceInfoBarScreen.CreateStart(out var costs, out var fuelCost, out var button);
        var cancel = Ui.Button(ButtonColor.Grey, "").Saying("popup_no_thanks").Sized(260, 72);
        var texts = Ui.Column(
            10,
            Ui.Text("", TextStyles.Label).Localized("map_desc_limited"),
            name,
            info.Object.GetComponent<Element>()!,
            note).Wide(Length.Fill);
        var content = Ui.Column(
            28,
            Ui.Row(28, picture, texts).Wide(Length.Fill),
            Ui.Row(0, cancel, Ui.Space(Length.Fill, 1), start).Wide(Length.Fill));
        var window = Ui.Over(Ui.Surface(Ui.WindowSurface), content.Padded(36).Wide(Length.Fill)).Wide(width).AddWindow(new SponsoredRaceWindow
        {
            picture = picture,
            carName = name,
            info = info,
            note = note.Object.AddComponent<TMProFontLabel>(),
            costs = costs,
            fuelCost = fuelCost,
            button = button,
        });
        // The two actions are methods of the window, so they can be connected only after it has
        // been created.
        button.SetAction(window.GoAction);
        cancel.Calls(window.Hide);
        return window;
    }

    public void ShowFor(LimitedRaceData race)
    {
        (this.race, isWaitingForCar) = (race, false);
        // Without an owned car the time comes from a new PlayerCar of the required model, so the
        // difficulty can be shown before the purchase.
        var difficulty = RaceChances.GetDifficulty(race, (OwnedCar ?? new PlayerCar(race.requiredCarId)).GetSimdTime(race.distance));
        picture.ShowForSale(race.requiredCarId);
        carName.Text = Car.displayName;
        info.SetInfo(race, difficulty);
        note.SetLabelText(GetNote(difficulty));
        fuelCost.Text = $"{FuelTank.GetCost(race)}";
        // Costs appear only when the button leads straight to the race. Otherwise it leads to the
        // shop, and its label changes with it.
        costs.Object.SetActive(CanRace);
        button.body.Words.Object.GetComponent<TMProLocalizedLabel>()!.Refresh(CanRace ? "ui_race" : "popup_car_buy");
        Show();
    }

    /// <summary>Goes on with the race when its car has come meanwhile.</summary>
    public void Resume()
    {
        if (isWaitingForCar && CanRace)
        {
            ShowFor(race);
        }
        // Cleared even when the car has not come, so one trip to the shop gives one chance to
        // reopen the window.
        isWaitingForCar = false;
    }

    public void EscapeButtonAction() => Hide();

    public void GoAction()
    {
        Hide();
        if (!CanRace)
        {
            isWaitingForCar = true;
            Menu.dealerPane?.SetForSpecificCar(race.requiredCarId);
            Menu.ShowPane(PaneType.CarShop, canBackToPrevious: true);
            return;
        }
        // Multiplayer is tried first where it can be used. When GoRaceMultiplayer returns false,
        // the same race starts through the menu instead.
        if (!MultiplayerController.CanUseMultiplayer() || !MultiplayerController.GoRaceMultiplayer(race))
        {
            Menu.GoRace(race);
        }
    }

    /// <summary>
    /// Collects up to two sentences, the price of a missing car and the need for upgrades, and
    /// joins them with a space. When neither applies the note is an empty string.
    /// </summary>
    private string GetNote(RaceDifficulty difficulty)
    {
        var sentences = new List<string>();
        // The var pattern matches whatever GetPrice returns and only names it. The price is not
        // asked for when the player already owns the car.
        if (OwnedCar == null && CarOffer.GetPrice(Car) is var price && price.CanBePaid())
        {
            var currency = price.GetDistinctCurrencyType();
            // The no-break space keeps the currency sign and the amount on one line.
            sentences.Add(LocalizationManager.GetText(
                "sponsored_buy_car", $"{MenuSprites.GetCurrencyTextTag(currency, 0)}\u00A0{FormatHelper.FormatAmount(price.GetCurrency(currency))}"));
        }
        if (difficulty >= RaceDifficulty.Difficult)
        {
            sentences.Add(LocalizationManager.GetText("sponsored_needs_upgrades"));
        }
        return string.Join(' ', sentences);
    }
}
