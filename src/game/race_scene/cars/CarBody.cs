using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Makes a car's painted surfaces out of its shape: the lower body and the cabin upon it.</summary>
public sealed class CarBody
{
    // How far the body curves in at nose and tail before its flat ends begin.
    private const float NoseDepth = 0.17f;
    private const float TailDepth = 0.13f;
    private const int EndRows = 12;

    private readonly CarShape shape;
    private readonly BodyLine line;
    private readonly Curve top;
    private readonly Curve roof;
    private readonly Curve bottom;
    private readonly Curve width;
    private readonly Curve cabinWidth;
    private readonly Curve crease;

    public CarBody(CarShape shape)
    {
        (this.shape, line) = (shape, shape.Line);
        top = shape.TopLine();
        roof = shape.RoofLine();
        bottom = shape.Along((-0.02f, shape.Ride + 0.08f), (0.08f, shape.Ride + 0.02f), (0.25f, shape.Ride),
            (0.78f, shape.Ride), (0.92f, shape.Ride + 0.06f), (1.02f, shape.Ride + 0.16f));
        float half = shape.HalfWidth, flare = shape.Flare, taper = 0.04f + 0.07f * shape.Roundness;
        width = shape.Along((-0.03f, half - taper - 0.02f), (0.07f, half - taper * 0.4f), (shape.FrontAxle, half),
            ((shape.FrontAxle + shape.RearAxle) / 2, half - flare - line.Waist), (shape.RearAxle, half + flare * 0.4f),
            (0.93f, half - taper * 0.35f), (1.03f, half - taper - 0.01f));
        float cabin = half - 0.13f, narrow = 0.06f + 0.12f * shape.Roundness;
        cabinWidth = shape.Along((shape.ScreenStart - 0.04f, cabin - narrow - 0.06f), (shape.ScreenStart, cabin - narrow * 0.7f),
            (shape.RoofFrom, cabin), (shape.RoofTo, cabin - 0.01f),
            (shape.CabinEnd, cabin - narrow * 0.8f), (shape.CabinEnd + 0.04f, cabin - narrow - 0.08f));
        crease = shape.Along((0, line.CreaseFront), (0.5f, (line.CreaseFront + line.CreaseRear) / 2), (1, line.CreaseRear));
    }

    /// <param name="detail">1 for a car close by, 3 for one in the mirror of the road.</param>
    public Mesh BuildBody(int detail = 1)
    {
        int halfPoints = 30 / detail;
        var rows = Sections(42 / detail).Select(section => Section(section.Z, section.Size, halfPoints)).ToArray();
        var builder = new MeshBuilder();
        builder.AddSurface(rows);
        return builder.Build("Body");
    }

    public Mesh BuildCabin(int detail = 1)
    {
        int rowCount = 30 / detail, pointCount = 32 / detail;
        float from = shape.ZAt(shape.ScreenStart), to = shape.ZAt(shape.CabinEnd);
        var rows = new Vector3[rowCount + 1][];
        for (int row = 0; row <= rowCount; row++)
        {
            rows[row] = CabinSection(float.Lerp(from, to, (float)row / rowCount), pointCount);
        }
        var builder = new MeshBuilder { TexturePoint = PaintedPart.Cabin };
        builder.AddSurface(rows);
        return builder.Build("Cabin");
    }

    /// <summary>Where the side of the cabin turns into its top, to the right of the middle: there the pillars run.</summary>
    public Vector2 PillarAt(float part)
    {
        // The paint chooses between the views from the side and from above by this slope.
        const float Slope = 1.12f;
        var section = CabinSection(shape.ZAt(part), 96);
        float edge = MathF.Atan(Slope);
        int i = section.Length - 3;
        while (i > section.Length / 2 && Steepness(i) > edge)
        {
            i--;
        }
        // A pillar that jumped from point to point would waver.
        float next = Math.Clamp((edge - Steepness(i)) / (Steepness(i + 1) - Steepness(i)), 0, 1);
        var pillar = Vector3.Lerp(section[i] + section[i + 1], section[i + 1] + section[i + 2], next) / 2;
        return new(pillar.X, pillar.Y);

        float Steepness(int piece) => MathF.Atan2(section[piece].Y - section[piece + 1].Y, section[piece + 1].X - section[piece].X);
    }

    /// <summary>How far the side stands out from the middle at a place along the car and a height.</summary>
    public float SideAt(float z, float height)
    {
        var section = Section(z, 1, 30);
        int i = section.Length - 2;
        while (i > section.Length / 2 && (section[i].Y < height || section[i].X < shape.HalfWidth * 0.8f))
        {
            i--;
        }
        return MathF.Min(section[i].X, section[i + 1].X);
    }

    /// <summary>How high the crease along the side runs.</summary>
    public float CreaseAt(float z) => float.Lerp(bottom.Evaluate(z), ShoulderAt(z), crease.Evaluate(z));

    /// <summary>Places of the body's cross sections from nose to tail, each with the part of its full size.</summary>
    private IEnumerable<(float Z, float Size)> Sections(int count)
    {
        float nose = shape.Length / 2, tail = -nose;
        for (int i = 0; i <= EndRows; i++)
        {
            var (depth, size) = End((float)i / EndRows);
            yield return (nose - NoseDepth * depth, size);
        }
        for (int i = 1; i <= count; i++)
        {
            yield return (float.Lerp(nose - NoseDepth, tail + TailDepth, (float)i / count), 1);
        }
        for (int i = EndRows - 1; i >= 0; i--)
        {
            var (depth, size) = End((float)i / EndRows);
            yield return (tail + TailDepth * depth, size);
        }
    }

    /// <summary>How deep behind its end the body has which part of its size, on the way from the middle of the end to its rim.</summary>
    private (float Depth, float Size) End(float part)
    {
        // A round car's ends shrink softly, a square one's hold their size nearly to the edge.
        float softness = float.Lerp(0.24f, 0.42f, shape.Roundness);
        float size = 1 - MathF.Pow(1 - part, 1.7f), cos = MathF.Pow(size, 1 / softness);
        return (1 - MathF.Pow(1 - cos * cos, 0.4f), size);
    }

    private Vector3[] Section(float z, float size, int halfPoints)
    {
        float low = bottom.Evaluate(z), high = top.Evaluate(z), half = width.Evaluate(z), round = shape.Roundness;
        float shoulder = ShoulderAt(z), side = shoulder - low, edge = crease.Evaluate(z);
        float awayFromWheels = z < shape.AxleZ(true) && z > shape.AxleZ(false) ? 1 - NearAxle(z, 0.28f) : 0;
        float scoop = 0.028f * awayFromWheels * (0.4f + 0.6f * round), fold = line.CreaseDepth * (0.2f + 0.8f * awayFromWheels);
        ReadOnlySpan<Vector2> corners =
        [
            new(0, low), new(half * 0.5f, low), new(half * 0.88f, low), new(half * 0.965f, low + 0.015f),
            new(half * 0.99f - scoop * 0.4f, low + 0.16f * side), new(half * 0.985f - scoop - fold * 0.7f, low + (edge - 0.26f) * side),
            new(half * 0.99f - scoop * 0.5f - fold, low + (edge - 0.07f) * side), new(half, low + edge * side),
            new(half * float.Lerp(0.99f, 0.955f, round), MathF.Max(shoulder - 0.008f, low + (edge + 0.04f) * side)),
            new(half * float.Lerp(0.96f, 0.90f, round), shoulder + 0.016f),
            new(half * 0.74f, float.Lerp(shoulder, high, 0.5f) + 0.010f), new(half * 0.42f, high - 0.010f), new(0, high),
        ];
        float middle = low + (high - low) * 0.45f;
        var points = new Vector3[halfPoints * 2 + 1];
        for (int i = 0; i <= halfPoints; i++)
        {
            var point = SoftLine(corners, (float)i / halfPoints);
            float x = point.X * size, y = middle + (point.Y - middle) * size, back = PullBack(z, x, y);
            // From the left sill over the top to the right one.
            points[i] = new(-x, y, z - back);
            points[^(i + 1)] = new(x, y, z - back);
        }
        return points;
    }

    /// <summary>Where the side turns into the top.</summary>
    private float ShoulderAt(float z)
    {
        float shoulder = top.Evaluate(z) - float.Lerp(0.035f, 0.10f, shape.Roundness);
        // However low the hood, the wheels need room below the skin.
        return float.Lerp(shoulder, MathF.Max(shoulder, shape.LowestFender), NearAxle(z, 0.5f));
    }

    private Vector3[] CabinSection(float z, int pointCount)
    {
        float foot = top.Evaluate(z) - 0.10f, height = MathF.Max(roof.Evaluate(z) - foot, 0.005f), half = cabinWidth.Evaluate(z);
        float sharpX = float.Lerp(0.45f, 0.72f, shape.Roundness), sharpY = float.Lerp(0.42f, 0.70f, shape.Roundness);
        var points = new Vector3[pointCount + 1];
        for (int i = 0; i <= pointCount; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / pointCount);
            float up = height * MathF.Pow(MathF.Max(sin, 0), sharpY);
            float x = -half * MathF.Sign(cos) * MathF.Pow(MathF.Abs(cos), sharpX);
            x *= 1 - line.CabinLean * up;
            float bend = z > shape.ZAt(shape.RoofFrom) ? 0.30f * (z - shape.ZAt(shape.RoofFrom)) : 0;
            points[i] = new(x, foot + up, z - bend * x * x * shape.Roundness * 1.5f);
        }
        return points;
    }

    /// <summary>Seen from above, nose and tail are bows, not straight edges; seen from the side, they lean.</summary>
    private float PullBack(float z, float x, float y)
    {
        float front = z - (shape.Length / 2 - 1), rear = -shape.Length / 2 + 0.8f - z;
        return front > 0 ? front * (shape.Bow(front: true, x) + (front * shape.Rake(front: true, y)))
            : rear > 0 ? -rear * (shape.Bow(front: false, x) * 1.25f + (rear / 0.64f * shape.Rake(front: false, y)))
            : 0;
    }

    /// <summary>1 above an axle, falling softly to 0 on both sides.</summary>
    private float NearAxle(float z, float width) =>
        MathF.Max(Bump(z - shape.AxleZ(true), width), Bump(z - shape.AxleZ(false), width));

    private static float Bump(float distance, float width) => MathF.Exp(-distance * distance / width);

    private static Vector2 SoftLine(ReadOnlySpan<Vector2> corners, float part)
    {
        float at = part * (corners.Length - 1);
        int i = Math.Min((int)at, corners.Length - 2);
        float t = at - i;
        var (a, b) = (corners[Math.Max(i - 1, 0)], corners[i]);
        var (c, d) = (corners[i + 1], corners[Math.Min(i + 2, corners.Length - 1)]);
        return 0.5f * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - 3 * c + d - a) * t * t * t);
    }
}
