/*
 * Turns a maker, a class and a tier into the numbers from which a car is built. Create starts from
 * the maker's line, adds the model's own offsets and the steps of its tier, then hands shape and
 * style to ForClass, whose changes come last and so win. The result is a record that is changed
 * only by copying, as CarDesigns does for lamps and the light bar. CarAssembly reads it to make
 * body, paint and wheels.
 */
using System.Numerics;

namespace VortaRun.Game;

/// <summary>Everything from which a model's look is made: maker gives the line, class the proportions, tier the stance.</summary>
public sealed record CarDesign(CarShape Shape, CarStyle Style)
{
    /// <summary>Monster trucks carry a plain body high above wheels of this radius.</summary>
    public const float TruckWheel = 0.825f;

    /// <summary>
    /// These four tables are indexed by tier less one, so each needs five entries. Higher tiers sit
    /// lower and wider.
    /// </summary>
    private static readonly float[] RideHeights = [0.16f, 0.14f, 0.12f, 0.10f, 0.08f];
    private static readonly float[] HalfWidths = [0.81f, 0.845f, 0.88f, 0.915f, 0.945f];
    private static readonly float[] Rims = [0.2f, 0.228f, 0.243f, 0.257f, 0.268f];
    /// <summary>
    /// Tyres grow more slowly than the rims, so the rubber between them thins from 0.11 at tier 1
    /// to 0.079 at tier 5.
    /// </summary>
    private static readonly float[] Tyres = [0.31f, 0.324f, 0.333f, 0.341f, 0.347f];

    /// <summary>
    /// Set by the class "truck" alone. CarAssembly then takes TruckWheel instead of the shape's
    /// wheel radius and lifts the body by 1.25 times that, about 1.03 metres.
    /// </summary>
    public bool IsTruck { get; init; }

    /// <summary>Where gas leaves the car.</summary>
    public IEnumerable<Vector3> ExhaustEnds => Style.Pipes.Select(pipe =>
    {
        float x = pipe * Shape.HalfWidth, y = Shape.Ride + Style.PipeHeight;
        // Bow and rake count in full here because CarBody.PullBack, 0.8 metres into its rear zone,
        // multiplies them by 0.8 * 1.25 and 0.8 * 0.8 / 0.64, both 1. Change those factors and the
        // pipes leave the skin, behind which they end 1.5 centimetres.
        return new Vector3(x, y, Shape.ZAt(1) + Shape.Bow(front: false, x) + Shape.Rake(front: false, y) - 0.015f);
    });

    /// <param name="length">How much longer this model is than its maker's line, in metres; the same for height and hood.</param>
    public static CarDesign Create(string makerName, string carClass, int tier, float length = 0, float height = 0, float hood = 0)
    {
        var maker = CarMaker.Find(makerName);
        // Tier 0 reads the first entry of the tables and tier 7 the last, instead of running out
        // of them.
        int step = Math.Clamp(tier, 1, 5) - 1;
        // The hood offset also enters nose and deck, so all three move together. Tail is left to
        // ForClass.
        var shape = new CarShape
        {
            Length = maker.Length + length,
            Height = maker.Height + height - 0.01f * step,
            Hood = maker.Hood + hood,
            Nose = maker.Hood + hood - 0.07f - 0.05f * maker.Roundness - 0.015f * step,
            Deck = maker.Hood + hood + maker.Line.Rise + 0.008f * step,
            HalfWidth = HalfWidths[step],
            Ride = RideHeights[step],
            ScreenStart = maker.ScreenStart,
            RoofFrom = maker.RoofFrom,
            RoofTo = maker.RoofTo,
            Roundness = maker.Roundness,
            Line = maker.Line,
            Flare = 0.015f + 0.01f * step,
            WheelRadius = Tyres[step],
            RimRadius = Rims[step],
        };
        // The tier condition of the wing holds for all three makers, as "or" belongs to the
        // pattern. Without pipes, ExhaustEnds is empty.
        var style = new CarStyle
        {
            Lamps = maker.Lamps,
            Rim = maker.Rim,
            Tier = step + 1,
            Pipes = makerName == "Nuvaro" ? [] : tier == 1 ? maker.Pipes[..1] : maker.Pipes,
            // The plainest cars let theirs hang under the bumper.
            PipeHeight = tier == 1 ? 0.1f : maker.PipeHeight,
            IsElectric = makerName == "Nuvaro",
            HasWing = tier >= 3 && makerName is "Akiyen" or "Sabrek" or "Tocari",
            HasTwoTones = tier == 3,
            HasSlats = makerName is "Dravik" or "Sabrek",
        };
        return ForClass(carClass, shape, style);
    }

    /// <summary>
    /// Each "with" reads the shape as it came in, not the values set beside it: a roadster's roof
    /// starts 0.04 later and ends 0.16 after the old start, so it spans 0.12. Likewise a pick-up's
    /// deck ends 0.02 above its raised hood, whatever the maker's rise. An unknown class gets the
    /// fast tail.
    /// </summary>
    private static CarDesign ForClass(string carClass, CarShape shape, CarStyle style) => carClass switch
    {
        "hatch" => new(
            shape with { Tail = CarTail.Hatch, RoofTo = MathF.Max(shape.RoofTo, 0.76f) },
            style),
        "estate" => new(
            shape with { Tail = CarTail.Hatch, RoofTo = 0.89f, Length = shape.Length + 0.12f },
            style with { HasFourDoors = true }),
        "saloon" => new(
            shape with
            {
                Tail = CarTail.Notch,
                Height = shape.Height + 0.03f,
                RoofTo = MathF.Max(shape.RoofTo, 0.66f),
                Length = shape.Length + 0.1f,
            },
            style with { HasFourDoors = true, HasSlats = false }),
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
            style with { HasSoftTop = true, HasWing = false, HasTwoTones = false, HasSlats = false }),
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
