using System.Globalization;
using System.Numerics;
using System.Text;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>
/// Holds the four views of a car, from the side, from above, from the front and from behind, in one picture that the paint
/// reads. Everything is drawn in metres on the car itself.
/// </summary>
internal sealed class CarCanvas
{
    private const int Size = 2048;
    private const float Margin = 0.05f;

    /// <summary>Cars that look alike share a drawing, which takes long to make and much room on the graphics card.</summary>
    private static readonly PerRun<Dictionary<string, Texture>> Finished = new(() => []);

    private readonly CarShape shape;
    private readonly StringBuilder svg = new();

    public CarCanvas(CarShape shape)
    {
        this.shape = shape;
        svg.Append(CultureInfo.InvariantCulture, $"<svg xmlns='http://www.w3.org/2000/svg' width='{Size}' height='{Size}'>");
        svg.Append("<rect width='100%' height='100%' fill='#000'/>");
    }

    /// <summary>Half the length and half the width that the picture covers, its height, and where nose and tail begin.</summary>
    public static Vector4 AreaOf(CarShape shape) =>
        new(shape.Length / 2 + Margin, shape.HalfWidth + Margin, shape.Height + Margin, shape.Length / 2 - 0.17f);

    public Texture Finish()
    {
        var drawing = svg.Append("</svg>").ToString();
        if (!Finished.Value.TryGetValue(drawing, out var texture))
        {
            texture = Finished.Value[drawing] = Texture.FromSvg(drawing, "Car drawing");
            texture.HasMipmaps = true;
        }
        texture.DrawAhead();
        return texture;
    }

    /// <summary>x is the place along the car, y the height.</summary>
    public void DrawSide(Action draw) => View(0, 0, Size, Size / 4, new(-2 * AreaOf(shape).X, -AreaOf(shape).Z), new(AreaOf(shape).X, AreaOf(shape).Z), draw);

    /// <summary>x is the place along the car, y the way to the right.</summary>
    public void DrawTop(Action draw) =>
        View(0, Size / 4, Size, Size * 3 / 8, new(-2 * AreaOf(shape).X, 2 * AreaOf(shape).Y), new(AreaOf(shape).X, -AreaOf(shape).Y), draw);

    /// <summary>x is the way to the right, y the height.</summary>
    public void DrawFront(Action draw) => DrawEnd(0, draw);

    public void DrawRear(Action draw) => DrawEnd(Size / 2, draw);

    public void Fill(Ink ink, FormattableString path) =>
        svg.Append(CultureInfo.InvariantCulture, $"<path fill='{ColorOf(ink)}' d='{path.ToString(CultureInfo.InvariantCulture)}'/>");

    public void Stroke(Ink ink, float width, FormattableString path) => svg.Append(
        CultureInfo.InvariantCulture,
        $"<path fill='none' stroke='{ColorOf(ink)}' stroke-width='{width}' stroke-linecap='round' d='{path.ToString(CultureInfo.InvariantCulture)}'/>");

    public void Fill(Ink ink, IEnumerable<Vector2> outline) => Fill(ink, $"{Line(outline)}Z");

    public void Stroke(Ink ink, float width, params IEnumerable<Vector2> points) => Stroke(ink, width, $"{Line(points)}");

    public void Ring(Ink ink, float width, float x, float y, float radius) => svg.Append(
        CultureInfo.InvariantCulture,
        $"<circle fill='none' stroke='{ColorOf(ink)}' stroke-width='{width}' cx='{x}' cy='{y}' r='{radius}'/>");

    public void Dot(Ink ink, float x, float y, float radius) =>
        svg.Append(CultureInfo.InvariantCulture, $"<circle fill='{ColorOf(ink)}' cx='{x}' cy='{y}' r='{radius}'/>");

    /// <summary>An opening with slats in it.</summary>
    /// <param name="upright">The slats run along y instead of x.</param>
    public void Grille(IReadOnlyList<Vector2> outline, float pitch = 0.034f, bool upright = false)
    {
        Vector2 Turn(Vector2 point) => upright ? new(point.Y, point.X) : point;
        Fill(Ink.Trim, outline);
        var points = outline.Select(Turn).ToArray();
        float low = points.Min(point => point.Y), high = points.Max(point => point.Y);
        int gaps = Math.Max((int)MathF.Round((high - low) / pitch), 2);
        for (int slat = 1; slat < gaps; slat++)
        {
            float y = float.Lerp(low, high, (float)slat / gaps), from = float.MaxValue, to = float.MinValue;
            for (int i = 0; i < points.Length; i++)
            {
                var (a, b) = (points[i], points[(i + 1) % points.Length]);
                if (a.Y < y != b.Y < y)
                {
                    float x = float.Lerp(a.X, b.X, (y - a.Y) / (b.Y - a.Y));
                    (from, to) = (MathF.Min(from, x), MathF.Max(to, x));
                }
            }
            if (to - from > pitch)
            {
                Stroke(Ink.Slat, pitch * 0.3f, Turn(new(from + (pitch * 0.35f), y)), Turn(new(to - (pitch * 0.35f), y)));
            }
        }
    }

    private static string Line(IEnumerable<Vector2> points) =>
        "M" + string.Join('L', points.Select(static point => string.Create(CultureInfo.InvariantCulture, $"{point.X:0.####} {point.Y:0.####}")));

    private static string ColorOf(Ink ink) => ink switch
    {
        Ink.Glass => "#F00",
        Ink.Trim => "#0F0",
        Ink.Lamp => "#00F",
        Ink.FaintLamp => "#906",
        Ink.SecondPaint => "#FF0",
        Ink.Chrome => "#0FF",
        Ink.Slat => "#0F6",
        _ => "#000",
    };

    private void DrawEnd(int x, Action draw) => View(
        x, Size * 5 / 8, Size / 2, Size * 3 / 8, new(2 * AreaOf(shape).Y, -AreaOf(shape).Z), new(-AreaOf(shape).Y, AreaOf(shape).Z), draw);

    /// <param name="extent">What the view covers in metres; negative where the picture runs the other way.</param>
    /// <param name="origin">What lies in the picture's upper left corner.</param>
    private void View(int x, int y, int width, int height, Vector2 extent, Vector2 origin, Action draw)
    {
        svg.Append(CultureInfo.InvariantCulture, $"<clipPath id='v{x}-{y}'><rect x='{x}' y='{y}' width='{width}' height='{height}'/></clipPath>");
        svg.Append(CultureInfo.InvariantCulture, $"<g clip-path='url(#v{x}-{y})'><g transform='translate({x} {y}) ");
        svg.Append(CultureInfo.InvariantCulture, $"scale({width / extent.X} {height / extent.Y}) translate({-origin.X} {-origin.Y})' stroke-linejoin='round'>");
        draw();
        svg.Append("</g></g>");
    }
}
