/*
 * Builds the drawing that the paint reads for one car, as vector shapes on a shared canvas. Draw
 * makes a CarDrawing for the side and top views and a CarFaces for the two ends, both writing to
 * the same canvas, and calls Finish last, since that closes the picture and turns it into a
 * texture. Within a view later shapes cover earlier ones, so frames come before glass and glass
 * before pillars. Places along the car are fractions from the nose at 0 to the tail at 1, which At
 * turns into metres; heights and widths are metres already.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Draws windows, seams, openings and lamps of a car.</summary>
internal sealed class CarDrawing
{
    /// <summary>
    /// Metres. On a car 4.4 m long the side view spreads 2048 pixels over 4.5 m, so a seam is about
    /// four pixels wide.
    /// </summary>
    private const float SeamWidth = 0.009f;
    private const float HalfPillar = 0.03f;

    private readonly CarShape shape;
    private readonly CarStyle style;
    private readonly CarBody body;
    private readonly CarCanvas canvas;
    private readonly Curve top;

    private CarDrawing(CarShape shape, CarStyle style, CarBody body)
    {
        (this.shape, this.style, this.body) = (shape, style, body);
        canvas = new(shape);
        top = shape.TopLine();
    }

    public static Texture Draw(CarShape shape, CarStyle style, CarBody body)
    {
        var drawing = new CarDrawing(shape, style, body);
        var faces = new CarFaces(drawing.canvas, shape, style);
        drawing.canvas.DrawSide(drawing.DrawSide);
        drawing.canvas.DrawTop(drawing.DrawTop);
        drawing.canvas.DrawFront(faces.DrawFront);
        drawing.canvas.DrawRear(faces.DrawRear);
        return drawing.canvas.Finish();
    }

    private void DrawSide()
    {
        // Goes down first, as the window is laid over it. The -0.2 lifts the upper edge above the
        // pillars, so the colour covers the cabin side up to the roof.
        if (style.HasTwoTones || style.Tier == 5)
        {
            canvas.Fill(style.HasTwoTones ? Ink.SecondPaint : Ink.Trim, SideArea(shape.ScreenStart, shape.CabinEnd, 0.01f, -0.2f));
        }
        float front = shape.ScreenStart + 0.03f, end = shape.CabinEnd - 0.06f;
        if (style.HasSoftTop)
        {
            // The cloth begins where the side window ends.
            canvas.Fill(Ink.Trim, SideArea(shape.ScreenStart, shape.CabinEnd, 0, -0.2f));
            end = shape.RoofTo + 0.02f;
        }
        // Three nested areas make the frame: chrome reaches 0.042 m below the belt, trim 0.034 and
        // glass 0.03, while their upper edges lie 0.008, 0.018 and 0.03 m inside the pillars. Each
        // leaves a rim of the one before, so the order matters.
        if (style.Tier <= 2 && shape.Roundness < 0.5f)
        {
            canvas.Fill(Ink.Chrome, SideArea(front - 0.01f, end + 0.01f, -0.042f, HalfPillar - 0.022f));
        }
        canvas.Fill(Ink.Trim, SideArea(front - 0.005f, end + 0.005f, -0.034f, HalfPillar - 0.012f));
        canvas.Fill(Ink.Glass, SideArea(front, end, -0.03f, HalfPillar));
        DrawDoors();
        DrawSills();
        DrawVents();
    }

    private void DrawDoors()
    {
        // The door's length is a share of the car's, cut short where it would come too near the
        // rear wheel: with the windscreen at 0.3 and the rear axle at 0.7, a two-door's end moves
        // from 0.645 to 0.63.
        float door = shape.ScreenStart + 0.055f, doorEnd = MathF.Min(door + (style.HasFourDoors ? 0.21f : 0.29f), shape.RearAxle - 0.07f);
        float sill = shape.Ride + 0.1f;
        canvas.Stroke(Ink.Trim, SeamWidth, At(door, BeltAt(door)), At(door + 0.004f, sill + 0.1f), At(door + 0.02f, sill), At(doorEnd - 0.01f, sill),
            At(doorEnd + 0.012f, sill + 0.2f), At(doorEnd, BeltAt(doorEnd)));
        DrawDoorEnd(doorEnd);
        if (style.HasFourDoors)
        {
            // The front door's seam already serves as this door's front edge, so only the foot and
            // the rear edge are added. That edge runs forward on its way down, away from the
            // wheel.
            float second = MathF.Min(doorEnd + 0.17f, shape.RearAxle - 0.015f);
            canvas.Stroke(Ink.Trim, SeamWidth, At(doorEnd, sill), At(second - 0.05f, sill), At(second - 0.035f, sill + 0.16f), At(second, sill + 0.34f),
                At(second, BeltAt(second)));
            DrawDoorEnd(second);
        }
    }

    /// <summary>The pillar behind a door, and the handle before it.</summary>
    private void DrawDoorEnd(float part)
    {
        // The windows of faster cars lean so far that a pillar would end halfway.
        if (style.Tier <= 2)
        {
            // The round cap adds half the stroke's width, so the pillar starts 0.0275 m above the
            // belt, not 0.05.
            canvas.Stroke(Ink.Trim, 0.045f, At(part, BeltAt(part) + 0.05f), At(part + 0.012f, shape.Height));
        }
        float handle = BeltAt(part) - 0.085f;
        canvas.Stroke(style.Tier <= 2 ? Ink.Chrome : Ink.Trim, 0.02f, At(part - 0.045f, handle), At(part - 0.012f, handle + 0.004f));
    }

    private void DrawSills()
    {
        // Low down a car is black, the more the faster it is.
        float height = shape.Ride + 0.05f + (0.012f * style.Tier);
        // At tier 5 this edge lies at least 0.11 m above the ride height and the door's foot at
        // 0.1, so the black, drawn later, hides the foot of the seam.
        canvas.Fill(Ink.Trim, [At(0, height), At(shape.FrontAxle, height), At(shape.RearAxle, height + 0.02f), At(1, height + 0.05f), At(1, 0), At(0, 0)]);
    }

    private void DrawVents()
    {
        // A mid-engined car breathes before its rear wheel and gets no vent behind the front one,
        // whatever its tier.
        if (style.IsMidEngined)
        {
            float at = shape.RearAxle - 0.125f, belt = BeltAt(at);
            canvas.Grille([At(at, belt - 0.1f), At(at + 0.055f, belt - 0.05f), At(at + 0.045f, belt - 0.26f), At(at + 0.012f, belt - 0.34f)]);
        }
        else if (style.Tier >= 3 && !style.IsElectric)
        {
            float at = shape.FrontAxle + 0.092f, belt = BeltAt(at);
            canvas.Grille([At(at, belt - 0.13f), At(at + 0.045f, belt - 0.16f), At(at + 0.03f, belt - 0.21f), At(at + 0.004f, belt - 0.24f)]);
        }
    }

    private void DrawTop()
    {
        if (style.HasTwoTones || style.HasSoftTop || style.Tier == 5)
        {
            canvas.Fill(style.HasTwoTones ? Ink.SecondPaint : Ink.Trim, TopArea(shape.ScreenStart, shape.CabinEnd, -0.02f));
        }
        DrawWindscreen();
        float rearFrom = shape.RoofTo + 0.02f, rearTo = shape.CabinEnd - 0.03f;
        // Both new ends come from the old values: 0.62 to 0.82 becomes 0.69 to 0.80, a smaller
        // window set into the cloth.
        if (style.HasSoftTop)
        {
            (rearFrom, rearTo) = (float.Lerp(rearFrom, rearTo, 0.35f), rearTo - 0.02f);
        }
        canvas.Fill(Ink.Trim, TopArea(rearFrom - 0.005f, rearTo + 0.005f, HalfPillar + 0.012f));
        canvas.Fill(Ink.Glass, TopArea(rearFrom, rearTo, HalfPillar + 0.03f));
        if (style.HasSlats)
        {
            // The step is a fraction of the length but the stroke is in metres, so longer cars
            // show wider gaps between equally thick slats.
            for (float at = rearFrom + 0.015f; at < rearTo - 0.01f; at += 0.028f)
            {
                float half = body.PillarAt(at).X - HalfPillar;
                canvas.Stroke(Ink.Trim, 0.05f, At(at, -half), At(at, half));
            }
        }
        DrawHood();
        DrawDeck();
    }

    /// <summary>A pane in a black frame, with the wipers at rest above its foot.</summary>
    private void DrawWindscreen()
    {
        float from = shape.ScreenStart + 0.002f, to = shape.RoofFrom - 0.012f, foot = from + 0.014f;
        canvas.Fill(Ink.Trim, TopArea(from, to + 0.005f, HalfPillar - 0.014f));
        canvas.Fill(Ink.Glass, TopArea(foot, to, HalfPillar));
        float wide = body.PillarAt(foot).X - HalfPillar;
        // Pivots are shares of the glass's half width. The blades run from -0.62 to 0.02 and from
        // 0.18 to 0.82, so they do not overlap.
        foreach (float pivot in (ReadOnlySpan<float>)[-0.72f, 0.08f])
        {
            canvas.Stroke(Ink.Trim, 0.016f, At(from, pivot * wide), At(foot + 0.012f, (pivot + 0.1f) * wide), At(foot + 0.02f, (pivot + 0.74f) * wide));
        }
    }

    private void DrawDeck()
    {
        // A hatch gets neither bed nor lid seams.
        if (shape.Tail == CarTail.Bed)
        {
            float bed = shape.HalfWidth - 0.14f;
            canvas.Fill(Ink.Trim, [At(shape.CabinEnd + 0.015f, -bed), At(0.965f, -bed), At(0.965f, bed), At(shape.CabinEnd + 0.015f, bed)]);
        }
        else if (shape.Tail != CarTail.Hatch)
        {
            float lid = shape.HalfWidth - 0.2f;
            canvas.Stroke(Ink.Trim, SeamWidth, At(shape.CabinEnd - 0.01f, -lid), At(0.97f, -lid));
            canvas.Stroke(Ink.Trim, SeamWidth, At(shape.CabinEnd - 0.01f, lid), At(0.97f, lid));
        }
    }

    private void DrawHood()
    {
        float back = shape.ScreenStart - 0.03f, edge = shape.HalfWidth - 0.15f;
        // The path stays open at the windscreen. Its front edge bows forward to 0.0375, halfway
        // between the corners at 0.055 and the control point at 0.02.
        canvas.Stroke(
            Ink.Trim, SeamWidth, $"M{Z(back)} {-edge}L{Z(0.055f)} {-edge + 0.1f}Q{Z(0.02f)} 0 {Z(0.055f)} {edge - 0.1f}L{Z(back)} {edge}");
        if (style.Tier < 3 || style.IsElectric)
        {
            return;
        }
        for (int side = -1; side <= 1; side += 2)
        {
            float from = back * 0.55f, to = back * 0.85f;
            canvas.Grille([At(from, side * 0.24f), At(to, side * 0.30f), At(to, side * 0.5f), At(from + 0.015f, side * 0.36f)], upright: true);
        }
    }

    /// <summary>The side of the cabin between two places, from a height above the belt to a way below the pillars.</summary>
    private IEnumerable<Vector2> SideArea(float from, float to, float aboveBelt, float belowPillars)
    {
        const int Steps = 28;
        for (int i = 0; i <= Steps; i++)
        {
            // The way below the pillars is measured square to their line, so it grows with the
            // slope: at a slope of 0.75 the factor is 1.25, and 0.03 m becomes 0.0375 m straight
            // down. Max keeps the upper edge from sinking below the lower one where the cabin runs
            // out.
            float part = float.Lerp(from, to, (float)i / Steps), low = BeltAt(part) + aboveBelt;
            var (pillar, next) = (body.PillarAt(part), body.PillarAt(part + 0.01f));
            float slope = (next.Y - pillar.Y) / (0.01f * shape.Length);
            yield return At(part, MathF.Max(low, pillar.Y - (belowPillars * MathF.Sqrt(1 + (slope * slope)))));
        }
        for (int i = Steps; i >= 0; i--)
        {
            float part = float.Lerp(from, to, (float)i / Steps);
            yield return At(part, BeltAt(part) + aboveBelt);
        }
    }

    /// <summary>The top of the cabin between two places, up to a way before the pillars.</summary>
    private IEnumerable<Vector2> TopArea(float from, float to, float beforePillars)
    {
        const int Steps = 16;
        for (int side = -1; side <= 1; side += 2)
        {
            for (int i = 0; i <= Steps; i++)
            {
                // One side runs backwards and the other forwards, so the points form a closed
                // outline that does not cross itself.
                float part = side < 0 ? float.Lerp(from, to, (float)i / Steps) : float.Lerp(to, from, (float)i / Steps);
                yield return At(part, side * (body.PillarAt(part).X - beforePillars));
            }
        }
    }

    /// <summary>
    /// The belt lies 2 cm below the body's top line, and windows, doors and vents take their
    /// heights from it.
    /// </summary>
    private float BeltAt(float part) => top.Evaluate(shape.ZAt(part)) - 0.02f;

    private float Z(float part) => shape.ZAt(part);

    private Vector2 At(float part, float other) => new(shape.ZAt(part), other);
}
