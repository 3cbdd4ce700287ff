namespace VortaRun.Game.RaceScene.Cars;

/// <summary>Everything from which a model's look is made: maker gives the line, class the proportions, tier the stance.</summary>
public sealed record CarDesign(CarShape Shape, CarStyle Style)
{
    /// <summary>Monster trucks carry a plain body high above wheels of this radius.</summary>
    public const float TruckWheel = 0.825f;

    private static readonly float[] RideHeights = [0.16f, 0.14f, 0.12f, 0.10f, 0.08f];
    private static readonly float[] HalfWidths = [0.81f, 0.845f, 0.88f, 0.915f, 0.945f];
    private static readonly float[] Rims = [0.19f, 0.216f, 0.229f, 0.241f, 0.254f];
    private static readonly float[] Tyres = [0.298f, 0.313f, 0.322f, 0.33f, 0.338f];

    public bool IsTruck { get; init; }

    public int Spokes => Style.Tier switch
    {
        1 => 6,
        2 => 5,
        3 => 10,
        4 => 7,
        _ => 12,
    };

    /// <param name="length">How much longer this model is than its maker's line, in metres; the same for height and hood.</param>
    public static CarDesign Create(string makerName, string carClass, int tier, float length = 0, float height = 0, float hood = 0)
    {
        var maker = CarMaker.Find(makerName);
        int step = Math.Clamp(tier, 1, 5) - 1;
        var shape = new CarShape
        {
            Length = maker.Length + length,
            Height = maker.Height + height - 0.01f * step,
            Hood = maker.Hood + hood,
            Nose = maker.Hood + hood - 0.07f - 0.05f * maker.Roundness - 0.015f * step,
            Deck = maker.Hood + hood + 0.09f + 0.012f * step,
            HalfWidth = HalfWidths[step],
            Ride = RideHeights[step],
            ScreenStart = maker.ScreenStart,
            RoofFrom = maker.RoofFrom,
            RoofTo = maker.RoofTo,
            Roundness = maker.Roundness,
            Flare = 0.015f + 0.01f * step,
            WheelRadius = Tyres[step],
            RimRadius = Rims[step],
        };
        var style = new CarStyle
        {
            Lamps = maker.Lamps,
            Tier = step + 1,
            IsElectric = makerName == "Nuvaro",
            HasWing = tier >= 3 && makerName is "Akiyen" or "Sabrek" or "Tocari",
        };
        return ForClass(carClass, shape, style);
    }

    private static CarDesign ForClass(string carClass, CarShape shape, CarStyle style) => carClass switch
    {
        "hatch" => new(
            shape with { Tail = CarTail.Hatch, RoofTo = MathF.Max(shape.RoofTo, 0.76f), Deck = shape.Hood + 0.10f },
            style),
        "estate" => new(
            shape with { Tail = CarTail.Hatch, RoofTo = 0.89f, Deck = shape.Hood + 0.10f, Length = shape.Length + 0.12f },
            style with { HasFourDoors = true }),
        "saloon" => new(
            shape with
            {
                Tail = CarTail.Notch,
                Height = shape.Height + 0.03f,
                RoofTo = MathF.Max(shape.RoofTo, 0.66f),
                Length = shape.Length + 0.1f,
                Deck = shape.Hood + 0.08f,
            },
            style with { HasFourDoors = true }),
        "long-hood" => new(
            shape with
            {
                Tail = CarTail.Fast,
                Length = shape.Length + 0.08f,
                ScreenStart = MathF.Max(shape.ScreenStart, 0.42f),
                RoofFrom = MathF.Max(shape.RoofFrom, 0.55f),
                RoofTo = MathF.Max(shape.RoofTo, 0.68f),
                FrontAxle = 0.165f,
            },
            style),
        "roadster" => new(
            shape with
            {
                Tail = CarTail.Notch,
                Height = shape.Height - 0.06f,
                ScreenStart = shape.ScreenStart + 0.06f,
                RoofFrom = shape.RoofFrom + 0.04f,
                RoofTo = shape.RoofFrom + 0.16f,
            },
            style with { HasSoftTop = true, HasWing = false }),
        "mid-engine" => new(
            shape with
            {
                Tail = CarTail.Fast,
                ScreenStart = MathF.Min(shape.ScreenStart, 0.27f),
                RoofFrom = MathF.Min(shape.RoofFrom, 0.43f),
                RoofTo = MathF.Min(shape.RoofTo, 0.56f),
                FrontAxle = 0.195f,
                Deck = shape.Deck + 0.03f,
            },
            style with { IsMidEngined = true }),
        "pick-up" => new(
            shape with
            {
                Tail = CarTail.Bed,
                Length = shape.Length + 0.35f,
                Height = shape.Height + 0.12f,
                Hood = shape.Hood + 0.06f,
                Nose = shape.Nose + 0.06f,
                Deck = shape.Hood + 0.08f,
                ScreenStart = 0.27f,
                RoofFrom = 0.37f,
                RoofTo = 0.51f,
            },
            style),
        "truck" => ForClass("pick-up", shape, style) with { IsTruck = true },
        _ => new(shape with { Tail = CarTail.Fast }, style),
    };
}
