using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>How the back of a car ends below its roof.</summary>
public enum CarTail
{
    /// <summary>The rear window falls to the very end of the car.</summary>
    Hatch,

    /// <summary>The rear window falls to a level deck.</summary>
    Notch,

    /// <summary>One line from the roof to the tail.</summary>
    Fast,

    /// <summary>The roof ends behind the seats, and a loading bed follows.</summary>
    Bed,
}

/// <summary>The measures of a car's body in metres; places along it are parts of its length, counted from the nose.</summary>
public sealed record CarShape
{
    public float Length { get; init; } = 4.5f;

    public float Height { get; init; } = 1.3f;

    public float HalfWidth { get; init; } = 0.92f;

    /// <summary>Height of the body where the windscreen stands on it.</summary>
    public float Hood { get; init; } = 0.78f;

    /// <summary>Height of the foremost edge.</summary>
    public float Nose { get; init; } = 0.62f;

    /// <summary>Height of the body at its end.</summary>
    public float Deck { get; init; } = 0.88f;

    public float Ride { get; init; } = 0.14f;

    public float ScreenStart { get; init; } = 0.3f;

    public float RoofFrom { get; init; } = 0.44f;

    public float RoofTo { get; init; } = 0.66f;

    public CarTail Tail { get; init; }

    public float WheelRadius { get; init; } = 0.33f;

    public float RimRadius { get; init; } = 0.23f;

    public float FrontAxle { get; init; } = 0.185f;

    public float RearAxle { get; init; } = 0.8f;

    /// <summary>0 is folded from sheets, 1 is blown round.</summary>
    public float Roundness { get; init; } = 0.6f;

    /// <summary>How far the body swells out over the wheels.</summary>
    public float Flare { get; init; } = 0.03f;

    public BodyLine Line { get; init; } = new();

    /// <summary>Radius of the openings for the wheels; low cars sit closer to theirs.</summary>
    public float ArchRadius => WheelRadius + 0.012f + (Ride * 0.2f);

    public float FrontLampHeight => Nose - 0.115f;

    public float RearLampHeight => Deck - 0.16f;

    public float PlateHeight => Deck - Line.PlateDrop;

    /// <summary>The skin above a wheel lies at least this high.</summary>
    public float LowestFender => WheelRadius + ArchRadius + 0.035f;

    public float AxleZ(bool front) => ZAt(front ? FrontAxle : RearAxle);

    public float ZAt(float part) => Length * (0.5f - part);

    /// <summary>Where the rear window, or the line of the roof, meets the body.</summary>
    public float CabinEnd => Tail switch
    {
        CarTail.Hatch => 0.975f,
        CarTail.Fast => MathF.Min(RoofTo + 0.27f, 0.95f),
        CarTail.Notch => MathF.Min(RoofTo + 0.13f, 0.9f),
        _ => RoofTo + 0.05f,
    };

    /// <summary>The body's highest line along its middle, without the cabin.</summary>
    public Curve TopLine()
    {
        float belt = MathF.Max(Hood + 0.03f, (Hood + Deck) / 2);
        return Along(
            (-0.05f, Nose - 0.05f),
            (0, Nose),
            (FrontAxle, MathF.Max(float.Lerp(Nose, Hood, 0.65f), LowestFender)),
            (ScreenStart, MathF.Max(Hood, LowestFender + 0.02f)),
            ((ScreenStart + CabinEnd) / 2, belt),
            (MathF.Min(CabinEnd, 0.93f), Deck),
            (1, Deck - 0.03f),
            (1.05f, Deck - 0.05f));
    }

    /// <summary>How far the foremost or rearmost surface lies behind the car's end at a height.</summary>
    public float Rake(bool front, float height)
    {
        float low = Ride + 0.1f, high = front ? Nose : Deck, rake = front ? Line.NoseRake : Line.TailRake;
        float up = Math.Clamp((height - low) / (high - low), 0, 1);
        return rake > 0 ? rake * up : -rake * (1 - up);
    }

    /// <summary>How far the nose or the tail has curved back at a way from the middle.</summary>
    public float Bow(bool front, float x) => (0.08f + 0.25f * Roundness) * (front ? 1 : 0.44f) * x * x;

    /// <summary>The cabin's highest line along its middle.</summary>
    public Curve RoofLine()
    {
        float foot = Hood - 0.06f, end = MathF.Min(Deck, Height) - 0.06f;
        float screenMiddle = (ScreenStart + RoofFrom) / 2;
        float dropMiddle = (RoofTo + CabinEnd) / 2;
        return Along(
            (ScreenStart - 0.04f, foot - 0.06f),
            (ScreenStart, foot),
            (screenMiddle, float.Lerp(foot, Height, 0.60f)),
            (RoofFrom, Height - 0.015f),
            (float.Lerp(RoofFrom, RoofTo, 0.4f), Height),
            (RoofTo, Height - 0.03f),
            (dropMiddle, float.Lerp(Height, end, Tail == CarTail.Hatch ? 0.38f : 0.45f)),
            (CabinEnd, end),
            (CabinEnd + 0.04f, end - 0.08f));
    }

    /// <summary>A soft line through heights at places counted from the nose, to be read by z.</summary>
    public Curve Along(params ReadOnlySpan<(float Part, float Value)> points)
    {
        var byZ = new (float, float)[points.Length];
        for (int i = 0; i < points.Length; i++)
        {
            byZ[points.Length - 1 - i] = (ZAt(points[i].Part), points[i].Value);
        }
        return Curve.Smooth(byZ);
    }
}
