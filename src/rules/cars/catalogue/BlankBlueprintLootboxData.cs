namespace VortaRun.Rules;

/// <summary>A place where blank blueprints open a lootbox.</summary>
public sealed class BlankBlueprintLootboxData
{
    public string? placeId;
    public string? lootboxId;
    public int reqBlueprintCount;
}
