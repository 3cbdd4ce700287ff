using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The dealer's choice of tiers: a first tap brings one to the middle, a second opens it.</summary>
public sealed class TierFilters
{
    /// <summary>Stands before a tier's number in the ids of the list's items.</summary>
    public const char Prefix = 'T';

    public required FilterList filterList;
    public required FilterDisplay filterDisplay;

    /// <summary>The colour of the bosses' item while none of their cars can be had.</summary>
    public Color fadedColor = Palette.Steel;

    private ButtonListItem? bossListItem;
    private Action<CarFilterType, string>? open;

    public CarFilterType currentFilterType { get; private set; }

    /// <summary>The item in the middle.</summary>
    public string currentItemId { get; private set; } = "T1";

    private static int BossTier => GameData.instance.raceTiers.Length + 1;

    private static bool AreBossCarsOpen => RaceManager.Instance.UnlockedTier > 1;

    /// <summary>Whether a tier, by its number, is that of the bosses and none of them is beaten yet.</summary>
    public static bool IsLocked(string tier) => tier == $"{BossTier}" && !AreBossCarsOpen;

    /// <param name="open">Shows the cars of a filter.</param>
    public void Build(Action<CarFilterType, string> open)
    {
        this.open = open;
        currentItemId = $"{Prefix}{RaceManager.Instance.ClampedUnlockedTier}";
        if (filterList.Count > 0)
        {
            return;
        }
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
        filterList.onElementChange = ElementChanged;
        ShowFilter(CarFilterType.Tier, currentItemId);
    }

    public void OpenCurrent() => open?.Invoke(currentFilterType, currentItemId);

    /// <summary>Brings the current item back to the middle.</summary>
    public void Center()
    {
        if (bossListItem != null)
        {
            var color = AreBossCarsOpen ? Color.White : fadedColor;
            (bossListItem.iconRenderer.Color, bossListItem.nameDisplay.display.Color) = (color, color);
        }
        Focus(currentItemId);
        ShowFilter(CarFilterType.Tier, currentItemId);
    }

    private void ButtonPressed(ButtonListItem.Type type, string value)
    {
        var wasCentered = value == currentItemId;
        ElementChanged(type, value);
        Focus(value);
        if (wasCentered)
        {
            open?.Invoke(CarFilterType.Tier, value);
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
            filter.SetBgAnimation(filter.itemId == value && (filter != bossListItem || AreBossCarsOpen));
        }
    }

    private void Focus(string id) =>
        filterList.ForceCurrentElement(item => item.Object.GetComponent<ButtonListItem>()?.itemId == id, focus: true);
}
