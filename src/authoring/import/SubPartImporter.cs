/*
 * Builds the sub parts with their bonuses and prices, the socket templates, and the link between
 * cars and templates. Load reads the sheets in an order that matters: prices are written onto the
 * parts that LoadSubParts has just created. ConnectCarSubPartTemplates is not part of Load and has
 * to run after it, since it joins the cars, their template indexes, the templates and the finished
 * parts into real sockets.
 */
using Data.Utils;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the sub parts, their prices and the sockets that take them.</summary>
internal sealed class SubPartImporter(ImportContext context)
{
    /// <summary>The rarity columns of the bonus sheet; one of them is spelled unlike the others.</summary>
    private static readonly (SubPartRarity Rarity, string Column)[] BonusColumns =
    [
        (SubPartRarity.Common, "subparts_common_bonus"),
        (SubPartRarity.Uncommon, "subparts_uncommon_bonus"),
        (SubPartRarity.Rare, "subpart_rare_bonus"),
        (SubPartRarity.Epic, "subparts_epic_bonus"),
        (SubPartRarity.Legendary, "subparts_legendary_bonus"),
        (SubPartRarity.Elite, "subparts_elite_bonus"),
    ];

    public void Load()
    {
        LoadSubPartTemplates();
        LoadSubPartSpecialCarStatus(context.GetTSVData("subparts_special_cars"));
        LoadSubParts(context.GetTSVData("subparts_bonuses"));
        LoadSubPartRemovalCost(context.GetTSVData("subparts_removal_cost"));
        LoadSubPartPrices(context.GetTSVData("subparts_sell"));
    }

    public void LoadSubPartTemplates()
    {
        // The position in this array is the template index stored on a car: 0 picks the ordinary
        // sockets, 1 the special ones. Reordering the names would give cars the wrong template.
        string[] sheets = ["subparts_sockets", "subparts_sockets_special"];
        context.Data.carSubPartTemplates = Array.ConvertAll(sheets, sheet =>
        {
            var template = GetSubPartTemplates(context.GetTSVData(sheet));
            Log.Info($" = Loaded {sheet}");
            return template;
        });
    }

    public static SubPartTemplate GetSubPartTemplates(TSVData table)
    {
        // Each header with this prefix counts as a socket column, so other columns of a template
        // sheet must not start with it. A column that holds "0" in all rows of a part kind gives
        // no socket there, because GetSocket returns null and OfType drops it.
        var socketColumns = table.Keys.Where(key => key.StartsWith("subparts_socket_", StringComparison.Ordinal)).ToArray();
        var kinds = RowGroups.GetGroupedRowsWithEmpty(table, row => row["subparts_part"]);
        return new SubPartTemplate
        {
            socketGroups =
            [
                .. kinds.Select(kind => new SubPartTemplate.SocketGroup
                {
                    upgradeType = CarImporter.ParseUpgradeType(kind.Key),
                    sockets = [.. socketColumns.Select(column => GetSocket(kind.Value, column)).OfType<SubPartTemplate.Socket>()],
                }),
            ],
        };
    }

    /// <summary>
    /// The cars must be loaded before this, as they are looked up by id. A row whose car is not
    /// found is skipped, and a car without a row keeps the values it has.
    /// </summary>
    public void LoadSubPartSpecialCarStatus(TSVData table)
    {
        foreach (var row in table)
        {
            var template = row.Int("subparts_car_is_special");
            var hasSockets = DataLoaderUtils.ToBool(row["subparts_socket_visibility"]);
            if (context.FindCar(row["subparts_car_id"]) is { } car)
            {
                car.subPartTemplateIndex = template;
                car.subparts_socket_visibility = hasSockets;
            }
        }
        Log.Info(" = Loaded subparts_special_cars");
    }

    /// <summary>The rows come in pairs: bonuses, then ratings.</summary>
    public void LoadSubParts(TSVData table)
    {
        // Chunk(2) puts a leftover last row into a pair of length 1, which the where clause drops.
        // The type is read from the bonus row only, and each pair gives one part per rarity
        // column: 4 rows make 2 pairs and 12 parts.
        context.Data.subParts =
        [
            .. from pair in table.Chunk(2)
               where pair.Length == 2
               let type = ParseSubPartType(pair[0]["subparts_bonus_type"])
               from column in BonusColumns
               select GetSubPart(type, column.Rarity, pair[0].Int(column.Column), pair[1].Int(column.Column)),
        ];
        Log.Info(" = Loaded subparts_bonuses");
    }

    public void LoadSubPartRemovalCost(TSVData table)
    {
        // Rows whose level maps to None are left out. The currency is a plain cast, so the sheet
        // must hold the numeric values of CurrencyType.
        context.Data.subpartsRemovalCosts =
        [
            .. from row in table
               let rarity = SubPartHelper.GetEnum(row["subparts_part_level"])
               where rarity > SubPartRarity.None
               select new SubpartsRemovalCost
               {
                   rarity = rarity,
                   currencyType = (CurrencyType)row.Int("subparts_currency_type"),
                   cost = row.Int("subparts_removal_cost"),
               },
        ];
    }

    /// <summary>Each row holds the prices while one more tier is unlocked.</summary>
    public void LoadSubPartPrices(TSVData table)
    {
        foreach (var part in context.Data.subParts)
        {
            // The column name is built from the enum member's name, Rare giving
            // "subparts_sell_rare", so renaming a member breaks the lookup. Parts of one rarity
            // get equal prices whatever their type.
            var column = $"subparts_sell_{part.rarity.ToString().ToLowerInvariant()}";
            part.sellPriceSoft = [.. table.Select(row => row.Int(column))];
        }
        Log.Info(" = Loaded subparts_sell");
    }

    public void ConnectCarSubPartTemplates()
    {
        foreach (var car in context.Data.cars)
        {
            // An index outside the template array gives null instead of throwing; such a car is
            // reported and its sockets stay as they were.
            var template = context.Data.carSubPartTemplates.ElementAtOrDefault(car.subPartTemplateIndex);
            if (template == null)
            {
                ImportContext.Warn($"Car {car.id} doesnt have a valid subpart template: {car.subPartTemplateIndex}");
                continue;
            }
            foreach (var group in template.socketGroups)
            {
                // The car must already have an upgrade group for each type the template names.
                // matchingSubParts refers to the same part objects as the game data, so a later
                // change to a part shows here, but a newly loaded subParts array does not.
                car.upgradeGroups[group.upgradeType].sockets = Array.ConvertAll(group.sockets, socket => new SubPartSocket
                {
                    requiredLevel = socket.requiredLevel,
                    partType = socket.type,
                    matchingSubParts = Array.FindAll(context.Data.subParts, part => part.type == socket.type),
                });
            }
        }
    }

    public static SubPartType ParseSubPartType(string text)
    {
        switch (text)
        {
            case "Power":
                return SubPartType.Power;
            case "Weight":
                return SubPartType.Weight;
            case "Grip":
                return SubPartType.Grip;
            case "Gearbox":
                return SubPartType.Gearbox;
            case "Nitro Pwr":
                return SubPartType.NitroPower;
            default:
                ImportContext.Fail($"No sub part type: {text}");
                return SubPartType.Power;
        }
    }

    /// <summary>The socket of a column, opened by the first row that names a part type there.</summary>
    private static SubPartTemplate.Socket? GetSocket(List<TSVData.Row> rows, string column) =>
        rows.Find(row => row[column] != "0") is { } row
            ? new SubPartTemplate.Socket { type = (SubPartType)row.Int(column), requiredLevel = row.Int("subparts_part_level") }
            : null;

    private static SubPart GetSubPart(SubPartType type, SubPartRarity rarity, int bonus, int rating)
    {
        // The id packs type and rarity into one number: a type of value 2 with a rarity of value 3
        // gives 20 + 3 + 100 = 123. It stays unique only while rarity values remain below 10.
        // GenerateInvId receives the part itself, so it is called once the other fields are set.
        var part = new SubPart
        {
            id = (int)type * 10 + (int)rarity + 100,
            type = type,
            rarity = rarity,
            bonus = bonus,
            rating = rating,
        };
        part.invId = SubPart.GenerateInvId(part);
        return part;
    }
}
