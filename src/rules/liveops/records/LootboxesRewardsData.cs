namespace VortaRun.Rules;

/// <summary>A designer's note on what a lootbox gives; the fields are named like the sheet's columns.</summary>
public sealed class LootboxesRewardsData
{
    public int lootbox_id;
    public string lootboxes_subparts_chance = "";
    public string lootbox_reward_type = "";
    public int lootbox_reward_amount;
    public int lootboxes_boxes_shop_id;
    public int lootboxes_boxes_shop_offer;
    public int lootboxes_boxes_currency_type;
    public int lootboxes_boxes_currency_amount;
    public SubPartRarity lootbox_guaranteed_reward;
    public int lootbox_guaranteed_reward_amount;
    public int lootbox_guaranteed_legendary;
    public int lootbox_guaranteed_elite;
}
