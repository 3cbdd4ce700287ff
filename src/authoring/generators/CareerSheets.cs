/*
 * Builds the six race sheets of the career. Each method walks the tiers and, for each race,
 * settles a rating, derives the RaceTerms from tier and rating, picks a car and adds a row in the
 * order of its columns. Ratings come from Pace, or straight from the tier for street races; cars
 * come from the catalogue, except for bosses, whose rows name their own. Look and RivalName supply
 * the car's appearance and the driver's name, varied by the step, so the same inputs give the same
 * sheets.
 */
namespace VortaRun.Authoring.Generators;

/// <summary>The sheets of the career's races: ladders, capped, sponsored and master races, bosses and street races.</summary>
public sealed class CareerSheets(Inputs inputs, Catalogue catalogue)
{
    public const string StreetSheet = "zone";

    /// <summary>The times to beat over either distance, in place of the one that other races have.</summary>
    public static readonly string[] StreetTimes = ["target_time_quarter", "target_time_half"];

    /// <summary>
    /// Rows written for each street race, one for each driver.
    /// </summary>
    private const int StreetRivals = 6;
    /// <summary>
    /// Races in each tier, for the capped and the master sheet alike.
    /// </summary>
    private const int SpecialRaces = 10;
    private const int SponsoredRaces = 8;

    /// <summary>
    /// Must keep the order of the cells that Look returns; Bosses fills the same columns from its
    /// own input.
    /// </summary>
    private static readonly string[] CarColumns = ["car_id", "car_color_id", "car_decal_id", "car_decal_color_id"];

    public IEnumerable<Sheet> Make() => [Ladders(), Capped(), Masters(), Sponsored(), Bosses(), Streets()];

    private Sheet Ladders()
    {
        var sheet = new Sheet(
            "ladderraces",
            ["id", "tier", "order", .. RaceTerms.Columns, "car_target_rating", "car_target_engine", "car_base_engine_mult",
                .. CarColumns, "opponent_name", "opponent_name_jp", "opponent_name_ko"]);

        foreach (var tier in inputs.Tiers)
        {
            // Each rival is one race, and their order in the input is the order of the ladder.
            var rivals = inputs.Read("rivals").Where(row => row.Int("tier") == tier.Tier).ToArray();
            for (var step = 0; step < rivals.Length; step++)
            {
                var rating = Pace.Rating(tier.Ladder, step, rivals.Length);
                var isLast = step == rivals.Length - 1;
                // The last race is tested first, so its 10 gold replaces the 2 that every fourth
                // race pays: with 20 rivals, races 4, 8, 12 and 16 pay 2 and race 20 pays 10.
                // Every fifth race is a half mile. The reward climbs from 0.65 and stays below
                // 1.75 until the last race pays 4.
                var terms = new RaceTerms(tier, rating)
                {
                    Reward = isLast ? 4 : 0.65 + (1.1 * step / rivals.Length),
                    Gold = isLast ? 10 : step % 4 == 3 ? 2 : 0,
                    IsHalfMile = step % 5 == 4,
                };
                sheet.Add(
                    [$"ladder_{tier.Tier}_{step + 1}", tier.Tier, step + 1, .. terms.Cells, rating, "", 100,
                        .. Look(catalogue.Rival(tier.Tier, rating, step), step),
                        rivals[step]["name"], rivals[step]["name_jp"], rivals[step]["name_ko"]]);
            }
        }

        return sheet;
    }

    /// <summary>Races under a rating cap; the cap starts where half of the tier's stock cars pass.</summary>
    private Sheet Capped()
    {
        var sheet = new Sheet(
            "modraces",
            ["id", "tier", "order", .. RaceTerms.Columns, "car_target_rating", "car_target_engine", "car_base_engine_mult",
                "car_max_rating", .. CarColumns, "opponent_name"]);

        foreach (var tier in inputs.Tiers)
        {
            var cars = catalogue.Ordinary(tier.Tier);
            for (var step = 0; step < SpecialRaces; step++)
            {
                // The count is two more than the races held, so the last race, step 9 of 12, is
                // not the final step of the range.
                var cap = Pace.Rating([cars[cars.Length / 2].Rating, tier.Ladder[1]], step, SpecialRaces + 2);
                // The rival closes in on the cap: 12 below it in the first race, 3 below in the
                // tenth.
                var rating = cap - 12 + step;
                var terms = new RaceTerms(tier, rating) { Reward = 0.9 + (0.08 * step), Gold = step % 3 == 2 ? 3 : 0 };
                // The shift by 3 gives these races other rivals and names than the ladder has at
                // the same step.
                sheet.Add(
                    [$"capped_{tier.Tier}_{step + 1}", tier.Tier, step + 1, .. terms.Cells, rating, 2, 100, cap,
                        .. Look(catalogue.Rival(tier.Tier, rating, step + 3), step), RivalName(tier.Tier, step + 3)]);
            }
        }

        return sheet;
    }

    private Sheet Masters()
    {
        var sheet = new Sheet(
            "master",
            ["id", "tier", "order", .. RaceTerms.Columns, "car_target_rating", "car_target_engine", "car_base_engine_mult",
                .. CarColumns, "opponent_name"]);

        foreach (var tier in inputs.Tiers)
        {
            // The ordinary car that is fastest in stock form, with all its upgrades; the master
            // races climb from the top of the ladder towards it.
            var best = catalogue.MaxRating(catalogue.Ordinary(tier.Tier)[^1]);
            for (var step = 0; step < SpecialRaces; step++)
            {
                var rating = Pace.Rating([tier.Ladder[1], best], step, SpecialRaces);
                var terms = new RaceTerms(tier, rating)
                {
                    CarTiers = $"{tier.Tier}",
                    Reward = 2 + (0.2 * step),
                    Gold = 3 + (step / 2),
                };
                // Names are taken backwards, from position 19 down to 10 of the tier's rivals.
                sheet.Add(
                    [$"master_{tier.Tier}_{step + 1}", tier.Tier, step + 1, .. terms.Cells, rating, "", 100,
                        .. Look(catalogue.Rival(tier.Tier, rating, step), step), RivalName(tier.Tier, 19 - step)]);
            }
        }

        return sheet;
    }

    /// <summary>Races for one model; each sponsor stays for a few races, so that nobody has to buy a car for a single one.</summary>
    private Sheet Sponsored()
    {
        var sheet = new Sheet(
            "limitedraces",
            ["tier", "order", .. RaceTerms.Columns, "car_target_rating", "car_target_engine", "car_base_engine_mult",
                .. CarColumns, "opponent_name"]);

        foreach (var tier in inputs.Tiers)
        {
            var cars = catalogue.Ordinary(tier.Tier).Where(car => car.Sale == CarSale.Cash).ToArray();
            for (var step = 0; step < SponsoredRaces; step++)
            {
                // The first four races are for the third slowest cash car, the other four for the
                // third fastest, so the tier needs at least three of them.
                var car = cars[step < 4 ? 2 : ^3];
                // Steps 1 to 4 of 7 are used for each car, so the fifth race begins again low in
                // the second car's range.
                var rating = Pace.Rating([car.Rating, catalogue.MaxRating(car)], (step % 4) + 1, 7);
                // The reward keeps growing across both cars, while the 8 gold come with the fourth
                // race of each.
                var terms = new RaceTerms(tier, rating)
                {
                    CarTiers = $"{tier.Tier}",
                    Reward = 1.6 + (0.2 * step),
                    Gold = step % 4 == 3 ? 8 : 1,
                };
                // This sheet has no id column, so the row starts with the tier.
                sheet.Add(
                    [tier.Tier, step + 1, .. terms.Cells, rating, "", 100, .. Look(car, step), RivalName(tier.Tier, step + 8)]);
            }
        }

        return sheet;
    }

    private Sheet Bosses()
    {
        var sheet = new Sheet(
            "boss",
            ["id", "tier", "order", .. RaceTerms.Columns, "car_target_rating", "car_target_engine", .. CarColumns,
                "opponent_name", "text_start", "text_lose", "text_win", "boss_pic"]);

        foreach (var tier in inputs.Tiers)
        {
            // A boss is repeated for as many races as the row says: bosses with 3 and 2 races give
            // five steps, the first three with the first boss.
            var races = inputs.Read("bosses").Where(row => row.Int("tier") == tier.Tier)
                .SelectMany(boss => Enumerable.Repeat(boss, boss.Int("races"))).ToArray();
            for (var step = 0; step < races.Length; step++)
            {
                var boss = races[step];
                var rating = Pace.Rating(tier.Bosses, step, races.Length);
                var isLast = step == races.Length - 1;
                var terms = new RaceTerms(tier, rating)
                {
                    Reward = isLast ? 18 : 1.2 + (0.15 * step),
                    Gold = isLast ? 20 : 2 + (step / 2),
                    IsHalfMile = boss["distance"] == "half",
                };
                var text = $"boss_{tier.Tier}_{step + 1}";
                // Ids are running numbers over all tiers: with five races each, tier 2 starts at
                // 6. They stay distinct only while the tiers have equally many races. There is no
                // engine multiplier column, so no 100 stands here.
                sheet.Add(
                    [((tier.Tier - 1) * races.Length) + step + 1, tier.Tier, step + 1, .. terms.Cells, rating, "",
                        boss["car"], boss["paint"], boss["decal"], boss["decal_color"],
                        boss["name"], $"{text}_start", $"{text}_lose", $"{text}_win", boss["picture"]]);
            }
        }

        return sheet;
    }

    private Sheet Streets()
    {
        // The last column of the terms gives way to the two street times; the cells below are cut
        // in the same way and must stay in step.
        var sheet = new Sheet(
            StreetSheet,
            ["id", "tier", "rank", .. RaceTerms.Columns[..^1], "car_target_rating", "car_target_engine", .. StreetTimes, "car_id"]);

        foreach (var tier in inputs.Tiers)
        {
            for (var rank = 1; rank <= 3; rank++)
            {
                var rating = tier.Street[rank - 1];
                var terms = new RaceTerms(tier, rating) { Reward = 0.3 + (0.25 * rank), IsHalfMile = rank == 2 };
                // Worked out once from the rating and written into both time columns.
                var time = Pace.Seconds(Pace.Milliseconds(rating));
                for (var rival = 0; rival < StreetRivals; rival++)
                {
                    // Only the first row opens the race; the rows below it add drivers.
                    var id = rival == 0 ? $"street_{tier.Tier}_{rank}" : "";
                    var car = catalogue.Rival(tier.Tier, rating, rival);
                    sheet.Add([id, tier.Tier, rank, .. terms.Cells[..^1], rating, "", time, time, car.Id]);
                }
            }
        }

        return sheet;
    }

    /// <summary>
    /// The turn wraps around each list, so a car with two paints shows the second at turn 3. The
    /// car needs at least one paint and one decal, or the remainder would divide by zero.
    /// </summary>
    private static object[] Look(CarInput car, int turn) =>
        [car.Id, car.Paints[turn % car.Paints.Length], car.Decals[turn % car.Decals.Length], turn % 7];

    /// <summary>
    /// Positions wrap at 20, and the master races ask for 19, so each tier needs 20 rivals;
    /// ElementAt throws if there are fewer.
    /// </summary>
    private string RivalName(int tier, int order) =>
        inputs.Read("rivals").Where(row => row.Int("tier") == tier).ElementAt(order % 20)["name"];
}
