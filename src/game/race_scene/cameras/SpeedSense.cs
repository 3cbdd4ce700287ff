using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

/// <summary>Lets speed be felt in a chasing camera: the view widens and trembles with it, and perfect shifts and the nitro kick.</summary>
public sealed class SpeedSense : Component
{
    private const float WidestView = 9;
    private const float NitroView = 5;
    private const float NitroApproach = 1.5f;
    private const float KickView = 6;
    private const float KickTime = 0.45f;
    private const float NitroSharpness = 5;

    private float kick;
    private float nitro;

    public required CarHolder player { get; init; }

    /// <summary>Trembles at full speed.</summary>
    public required SteadyCam tremble { get; init; }

    /// <summary>Degrees by which the view is wider than that of a standing car.</summary>
    public float widening { get; private set; }

    /// <summary>Metres by which burning nitro draws the camera to the car.</summary>
    public float approach => NitroApproach * nitro;

    /// <summary>How fast a car looks, 0 to 1; that of the first tiers never reach 120 miles per hour.</summary>
    public static float PaceOf(CarHolder car) => Math.Clamp((car.Speed - 15) / 80, 0, 1);

    protected override void OnEnabled() => Race.PlayerGearShiftedEvent.Add(Shifted);

    protected override void OnDisabled() => Race.PlayerGearShiftedEvent.Remove(Shifted);

    protected override void OnFrame()
    {
        var time = GameEngine.Time.FrameTime;
        kick = MathF.Max(kick - (time / KickTime), 0);
        nitro = float.Lerp(nitro, player.NitroOn ? 1 : 0, MathF.Min(time * NitroSharpness, 1));
        var pace = PaceOf(player);
        widening = (WidestView * pace) + (NitroView * nitro) + (KickView * kick * kick);
        tremble.Strength = (0.6f * pace * pace) + nitro + (1.5f * kick);
    }

    private void Shifted(int gear, Car.ShiftType quality)
    {
        if (quality == Car.ShiftType.Perfect)
        {
            kick = 1;
        }
    }
}
