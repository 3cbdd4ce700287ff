/*
 * Fills the lootboxes and their reward entries from two sheets, then leaves the drop tables to
 * LootboxDropImporter. Load fetches each sheet, and the public methods turn a table into one whole
 * array of the database. GetLootbox maps a row to a box, reads its fixed drops through FixedList
 * and GetSubPartDrops, then derives the guaranteed counts and checks the chances. What does not
 * add up is reported through ImportContext.Fail, but the box is kept.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the lootboxes, then the tables from which their contents are drawn.</summary>
internal sealed class LootboxImporter(ImportContext context)
{
    public void Load()
    {
        // Each sheet is asked for just before it is used, so that CurrentSheet names the right one
        // when a row throws.
        LootboxesRewards(context.GetTSVData("lootboxes_rewards"));
        LoadLootboxData(context.GetTSVData("lootboxes_boxes"));
        new LootboxDropImporter(context).LoadLootboxDropData();
    }

    /// <summary>
    /// Cells are taken over one by one without a check between them. The sub part chance and the
    /// reward type stay text, and the guaranteed reward is a number cast to its rarity.
    /// </summary>
    public void LootboxesRewards(TSVData table) =>
        context.Data.lootboxesRewards =
        [
            .. table.Select(row => new LootboxesRewardsData
            {
                lootbox_id = row.Int("Lootbox_id"),
                lootboxes_subparts_chance = row["lootboxes_subparts_chance"],
                lootbox_reward_type = row["lootbox_reward_type"],
                lootbox_reward_amount = row.Int("lootbox_reward_amount"),
                lootboxes_boxes_shop_id = row.Int("lootboxes_boxes_shop_id"),
                lootboxes_boxes_shop_offer = row.Int("lootboxes_boxes_shop_offer"),
                lootboxes_boxes_currency_type = row.Int("lootboxes_boxes_currency_type"),
                lootboxes_boxes_currency_amount = row.Int("lootboxes_boxes_currency_amount"),
                lootbox_guaranteed_reward = (SubPartRarity)row.Int("lootbox_guaranteed_reward"),
                lootbox_guaranteed_reward_amount = row.Int("lootbox_guaranteed_reward_amount"),
                lootbox_guaranteed_legendary = row.Int("lootbox_guaranteed_legendary"),
                lootbox_guaranteed_elite = row.Int("lootbox_guaranteed_elite"),
            }),
        ];

    public void LoadLootboxData(TSVData table)
    {
        // Gives one box for each row, in the order of the sheet.
        context.Data.lootboxes = [.. table.Select(GetLootbox)];
        Log.Info(" = Loaded lootboxes");
    }

    private static LootboxData GetLootbox(TSVData.Row row)
    {
        var box = new LootboxData
        {
            id = row["lootboxes_boxes_id"],
            name = row["lootboxes_boxes_name"],
            spriteId = row.Int("lootboxes_boxes_sprite_id"),
            colorHex = row["lootboxes_boxes_sprite_color"],
            shopOrder = row.Int("lootboxes_boxes_shop_id"),
            offerType = GetOfferType(row.Int("lootboxes_boxes_shop_offer")),
            reqCurrencyType = (LootboxPurchaseCurrency)row.Int("lootboxes_boxes_currency_type"),
            reqCurrencyPerTier = row.IntList("lootboxes_boxes_currency_amount"),
            improvedDropCount = row.Int("lootbox_boxes_improvable"),
            basicDropCount = row.Int("lootboxes_boxes_amount_of_rewards_random"),
            dropBonus = row.Int("lootboxes_boxes_box_bonus"),
            softCurrencyChance = row.Int("lootboxes_boxes_chance_soft"),
            premiumCurrencyChance = row.Int("lootboxes_boxes_chance_hard"),
            subPartChance = row.Int("lootboxes_boxes_chance_subparts"),
            blueprintChance = row.Int("lootboxes_boxes_chance_blueprint"),
            fixedDropCount = row.Int("lootboxes_boxes_amount_of_rewards_fixed"),
            fixedSoftCurrencyDrops = FixedList(row, "soft"),
            fixedPremiumCurrencyDrops = FixedList(row, "hard"),
            fixedBlueprintDrops = FixedList(row, "blueprints"),
            fixedSubPartDrops = GetSubPartDrops(row),
        };
        // The counts are taken from the drops built above, so they cannot move into the
        // initializer. Fixed drops of Rare, Epic and Rare give 2 and 1; a box whose lists did not
        // match has no drops and gets 0 for both.
        box.guaranteedRareCount = box.fixedSubPartDrops.Count(drop => drop.rarity == (int)SubPartRarity.Rare);
        box.guaranteedEpicCount = box.fixedSubPartDrops.Count(drop => drop.rarity == (int)SubPartRarity.Epic);

        // The four chances share one roll: 60, 10, 25 and 5 make 100. With 10 instead of 5 the box
        // is reported with 105 and returned all the same.
        var chances = box.softCurrencyChance + box.premiumCurrencyChance + box.subPartChance + box.blueprintChance;
        if (chances != 100)
        {
            ImportContext.Fail($"Lootbox {box.id}: Summed chance is not 100: {chances}");
        }
        return box;
    }

    /// <summary>
    /// Only -1 and 0 have a meaning of their own; every other number, such as 1 or 2, gives
    /// BestLoot.
    /// </summary>
    private static LootboxData.ShopOfferType GetOfferType(int number) => number switch
    {
        -1 => LootboxData.ShopOfferType.None,
        0 => LootboxData.ShopOfferType.MostPopular,
        _ => LootboxData.ShopOfferType.BestLoot,
    };

    private static int[] FixedList(TSVData.Row row, string kind)
    {
        var column = $"lootboxes_boxes_fixed_amount_{kind}";
        // A lone "0" means that there are no fixed drops of this kind. Without the test it would
        // be read as a list and could count as a drop.
        return row[column] == "0" ? [] : row.IntList(column);
    }

    private static LootboxData.SubPartDrop[] GetSubPartDrops(TSVData.Row row)
    {
        // The three lists run in parallel: position i of each describes the same drop.
        var rarities = FixedList(row, "subparts_rarirty");
        var types = FixedList(row, "subparts_type");
        var tiers = FixedList(row, "subparts_tier");
        // Lists of different lengths cannot be paired, so lengths of 2, 2 and 1 are reported and
        // the box gets no fixed sub parts at all, not even the complete ones.
        if (rarities.Length != types.Length || types.Length != tiers.Length)
        {
            ImportContext.Fail($"Lootbox {row["lootboxes_boxes_id"]}: Sub part rarity, type and tier lengths dont match: "
                + $"{rarities.Length} vs {types.Length} vs {tiers.Length}");
            return [];
        }
        // Rarities 3 and 4, types 1 and 2 and tiers 5 and 5 give the drops (3, 1, 5) and (4, 2,
        // 5).
        return [.. rarities.Select((rarity, i) => new LootboxData.SubPartDrop(rarity, types[i], tiers[i]))];
    }
}
