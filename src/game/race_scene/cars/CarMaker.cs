/*
 * Holds a fixed table of makers, from which Find picks one by its exact name. An unknown name
 * yields Ordwell, so that entry has to stay or the fallback itself would throw; a null name
 * throws. Places are parts of the length: Ordwell's ScreenStart of 0.31 on 4.20 m lies about 1.30
 * m behind the nose. In each entry ScreenStart comes before RoofFrom and RoofFrom before RoofTo,
 * and a new maker should keep that order.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>What all cars of a maker share: measures in metres, places in parts of the length from the nose, the line of the body, and the rims.</summary>
public sealed record CarMaker(
    LampSign Lamps, float Length, float Height, float Hood, float ScreenStart, float RoofFrom, float RoofTo, float Roundness, BodyLine Line, RimStyle Rim)
{
    /// <summary>Where the exhaust pipes end, in parts of half the width from the middle; the plainest cars have only the first one.</summary>
    public float[] Pipes { get; init; } = [0.66f, -0.66f];

    /// <summary>Of the pipes above the lower edge of the tail, in metres.</summary>
    public float PipeHeight { get; init; } = 0.2f;

    /// <summary>
    /// Has to stand above the table: static fields are set in the order they are written, and the
    /// rims below read these colours while the table is being built.
    /// </summary>
    private static readonly ByteColor Silver = new(168, 160, 150), Gunmetal = new(90, 86, 82), Black = new(38, 37, 36), Bronze = new(132, 98, 58);

    /// <summary>
    /// Built once and shared, so whoever asks for a maker gets the same record and the same Pipes
    /// array. Names are compared with upper and lower case told apart. Entries that set no Pipes or
    /// PipeHeight keep the defaults above.
    /// </summary>
    private static readonly Dictionary<string, CarMaker> All = new()
    {
        ["Hollin"] = new(
            LampSign.Rings, 3.72f, 1.42f, 0.82f, 0.25f, 0.40f, 0.74f, 1,
            new() { CreaseFront = 0.62f, CreaseRear = 0.62f, CreaseDepth = 0.012f, Waist = 0.035f, NoseRake = 0.05f, TailRake = 0.1f, Rise = 0.07f, PlateDrop = 0.33f },
            new(8, Silver) { Inner = 0.5f, Outer = 0.4f, Cap = 0.42f }),
        ["Ordwell"] = new(
            LampSign.Frames, 4.20f, 1.38f, 0.80f, 0.31f, 0.41f, 0.68f, 0.12f,
            new() { CreaseFront = 0.8f, CreaseRear = 0.8f, CreaseDepth = 0.03f, Waist = 0.005f, Rise = 0.05f, CabinLean = 0.22f, PlateDrop = 0.17f },
            new(4, Silver) { Inner = 0.55f, Outer = 0.8f, Cap = 0.3f })
        {
            // Both on the negative side, so the pair sits together there. The outer one is first
            // and is what the plainest cars keep.
            Pipes = [-0.62f, -0.44f],
        },
        ["Jorvann"] = new(
            LampSign.Posts, 4.46f, 1.38f, 0.82f, 0.31f, 0.42f, 0.74f, 0.25f,
            new() { CreaseFront = 0.85f, CreaseRear = 0.85f, CreaseDepth = 0.045f, Waist = 0, NoseRake = -0.03f, Rise = 0.08f, CabinLean = 0.24f, PlateDrop = 0.2f },
            new(5, Gunmetal) { Inner = 0.5f, Outer = 0.95f, Cap = 0.26f })
        {
            // A pair on the positive side; with a half width of 0.9 m the ends lie 0.63 and 0.45 m
            // from the middle.
            Pipes = [0.7f, 0.5f],
        },
        ["Dravik"] = new(
            LampSign.Bars, 4.70f, 1.26f, 0.80f, 0.40f, 0.52f, 0.66f, 0.45f,
            new() { CreaseFront = 0.6f, CreaseRear = 0.84f, CreaseDepth = 0.04f, Waist = 0.045f, NoseRake = -0.1f, TailRake = 0.06f, Rise = 0.1f, PlateDrop = 0.4f },
            new(5, Gunmetal) { Inner = 0.6f, Outer = 0.36f, Cap = 0.28f })
        {
            Pipes = [0.72f, -0.72f],
        },
        ["Akiyen"] = new(
            LampSign.Brow, 4.36f, 1.26f, 0.74f, 0.32f, 0.46f, 0.66f, 0.5f,
            new() { CreaseFront = 0.45f, CreaseRear = 0.88f, CreaseDepth = 0.04f, Waist = 0.02f, NoseRake = 0.06f, TailRake = -0.05f, Rise = 0.15f, PlateDrop = 0.4f },
            new(5, Bronze) { Inner = 0.16f, Outer = 0.16f, Split = 0.34f })
        {
            Pipes = [0.5f, -0.5f],
            PipeHeight = 0.18f,
        },
        ["Solvaine"] = new(
            LampSign.Lash, 4.56f, 1.19f, 0.74f, 0.36f, 0.50f, 0.64f, 0.95f,
            new() { CreaseFront = 0.84f, CreaseRear = 0.5f, CreaseDepth = 0.03f, Waist = 0.045f, NoseRake = 0.04f, TailRake = 0.12f, Rise = 0.07f, CabinLean = 0.36f, PlateDrop = 0.36f },
            new(7, Silver) { Inner = 0.2f, Outer = 0.42f, Twist = 0.3f })
        {
            // The outer pair comes before the inner one. Order counts here, as a car with one pipe
            // takes the first value.
            Pipes = [0.68f, -0.68f, 0.5f, -0.5f],
        },
        ["Sabrek"] = new(
            LampSign.Arrows, 4.46f, 1.10f, 0.68f, 0.28f, 0.46f, 0.58f, 0.05f,
            new() { CreaseFront = 0.34f, CreaseRear = 0.8f, CreaseDepth = 0.06f, Waist = 0.01f, NoseRake = 0.16f, TailRake = -0.1f, Rise = 0.17f, CabinLean = 0.4f, PlateDrop = 0.34f },
            new(5, Black) { Inner = 0.2f, Outer = 0.85f })
        {
            // Close to the middle: at a half width of 0.9 m the two are only 18 cm apart, so wide
            // pipes have little room between them.
            Pipes = [0.1f, -0.1f],
            PipeHeight = 0.23f,
        },
        ["Kestrane"] = new(
            LampSign.Stroke, 4.48f, 1.12f, 0.68f, 0.25f, 0.42f, 0.55f, 0.75f,
            new() { CreaseFront = 0.5f, CreaseRear = 0.9f, CreaseDepth = 0.055f, Waist = 0.05f, NoseRake = 0.1f, TailRake = 0.03f, Rise = 0.14f, CabinLean = 0.4f, PlateDrop = 0.3f },
            new(5, Silver) { Inner = 0.12f, Outer = 0.15f, Split = 0.5f, Fork = true })
        {
            // The middle pipe is first, so a car that has only one carries it in the centre
            // instead of off to a side.
            Pipes = [0, 0.17f, -0.17f],
            PipeHeight = 0.22f,
        },
        ["Nuvaro"] = new(
            LampSign.Line, 4.70f, 1.16f, 0.70f, 0.24f, 0.43f, 0.60f, 1,
            new() { CreaseDepth = 0, Waist = 0.01f, NoseRake = 0.06f, TailRake = 0.14f, Rise = 0.1f, CabinLean = 0.36f, PlateDrop = 0.38f },
            new(9, Silver) { Inner = 0.3f, Outer = 0.5f, Twist = 0.42f, Cap = 0.34f }),
        ["Tocari"] = new(
            LampSign.Dashes, 4.84f, 1.08f, 0.66f, 0.28f, 0.43f, 0.55f, 0.6f,
            new() { CreaseFront = 0.74f, CreaseRear = 0.74f, CreaseDepth = 0.09f, Waist = 0.05f, NoseRake = 0.12f, TailRake = -0.04f, Rise = 0.15f, CabinLean = 0.42f, PlateDrop = 0.3f },
            new(12, Black) { Inner = 0.09f, Outer = 0.13f, Cap = 0.2f })
        {
            // Further apart than a central pair, about 47 cm at a half width of 0.9 m.
            Pipes = [0.26f, -0.26f],
            PipeHeight = 0.25f,
        },
    };

    /// <summary>A maker by name; the police drives plain Ordwells.</summary>
    public static CarMaker Find(string name) => All.GetValueOrDefault(name) ?? All["Ordwell"];
}
