namespace VortaRun.Game.RaceScene.Cars;

/// <summary>The line that all cars of a maker share: measures in metres, places in parts of the length from the nose.</summary>
public sealed record CarMaker(
    LampSign Lamps, float Length, float Height, float Hood, float ScreenStart, float RoofFrom, float RoofTo, float Roundness)
{
    private static readonly Dictionary<string, CarMaker> All = new()
    {
        ["Hollin"] = new(LampSign.Rings, 3.72f, 1.42f, 0.82f, 0.25f, 0.40f, 0.74f, 1),
        ["Ordwell"] = new(LampSign.Frames, 4.20f, 1.38f, 0.80f, 0.31f, 0.41f, 0.68f, 0.12f),
        ["Jorvann"] = new(LampSign.Posts, 4.46f, 1.38f, 0.82f, 0.31f, 0.42f, 0.74f, 0.25f),
        ["Dravik"] = new(LampSign.Bars, 4.70f, 1.26f, 0.80f, 0.40f, 0.52f, 0.66f, 0.45f),
        ["Akiyen"] = new(LampSign.Brow, 4.36f, 1.26f, 0.74f, 0.32f, 0.46f, 0.66f, 0.5f),
        ["Solvaine"] = new(LampSign.Lash, 4.56f, 1.19f, 0.74f, 0.36f, 0.50f, 0.64f, 0.95f),
        ["Sabrek"] = new(LampSign.Arrows, 4.46f, 1.10f, 0.68f, 0.28f, 0.46f, 0.58f, 0.05f),
        ["Kestrane"] = new(LampSign.Stroke, 4.48f, 1.12f, 0.68f, 0.25f, 0.42f, 0.55f, 0.75f),
        ["Nuvaro"] = new(LampSign.Line, 4.70f, 1.16f, 0.70f, 0.24f, 0.43f, 0.60f, 1),
        ["Tocari"] = new(LampSign.Dashes, 4.84f, 1.08f, 0.66f, 0.28f, 0.43f, 0.55f, 0.6f),
    };

    /// <summary>A maker by name; the police drives plain Ordwells.</summary>
    public static CarMaker Find(string name) => All.GetValueOrDefault(name) ?? All["Ordwell"];
}
