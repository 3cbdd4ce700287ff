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
        ("I4", new() { Firing = "LRLR", Pipe = 2.6f, Body = 130, Bark = 620, Edge = 0.45f, Roughness = 0.14f, Gain = 0.95f }),
        ("I6", new() { Firing = "LRLRLR", Pipe = 2.3f, Body = 115, Bark = 560, Edge = 0.5f, Roughness = 0.06f, Turbo = 1, Gain = 0.75f }),
        ("V8", new() { Firing = "LRRLRLLR", Pipe = 2.4f, Body = 95, Bark = 430, Edge = 0.55f, Roughness = 0.12f, Gain = 0.76f }),
        ("V10", new() { Firing = "LRLRLRLRLR", Pipe = 1.5f, Body = 140, Bark = 700, Edge = 0.8f, Roughness = 0.07f, Gain = 0.65f }),
        ("V12", new() { Firing = "LRLRLRLRLRLR", Pipe = 1.3f, Body = 150, Bark = 820, Edge = 0.75f, Roughness = 0.04f, Gain = 0.66f }),
        ("Truck", new() { Firing = "LRRLRLLR", Pipe = 3.4f, Body = 68, Bark = 300, Edge = 0.6f, Roughness = 0.2f, Compressor = 1, Gain = 0.64f }),
    ];
}
