/*
 * Builds an SVG document in one StringBuilder and turns it into a texture. Draw makes an instance,
 * and Write lays out four panels by calling View, which opens a clipped and scaled group, runs the
 * matching draw method inside it and closes the group. The draw methods therefore work in metres
 * and append paths through Fill, Stroke and Seam, or through CarLamps, which writes into the same
 * builder. Later paths cover earlier ones, so the order of calls decides what stays visible: dark
 * trim goes under glass and lamps, pillars over glass.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Cars;

/// <summary>
/// Draws windows, seams, vents and lamps of a car as one picture of its four sides: from the side, from above,
/// from the front and from behind. Red is glass, green dark trim, blue a lamp. Lengths are in metres.
/// </summary>
public sealed class CarDrawing
{
    /// <summary>
    /// Pixels along each edge of the square. The panels fill it exactly: 512 rows for the side, 768
    /// for the top, and 768 shared by front and rear.
    /// </summary>
    private const int Size = 2048;
    private const float Margin = 0.05f;
    private const string Glass = "#F00", Trim = "#0F0", Lamp = "#00F", Paint = "#000";

    private readonly CarShape shape;
    private readonly CarStyle style;
    private readonly Curve roof;
    private readonly Curve top;
    private readonly StringBuilder svg = new();

    private CarDrawing(CarShape shape, CarStyle style)
    {
        this.shape = shape;
        this.style = style;
        roof = shape.RoofLine();
        top = shape.TopLine();
    }

    /// <summary>
    /// Takes a new instance for each picture, because the builder keeps what it was given and a
    /// second Write would append to the first document.
    /// </summary>
    public static Texture Draw(CarShape shape, CarStyle style)
    {
        var texture = Texture.FromSvg(new CarDrawing(shape, style).Write(), "Car drawing");
        texture.HasMipmaps = true;
        return texture;
    }

    /// <summary>Half the length and half the width that the picture covers, its height, and where nose and tail begin.</summary>
    public static Vector4 AreaOf(CarShape shape) =>
        new(shape.Length / 2 + Margin, shape.HalfWidth + Margin, shape.Height + Margin, shape.Length / 2 - 0.17f);

    private string Write()
    {
        svg.Append(CultureInfo.InvariantCulture, $"<svg xmlns='http://www.w3.org/2000/svg' width='{Size}' height='{Size}'>");
        svg.Append("<rect width='100%' height='100%' fill='#000'/>");
        var area = AreaOf(shape);
        // The margin is part of these measures, so a car 4.20 m long covers 4.30 m and the side
        // view has 2048 / 4.30, about 476, pixels to the metre. Height is scaled on its own, so
        // pixels are not square in metres.
        float length = area.X * 2, width = area.Y * 2, height = area.Z;
        // Nose to the left; y up in the views from the side, to the right in the one from above.
        View("side", 0, 0, Size, Size / 4, -Size / length, -Size / 4 / height, length / 2, height, DrawSide);
        View("top", 0, Size / 4, Size, Size * 3 / 8, -Size / length, Size * 3 / 8 / width, length / 2, -width / 2, DrawTop);
        View("front", 0, Size * 5 / 8, Size / 2, Size * 3 / 8, Size / 2 / width, -Size * 3 / 8 / height, -width / 2, height, DrawFront);
        View("rear", Size / 2, Size * 5 / 8, Size / 2, Size * 3 / 8, Size / 2 / width, -Size * 3 / 8 / height, -width / 2, height, DrawRear);
        return svg.Append("</svg>").ToString();
    }

    /// <summary>
    /// Position and size are in pixels of the whole picture, the scales in pixels per metre. The
    /// origin is the point in metres that lands in the panel's upper left corner; a negative scale
    /// flips that axis.
    /// </summary>
    private void View(
        string name, int x, int y, int width, int height, float scaleX, float scaleY, float originX, float originY, Action draw)
    {
        svg.Append(CultureInfo.InvariantCulture, $"<clipPath id='{name}'><rect x='{x}' y='{y}' width='{width}' height='{height}'/></clipPath>");
        svg.Append(CultureInfo.InvariantCulture, $"<g clip-path='url(#{name})'><g transform='translate({x} {y}) ");
        // A point passes these from right to left: minus the origin, scaled, then moved to the
        // panel. In a side view 4.30 m long, z = 2.15 becomes pixel 0 and z = 0 becomes -2.15 *
        // -476.3, about 1024.
        svg.Append(CultureInfo.InvariantCulture, $"scale({scaleX} {scaleY}) translate({-originX} {-originY})' stroke-linejoin='round'>");
        draw();
        svg.Append("</g></g>");
    }

    private void DrawSide()
    {
        float front = shape.ScreenStart + 0.035f, end = shape.CabinEnd - (shape.Tail == CarTail.Hatch ? 0.05f : 0.07f);
        // Cloth goes down first over the whole cabin side, so the glass drawn next cuts the
        // shorter window out of it.
        if (style.HasSoftTop)
        {
            // The cloth begins where the side window ends.
            Fill(Trim, SideArea(shape.ScreenStart, shape.CabinEnd, 0.0f, 1));
            end = shape.RoofTo + 0.02f;
        }
        Fill(Glass, SideArea(front, end, 0.035f, 0.84f));
        // Two doors are longer than four, but the seam stops at least 0.07 of the length before
        // the rear axle, so that it keeps clear of the wheel.
        float door = shape.ScreenStart + 0.055f, doorEnd = MathF.Min(door + (style.HasFourDoors ? 0.21f : 0.29f), shape.RearAxle - 0.07f);
        float sill = shape.Ride + 0.1f;
        Seam(0.009f, (door, BeltAt(door)), (door + 0.004f, sill + 0.1f), (door + 0.02f, sill), (doorEnd - 0.01f, sill),
            (doorEnd + 0.012f, sill + 0.2f), (doorEnd, BeltAt(doorEnd)));
        // Has to follow the glass, since it is the dark bar that divides the window above the
        // door's rear edge.
        Pillar(doorEnd);
        Handle(doorEnd);
        if (style.HasFourDoors)
        {
            // The rear door may reach closer to the axle than the front one; its lower corner is
            // cut forward in steps instead.
            float second = MathF.Min(doorEnd + 0.17f, shape.RearAxle - 0.015f);
            Seam(0.009f, (doorEnd, sill), (second - 0.05f, sill), (second - 0.035f, sill + 0.16f), (second, sill + 0.34f), (second, BeltAt(second)));
            Pillar(second);
            Handle(second);
        }
        Fill(Trim, $"M{Z(0)} {shape.Ride + 0.055f:0.###}L{Z(1)} {shape.Ride + 0.055f:0.###}V0H{Z(0)}Z");
        // The intake behind the door wins over the vent behind the front wheel, so a mid-engined
        // car of tier 3 or more gets only the intake.
        if (style.IsMidEngined)
        {
            float at = doorEnd + 0.02f, belt = BeltAt(at);
            Fill(Trim, $"M{Z(at)} {belt - 0.12f:0.###}L{Z(at + 0.06f)} {belt - 0.07f:0.###}L{Z(at + 0.045f)} {belt - 0.3f:0.###}L{Z(at + 0.015f)} {belt - 0.36f:0.###}Z");
        }
        else if (style.Tier >= 3)
        {
            float at = shape.FrontAxle + 0.085f, belt = BeltAt(at);
            Fill(Trim, $"M{Z(at)} {belt - 0.14f:0.###}L{Z(at + 0.04f)} {belt - 0.17f:0.###}L{Z(at + 0.03f)} {belt - 0.24f:0.###}L{Z(at + 0.004f)} {belt - 0.3f:0.###}Z");
        }
    }

    private void DrawTop()
    {
        float inner = shape.HalfWidth - 0.13f;
        // Half widths of the windscreen at its foot and at the roof. With HalfWidth 0.9, inner is
        // 0.77, screen 0.67 and above about 0.57, so the glass narrows upwards.
        float screen = inner - 0.10f, above = inner * 0.74f;
        Fill(Trim, $"M{Z(shape.ScreenStart - 0.018f)} {-screen:0.###}Q{Z(shape.ScreenStart - 0.05f)} 0 {Z(shape.ScreenStart - 0.018f)} {screen:0.###}L{Z(shape.ScreenStart + 0.01f)} {screen:0.###}V{-screen:0.###}Z");
        // Darkens the roof from the windscreen back to the cabin's end; both windows follow and
        // stay visible on top of it.
        if (style.HasSoftTop || style.Tier == 5)
        {
            Fill(Trim, $"M{Z(shape.RoofFrom - 0.01f)} {-inner:0.###}H{Z(shape.CabinEnd)}V{inner:0.###}H{Z(shape.RoofFrom - 0.01f)}Z");
        }
        Fill(Glass, $"M{Z(shape.ScreenStart + 0.004f)} {-screen:0.###}Q{Z(shape.ScreenStart - 0.03f)} 0 {Z(shape.ScreenStart + 0.004f)} {screen:0.###}L{Z(shape.RoofFrom - 0.012f)} {above:0.###}Q{Z(shape.RoofFrom - 0.03f)} 0 {Z(shape.RoofFrom - 0.012f)} {-above:0.###}Z");
        float rearFrom = shape.RoofTo + 0.02f, rearTo = shape.CabinEnd - 0.03f;
        // A cloth roof has a smaller rear window. Both new values come from the old pair: 0.70 to
        // 0.87 becomes about 0.76 to 0.85.
        if (style.HasSoftTop)
        {
            (rearFrom, rearTo) = (float.Lerp(rearFrom, rearTo, 0.35f), rearTo - 0.02f);
        }
        Fill(Glass, $"M{Z(rearFrom)} {-above:0.###}Q{Z(rearFrom + 0.015f)} 0 {Z(rearFrom)} {above:0.###}L{Z(rearTo)} {screen * 0.86f:0.###}Q{Z(rearTo + 0.02f)} 0 {Z(rearTo)} {-screen * 0.86f:0.###}Z");
        DrawHood();
        // A bed is a filled dark floor, other tails get the two side seams of a lid, and a hatch
        // gets neither.
        if (shape.Tail == CarTail.Bed)
        {
            float bed = shape.HalfWidth - 0.14f;
            Fill(Trim, $"M{Z(shape.CabinEnd + 0.015f)} {-bed:0.###}H{Z(0.965f)}V{bed:0.###}H{Z(shape.CabinEnd + 0.015f)}Z");
        }
        else if (shape.Tail != CarTail.Hatch)
        {
            float lid = shape.HalfWidth - 0.2f;
            Stroke(0.008f, $"M{Z(shape.CabinEnd)} {-lid:0.###}H{Z(0.97f)}M{Z(shape.CabinEnd)} {lid:0.###}H{Z(0.97f)}");
        }
    }

    private void DrawHood()
    {
        float back = shape.ScreenStart - 0.03f, edge = shape.HalfWidth - 0.15f;
        Stroke(0.008f, $"M{Z(back)} {-edge:0.###}L{Z(0.055f)} {-edge + 0.1f:0.###}Q{Z(0.02f)} 0 {Z(0.055f)} {edge - 0.1f:0.###}L{Z(back)} {edge:0.###}");
        // Only the seam is drawn for low tiers and electric cars; the vents below need tier 3 and
        // an engine.
        if (style.Tier < 3 || style.IsElectric)
        {
            return;
        }
        for (int side = -1; side <= 1; side += 2)
        {
            // Places along the hood, counted from the nose: with back at 0.28 the vents run from
            // 0.154 to 0.238.
            float from = back * 0.55f, to = back * 0.85f;
            Fill(Trim, $"M{Z(from)} {side * 0.24f:0.###}L{Z(to)} {side * 0.30f:0.###}V{side * 0.5f:0.###}L{Z(from + 0.015f)} {side * 0.36f:0.###}Z");
        }
    }

    private void DrawFront()
    {
        float low = shape.Ride, half = shape.HalfWidth, lampY = shape.Nose - 0.115f;
        if (!style.IsElectric)
        {
            // Lower tiers breathe through an upright grille between the lamps, higher ones through a low wide mouth.
            bool isUpright = style.Tier <= 2;
            float mouth = half * (isUpright ? 0.40f : 0.62f), mouthTop = isUpright ? lampY + 0.05f : low + 0.24f;
            float mouthLow = isUpright ? lampY - 0.08f : low + 0.09f;
            Fill(Trim, $"M{-mouth:0.###} {mouthTop:0.###}H{mouth:0.###}L{mouth + 0.03f:0.###} {mouthLow:0.###}H{-mouth - 0.03f:0.###}Z");
        }
        for (int side = -1; side <= 1; side += 2)
        {
            if (style.Tier >= 3)
            {
                Fill(Trim, $"M{side * half * 0.98f:0.###} {low + 0.27f:0.###}L{side * half * 0.76f:0.###} {low + 0.23f:0.###}L{side * half * 0.8f:0.###} {low + 0.08f:0.###}H{side * half * 0.98f:0.###}Z");
            }
            // Comes after the grille and intakes so that the lamps lie over them. CarFlares puts
            // its glow at the same 0.68 of the half width; change both together.
            CarLamps.DrawFront(this, style, side, half * 0.68f, lampY);
        }
        // Covers everything from just above the lower edge down to the ground. It may be wider
        // than the panel, as the clip path cuts the rest.
        Fill(Trim, $"M-1.2 {low + 0.07f:0.###}H1.2V0H-1.2Z");
    }

    private void DrawRear()
    {
        float low = shape.Ride, half = shape.HalfWidth, lampY = shape.Deck - 0.17f;
        // A dark band behind the lamps, so it has to be drawn before them.
        if (style.Tier >= 2)
        {
            Fill(Trim, $"M{-half:0.###} {lampY + 0.07f:0.###}H{half:0.###}V{lampY - 0.07f:0.###}H{-half:0.###}Z");
        }
        CarLamps.DrawRear(this, style, half, lampY);
        Fill(Trim, $"M-.27 {lampY - 0.13f:0.###}H.27V{lampY - 0.25f:0.###}H-.27Z");
        Fill(Trim, $"M{-half * 0.78f:0.###} {low + 0.24f:0.###}H{half * 0.78f:0.###}L{half * 0.88f:0.###} {low:0.###}H{-half * 0.88f:0.###}Z");
    }

    /// <summary>
    /// Usable only while View has its group open, because the path is in that view's metres. The
    /// fill is opaque and hides what was there.
    /// </summary>
    internal void Fill(string color, string path) => svg.Append(CultureInfo.InvariantCulture, $"<path fill='{color}' d='{path}'/>");

    internal void FillLamp(string path) => Fill(Lamp, path);

    /// <summary>
    /// Round caps lengthen each open end by half the width, unlike in Stroke, whose lines stop at
    /// their last point.
    /// </summary>
    internal void StrokeLamp(float width, string path) =>
        svg.Append(CultureInfo.InvariantCulture, $"<path fill='none' stroke='{Lamp}' stroke-width='{width}' stroke-linecap='round' d='{path}'/>");

    internal void FillTrim(string path) => Fill(Trim, path);

    private void Stroke(float width, string path) =>
        svg.Append(CultureInfo.InvariantCulture, $"<path fill='none' stroke='{Trim}' stroke-width='{width}' d='{path}'/>");

    /// <summary>
    /// Joins the points with straight lines: in SVG, the pairs that follow the first one after M
    /// count as line ends. Parts of the length become z here, heights stay metres.
    /// </summary>
    private void Seam(float width, params ReadOnlySpan<(float Part, float Height)> points)
    {
        var path = new StringBuilder("M");
        foreach (var (part, height) in points)
        {
            path.Append(CultureInfo.InvariantCulture, $"{Z(part)} {height:0.###} ");
        }
        Stroke(width, path.ToString());
    }

    /// <summary>
    /// Leans back by 0.012 of the length on its way from the belt to the car's full height.
    /// </summary>
    private void Pillar(float part) => Seam(0.04f, (part, BeltAt(part)), (part + 0.012f, shape.Height));

    private void Handle(float doorEnd) =>
        Seam(0.022f, (doorEnd - 0.05f, BeltAt(doorEnd) - 0.085f), (doorEnd - 0.012f, BeltAt(doorEnd) - 0.08f));

    /// <summary>The side of the cabin between two places, from a height above the belt to a part of the way up.</summary>
    private string SideArea(float from, float to, float aboveBelt, float partOfHeight)
    {
        // Gives 25 points along the upper edge and the same 25 places in reverse along the lower
        // one, so the outline closes without crossing itself.
        const int Steps = 24;
        var path = new StringBuilder("M");
        for (int i = 0; i <= Steps; i++)
        {
            float part = float.Lerp(from, to, (float)i / Steps), belt = BeltAt(part);
            // With the belt at 0.8, the roof at 1.3 and a part of 0.84 the edge is at 1.22. Where
            // the roof comes down to the belt, the maximum below keeps the upper edge on the lower
            // one, and the area thins to nothing instead of turning over.
            float high = belt + (roof.Evaluate(shape.ZAt(part)) - belt) * partOfHeight;
            path.Append(CultureInfo.InvariantCulture, $"{Z(part)} {MathF.Max(high, belt + aboveBelt):0.###} ");
        }
        for (int i = Steps; i >= 0; i--)
        {
            float part = float.Lerp(from, to, (float)i / Steps);
            path.Append(CultureInfo.InvariantCulture, $"{Z(part)} {BeltAt(part) + aboveBelt:0.###} ");
        }
        return path.Append('Z').ToString();
    }

    /// <summary>
    /// The belt lies 2 cm under the body's top line, and doors, pillars, handles and windows hang
    /// on it.
    /// </summary>
    private float BeltAt(float part) => top.Evaluate(shape.ZAt(part)) - 0.02f;

    /// <summary>
    /// Turns a part of the length, 0 at the nose and 1 at the tail, into z as text with a decimal
    /// point, which SVG needs.
    /// </summary>
    private string Z(float part) => shape.ZAt(part).ToString("0.###", CultureInfo.InvariantCulture);
}
