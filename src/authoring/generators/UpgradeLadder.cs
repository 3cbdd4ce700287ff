namespace VortaRun.Authoring.Generators;

/// <summary>The five levels of one upgrade kind of one car.</summary>
public sealed class UpgradeLadder
{
    private static readonly double[] Growth = [0, 0.14, 0.31, 0.51, 0.74, 1];

    private readonly CarInput car;
    private readonly string stat;
    private readonly double gain;

    public UpgradeLadder(CarInput car, InputRow kind)
    {
        this.car = car;
        Kind = kind["kind"];
        Text = kind["text"];
        Price = kind.Number("price");
        stat = kind["stat"];
        gain = kind.Number("gain") * (car.Strong.Contains(Text) ? 1.25 : car.Weak == Text ? 0.75 : 1);
    }

    public string Kind { get; }

    public string Text { get; }

    /// <summary>Price of this kind beside the average one.</summary>
    public double Price { get; }

    /// <summary>The car's numbers with this kind at a level and all others stock.</summary>
    public CarStats At(int level)
    {
        var share = gain * Growth[level];
        var stock = car.Stats;
        return stat switch
        {
            "power" => stock with { Power = Scale(stock.Power, share) },
            "weight" => stock with { Weight = Scale(stock.Weight, share) },
            "grip" => stock with { Grip = Scale(stock.Grip, share) },
            "gearbox" => stock with { Gearbox = Scale(stock.Gearbox, share) },
            _ => stock with
            {
                NitroTime = level == 0 ? 0 : level == 1 ? 2 : 3,
                NitroPower = Scale(stock.Power, share) - stock.Power,
            },
        };
    }

    public CarStats Step(int level) => At(level) - At(level - 1);

    /// <summary>Rating that this kind adds in all at a level; every level is worth at least one point.</summary>
    public int Rating(int level) => Math.Max(level, car.GetRating(At(level)) - car.Rating);

    private static int Scale(int value, double share) => (int)Math.Round(value * (1 + share));
}
