namespace VortaRun.Sound;

/// <summary>The motors that a car can have, by name.</summary>
internal static class Motors
{
    private static uint started;

    public static readonly BankSound[] All =
    [
        new LiveSound("Electric", () => new ElectricVoice(++started)),
        .. Kinds.Select(kind => new LiveSound(kind.Name, () => new CombustionVoice(kind.Kind, ++started))),
    ];

    private static (string Name, CombustionKind Kind)[] Kinds =>
    [
        // A small one that buzzes, a silken one that whistles, one that burbles, one that howls, one that screams, and a beast.
        ("I4", new() { Firing = "LRLR", Pipe = 1.7f, Body = 190, Bark = 900, Edge = 0.62f, Roughness = 0.16f, Gain = 0.76f }),
        ("I6", new() { Firing = "LRLRLR", Pipe = 2.3f, Body = 135, Bark = 560, Edge = 0.4f, Roughness = 0.04f, Turbo = 1, Gain = 0.8f }),
        ("V8", new() { Firing = "LRRLRLLR", Pipe = 3, Body = 78, Bark = 340, Edge = 0.5f, Roughness = 0.17f, Gain = 0.76f }),
        ("V10", new() { Firing = "LRLRLRLRLR", Pipe = 1.5f, Body = 150, Bark = 760, Edge = 0.85f, Roughness = 0.08f, Gain = 0.65f }),
        ("V12", new() { Firing = "LRLRLRLRLRLR", Pipe = 1, Body = 175, Bark = 1150, Edge = 0.9f, Roughness = 0.03f, Gain = 0.62f }),
        ("Truck", new() { Firing = "LRLRLRLR", Pipe = 4.2f, Body = 55, Bark = 230, Edge = 0.7f, Roughness = 0.22f, Compressor = 2.4f, Gain = 0.6f }),
    ];
}
