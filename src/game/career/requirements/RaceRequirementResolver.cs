/*
 * Turns a refused race into a popup whose buttons lead to a remedy. ResolveRequirements stores
 * what the race asks for, lets RaceRequirementRules pick an answer and opens the matching popup.
 * The select and buy actions run later, when the player presses a button, and read the stored
 * requirements then; the popup for lowering levels carries its own values instead. ShowInGarage
 * and ShowDealer are static and use nothing stored, so they also work without a refusal before
 * them.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Explains to the player why a race refuses the car, and leads to one that may enter.</summary>
public sealed class RaceRequirementResolver
{
    private const string Tag = "[RaceReqResolver] ";
    private const string WrongCarTitle = "popup_car_invalid_label";
    private const string BuyText = "popup_car_invalid_buy";
    private const string OwnedText = "popup_car_invalid_owned";
    private const string BuyButton = "popup_car_buy";
    private const string SelectButton = "popup_car_select";

    /// <summary>What the last refused race asks for; the answers to its popup read it.</summary>
    public RaceRequirementGroup? currentRaceRequirements { get; private set; }

    /// <summary>
    /// Looked up at each use, so the menu must exist before any method that leads somewhere is
    /// called.
    /// </summary>
    private static MenuControl Menu => MenuControl.instance!;

    /// <summary>
    /// Expects a car that the race has already refused. An answer without a case here is logged and
    /// opens no popup.
    /// </summary>
    public void ResolveRequirements(RaceData race, CarParams carParams, CarData carData)
    {
        // Stored before any popup opens, since the popup's actions take no arguments and find the
        // race only through this property. It is not cleared afterwards; the next refusal replaces
        // it.
        var requirements = currentRaceRequirements = new RaceRequirementGroup(race);
        var answer = RaceRequirementRules.Resolve(requirements, carData);
        Log.Info($"{Tag}{race.Variant} race refuses car {carData.id}: {answer}");
        switch (answer)
        {
            case RaceRequirementAnswer.SelectRequiredCar or RaceRequirementAnswer.SelectTierCar:
                SpawnPopup(OwnedText, SelectButton, SelectCarForRequirements);
                break;
            case RaceRequirementAnswer.BuyRequiredCar:
                SpawnPopup(BuyText, BuyButton, BuySpecificCar);
                break;
            case RaceRequirementAnswer.BuyTierCar:
                SpawnPopup(BuyText, BuyButton, BuyTierCar);
                break;
            case RaceRequirementAnswer.LowerLevels:
                // Relies on the rules giving this answer only when the race has a rating cap;
                // without one, Value throws.
                AskToLowerLevels(race, carParams.Rating, requirements.ratingRequired!.Value);
                break;
            case RaceRequirementAnswer.ExplainPartLevel:
                Explain("liveops_tuning_title", "liveops_upgrade_popup", $"{requirements.partLevelRequired}");
                break;
            case RaceRequirementAnswer.ExplainSubPartRarity:
                Explain(
                    "liveops_rarity_title",
                    "liveops_subparts_popup",
                    LocalizationHelper.GetSubPartRarityName(requirements.subPartRarityRequired!.Value));
                break;
            case RaceRequirementAnswer.ExplainOtherCar:
                Explain(WrongCarTitle, BuyText);
                break;
        }
    }

    /// <summary>Takes the required car, or the best one of the allowed tiers.</summary>
    public void SelectCarForRequirements()
    {
        if (currentRaceRequirements is not { } requirements)
        {
            Log.Warning(Tag + "Trying to select car for no requirements!");
        }
        else if (requirements.carRequired is not { } carId)
        {
            // No single car is named, so any car of the allowed tiers will do and the garage
            // opens. A named car is instead swapped in on the spot, and the current pane is only
            // refreshed.
            ShowCarInGarage(requirements.allowedTiers);
        }
        else if (CarManager.Instance.IsCarOwned(carId))
        {
            CarManager.Instance.CurrentPlayerCarId = carId;
            Menu.RefreshCurrentPane();
        }
        else
        {
            Log.Warning(Tag + "Trying to select not owned car");
        }
    }

    public void BuySpecificCar()
    {
        if (currentRaceRequirements?.carRequired is { } carId)
        {
            // The pane is told what to show before it opens. Without a dealer pane this step is
            // skipped and the shop is still requested.
            Menu.dealerPane?.SetForSpecificCar(carId);
            Menu.ShowPane(PaneType.CarShop, canBackToPrevious: true);
        }
        else
        {
            Log.Warning(Tag + "Invalid specific car buy attempt");
        }
    }

    public void BuyTierCar()
    {
        if (currentRaceRequirements is { } requirements)
        {
            ShowDealer(requirements.raceData);
        }
        else
        {
            Log.Warning(Tag + "Invalid specific tier buy attempt");
        }
    }

    /// <summary>Puts a car into use and shows it with a way back to the race, which the map keeps in sight.</summary>
    public static void ShowInGarage(PlayerCar car)
    {
        // Kept across the assignment, so that whatever choosing a car does to the map's tier is
        // undone before the garage opens.
        var town = MapPane.lastChosenTier;
        CarManager.Instance.CurrentPlayerCar = car;
        MapPane.lastChosenTier = town;
        ShowGarage();
    }

    /// <summary>Shows the best cars for sale that may enter a race, of the tiers that are open if those may.</summary>
    public static void ShowDealer(RaceData race)
    {
        var requirements = new RaceRequirementGroup(race);
        // With tiers 2 to 4 allowed and 3 unlocked, this gives 3. With only 4 allowed and 2
        // unlocked it gives 2, which may not enter, so the check below goes back to 4 and shows a
        // tier that is still closed.
        var tier = Math.Min(requirements.GetHighestAllowedTier(), RaceManager.Instance.ClampedUnlockedTier);
        if (!requirements.IsTierAllowed(tier))
        {
            tier = requirements.GetHighestAllowedTier();
        }
        Menu.dealerPane?.SetForSpecificTier(tier);
        Menu.ShowPane(PaneType.CarShop, canBackToPrevious: true);
    }

    private static void ShowCarInGarage(int[] allowedTiers)
    {
        if (CarManager.Instance.GetBestPlayerCarForTiers(allowedTiers) is { } best)
        {
            ShowInGarage(CarManager.Instance.GetPlayerCar(best)!);
        }
        else
        {
            // Reached when no best car is found for these tiers. The garage then opens on the last
            // tier in the array, which must not be empty if there is a garage pane.
            Log.Info(Tag + "Car's being delivered");
            (Menu.garagePane as GaragePane)?.ForceTier(allowedTiers[^1]);
            ShowGarage();
        }
    }

    private static void ShowGarage()
    {
        if (Menu.garagePane is GaragePane garage)
        {
            // Set before the garage is shown, so that the pane already knows it when it appears.
            garage.IsChoosingForRace = true;
        }
        Menu.ShowGarage();
    }

    /// <summary>
    /// Refusing is not a plain close: it adds a single truck offer. Only the orange button differs
    /// between callers.
    /// </summary>
    private static void SpawnPopup(string bodyId, string confirmLabelId, Action confirmAction) => PopupManager.Ask(new Question(
        WrongCarTitle,
        bodyId,
        PopupButtonParams.Refuse(ShowMonsterSingleOffer),
        PopupButtonParams.Orange(confirmLabelId, confirmAction)));

    private static void ShowMonsterSingleOffer() => TruckOffers.Add(MonsterOfferType.Single);

    /// <summary>
    /// The buttons capture the cap and the race themselves, so a later refusal can't change what
    /// they do. The orange one adjusts the car and starts the race, the last one opens the upgrades
    /// with the cap, and the first has no action.
    /// </summary>
    private static void AskToLowerLevels(RaceData race, int rating, int cap) => PopupManager.Say(
        GameConstants.CharAgent,
        new Question(
            "",
            "",
            PopupButtonParams.Grey("popup_okay"),
            PopupButtonParams.Orange("popup_modified_auto", () => Menu.AutoAdjustAndGoRace(cap)),
            PopupButtonParams.Grey("popup_modified_manual", () => Menu.ShowQuickUpgrades(cap, race.targetTime, race.Tier)))
        {
            // Built by hand because the body joins three texts, each number goes through
            // FormatAmount and the cap has a colour of its own; title and body ids stay empty.
            BodyText = $"{LocalizationManager.GetText("popup_your_overall", FormatHelper.FormatAmount(rating))}\n"
                + $"<#E48900>{LocalizationManager.GetText("popup_max_overall", FormatHelper.FormatAmount(cap))}</color>\n"
                + LocalizationManager.GetText("subparts_limited_race"),
        },
        big: true);

    /// <summary>
    /// Offers no remedy, just a button to close. The parameters go to the body text; a call without
    /// any passes an empty array.
    /// </summary>
    private static void Explain(string titleId, string bodyId, params string[] parameters) => PopupManager.Ask(
        new Question(titleId, bodyId, PopupButtonParams.Grey("popup_ok")) { BodyParameters = parameters });
}
