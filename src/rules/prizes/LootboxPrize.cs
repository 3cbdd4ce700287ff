namespace VortaRun.Rules;

/// <summary>Boxes of one kind, which are opened in front of the player one after the other.</summary>
public sealed record LootboxPrize(LootboxData Lootbox) : Prize
{
    public int Count { get; init; } = 1;

    public static LootboxPrize? Of(string lootboxId, int count = 1) =>
        LootboxManager.Instance.GetLootboxData(lootboxId) is { } lootbox ? new LootboxPrize(lootbox) { Count = count } : null;

    public override void Give()
    {
        for (var box = 0; box < Count; box++)
        {
            LootboxManager.Instance.AwardLootboxAndPlayAnimation(Lootbox, onExit: null);
        }
    }
}
