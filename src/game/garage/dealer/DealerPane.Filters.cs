/*
 * Builds the list of tiers and turns a choice in it into the set of cars that the card steps
 * through. Scrolling or tapping goes through ElementChanged, which marks the item and remembers
 * its id; tapping the item already in the middle goes on to ShowFilteredCars. That method loads
 * the cars, picks the first one to show and switches the pane to the card. currentItemId holds a
 * filter's id before that and a car's id after it, so filterItemId keeps the filter.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

// The list of tiers: a first tap brings one to the middle, a second opens it.
public sealed partial class DealerPane
{
    /// <summary>
    /// Marks an id as a tier's: "T3" stands for tier 3. ShowFilteredCars also uses it to tell a
    /// tier's id from a car's.
    /// </summary>
    private const char TierPrefix = 'T';

    public required FilterList filterList;
    public required FilterDisplay filterDisplay;
    public required SceneObject filterGroup;
    public required SceneObject carGroup;

    /// <summary>The colour of the bosses' item while none of their cars can be had.</summary>
    public Color fadedColor = Palette.Steel;

    /// <summary>
    /// Stays null when the remote config leaves the bosses out of the list.
    /// </summary>
    private ButtonListItem? bossListItem;

    /// <summary>The filter to which the way back leads.</summary>
    private string filterItemId = "T1";

    public CarFilterType currentFilterType { get; private set; }

    /// <summary>The filter in the middle, or the first car of the one that is open.</summary>
    public string currentItemId { get; private set; } = "T1";

    /// <summary>The cars of the open filter.</summary>
    public CarData[] currentCars { get; private set; } = [];

    /// <summary>
    /// The bosses come right after the last race tier: with 5 tiers their number is 6.
    /// </summary>
    private static int BossTier => GameData.instance.raceTiers.Length + 1;

    private static bool AreBossCarsOpen => RaceManager.Instance.UnlockedTier > 1;

    public void ChooseCurrentFilterAction() => ShowFilteredCars(currentFilterType, currentItemId);

    /// <summary>Opens a filter on its first car, or on the promoted one.</summary>
    public void ShowFilteredCars(CarFilterType filter, string value)
    {
        Log.Info($"Trying to show cars by filter: {filter} - {value}");
        var id = value.TrimStart(TierPrefix);
        // While the bosses' cars are closed, a tap on their item leaves everything as it is.
        if (filter == CarFilterType.Tier && id == $"{BossTier}" && !AreBossCarsOpen)
        {
            return;
        }
        currentCars = Cars.GetCars(filter, id, excludeOwned: false);
        if (currentCars.Length == 0)
        {
            return;
        }
        // Only a player who came from the main screen lands on the promoted car; otherwise the
        // filter opens on its first.
        currentCarIndex = filter == CarFilterType.Tier && dealerEnteredFromMain ? FindPromotedCar(id) : 0;
        // Has to run before currentItemId is overwritten with a car's id. The prefix test keeps
        // the last tier when a car's id is already there.
        if (currentItemId.StartsWith(TierPrefix))
        {
            filterItemId = currentItemId;
        }
        currentItemId = currentCars[0].id;
        currentCar = currentCars[currentCarIndex];
        SetState(State.ShowCar);
    }

    private int FindPromotedCar(string tier)
    {
        var promoted = GetNormalPromoCarId(int.Parse(tier, CultureInfo.InvariantCulture));
        // Without a promoted car in the list FindIndex gives -1, and the first car is taken.
        return Math.Max(0, Array.FindIndex(currentCars, car => car.id == promoted));
    }

    private void BuildFilters()
    {
        filterList.Init();
        for (var tier = 1; tier <= (RemoteConfig.Instance.BossCarEnalbed ? BossTier : BossTier - 1); tier++)
        {
            if (ButtonListItem.CreateFilter() is not { } item)
            {
                return;
            }
            item.SetTier($"{tier}");
            item.SetAction(ButtonPressed);
            item.SetRoller(filterList);
            filterList.AddElement(item.Transform);
            if (tier == BossTier)
            {
                bossListItem = item;
            }
        }
        filterList.RefreshEnd();
        filterList.BalanceList();
        filterList.ForceCurrentElement(0, focus: true);
        // Attached only after the first item has been centred, so building the list does not run
        // ElementChanged. The first filter is marked by the direct call below instead.
        filterList.onElementChange = ElementChanged;
        ShowFilter(CarFilterType.Tier, "T1");
    }

    private void ButtonPressed(ButtonListItem.Type type, string value)
    {
        // Must be read before ElementChanged stores the new id. With T1 in the middle, a tap on T3
        // only centres it; the next tap finds T3 there and opens it.
        var wasCentered = value == currentItemId;
        ElementChanged(type, value);
        FocusFilter(value);
        if (wasCentered)
        {
            ShowFilteredCars(CarFilterType.Tier, value);
        }
    }

    private void ElementChanged(ButtonListItem.Type type, string value)
    {
        ShowFilter(type == ButtonListItem.Type.FilterManufacturer ? CarFilterType.Manufacturer : CarFilterType.Tier, value);
        currentItemId = value;
    }

    private void ShowFilter(CarFilterType type, string value)
    {
        currentFilterType = type;
        filterDisplay.SetFilter(type, value);
        foreach (var item in filterList.items)
        {
            var filter = item.Object.GetComponent<ButtonListItem>()!;
            // Only the item with the chosen id is animated, and the bosses' item not even then
            // while their cars are closed.
            filter.SetBgAnimation(filter.itemId == value && (filter != bossListItem || AreBossCarsOpen));
        }
    }

    /// <summary>
    /// Recolours the bosses' item each time, since the unlocked tier may have changed.
    /// currentItemId must name a filter again by now, because ShowFilteredCars leaves a car's id in
    /// it.
    /// </summary>
    private void CenterFilter()
    {
        if (bossListItem != null)
        {
            var color = AreBossCarsOpen ? Color.White : fadedColor;
            (bossListItem.iconRenderer.Color, bossListItem.nameDisplay.display.Color) = (color, color);
        }
        FocusFilter(currentItemId);
        ShowFilter(CarFilterType.Tier, currentItemId);
    }

    private void FocusFilter(string id) =>
        filterList.ForceCurrentElement(item => item.Object.GetComponent<ButtonListItem>()?.itemId == id, focus: true);
}
