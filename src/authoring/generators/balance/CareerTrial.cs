using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Authoring.Generators;

/// <summary>Plays the career as a sensible player would, to see how many races its goals take.</summary>
/// <remarks>
/// The player races the boss when he can beat him, else the ladder, else the best street race; his hands decide how that
/// ends. He tunes the fastest car he has; when that one cannot become fast enough for the tier's last boss, he saves for the
/// cheapest car that can, or else for the fastest.
/// </remarks>
internal sealed class CareerTrial
{
    private const int PatienceInRaces = 600;

    /// <summary>Upgrade levels after which more of them help less than a better car.</summary>
    private const int WellTuned = 20;

    /// <summary>About what the last upgrade levels bring, in milliseconds.</summary>
    private const int Reserve = 200;

    private readonly GameData data;
    private readonly Rivals rivals;
    private readonly Savings savings;
    private readonly List<int> gaps = [];
    private readonly List<int> lags = [];
    private readonly int secondCarPrice;
    private readonly TrialCar[] offers;
    private TrialCar car;
    private int ladderStep;
    private int bossStep;

    private CareerTrial(GameData data, Rivals rivals, Hands hands)
    {
        this.data = data;
        this.rivals = rivals;
        Hands = hands;
        savings = new Savings(data);
        offers = [.. data.cars.Where(offer => offer.buyable && offer.price.Cash > 0).Select(offer => new TrialCar(offer, hands))];
        car = Offers(1).Where(offer => savings.CanPay(offer.Data.price)).MaxBy(offer => offer.Data.price.Cash)!;
        savings.TryPay(car.Data.price);
        secondCarPrice = Offers(1).Select(offer => offer.Data.price.Cash).Where(price => price > car.Data.price.Cash).DefaultIfEmpty().Min();
    }

    public Hands Hands { get; }

    /// <summary>Races that pay for the next better car.</summary>
    public int RacesToSecondCar { get; private set; }

    /// <summary>Races in each tier until its last boss fell; a tier that was never finished is missing.</summary>
    public List<int> RacesPerTier { get; } = [];

    public List<int> RivalsBeaten { get; } = [];

    public int Races => savings.Races;

    public int Losses { get; private set; }

    /// <summary>Milliseconds that usually lie between the cars at the end of a race against a boss or a rival of the ladder.</summary>
    public int UsualGap => GetMiddle(gaps);

    /// <summary>Milliseconds that the hands usually lose to perfect ones over the quarter mile.</summary>
    public int UsualLag => GetMiddle(lags);

    /// <summary>Sends every kind of hands through the career.</summary>
    public static CareerTrial[] RunAll(GameData data)
    {
        var rivals = new Rivals(data);
        return [.. Hands.All.AsParallel().AsOrdered().Select(hands => new CareerTrial(data, rivals, hands).Run())];
    }

    private static int GetMiddle(List<int> values) => values.Order().ElementAt(values.Count / 2);

    private CareerTrial Run()
    {
        foreach (var tier in data.raceTiers)
        {
            var racesBefore = savings.Races;
            (ladderStep, bossStep) = (0, 0);
            while (bossStep < tier.bossRaceGroup.races.Length)
            {
                if (savings.Races - racesBefore > PatienceInRaces)
                {
                    return this;
                }

                Spend(tier);
                RaceIn(tier);
            }

            RacesPerTier.Add(savings.Races - racesBefore);
            RivalsBeaten.Add(ladderStep);
        }

        return this;
    }

    /// <summary>
    /// What saving leads to: the milliseconds by which the tier's fastest car, with every upgrade, usually beats the hardest rival.
    /// </summary>
    public int GetFinalLead(RaceTier tier)
    {
        RaceData[] last = [tier.bossRaceGroup.races[^1], tier.influenceRaceGroup.races[^1]];
        return last.Min(race => rivals.GetTime(race) - Offers(tier.tier).Min(offer => offer.Complete.GetUsualTime(race.distance)));
    }

    private void RaceIn(RaceTier tier)
    {
        var boss = tier.bossRaceGroup.races[bossStep];
        var ladder = tier.influenceRaceGroup.races;
        if (CanBeat(boss))
        {
            bossStep += Race(boss) ? 1 : 0;
        }
        else if (ladderStep < ladder.Length && CanBeat(ladder[ladderStep]))
        {
            ladderStep += Race(ladder[ladderStep]) ? 1 : 0;
        }
        else
        {
            var streets = data.raceTiers[..tier.tier].SelectMany(open => open.zoneRaceGroup.races).ToArray();
            Race(streets.Where(CanBeat).MaxBy(race => race.winReward.Cash) ?? streets[0]);
        }
    }

    /// <summary>Whether at least every second drive wins.</summary>
    private bool CanBeat(RaceData race) => car.GetUsualTime(race.distance) < rivals.GetTime(race);

    private bool Race(RaceData race)
    {
        var drive = car.Drive(race.distance, savings.Races);
        var lead = rivals.GetTime(race) - drive.Time;
        savings.Add(race, lead > 0, drive);
        Losses += lead > 0 ? 0 : 1;
        if (race.Variant != RaceVariant.Zone)
        {
            gaps.Add(Math.Abs(lead));
        }

        if (race.distance == RaceDistance.Quarter)
        {
            lags.Add(drive.Time - car.Time);
        }

        if (RacesToSecondCar == 0 && savings.Earned >= secondCarPrice)
        {
            RacesToSecondCar = savings.Races;
        }

        return lead > 0;
    }

    private void Spend(RaceTier tier)
    {
        if (!CanFinish(car, tier) && (car.Levels.GetTotal() >= WellTuned || car.Data.tier < tier.tier))
        {
            var better = Offers(tier.tier).Where(offer => CanFinish(offer, tier)).MinBy(offer => offer.Data.price.Cash)
                ?? Offers(tier.tier).MinBy(offer => offer.Complete.GetUsualTime(RaceDistance.Quarter))!;
            if (better != car && !savings.TryPay(better.Data.price))
            {
                return;
            }

            car = better;
        }

        while (car.FindBestUpgrade() is { } upgrade && savings.TryPay(upgrade.Price))
        {
            car.Fit(upgrade.Kind);
        }

        savings.Parts.RemoveAll(car.TryFit);
    }

    /// <summary>Whether the car is or can become fast enough for the tier's last boss, without its last and dearest levels.</summary>
    private bool CanFinish(TrialCar candidate, RaceTier tier)
    {
        var boss = tier.bossRaceGroup.races[^1];
        var atItsBest = candidate.IsComplete ? candidate : candidate.Complete;
        return atItsBest.GetUsualTime(boss.distance) + Reserve < rivals.GetTime(boss);
    }

    private IEnumerable<TrialCar> Offers(int tier) => offers.Where(offer => offer.Data.tier <= tier);
}
