namespace VortaRun.Authoring.Generators;

/// <summary>All cars with what their upgrades make of them.</summary>
public sealed class Catalogue
{
    private readonly Dictionary<int, UpgradeLadder[]> ladders;
    private readonly Dictionary<int, int> maxRatings;

    public Catalogue(Inputs inputs)
    {
        var kinds = inputs.Read("upgrade_kinds");
        Cars = inputs.Cars;
        ladders = Cars.ToDictionary(car => car.Id, car => kinds.Select(kind => new UpgradeLadder(car, kind)).ToArray());
        maxRatings = Cars.ToDictionary(car => car.Id, car => car.Rating + Ladders(car).Sum(ladder => ladder.Rating(5)));
    }

    public IReadOnlyList<CarInput> Cars { get; }

    public UpgradeLadder[] Ladders(CarInput car) => ladders[car.Id];

    public int MaxRating(CarInput car) => maxRatings[car.Id];

    public CarInput Car(int id) => Cars.First(car => car.Id == id);

    /// <summary>The tier's ordinary cars, slowest first.</summary>
    public CarInput[] Ordinary(int tier) =>
        [.. Cars.Where(car => car.Tier == tier && car.IsOrdinary).OrderBy(car => car.Rating)];

    /// <summary>A car that a driver of this rating would turn up in; the turn varies the choice.</summary>
    public CarInput Rival(int tier, int rating, int turn)
    {
        var cars = Ordinary(tier);
        var fitting = cars.Where(car => car.Rating <= rating && MaxRating(car) >= rating).ToArray();
        return fitting.Length > 0 ? fitting[turn * 5 % fitting.Length]
            : rating < cars[0].Rating ? cars[turn % 4]
            : cars[cars.Length - 1 - (turn % 4)];
    }
}
