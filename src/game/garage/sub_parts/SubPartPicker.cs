using VortaRun.Engine;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Garage;

/// <summary>A list of the player's loose parts, a card for each single one, of which the player chooses one.</summary>
public sealed class SubPartPicker : Component
{
    public required Stack itemParent;
    public required ScrollFrame list;

    /// <summary>Stands in place of the cards when there are none.</summary>
    public required SceneObject nothingHint;

    private readonly List<SubPartDisplay> displays = [];
    private SubPartDisplay? focused;

    public GameEvent FocusChangedEvent { get; } = new();

    public GameEvent ClosedEvent { get; } = new();

    /// <summary>Shows parts, the rarest first.</summary>
    public void OpenFor(IEnumerable<Item> items)
    {
        ClearFocus();
        SubPart[] parts =
        [
            .. items.Select(item => (part: CarManager.Instance.GetSubPart(item.id), item.quantity))
                .Where(item => item.part != null)
                .OrderByDescending(item => item.part!.rarity)
                .SelectMany(item => Enumerable.Repeat(item.part!, item.quantity)),
        ];
        for (var i = 0; i < parts.Length; i++)
        {
            if (i == displays.Count)
            {
                AddDisplay();
            }
            displays[i].Set(parts[i]);
        }
        foreach (var unused in displays.Skip(parts.Length))
        {
            unused.Object.SetActive(false);
        }
        nothingHint.SetActive(parts.Length == 0);
        list.ScrollToStart();
        Object.SetActive(true);
    }

    public SubPart? GetFirstFocusedSubPart() => focused?.subPart;

    public void PointerClick(SubPartDisplay display)
    {
        focused?.SetFocus(false);
        focused = display;
        display.SetFocus(true);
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
        focused?.SetFocus(false);
        focused = null;
    }

    private void AddDisplay()
    {
        var display = SubPartDisplay.Build();
        display.control = this;
        display.card.Calls(display.PressedAction);
        itemParent.Add(display.card);
        displays.Add(display);
    }
}
