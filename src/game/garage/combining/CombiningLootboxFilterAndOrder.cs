using VortaRun.Engine;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>Chooses which loose parts are listed, and in which order; a part on the bench decides that by itself.</summary>
public sealed class CombiningLootboxFilterAndOrder : Component
{
    private CombiningLootboxPane pane = null!;
    private DropDown order = null!;
    private DropDown rarity = null!;
    private DropDown type = null!;

    private DropDown[] All => [order, rarity, type];

    public static Stack Build(float buttonWidth, out CombiningLootboxFilterAndOrder bar)
    {
        var row = Ui.Row(12);
        var built = bar = row.Object.AddComponent<CombiningLootboxFilterAndOrder>();
        bar.order = DropDown.Create(buttonWidth, NamesOf<SubPartOrder>(built.ChangeOrder));
        bar.rarity = DropDown.Create(buttonWidth, NamesOf<SubPartRarity>(built.ChangeRarity, except: SubPartRarity.None));
        bar.type = DropDown.Create(buttonWidth, NamesOf<SubPartType>(built.ChangeType, except: SubPartType.Locked));
        bar.order.Button.Calls(bar.ClickOrder);
        bar.rarity.Button.Calls(bar.ClickFilterByRarity);
        bar.type.Button.Calls(bar.ClickFilterByType);
        Array.ForEach(bar.All, row.Add);
        return row;
    }

    public void Setup(CombiningLootboxPane pane) => this.pane = pane;

    public void ClickOrder() => Toggle(order);

    public void ClickFilterByRarity() => Toggle(rarity);

    public void ClickFilterByType() => Toggle(type);

    public void Refresh()
    {
        var slotted = pane.SlottedPart;
        order.Caption = $"Order by {pane.subPartOrder}";
        rarity.Caption = $"Filter by {slotted?.rarity ?? pane.filterRarity}";
        type.Caption = $"Filter by {slotted?.type ?? pane.filterSubPartType}";
        foreach (var list in All)
        {
            list.Button.State = slotted == null ? ButtonState.Normal : ButtonState.Disabled;
        }
        if (slotted != null)
        {
            HideAllOptions();
        }
    }

    public void HideAllOptions() => Array.ForEach(All, list => list.Close());

    private static IEnumerable<(string Name, Action Choose)> NamesOf<T>(Action<T> choose, T? except = null)
        where T : struct, Enum => Enum.GetValues<T>()
            .Where(value => !value.Equals(except))
            .Select(value => (value.ToString(), (Action)(() => choose(value))));

    private void Toggle(DropDown list)
    {
        if (pane.HasSlottedPart)
        {
            return;
        }
        foreach (var other in All.Where(other => other != list))
        {
            other.Close();
        }
        list.Toggle();
    }

    private void ChangeOrder(SubPartOrder value)
    {
        pane.subPartOrder = value;
        pane.Filtered();
    }

    private void ChangeRarity(SubPartRarity value)
    {
        pane.filterRarity = value;
        pane.Filtered();
    }

    private void ChangeType(SubPartType value)
    {
        pane.filterSubPartType = value;
        pane.Filtered();
    }
}
