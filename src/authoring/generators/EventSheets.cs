/*
 * Builds the race sheets of the live events. Make lists the events with their settings, and each
 * method adds the columns its event needs around the common ones, which Race fills for all of
 * them. Race settles the rating, the terms, the rival's car and the reward for one step, and marks
 * the last step of a set as its milestone. The completion prize is passed in and repeated in every
 * row.
 */
using VortaRun.Rules;

namespace VortaRun.Authoring.Generators;

/// <summary>The race sheets of the live events.</summary>
public sealed class EventSheets(Inputs inputs, Catalogue catalogue)
{
    /// <summary>The car that the event of this name is raced in.</summary>
    public const int PremiumCar = 36;

    private const int RacesPerTier = 10;

    /// <summary>
    /// Race returns its cells in exactly this order; a column added here needs a cell there.
    /// </summary>
    private static readonly string[] CommonColumns =
    [
        "map_tier", .. RaceTerms.Columns, "car_id", "car_decal_id", "opponent_overall", "reward_type", "reward_amount",
        "reward_id", "completion_reward", "duplicate_recompensation",
    ];

    /// <summary>
    /// The numbers are weather, grip and completion gold. The sets for a single tier pay 5 more
    /// gold with each tier, from 25 for the first.
    /// </summary>
    public IEnumerable<Sheet> Make() =>
    [
        TierRaces("alltier", Enumerable.Range(1, RaceTier.Count), 0, 100, 60),
        TierRaces("rain", Enumerable.Range(1, RaceTier.Count), 1, 80, 60),
        TierRaces("snow", Enumerable.Range(1, RaceTier.Count), 2, 60, 80),
        .. Enumerable.Range(1, RaceTier.Count).Select(tier => TierRaces($"tier_{tier}", [tier], 0, 100, 20 + (tier * 5))),
        PremiumCarRaces(),
        TunedCarRaces("parts", "parts_level_required", 5, 45),
        TunedCarRaces("subparts", "subparts_rarity_required", 3, 90),
        PerfectShiftRaces(),
    ];

    /// <summary>One set of races for every car tier; grip falls with the weather.</summary>
    private Sheet TierRaces(string id, IEnumerable<int> tiers, int weather, int grip, int gold)
    {
        var sheet = new Sheet(
            $"liveops_{id}",
            ["car_tier_required", .. CommonColumns, "wheelspin_modifier", "weather_type"]);

        foreach (var tier in tiers)
        {
            for (var step = 0; step < RacesPerTier; step++)
            {
                sheet.Add([tier, .. Race(tier, step, RacesPerTier, $"{tier}", 0, gold), grip, weather]);
            }
        }

        return sheet;
    }

    /// <summary>The completion prize is the one car that no shop sells.</summary>
    private Sheet PremiumCarRaces()
    {
        const int races = 12;
        // Throws if no car is sold as a prize. Its id goes into the completion column, and the 300
        // gold into the one for duplicates.
        var prize = catalogue.Cars.First(car => car.Sale == CarSale.Prize);
        var car = catalogue.Car(PremiumCar);
        var sheet = new Sheet("liveops_premium_car", ["req_car_id", .. CommonColumns]);
        for (var step = 0; step < races; step++)
        {
            sheet.Add([PremiumCar, .. Race(car.Tier, step, races, $"{car.Tier}", prize.Id, 300)]);
        }

        return sheet;
    }

    /// <summary>Races for tuned cars of any tier; what the car must have grows on the way up through the tiers.</summary>
    private Sheet TunedCarRaces(string id, string requirement, int highest, int gold)
    {
        const int racesPerStage = 3;
        var sheet = new Sheet($"liveops_{id}", [requirement, .. CommonColumns]);
        for (var stage = 1; stage <= RaceTier.Count; stage++)
        {
            for (var step = 0; step < racesPerStage; step++)
            {
                // Each stage takes steps 2, 5 and 8 of ten, so none is the last and no race here
                // is a milestone. The requirement stops at its highest value: with 3, the stages
                // ask for 1, 2, 3 and then 3 again.
                sheet.Add([Math.Min(stage, highest), .. Race(stage, (step * 3) + 2, RacesPerTier, "", 0, gold)]);
            }
        }

        return sheet;
    }

    /// <summary>Half miles in a lent car, since a quarter mile ends before the last gears.</summary>
    private Sheet PerfectShiftRaces()
    {
        const int races = 10;
        var sheet = new Sheet(
            "liveops_perfect_shifts",
            [
                "car_tier", .. CommonColumns, "player_overall", "player_car_id", "player_car_color_id", "player_car_decal_id",
                "pshift_reward_type", "pshift_reward_amount", "pshift_reward_id",
            ]);

        (int Type, int Amount, int Id)[] goals = [(1, 25, 0), (3, 1, 3), (4, 3, 89)];
        for (var step = 0; step < races; step++)
        {
            // Two races for each tier: steps 0 and 1 are tier 1, steps 8 and 9 tier 5.
            var tier = (step / 2) + 1;
            // The third fastest ordinary car of the tier, then the fourth, so each tier used needs
            // at least four.
            var car = catalogue.Ordinary(tier)[^(3 + (step % 2))];
            var rating = Pace.Rating([car.Rating, catalogue.MaxRating(car)], 1, 3);
            // Only the first three races have a goal; the default fills the rest with zeros.
            var goal = step < goals.Length ? goals[step] : default;
            // The same rating goes to the rival and to the lent car, so that they are matched.
            sheet.Add(
                [tier, .. Race(tier, step, races, "", 0, 0, rating, isHalfMile: true), rating, car.Id, car.Paints[0], car.Decals[0],
                    goal.Type, goal.Amount, goal.Id]);
        }

        return sheet;
    }

    private object[] Race(
        int tier, int step, int steps, string carTiers, int prizeCar, int prizeGold, int? fixedRating = null, bool isHalfMile = false)
    {
        var input = inputs.Tiers[tier - 1];
        // The set covers an inner stretch of the ladder: ten races use steps 2 to 11 of 13,
        // leaving out both ends. A fixed rating bypasses this.
        var rating = fixedRating ?? Pace.Rating(input.Ladder, step + 2, steps + 3);
        var isMilestone = step == steps - 1;
        // The milestone takes 2 fuel instead of 1, and Reward gives it the box instead of its turn
        // of cash, gold or chips.
        var terms = new RaceTerms(input, rating)
        {
            CarTiers = carTiers,
            Fuel = isMilestone ? 2 : 1,
            Reward = 0.6 + (0.06 * step),
            IsHalfMile = isHalfMile,
        };
        var car = catalogue.Rival(tier, rating, step);
        return [tier, .. terms.Cells, car.Id, "random", rating, .. Reward(input, step, isMilestone), prizeCar, prizeGold];
    }

    /// <summary>Every race pays something to claim: cash, gold and chips in turn, then a box at the end.</summary>
    private static object[] Reward(TierInput tier, int step, bool isMilestone) => (isMilestone, step % 3) switch
    {
        (true, _) => [3, 1, 3],
        (_, 0) => [5, Prices.Round(tier.Reward * 1.5), 0],
        (_, 1) => [1, 2 + tier.Tier, 0],
        _ => [2, 250 * tier.Tier, 0],
    };
}
