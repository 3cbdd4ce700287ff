using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>What stands beside the road of a map.</summary>
public enum Scenery
{
    Factory,
    Blocks,
    Highway,
    Lanterns,
    Towers,
    Carrier,
}

/// <summary>The mood of a map: its colours, its weather and what stands beside its road.</summary>
public sealed record MapLook(Scenery Scenery, string Sky, string Glow, string EdgeLeft, string EdgeRight)
{
    private static readonly MapLook[] All =
    [
        new(Scenery.Factory, "060B12", "2F7FA8", "63C1F0", "FFB566") { Wetness = 0.65f, LampLeft = "9FCBFF", LampRight = "FFB060" },
        new(Scenery.Blocks, "070C09", "6E9C3A", "A6E046", "F3F7FA") { Wetness = 0.45f, LampLeft = "C8F0B0", LampRight = "FFD9A0" },
        new(Scenery.Highway, "0E0A12", "F0A03C", "FFCB57", "FFCB57")
        {
            Wetness = 0.2f, LampLeft = "FFC070", LampRight = "FFC070", LampSpacing = 34, Fog = 0.006f,
        },
        new(Scenery.Lanterns, "0D0609", "C23A2E", "FF6157", "FFB63F") { Wetness = 1, LampPower = 0.3f, LampLeft = "FF7A50", LampRight = "FFB060" },
        new(Scenery.Towers, "070912", "B98A3E", "FFC45A", "39D6E8") { Wetness = 0.4f, LampLeft = "FFCF8A", LampRight = "9FE0FF" },
        new(Scenery.Carrier, "04080C", "3E6478", "9FDBFF", "9FDBFF")
        {
            Wetness = 0.75f, LampLeft = "BFE4FF", LampRight = "BFE4FF", LampPower = 0.35f, Fog = 0.004f, Moon = 1, CarLight = 0.8f,
        },
    ];

    /// <summary>0 is a dry road, 1 a streaming one.</summary>
    public float Wetness { get; private init; }

    public string LampLeft { get; private init; } = "FFFFFF";

    public string LampRight { get; private init; } = "FFFFFF";

    public float LampPower { get; private init; } = 1;

    public float LampSpacing { get; private init; } = 22;

    public float Fog { get; private init; } = 0.0085f;

    public float Moon { get; private init; }

    /// <summary>How much light falls on the cars alone; where the night is darkest, they need more.</summary>
    public float CarLight { get; private init; } = 0.5f;

    public bool HasStreetLamps => LampPower == 1;

    /// <summary>The look of the map of a tier, 1 to 6.</summary>
    public static MapLook ForTier(int mapTier) => All[Math.Clamp(mapTier, 1, All.Length) - 1];

    /// <summary>The glow at the horizon runs along the outlines of the cars, and a wet road throws light at them from below.</summary>
    public ShaderGlobalAttributes CreateAttributes() => new()
    {
        SceneMatteBrightness = "_MatteBrightness",
        attribute1 = 1,
        FakeAO = "_FakeAO",
        attribute2 = 0.82f - (0.1f * Wetness),
        RimColor = "_RimColor",
        color1 = Color.Hex(Glow),
    };

    public SceneEnvironment CreateEnvironment() => new()
    {
        Sky = Color.Hex(Sky),
        HorizonGlow = Color.Hex(Glow),
        LampLeft = Color.Hex(LampLeft),
        LampRight = Color.Hex(LampRight),
        EdgeLeft = Color.Hex(EdgeLeft),
        EdgeRight = Color.Hex(EdgeRight),
        LampPower = LampPower,
        LampSpacing = LampSpacing,
        Wetness = Wetness,
        Fog = Fog,
        Moon = Moon,
        Skyline = Skyline.Draw(Scenery),
        HasStreetLamps = HasStreetLamps,
        CarLight = CarLight,
    };
}
