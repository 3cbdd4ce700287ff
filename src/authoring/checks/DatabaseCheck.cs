/*
 * Cross-checks the finished game data against itself and, where the same fact is also written
 * elsewhere, against the sheets it came from. ContentCheck calls Run only when the import reports
 * no failures, and the checks then index straight into cars, races and upgrades. They read the
 * shared import and files without changing them and do not build on one another, so their order in
 * Run only sets the order of the report. A problem without IsWarning also keeps ContentCheck from
 * the price, career and offer checks that come later.
 */
using VortaRun.Authoring.Import;
using VortaRun.Rules;

namespace VortaRun.Authoring.Checks;

/// <summary>Checks what only shows once the sheets have been put together.</summary>
internal sealed class DatabaseCheck(ContentImport import, ContentFiles files)
{
    /// <summary>
    /// The length that every upgrade kind of a car must have; the last of these levels also stands
    /// for the whole gain of its kind in the rating sum.
    /// </summary>
    private const int UpgradeLevels = 6;
    /// <summary>
    /// In milliseconds, either way: an opponent who is 50 ms off his target passes, one who is 51
    /// ms off is reported.
    /// </summary>
    private const int LargestTimeError = 50;

    private static readonly string[] NeededProducts =
    [
        "ext_fuel", "unlimited_fuel", "calendar_pack1", "starterpack_4", "starterpack_39", "starterpack_40", "super_offer_1",
        "subscription1", "subscription2", "subscription3", "subscription4", "subscription5", "subscription6",
    ];

    /// <summary>
    /// Lootbox ids are text, and are compared letter by letter with those of the imported boxes.
    /// </summary>
    private static readonly string[] NeededLootboxes = ["0", "1", "3", "5", "8", "9", "11"];

    /// <summary>What products hold and cost stands beside them and again in the sheet of their offer.</summary>
    private static readonly (string Sheet, string Id, string Column, string ProductColumn)[] Copies =
    [
        ("one_time_offer", "id", "item_amount", "item_amount"),
        ("special_iap", "id", "item_amount", "item_amount"),
        ("start_iap", "id", "item_amount", "item_amount"),
        ("starter_packs", "id", "reference_cost", "ref_price"),
        ("super_offers_data", "offer_name", "offer_price", "ref_price"),
    ];

    private GameData Data => import.Data;

    /// <summary>
    /// The list is filled before it is returned, so all checks have run by then, and an exception
    /// in one of them leaves this call instead of a later loop over the result.
    /// </summary>
    public IEnumerable<ContentProblem> Run() =>
    [
        .. Data.cars.SelectMany(CheckCar),
        .. CheckTiers(),
        .. CheckRaces(),
        .. CheckRewards(),
        .. CheckShop(),
        .. CheckBlueprints(),
        .. CheckBlueprintOffers(),
        .. CheckStarterPacks(),
        .. CheckOfferNames(),
        .. CheckCopies(),
        .. CheckTimes(),
    ];

    /// <summary>
    /// Yields nothing for a sound car and may yield several problems for one car, as only the test
    /// of the rating depends on an earlier one.
    /// </summary>
    private IEnumerable<ContentProblem> CheckCar(CarData car)
    {
        var line = files.LineOf("cars", "id", car.id);
        var kinds = car.upgradeGroupsRaw;
        // Comes before the sum of the ratings, which takes the last level of each kind and would
        // fail on an empty list or a missing level.
        if (kinds.Any(kind => kind.upgrades.Length != UpgradeLevels || kind.upgrades.Contains(null)))
        {
            yield return new ContentProblem("upgrades", 0, "level", $"car {car.id} lacks levels");
        }
        else if (car.ratingBase + kinds.Sum(kind => kind.upgrades[^1].rankModifier) is var rating && rating != car.ratingMax)
        {
            // Only the last level of each kind is added, so a rankModifier counts as the total up
            // to its level, not as one step. With a ratingBase of 300 and two kinds that end at 20
            // and 30, rating_max must be 350.
            yield return new ContentProblem("cars", line, "rating_max", $"is {car.ratingMax}, but all upgrades together give {rating}");
        }

        // One way to get the car is enough: blueprints or any price. A car that is not buyable may
        // go without both.
        if (car.buyable && !car.HasBlueprintPrice() && !car.price.HasAnyPrice())
        {
            yield return new ContentProblem("cars", line, "price_cash", "nobody could buy the car: it needs a price, or a row in sheets/blueprints.tsv that tells how many blueprints it takes");
        }

        var gears = car.engineProfiles[0].gearData;
        if (gears.Zip(gears.Skip(2)).Any(pair => pair.First.maxSpeed >= pair.Second.maxSpeed))
        {
            yield return new ContentProblem("engine", files.LineOf("engine", "car_id", car.id), "", "the gears must get faster");
        }
        // A null is a place in the order that no decal has filled. The line given is that of the
        // car's first row in cardecals, not that of the gap.
        if (car.decals.Contains(null))
        {
            yield return new ContentProblem("cardecals", files.LineOf("cardecals", "car_id", car.id), "order", "leaves out a place");
        }
    }

    private IEnumerable<ContentProblem> CheckTiers()
    {
        for (var tier = 1; tier <= RaceTier.Count; tier++)
        {
            if (!Data.cars.Any(car => car.tier == tier && car.buyable))
            {
                yield return new ContentProblem("cars", 0, "tier", $"no car can be bought in tier {tier}");
            }
            // A blueprint has no tier of its own here; it takes that of its car, so one whose
            // carId fits no car counts for no tier.
            if (!Data.blueprints.Any(blueprint => Data.cars.Any(car => car.id == blueprint.carId && car.tier == tier)))
            {
                yield return new ContentProblem("blueprints", 0, "", $"tier {tier} has no blueprint");
            }
        }
        // Cars without a cash price are left out, as a price of 0 would become the minimum and any
        // starting money would do. Starting with exactly the cheapest price is enough.
        var cheapest = Data.cars.Where(car => car is { tier: 1, buyable: true, price.Cash: > 0 }).Min(car => car.price.Cash);
        if (Data.startingCurrency.cashAmount < cheapest)
        {
            yield return new ContentProblem("starting_values", 0, "soft_start_value", $"does not pay the first car, which costs {cheapest}");
        }
    }

    private IEnumerable<ContentProblem> CheckRaces()
    {
        // Reports the wrong number but goes on, so the tiers that do exist are still checked
        // below.
        if (Data.raceTiers.Length != RaceTier.Count)
        {
            yield return new ContentProblem("ladderraces", 0, "tier", $"there must be races in {RaceTier.Count} tiers");
        }
        foreach (var tier in Data.raceTiers)
        {
            // Tells of a tier once, however many of its four ladders are too short; zone races are
            // looked at separately below.
            if (tier.influenceRaceGroup.races.Length < 2 || tier.masterRaceGroup.races.Length < 2
                || tier.modifiedGroup.races.Length < 2 || tier.limitedRaceGroup.races.Length < 2)
            {
                yield return new ContentProblem("ladderraces", 0, "tier", $"every ladder of tier {tier.tier} needs two races or more");
            }
            // The race object exists even when nothing has filled it; an opponent without
            // carParams is how a missing zone race shows.
            foreach (var race in tier.zoneRaceGroup.races.Where(race => race.opponents[0].carParams == null))
            {
                yield return new ContentProblem("zone", 0, "rank", $"tier {tier.tier} has no {race.rank} race");
            }
            foreach (var race in tier.modifiedGroup.races.Where(race => !CanEnter(tier, race)))
            {
                // Steps count from 0 while the message counts from 1, so step 0 is reported as
                // race 1.
                yield return new ContentProblem(
                    "modraces", 0, "car_max_rating", $"no stock car of tier {tier.tier} may enter race {race.step + 1}");
            }
        }
    }

    private IEnumerable<ContentProblem> CheckRewards()
    {
        // Compares the two counts only; which set goes with which race is not looked at.
        if (Data.minigameRewards.Length != Data.minigameRaces.races.Length)
        {
            yield return new ContentProblem("minigame_rewards", 0, "Set", "each minigame race needs a set");
        }
        foreach (var id in NeededLootboxes.Where(id => !Data.lootboxes.Any(box => box.id == id)))
        {
            yield return new ContentProblem("lootboxes_boxes", 0, "lootboxes_boxes_id", $"the game needs a lootbox {id}");
        }
    }

    private IEnumerable<ContentProblem> CheckShop()
    {
        foreach (var id in NeededProducts.Where(id => !Data.shopData.iaps.Any(product => product.id == id)))
        {
            yield return new ContentProblem("shop_iap", 0, "shop_item_id", $"the game needs a product {id}");
        }
        // The boss item knows its car only by id, so each id is looked up among the imported cars;
        // the line comes from the item's own row in shop_iap.
        foreach (var boss in Data.shopData.bossItems.Where(boss => !Data.cars.Any(car => car.id == boss.carId)))
        {
            yield return new ContentProblem(
                "shop_iap", files.LineOf("shop_iap", "shop_item_id", boss.id), "extra", $"names no car: '{boss.carId}'");
        }
        // Exactly three: two packs are reported just as four are.
        if (Data.shopData.items.Count(item => item.type == CurrencyType.Versus) != 3)
        {
            yield return new ContentProblem("shop_iap", 0, "shop_item_type", "there must be three packs of VERSUS COINS");
        }
    }

    /// <summary>
    /// A blueprint counts as obtainable when a drop names it or some box holds it as a fixed drop.
    /// Failing both is only a warning, so it does not hold back the later checks.
    /// </summary>
    private IEnumerable<ContentProblem> CheckBlueprints() =>
        from blueprint in Data.blueprints
        where !Data.lootboxBlueprintDrops.Any(drop => drop.blueprintId == blueprint.id)
            && !Data.lootboxes.Any(box => box.fixedBlueprintDrops.Contains(blueprint.id))
        let problem = $"no box holds this blueprint: name {blueprint.id} in sheets/lootboxes_reward_blueprints.tsv"
        select new ContentProblem("blueprints", files.LineOf("blueprints", "blueprints_id", $"{blueprint.id}"), "blueprints_id", problem) { IsWarning = true };

    /// <summary>A car that was built from blueprints starts the first offer with its number.</summary>
    private IEnumerable<ContentProblem> CheckBlueprintOffers() =>
        from offer in Data.shopData.oneTimeOffers
        where offer.conditionType == OneTimeOfferData.Condition.BlueprintCarBuy
        let first = Array.Find(Data.shopData.oneTimeOffers, other => other.conditionValue == offer.conditionValue)
        let problem = first != offer ? $"nobody gets this offer, as {first.id} comes first for {offer.conditionValue}"
            : !Data.blueprints.Any(blueprint => blueprint.id == offer.conditionValue) ? $"names no car of blueprints: {offer.conditionValue}"
            : null
        where problem != null
        select new ContentProblem("one_time_offer", files.LineOf("one_time_offer", "id", offer.id), "type_var", problem);

    /// <summary>A player gets the first pack that fits.</summary>
    private IEnumerable<ContentProblem> CheckStarterPacks() =>
        from pack in Data.shopData.starterPacks
        let first = Array.Find(Data.shopData.starterPacks, other => other == pack || TakesAllPlayersOf(other, pack))
        where first != pack
        let problem = $"nobody gets this pack, as {first.id} comes first for the same players"
        select new ContentProblem("starter_packs", files.LineOf("starter_packs", "id", pack.id), "id", problem) { IsWarning = true };

    /// <summary>
    /// Works one way only: the first pack must ask for the same or less than the later one. An
    /// earlier pack without unlimited fuel hides a later one that has it, but not the other way
    /// round. Where the first pack is tied to a car of the current tier, both must name the same
    /// car.
    /// </summary>
    private static bool TakesAllPlayersOf(StarterPackData first, StarterPackData pack) =>
        GetPlayers(first) == GetPlayers(pack)
        && (!first.hasUnlimitedFuel || pack.hasUnlimitedFuel)
        && (!first.needsCarFromCurrentTier || !first.HasCar() || first.carId == pack.carId);

    /// <summary>
    /// These conditions must be equal one by one, the dollars too, so packs that ask for different
    /// amounts are never said to hide each other. HasCar here is the condition
    /// needsCarFromCurrentTier, not the result of the pack's HasCar method.
    /// </summary>
    private static (int Tier, bool HasCar, bool HasPaid, float Dollars, bool LacksParts, int Parts) GetPlayers(StarterPackData pack) =>
        (pack.tier, pack.needsCarFromCurrentTier, pack.needsCashSpent, pack.needsCashSpentMoreThanAmount, pack.needsSubPartsInstalled, pack.subPartsLimit);

    /// <summary>The game names one-time offers by what starts them.</summary>
    private IEnumerable<ContentProblem> CheckOfferNames() =>
        from offer in Data.shopData.oneTimeOffers
        let product = files.Sheet("shop_iap").FindRow(row => row["shop_item_id"] == offer.id)
        where product != null && product["title_id"] != offer.TitleId()
        select new ContentProblem("shop_iap", product.Line, "title_id", $"must be {offer.TitleId()}, as the game calls this offer: '{product["title_id"]}'");

    /// <summary>
    /// Joins each offer row to the first shop_iap row with its id and skips offers that have no
    /// product there. Commas become dots first, so '4,99' equals '4.99'; beyond that the text must
    /// match, so '5' and '5.0' differ.
    /// </summary>
    private IEnumerable<ContentProblem> CheckCopies() =>
        from copy in Copies
        from offer in files.Sheet(copy.Sheet)
        let product = files.Sheet("shop_iap").FindRow(row => row["shop_item_id"] == offer[copy.Id])
        where product != null && product[copy.ProductColumn].Replace(',', '.') != offer[copy.Column].Replace(',', '.')
        select new ContentProblem(
            copy.Sheet, offer.Line, copy.Column, $"is '{offer[copy.Column]}', but '{product[copy.ProductColumn]}' in sheets/shop_iap.tsv({product.Line}); both must say the same");

    /// <summary>
    /// Uses the times that the import reached while fitting engines to their targets. The column is
    /// found by how its name begins, as the sheets may name it differently after target_time.
    /// </summary>
    private IEnumerable<ContentProblem> CheckTimes() =>
        from found in import.Calibrations
        where Math.Abs(found.Time - found.TargetTime) > LargestTimeError
        select new ContentProblem(
            found.Sheet,
            found.Line,
            files.Sheet(found.Sheet).Keys.First(column => column.StartsWith("target_time", StringComparison.Ordinal)),
            $"is {found.TargetTime} ms, but the opponent comes no nearer than {found.Time} ms (engine at {found.EngineMultPercent} %)");

    /// <summary>
    /// Takes ratingBase, the rating before any upgrade, and a car exactly at the race's limit may
    /// enter.
    /// </summary>
    private bool CanEnter(RaceTier tier, ModifiedRaceData race) =>
        Data.cars.Any(car => car.tier == tier.tier && car.buyable && car.ratingBase <= race.maxRating);
}
