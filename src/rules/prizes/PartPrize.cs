/*
 * Gives Count copies of one part, either straight into the inventory or, when IsBoxed, through a
 * lootbox built on the spot and awarded with its animation.
 */
namespace VortaRun.Rules;

/// <summary>Loose parts of one kind.</summary>
public sealed record PartPrize(SubPart Part) : Prize
{
    public int Count { get; init; } = 1;

    /// <summary>Whether the player unpacks it like what is in a box.</summary>
    public bool IsBoxed { get; init; }

    public static PartPrize? Of(string itemId, int count = 1) =>
        CarCatalogue.GetSubPart(itemId) is { } part ? new PartPrize(part) { Count = count } : null;

    public override void Give()
    {
        if (IsBoxed)
        {
            LootboxManager.Instance.AwardLootboxAndPlayAnimation(MakeLootbox(), onExit: null);
        }
        else
        {
            PlayerData.AddItem(Part.invId, Count);
        }
    }

    /// <summary>
    /// A SubPartDrop has no count, so a Count of 3 becomes three equal entries; the box's other
    /// drop counts stay 0.
    /// </summary>
    private LootboxData MakeLootbox() => new()
    {
        fixedSubPartDrops = [.. Enumerable.Repeat(new LootboxData.SubPartDrop((int)Part.rarity, (int)Part.type, tier: 1), Count)],
    };
}
