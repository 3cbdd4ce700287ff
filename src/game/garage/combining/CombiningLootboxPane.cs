using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The screen of all loose parts, on which three equal ones become one of the next rarity.</summary>
public sealed class CombiningLootboxPane : Pane
{
    /// <summary>A card falls into a slot that is no further above or below it than this part of the visible height.</summary>
    private const float SlotReach = 0.25f;

    private const float LiftedScale = 1.12f;

    private readonly SubPartCards cards;

    public CombiningLootboxPane() => cards = new SubPartCards(SpawnItem);

    public required Group itemParent;
    public required ScrollFrame list;

    /// <summary>Carries the card that is being dragged, in front of everything.</summary>
    public required Transform dragParent;

    public required ButtonElement mergeButton;

    /// <summary>Counts the parts that are shown.</summary>
    public required Label mergeText;

    /// <summary>Says how to merge, or why these parts can't be.</summary>
    public required Label hint;

    public required SceneObject nothingHint;
    public required CombiningLootboxSlot[] slots;
    public required CombiningLootboxFilterAndOrder combiningLootboxFilterAndOrder;
    public required CombiningLootboxAnimation combiningLootboxAnimation;

    public SubPartType filterSubPartType = SubPartType.All;
    public SubPartRarity filterRarity = SubPartRarity.All;
    public SubPartOrder subPartOrder = SubPartOrder.rarity;

    public Roller roller => list.Roller;

    public bool HasSlottedPart => SlottedPart != null;

    /// <summary>The part in the first filled slot; only its equals can join it.</summary>
    public SubPart? SlottedPart => Array.Find(slots, slot => !slot.isEmpty)?.partDisplay!.subPart;

    /// <summary>Nothing can be moved while another window lies over the parts.</summary>
    public bool CanHandleParts =>
        MenuControl.InputEnabled && MenuControl.instance?.subPartMarketWindow?.IsActive() != true && !combiningLootboxAnimation.IsPlaying;

    private bool CanMerge => Array.TrueForAll(slots, slot => !slot.isEmpty) && SlottedPart!.rarity < SubPartRarity.Elite;

    public override void WillShow()
    {
        base.WillShow();
        Refresh();
        list.ScrollToStart();
    }

    /// <summary>Lays all parts that the player has into the list anew.</summary>
    public override void Refresh()
    {
        base.Refresh();
        EmptySlots();
        cards.Show(SubPartCards.PartsOf(SubPartCards.GetOwned()));
        Filtered();
    }

    public bool IsInSlot(SubPartDisplay display) => Array.Exists(slots, slot => slot.partDisplay == display);

    /// <summary>Lets a card follow the finger.</summary>
    public void Drag(SubPartDisplay display)
    {
        var place = display.card.Transform;
        if (place.Parent != dragParent)
        {
            place.SetParent(dragParent);
            place.ScaleTo(LiftedScale, 0.1f);
        }
        var point = MenuControl.instance!.mainCam!.ScreenToWorld(new Vector3(Input.Pointer, 0));
        place.Position = dragParent.Position with { X = point.X, Y = point.Y };
    }

    /// <summary>Drops a card into the nearest free slot, or back among the others.</summary>
    public void EndDrag(SubPartDisplay display)
    {
        var point = display.card.Transform.Position;
        Release(display);
        var nearest = slots
            .Where(slot => slot.isEmpty && MathF.Abs(slot.Transform.Position.Y - point.Y) < SlotReach * ScreenLayout.VisibleSize.Y)
            .MinBy(slot => Vector3.Distance(slot.Transform.Position, point));
        Drop(display, nearest);
    }

    /// <summary>Puts a card into the first free slot, or takes it out of its own.</summary>
    public void DoubleClick(SubPartDisplay display)
    {
        var wasInSlot = IsInSlot(display);
        Release(display);
        Drop(display, wasInSlot ? null : Array.Find(slots, slot => slot.isEmpty));
    }

    public void SellAction()
    {
        if (CanHandleParts)
        {
            MenuControl.instance?.ShowSubPartMarketWindow();
        }
    }

    /// <summary>Makes one part of the next rarity out of the three on the bench.</summary>
    public void MergeButton()
    {
        if (!CanHandleParts || !CanMerge || SlottedPart is not { } part)
        {
            return;
        }
        var better = Array.Find(GameData.instance.subParts, other => other.type == part.type && other.rarity == part.rarity + 1);
        if (better != null && PlayerData.TryRemoveItems([new Item { id = part.invId, quantity = slots.Length }]))
        {
            PlayerData.AddItem(better.invId, 1);
            combiningLootboxAnimation.Show(part, better);
        }
        Refresh();
    }

    /// <summary>Shows the parts that the filters let through; with a part on the bench its equals come first, and all others lie in the shade.</summary>
    public void Filtered()
    {
        var slotted = SlottedPart;
        foreach (var display in cards.InUse)
        {
            display.isShaded = slotted != null && display.subPart != slotted;
        }
        var loose = cards.InUse.Where(display => !IsInSlot(display)).OrderBy(display => display.isShaded);
        foreach (var display in subPartOrder == SubPartOrder.type
            ? loose.ThenBy(display => display.subPart!.type).ThenBy(display => display.subPart!.rarity)
            : loose.ThenBy(display => display.subPart!.rarity).ThenBy(display => display.subPart!.type))
        {
            display.card.Transform.SiblingIndex = int.MaxValue;
            display.Object.SetActive(slotted != null || IsLetThrough(display.subPart!));
        }
        nothingHint.SetActive(cards.Count == 0);
        RefreshMerge(loose.Count(display => display.Object.IsActive && !display.isShaded));
        combiningLootboxFilterAndOrder.Refresh();
    }

    /// <param name="shown">How many loose parts can be taken.</param>
    private void RefreshMerge(int shown)
    {
        mergeText.Text = LocalizationManager.GetText("subparts_count", $"{shown}");
        mergeButton.State = CanMerge ? ButtonState.Normal : ButtonState.Disabled;
        hint.Text = GetHint(shown);
    }

    private bool IsLetThrough(SubPart part) =>
        (filterSubPartType == SubPartType.All || filterSubPartType == part.type) && (filterRarity == SubPartRarity.All || filterRarity == part.rarity);

    private string GetHint(int matching)
    {
        var missing = slots.Count(slot => slot.isEmpty);
        return SlottedPart?.rarity == SubPartRarity.Elite ? LocalizationManager.GetText("subparts_merging_maxed_out")
            : HasSlottedPart && matching < missing ? LocalizationManager.GetText("subparts_missing", $"{missing - matching}")
            : LocalizationManager.GetText("subparts_merge_hint");
    }

    protected override void OnDisabled()
    {
        EmptySlots();
        combiningLootboxFilterAndOrder.HideAllOptions();
        combiningLootboxAnimation.Claim();
    }

    private void EmptySlots()
    {
        foreach (var slot in slots)
        {
            if (slot.partDisplay is { } display)
            {
                Release(display);
                itemParent.Add(display.card);
            }
        }
    }

    private void Release(SubPartDisplay display) => Array.ForEach(slots, slot => slot.TryRemove(display));

    private void Drop(SubPartDisplay display, CombiningLootboxSlot? slot)
    {
        display.card.Transform.ScaleTo(1, 0.1f);
        if (slot?.TryAdd(display) == true)
        {
            MenuControl.instance?.mainCam?.GetComponent<CameraShaker>()?.ShakeShake();
        }
        else
        {
            itemParent.Add(display.card);
        }
        Filtered();
    }

    private SubPartDisplay SpawnItem()
    {
        var display = SubPartDisplay.Build(width: CombiningScreen.CardWidth);
        display.Object.AddComponent(new SubPartGrip { control = this, display = display });
        itemParent.Add(display.card);
        return display;
    }
}

/// <summary>By what the list of loose parts is sorted.</summary>
public enum SubPartOrder
{
    type = 0,
    rarity = 1,
}
