using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Sky, lamps, road and air of a 3D scene; the one that was enabled last holds for cameras with perspective.</summary>
public sealed class SceneEnvironment : Component
{
    private static readonly PerRun<List<SceneEnvironment>> InUse = new(() => []);

    public static SceneEnvironment? Current => InUse.Value.Count > 0 ? InUse.Value[^1] : null;

    /// <summary>A studio has soft boxes over a dark floor in place of sky, lamps and road.</summary>
    public bool IsStudio { get; set; }

    /// <summary>Without walls only the things themselves are seen, as in a picture that is laid over others.</summary>
    public bool HasBackdrop { get; set; } = true;

    /// <summary>Things here are looked at for long, so that a slow machine too should show them well rather than often.</summary>
    public bool IsPortrait { get; set; }

    public Color Sky { get; set; } = Color.Hex("060B12");

    /// <summary>The one glow at the horizon, behind the finish; the air takes on its colour far away.</summary>
    public Color HorizonGlow { get; set; } = Color.Hex("2F7FA8");

    /// <summary>Colours of the street lamps' light on either side of the road.</summary>
    public Color LampLeft { get; set; } = new(0.40f, 0.68f, 1);

    public Color LampRight { get; set; } = new(1, 0.62f, 0.30f);

    /// <summary>Colours of the lines of light along both edges of the road, as cars mirror them.</summary>
    public Color EdgeLeft { get; set; } = Color.Black;

    public Color EdgeRight { get; set; } = Color.Black;

    /// <summary>Lamps stand at every multiple of this distance along z.</summary>
    public float LampSpacing { get; set; } = 22;

    public float LampHeight { get; set; } = 7.2f;

    /// <summary>From the middle of the road to the lamps' heads.</summary>
    public float LampOffset { get; set; } = 4.8f;

    public float LampPower { get; set; } = 1;

    /// <summary>Lamps that hang high over the road shine in the air; other light only falls on things.</summary>
    public bool HasStreetLamps { get; set; } = true;

    /// <summary>What stands at the horizon all around: its middle lies along z, its height is an eighth of its width.</summary>
    public Texture? Skyline { get; set; }

    /// <summary>Brightness of the moon, 0 to 1.</summary>
    public float Moon { get; set; }

    /// <summary>0 is a dry road, 1 a streaming one.</summary>
    public float Wetness { get; set; } = 0.6f;

    /// <summary>How white the road is beside the tracks of the wheels, 0 to 1.</summary>
    public float Snow { get; set; }

    public float Fog { get; set; } = 0.0085f;

    /// <summary>Blur towards the edges of the picture, 0 to 1, as at high speed.</summary>
    public float SpeedBlur { get; set; }

    /// <summary>How much of its colour and light the picture has lost, 0 to 1, as after a defeat.</summary>
    public float Gloom { get; set; }

    /// <summary>Soft light that falls on cars alone, as a photographer would bring it.</summary>
    public float CarLight { get; set; }

    /// <summary>How far darkness reaches in from the left, the right and below, as parts of the picture; cars stay lit.</summary>
    public Vector3 Shades { get; set; }

    protected internal override void OnEnabled() => InUse.Value.Add(this);

    protected internal override void OnDisabled() => InUse.Value.Remove(this);
}
