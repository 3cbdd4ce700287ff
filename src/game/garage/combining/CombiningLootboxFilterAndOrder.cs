/*
 * Runs the three drop-downs above the list of loose parts. The chosen values live in the pane, not
 * here: a choice writes the pane's field and calls its Filtered, which sorts and filters the cards
 * and then calls Refresh here to update the captions. While a part lies in a slot, the captions
 * show that part's rarity and type, and the lists are closed and disabled. Setup has to hand over
 * the pane before any of this runs.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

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
        bar.order = DropDown.Create(buttonWidth, NamesOf<SubPartOrder>(GetName, built.ChangeOrder));
        // None is left out of the choices here, as Locked is for the types below; the order offers
        // all its values.
        bar.rarity = DropDown.Create(buttonWidth, NamesOf<SubPartRarity>(GetName, built.ChangeRarity, except: SubPartRarity.None));
        bar.type = DropDown.Create(buttonWidth, NamesOf<SubPartType>(GetName, built.ChangeType, except: SubPartType.Locked));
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
        order.Caption = GetName(pane.subPartOrder);
        // The slotted part only covers the filter in the caption; the pane's field stays as it is,
        // so the player's choice shows again once the slots are empty.
        rarity.Caption = GetName(slotted?.rarity ?? pane.filterRarity);
        type.Caption = GetName(slotted?.type ?? pane.filterSubPartType);
        foreach (var list in All)
        {
            list.Button.State = slotted == null ? ButtonState.Normal : ButtonState.Disabled;
        }
        // A list may have been open when the part was put into the slot, and disabling its button
        // alone would not close it.
        if (slotted != null)
        {
            HideAllOptions();
        }
    }

    public void HideAllOptions() => Array.ForEach(All, list => list.Close());

    private static string GetName(SubPartOrder order) =>
        LocalizationManager.GetText(order == SubPartOrder.type ? "subparts_by_type" : "subparts_by_rarity");

    private static string GetName(SubPartRarity rarity) =>
        rarity == SubPartRarity.All ? LocalizationManager.GetText("subparts_all_rarities") : LocalizationHelper.GetSubPartRarityName(rarity);

    private static string GetName(SubPartType type) =>
        type == SubPartType.All ? LocalizationManager.GetText("subparts_all_types") : LocalizationHelper.GetSubPartTypeName(type);

    /// <summary>
    /// Pairs each enum value with its name and an action that passes on that value. Without an
    /// exception, except is null, which equals no value, so nothing is filtered out.
    /// </summary>
    private static IEnumerable<(string Name, Action Choose)> NamesOf<T>(Func<T, string> getName, Action<T> choose, T? except = null)
        where T : struct, Enum => Enum.GetValues<T>()
            .Where(value => !value.Equals(except))
            .Select(value => (getName(value), (Action)(() => choose(value))));

    private void Toggle(DropDown list)
    {
        if (pane.HasSlottedPart)
        {
            return;
        }
        // The others close first, so that opening one list leaves no second one open.
        foreach (var other in All.Where(other => other != list))
        {
            other.Close();
        }
        list.Toggle();
    }

    private void ChangeOrder(SubPartOrder value)
    {
        // The field must be written before Filtered, which reads it to lay out the cards.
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
