/*
 * Draws the contents of a lootbox by rolling against the chance and threshold tables of the game
 * data. Unpack gathers random and fixed drops into the base list, and Improve may later append
 * more random ones to the same box. Each drop is built in steps that read what earlier steps
 * stored on it: the type decides the range of the detail roll, that roll yields tier and table
 * place, and these lead to rarity, id and quantity. A missing table row is logged and leaves a
 * fallback or an unfilled drop, so the box still opens.
 */
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Draws what a lootbox holds; it gives nothing to anybody.</summary>
public sealed class LootboxUnpacker
{
    /// <summary>
    /// Ties together the range of a roll, the width of one tier within detailRoll and the threshold
    /// that takes every roll; these three must stay equal.
    /// </summary>
    private const int Band = 100;

    /// <summary>Stands in a fixed drop for a value that is drawn.</summary>
    private const int Drawn = -1;

    private static GameData Tables => GameData.instance;

    public UnpackedLootbox Unpack(LootboxData lootbox, int playerTier, bool improved)
    {
        // The data and tier are kept on the box because Improve draws from them later, even if the
        // player has reached another tier by then.
        var unpacked = new UnpackedLootbox { lootboxId = lootbox.id, data = lootbox, playerTier = playerTier };
        unpacked.baseDrops =
        [
            .. Enumerable.Range(0, lootbox.basicDropCount).Select(_ => GetDrop(lootbox, playerTier)),
            .. lootbox.fixedSoftCurrencyDrops.Select(amount => GetFixedCurrencyDrop(CurrencyType.Cash, amount)),
            .. lootbox.fixedPremiumCurrencyDrops.Select(amount => GetFixedCurrencyDrop(CurrencyType.Premium, amount)),
            .. lootbox.fixedSubPartDrops.Select(part => GetFixedSubPartDrop(part, playerTier)),
            .. lootbox.fixedBlueprintDrops.Select(id => GetFixedBlueprintDrop(id, playerTier)),
        ];
        // Mixes fixed drops among the drawn ones; it must come before RefreshAllDrops, which
        // copies the order as it then stands.
        unpacked.baseDrops.Shuffle();
        unpacked.RefreshAllDrops();
        if (improved)
        {
            Improve(unpacked);
        }

        return unpacked;
    }

    /// <summary>Adds the drops by which the box gets better, once.</summary>
    public void Improve(UnpackedLootbox unpacked)
    {
        // A box without data or without improved drops is left as it is, and isImproved stays
        // false.
        if (unpacked.data is not { improvedDropCount: > 0 and var count } lootbox)
        {
            return;
        }

        if (unpacked.isImproved)
        {
            Log.Warning("Unpacked lootbox is already improved!");
            return;
        }

        for (var i = 0; i < count; i++)
        {
            var drop = GetDrop(lootbox, unpacked.playerTier);
            // Replaces the default source, Base, so that these drops can be told from those of the
            // opening.
            drop.source = LootboxDrop.Source.Improved;
            unpacked.improvedDrops.Add(drop);
        }

        unpacked.isImproved = true;
        unpacked.RefreshAllDrops();
    }

    /// <summary>Draws one thing by the chances of the box.</summary>
    public LootboxDrop GetDrop(LootboxData lootbox, int playerTier)
    {
        var roll = Roll();
        var drop = new LootboxDrop { typeRoll = roll, type = GetDropType(lootbox, roll) };
        // Needs the type to be set already, since money and things roll over different ranges.
        FillDropDetailRoll(drop, playerTier);
        switch (drop.type)
        {
            case LootboxDropType.SubPart:
                drop.detail2Roll = Roll();
                // Rarity comes before the part type, because the type table is read by rarity. A
                // detailRoll of 237 reads place 37 of tier 3.
                drop.rarity = GetSubPartDropRarity(TierOf(drop), drop.detailRoll % Band);
                FillDropSubPart(drop, GetSubPartType(drop.rarity, drop.detail2Roll));
                break;
            case LootboxDropType.Blueprint:
                FillDropBlueprint(drop, GetBlueprintId(TierOf(drop), drop.detailRoll % Band));
                break;
            default:
                FillDropCurrencyItem(drop);
                break;
        }

        return drop;
    }

    /// <summary>
    /// Adds up the chances until the sum exceeds the roll. With chances 60, 10, 25 and 5, a roll of
    /// 72 passes 60 and 70 and stops at 95, a sub part. A chance of 0 can't be drawn.
    /// </summary>
    public LootboxDropType GetDropType(LootboxData lootbox, int roll)
    {
        var sum = 0;
        foreach (var (type, chance) in new[]
        {
            (LootboxDropType.CurrencyCash, lootbox.softCurrencyChance),
            (LootboxDropType.CurrencyPremium, lootbox.premiumCurrencyChance),
            (LootboxDropType.SubPart, lootbox.subPartChance),
            (LootboxDropType.Blueprint, lootbox.blueprintChance),
        })
        {
            sum += chance;
            if (sum > roll)
            {
                return type;
            }
        }

        // Reached when the chances add up to no more than the roll, such as a sum of 90 with a
        // roll of 95.
        Log.Warning($"Invalid chance sum: {sum}, falling back to currency");
        return LootboxDropType.CurrencyCash;
    }

    /// <summary>The first row that a roll falls into; a threshold of 100 takes every roll.</summary>
    private static T? Find<T>(T[] rows, Func<T, bool> matches, Func<T, int> getThreshold, int roll)
        where T : class => Array.Find(rows, row => matches(row) && (getThreshold(row) > roll || getThreshold(row) == Band));

    private static int Roll() => GameEngine.Random.Range(0, Band);

    /// <summary>
    /// Undoes the packing of detailRoll: 0 to 99 is tier 1, 200 to 299 is tier 3.
    /// </summary>
    private static int TierOf(LootboxDrop drop) => (drop.detailRoll / Band) + 1;

    /// <summary>Money stays in the player's tier; things come from all tiers up to it.</summary>
    private static void FillDropDetailRoll(LootboxDrop drop, int tier)
    {
        // For tier 3, money rolls 200 to 299, while things roll 0 to 299 and so land in tiers 1 to
        // 3 with equal chance.
        var isMoney = drop.type is LootboxDropType.CurrencyCash or LootboxDropType.CurrencyPremium;
        drop.detailRoll = drop.detailBaseRoll = isMoney ? ((tier - 1) * Band) + Roll() : GameEngine.Random.Range(0, tier * Band);
    }

    /// <summary>The rarity that a roll from 0 to 99 gives a part of a tier.</summary>
    public static LootboxDropRarity GetSubPartDropRarity(int tier, int roll)
    {
        // Rows of a tier must stand in ascending order of threshold, as the first that exceeds the
        // roll wins. With 70, 95 and 100, a roll of 69 takes the first row and 70 the second.
        if (Find(Tables.lootboxSubPartDropsByTier, row => row.tier == tier, row => row.threshold, roll) is { } row)
        {
            return row.rarity;
        }

        Log.Error($"Nonexisting subpart tier drop data for: {tier} roll: {roll}");
        return LootboxDropRarity.None;
    }

    private static SubPartType GetSubPartType(LootboxDropRarity rarity, int roll)
    {
        if (Find(Tables.lootboxSubPartDropsByType, row => row.rarity == rarity, row => row.threshold, roll) is { } row)
        {
            return row.type;
        }

        Log.Error($"Nonexisting subpart type drop data for: {rarity} roll: {roll}");
        return SubPartType.Power;
    }

    private static int GetBlueprintId(int tier, int roll)
    {
        if (Find(Tables.lootboxBlueprintDrops, row => row.tier == tier, row => row.threshold, roll) is { } row)
        {
            return row.blueprintId;
        }

        Log.Error($" Nonexistent blueprint data for: {tier} roll: {roll}");
        // FillDropBlueprint then looks this number up like any other id.
        return Drawn;
    }

    private static void FillDropCurrencyItem(LootboxDrop drop)
    {
        var currency = drop.type == LootboxDropType.CurrencyCash ? CurrencyType.Cash : CurrencyType.Premium;
        var (tier, roll) = (TierOf(drop), drop.detailRoll % Band);
        if (Find(Tables.lootboxCurrencyDrops, row => row.currencyType == currency && row.tier == tier, row => row.threshold, roll) is { } row)
        {
            (drop.rarity, drop.quantity) = (LootboxDropRarity.Common, row.quantity);
        }
        else
        {
            // The quantity stays 0 here.
            Log.Error($"Nonexisting currency drop data for: {currency} tier: {tier} roll: {roll}");
        }
    }

    private static void FillDropSubPart(LootboxDrop drop, SubPartType type)
    {
        drop.quantity = 1;
        // Converts by number, so both rarity enums must keep matching values. The caller has to
        // set drop.rarity first.
        var rarity = (SubPartRarity)drop.rarity;
        if (Array.Find(GameData.instance.subParts, part => part.type == type && part.rarity == rarity) is { } part)
        {
            drop.id = part.invId!;
        }
        else
        {
            Log.Error($"Nonexistent subpart: {type} | {TierOf(drop)} | {rarity}");
        }
    }

    private static void FillDropBlueprint(LootboxDrop drop, int blueprintId)
    {
        (drop.quantity, drop.rarity) = (1, LootboxDropRarity.Common);
        // Catches both an unknown blueprint and one without an inventory id.
        if (Blueprints.GetBlueprintData(blueprintId)?.invId is { } id)
        {
            drop.id = id;
        }
        else
        {
            Log.Error($"No defined blueprint: {blueprintId}");
        }
    }

    /// <summary>
    /// The amount is taken as defined, without a roll or any scaling by tier, so the roll fields
    /// stay 0.
    /// </summary>
    private static LootboxDrop GetFixedCurrencyDrop(CurrencyType currency, int quantity) => new()
    {
        type = currency == CurrencyType.Cash ? LootboxDropType.CurrencyCash : LootboxDropType.CurrencyPremium,
        quantity = quantity,
        rarity = LootboxDropRarity.Common,
        source = LootboxDrop.Source.Fixed,
    };

    /// <summary>
    /// Tier, rarity and type can each be fixed or drawn, independently of one another.
    /// </summary>
    private static LootboxDrop GetFixedSubPartDrop(LootboxData.SubPartDrop wanted, int playerTier)
    {
        var tier = wanted.tier == Drawn ? GameEngine.Random.Range(1, playerTier + 1) : wanted.tier;
        var drop = new LootboxDrop { type = LootboxDropType.SubPart, source = LootboxDrop.Source.Fixed };
        FillDropDetailRoll(drop, tier);
        drop.detail2Roll = Roll();
        // The table is read for the tier chosen above; detailRoll gives only the place, since its
        // hundreds may point to a lower tier. For tier 3, a detailRoll of 137 reads place 37 of
        // tier 3.
        drop.rarity = wanted.rarity == Drawn ? GetSubPartDropRarity(tier, drop.detailRoll % Band) : (LootboxDropRarity)wanted.rarity;
        FillDropSubPart(drop, wanted.type == Drawn ? GetSubPartType(drop.rarity, drop.detail2Roll) : (SubPartType)wanted.type);
        if (drop.id == "")
        {
            Log.Error($"No defined subpart: {wanted.tier} {wanted.rarity} {wanted.type}");
        }

        return drop;
    }

    private static LootboxDrop GetFixedBlueprintDrop(int blueprintId, int playerTier)
    {
        var drop = new LootboxDrop { type = LootboxDropType.Blueprint, source = LootboxDrop.Source.Fixed };
        // Rolled even for a fixed id, where it is only recorded; for a drawn one it picks tier and
        // place as in GetDrop.
        FillDropDetailRoll(drop, playerTier);
        FillDropBlueprint(drop, blueprintId == Drawn ? GetBlueprintId(TierOf(drop), drop.detailRoll % Band) : blueprintId);
        return drop;
    }
}
