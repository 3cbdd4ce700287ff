namespace VortaRun.Authoring.Generators;

/// <summary>How a player comes by a car.</summary>
public enum CarSale
{
    Cash,
    Gold,
    Versus,
    Boss,
    Pack,
    Prize,
    Blueprint,
    Truck,
}

/// <summary>The character of one car, as written by hand.</summary>
public sealed class CarInput(InputRow row)
{
    /// <summary>How much of its rating a truck deserves: more of its power only carries its weight.</summary>
    private const double TruckShare = 0.91;

    public int Id { get; } = row.Int("id");

    public string Maker { get; } = row["maker"];

    public string Name { get; } = $"{row["maker"]} {row["model"]}";

    public int Tier { get; } = row.Int("tier");

    public string Drive { get; } = row["drive"];

    public CarSale Sale { get; } = Enum.Parse<CarSale>(row["sold"], ignoreCase: true);

    public CarStats Stats { get; } = new(row.Int("power"), row.Int("weight"), row.Int("grip"), row.Int("gearbox"), 0, 0);

    public int[] GearSpeeds { get; } = row.Ints("gear_speeds");

    /// <summary>Upgrade kinds that bring this car more than others.</summary>
    public string[] Strong { get; } = row["strong"].Split(' ');

    public string Weak { get; } = row["weak"];

    public int[] Paints { get; } = row.Ints("paints");

    public int[] Decals { get; } = row.Ints("decals");

    public bool HasBodyKits { get; } = row["body_kits"] == "yes";

    /// <summary>The id of the car whose body this one has; its own unless the row names another.</summary>
    public string Body { get; } = row.Find("body") ?? row["id"];

    public int Rating => GetRating(Stats);

    public bool IsOrdinary => Sale is CarSale.Cash or CarSale.Gold or CarSale.Versus;

    public bool IsUpgradable => Sale != CarSale.Boss;

    /// <summary>The rating that the car deserves with other numbers than its stock ones.</summary>
    public int GetRating(CarStats stats) => (int)Math.Round(stats.Rating(GearSpeeds) * (Sale == CarSale.Truck ? TruckShare : 1));
}
