using VortaRun.Game.Career;
using VortaRun.Game.Content;

namespace VortaRun.Authoring.Generators;

/// <summary>Plays the career as a sensible player would, to see how many races its goals take.</summary>
/// <remarks>
/// The player races the boss when he can beat him, else the ladder, else the best street race. He tunes the fastest car he
/// has; when that one cannot become fast enough for the tier's last boss, he saves for the cheapest car that can.
/// </remarks>
internal sealed class CareerTrial
{
    private const int PatienceInRaces = 600;

    /// <summary>Upgrade levels after which more of them help less than a better car.</summary>
    private const int WellTuned = 20;

    private readonly GameData data;
    private readonly int lostMillis;
    private readonly int goodShifts;
    private readonly int secondCarPrice;
    private readonly TrialCar[] offers;
    private TrialCar car;
    private int cash;
    private int earned;
    private int races;
    private int ladderStep;
    private int bossStep;

    /// <summary>A player loses some milliseconds to a perfect driver and makes some perfect shifts in a race.</summary>
    public CareerTrial(GameData data, int lostMillis, int goodShifts)
    {
        this.data = data;
        this.lostMillis = lostMillis;
        this.goodShifts = goodShifts;
        cash = data.startingCurrency!.cashAmount;
        offers = [.. data.cars.Where(offer => offer.buyable && offer.price.Cash > 0).Select(offer => new TrialCar(offer))];
        car = Offers(1).Where(offer => offer.Price <= cash).MaxBy(offer => offer.Price)!;
        cash -= car.Price;
        secondCarPrice = Offers(1).Where(offer => offer.Price > car.Price).Min(offer => offer.Price);
    }

    /// <summary>Races that pay for the next better car.</summary>
    public int RacesToSecondCar { get; private set; }

    /// <summary>Races in each tier until its last boss fell; a tier that was never finished is missing.</summary>
    public List<int> RacesPerTier { get; } = [];

    public List<int> RivalsBeaten { get; } = [];

    public CareerTrial Run()
    {
        foreach (var tier in data.raceTiers)
        {
            var racesBefore = races;
            (ladderStep, bossStep) = (0, 0);
            while (bossStep < tier.bossRaceGroup.races.Length)
            {
                if (races - racesBefore > PatienceInRaces)
                {
                    return this;
                }

                Spend(tier);
                RaceIn(tier);
            }

            RacesPerTier.Add(races - racesBefore);
            RivalsBeaten.Add(ladderStep);
        }

        return this;
    }

    private void RaceIn(RaceTier tier)
    {
        var time = car.Time + lostMillis;
        var boss = tier.bossRaceGroup.races[bossStep];
        if (time < boss.targetTime)
        {
            bossStep++;
            Earn(boss, hasWon: true);
            return;
        }

        var ladder = tier.influenceRaceGroup.races;
        if (ladderStep < ladder.Length && time < ladder[ladderStep].targetTime)
        {
            Earn(ladder[ladderStep], hasWon: true);
            ladderStep++;
            return;
        }

        var streets = data.raceTiers[..tier.tier].SelectMany(open => open.zoneRaceGroup.races).ToArray();
        var street = streets.Where(race => time < race.targetTime).MaxBy(race => race.winReward.Cash);
        Earn(street ?? streets[0], street != null);
    }

    private void Earn(RaceData race, bool hasWon)
    {
        var pay = hasWon
            ? race.winReward.Cash + race.idealStartCashBonus + (goodShifts * race.idealShiftCashBonus)
            : race.loseReward.Cash;
        races++;
        cash += pay;
        earned += pay;
        if (RacesToSecondCar == 0 && earned >= secondCarPrice)
        {
            RacesToSecondCar = races;
        }
    }

    private void Spend(RaceTier tier)
    {
        var goal = tier.bossRaceGroup.races[^1].targetTime - lostMillis;
        if (car.MaxedTime > goal && (car.Levels.GetTotal() >= WellTuned || car.Data.tier < tier.tier))
        {
            var better = Offers(tier.tier).Where(offer => offer.MaxedTime < goal).MinBy(offer => offer.Price);
            if (better == null || better.Price > cash)
            {
                return;
            }

            car = better;
            cash -= car.Price;
        }

        while (car.FindBestUpgrade() is { } upgrade && upgrade.Cash <= cash)
        {
            cash -= upgrade.Cash;
            car.Fit(upgrade.Kind);
        }
    }

    private IEnumerable<TrialCar> Offers(int tier) => offers.Where(offer => offer.Data.tier <= tier);
}
