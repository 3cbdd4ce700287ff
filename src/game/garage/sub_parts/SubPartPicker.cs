using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A list of the player's loose parts, a card for each single one, of which the player chooses one or several.</summary>
public sealed class SubPartPicker : Component
{
    public required Stack itemParent;
    public required ScrollFrame list;

    /// <summary>Stands in place of the cards when there are none.</summary>
    public required SceneObject nothingHint;

    /// <summary>Lets the player choose several parts to sell: they are sorted by type and show their prices.</summary>
    public bool isMarketVariant;

    private readonly SubPartCards cards;
    private readonly List<SubPartDisplay> focusedDisplays = [];

    public SubPartPicker() => cards = new SubPartCards(SpawnItem);

    public GameEvent FocusChangedEvent { get; } = new();

    public GameEvent ClosedEvent { get; } = new();

    public void OpenFor(IEnumerable<Item> items)
    {
        ClearFocus();
        var parts = SubPartCards.PartsOf(items);
        cards.Show(isMarketVariant
            ? parts.OrderBy(part => part.type).ThenBy(part => part.rarity)
            : parts.OrderByDescending(part => part.rarity));
        nothingHint.SetActive(cards.Count == 0);
        list.ScrollToStart();
        Object.SetActive(true);
    }

    public SubPart? GetFirstFocusedSubPart() => focusedDisplays.FirstOrDefault()?.subPart;

    /// <summary>The chosen parts as the inventory counts them.</summary>
    public Item[] GetAllFocusedSubParts() =>
        [.. focusedDisplays.GroupBy(display => display.subPart!.invId).Select(group => new Item { id = group.Key, quantity = group.Count() })];

    public void PointerClick(SubPartDisplay display)
    {
        var wasFocused = focusedDisplays.Contains(display);
        if (!isMarketVariant)
        {
            ClearFocus();
        }
        if (isMarketVariant && wasFocused)
        {
            focusedDisplays.Remove(display);
        }
        else
        {
            focusedDisplays.Add(display);
        }
        display.SetFocus(focusedDisplays.Contains(display));
        FocusChangedEvent.Fire();
    }

    public void CloseAction() => Close();

    public void Close()
    {
        ClosedEvent.Fire();
        ClearFocus();
        Object.SetActive(false);
    }

    public bool IsActive() => Object.IsActive;

    private void ClearFocus()
    {
        focusedDisplays.ForEach(static display => display.SetFocus(false));
        focusedDisplays.Clear();
    }

    private SubPartDisplay SpawnItem()
    {
        var display = SubPartDisplay.Build(isMarketVariant);
        display.control = this;
        display.card.Calls(display.PressedAction);
        itemParent.Add(display.card);
        return display;
    }
}
