using Extensions.Printables;

namespace VortaRun.Rules;

/// <summary>What an opened lootbox held.</summary>
public sealed class UnpackedLootbox
{
    public string lootboxId = "";
    public LootboxData? data;

    /// <summary>The tier for which the box was opened.</summary>
    public int playerTier;

    public bool isImproved;

    public List<LootboxDrop> baseDrops = [];

    /// <summary>What was added after the opening.</summary>
    public List<LootboxDrop> improvedDrops = [];

    public List<LootboxDrop> allDrops = [];

    public void RefreshAllDrops() => allDrops = [.. baseDrops, .. improvedDrops];

    public override string ToString() =>
        $"[UnpackedLootbox] Id: {lootboxId}\nImproved: {isImproved}\n"
        + $"Base drops: {baseDrops.ToPrintableString()}\nImproved drops: {improvedDrops.ToPrintableString()}";
}
