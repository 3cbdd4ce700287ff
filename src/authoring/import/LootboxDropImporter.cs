/*
 * Reads the currency, sub part and blueprint sheets into flat arrays of drops, each with a
 * threshold. A currency or blueprint tier is spread over several rows, which Find picks by their
 * type; the sums of its Chance row are then joined with the values of its other rows by column. In
 * the sub part sheet the rarity rows are summed across, the type rows downwards. Sums other than
 * 100 are reported but the drops are kept, whereas a missing row throws.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the tables that a lootbox draws from; chances become the highest roll that still gives an entry.</summary>
internal sealed class LootboxDropImporter(ImportContext context)
{
    private const string Currencies = "lootboxes_reward_currencies";
    private const string SubParts = "lootboxes_reward_subparts";
    private const string Blueprints = "lootboxes_reward_blueprints";

    /// <summary>
    /// The order matters: the position of a name here becomes the rarity through RarityOf.
    /// </summary>
    private static readonly string[] CurrencyRarityColumns =
        [.. new[] { "common", "uncommon", "rare", "epic", "legendary", "elite" }.Select(rarity => $"{Currencies}_{rarity}")];

    /// <summary>The sheet names its last two columns like those of the currency sheet.</summary>
    private static readonly string[] SubPartRarityColumns =
    [
        .. new[] { "common", "uncommon", "rare", "epic" }.Select(rarity => $"{SubParts}_{rarity}"),
        .. CurrencyRarityColumns[4..],
    ];

    /// <summary>
    /// Gives the columns lootboxes_reward_blueprints_0 to lootboxes_reward_blueprints_3.
    /// </summary>
    private static readonly string[] BlueprintColumns = [.. Enumerable.Range(0, 4).Select(slot => $"{Blueprints}_{slot}")];

    public void LoadLootboxDropData()
    {
        LoadLootboxCurrencyDropData(context.GetTSVData(Currencies));
        LoadLootboxSubPartDropData(context.GetTSVData(SubParts));
        LoadLootboxBlueprintDropData(context.GetTSVData(Blueprints));
    }

    public void LoadLootboxCurrencyDropData(TSVData table)
    {
        // Each tier gives twelve entries, six for Soft and then six for Hard. Both kinds share the
        // thresholds of the tier's Chance row and differ in their quantities.
        context.Data.lootboxCurrencyDrops =
        [
            .. from tier in table.GroupBy(row => row.Int($"{Currencies}_tier"))
               let thresholds = GetLootboxDropChanceThresholds(Find(tier, Currencies, "Chance"), CurrencyRarityColumns)
               from kind in new[] { "Soft", "Hard" }
               from drop in GetCurrencyDrops(Find(tier, Currencies, kind), tier.Key, CurrencyRarityColumns, thresholds)
               select drop,
        ];
        Log.Info(" = Loaded lootboxes currency drops");
    }

    public void LoadLootboxSubPartDropData(TSVData table)
    {
        foreach (var category in table.GroupBy(row => row[$"{SubParts}_category"]))
        {
            // Each row of "Rarity" describes one tier and adds six entries. Any other category is
            // taken as the table by type and replaces that array as a whole, so the sheet should
            // hold just one such category.
            if (category.Key == "Rarity")
            {
                context.Data.lootboxSubPartDropsByTier = [.. category.SelectMany(GetRarityDrops)];
            }
            else
            {
                context.Data.lootboxSubPartDropsByType = GetTypeDrops(category);
            }
        }
        Log.Info(" = Loaded lootboxes subpart drops");
    }

    public void LoadLootboxBlueprintDropData(TSVData table)
    {
        // The id and the threshold of a slot come from different rows but the same column, which
        // Index keeps together.
        context.Data.lootboxBlueprintDrops =
        [
            .. from tier in table.GroupBy(row => row.Int($"{Blueprints}_tier"))
               let thresholds = GetLootboxDropChanceThresholds(Find(tier, Blueprints, "Chance"), BlueprintColumns)
               let ids = Find(tier, Blueprints, "Blueprint_ID")
               from slot in BlueprintColumns.Index()
               select new LootboxBlueprintDropData
               {
                   tier = tier.Key,
                   blueprintId = ids.Int(slot.Item),
                   threshold = thresholds[slot.Index],
               },
        ];
        Log.Info(" = Loaded lootboxes blueprint");
    }

    /// <summary>Adds up the chances of a row; the last sum should be 100.</summary>
    public static int[] GetLootboxDropChanceThresholds(TSVData.Row row, string[] columns)
    {
        var thresholds = new int[columns.Length];
        var sum = 0;
        for (var i = 0; i < columns.Length; i++)
        {
            // Chances of 50, 30, 10, 5, 4 and 1 become 50, 80, 90, 95, 99 and 100. A chance of 0
            // repeats the threshold before it, which leaves that entry no roll of its own.
            sum += row.Int(columns[i]);
            thresholds[i] = sum;
        }
        // The row is reported, yet its thresholds are returned and used as they are.
        if (sum != 100)
        {
            ImportContext.Fail($"Chance threshold doesnt sum up to 100 in row: {row.ToDebugString()}");
        }
        return thresholds;
    }

    /// <summary>
    /// The row gives the currency and the quantities; the thresholds come from the Chance row and
    /// must have one entry for each column.
    /// </summary>
    private static IEnumerable<LootboxCurrencyDropData> GetCurrencyDrops(
        TSVData.Row row, int tier, string[] columns, int[] thresholds) =>
        columns.Select((column, i) => new LootboxCurrencyDropData
        {
            tier = tier,
            currencyType = row[$"{Currencies}_type"] == "Soft" ? CurrencyType.Cash : CurrencyType.Premium,
            rarity = RarityOf(i),
            threshold = thresholds[i],
            quantity = row.Int(column),
        });

    private static IEnumerable<LootboxSubPartTierDropData> GetRarityDrops(TSVData.Row row)
    {
        // The tier is the number in a text such as "Tier 3".
        var tier = row[$"{SubParts}_type"].NumberAfter("Tier ");
        return GetLootboxDropChanceThresholds(row, SubPartRarityColumns).Select((threshold, i) =>
            new LootboxSubPartTierDropData { tier = tier, rarity = RarityOf(i), threshold = threshold });
    }

    /// <summary>Here the chances add up down the columns.</summary>
    private static LootboxSubPartTypeDropData[] GetTypeDrops(IEnumerable<TSVData.Row> rows)
    {
        // One sum for each rarity, kept from row to row. Three types with 40, 35 and 25 in the
        // same column get 40, 75 and 100, so the row order decides which rolls a type gets.
        var sums = new int[SubPartRarityColumns.Length];
        var drops = new List<LootboxSubPartTypeDropData>();
        foreach (var row in rows)
        {
            var type = SubPartImporter.ParseSubPartType(row[$"{SubParts}_type"]);
            for (var i = 0; i < sums.Length; i++)
            {
                sums[i] += row.Int(SubPartRarityColumns[i]);
                drops.Add(new LootboxSubPartTypeDropData { type = type, rarity = RarityOf(i), threshold = sums[i] });
            }
        }
        // Checked after the last row, because the sums before it are only partial.
        foreach (var (column, _) in SubPartRarityColumns.Zip(sums).Where(entry => entry.Second != 100))
        {
            ImportContext.Fail($"Chance threshold doesnt sum up to 100 in subpart column: {column}");
        }
        return [.. drops];
    }

    /// <summary>
    /// Column 0 is rarity value 1 and column 5 is value 6, so the column arrays must follow the
    /// order of the enum.
    /// </summary>
    private static LootboxDropRarity RarityOf(int column) => (LootboxDropRarity)(column + 1);

    /// <summary>
    /// The first matching row of the tier counts; a second one of the same type is ignored.
    /// </summary>
    private static TSVData.Row Find(IGrouping<int, TSVData.Row> tier, string sheet, string type) =>
        tier.FirstOrDefault(row => row[$"{sheet}_type"] == type)
        ?? throw new FormatException($"Tier {tier.Key} has no row of the type {type}");
}
