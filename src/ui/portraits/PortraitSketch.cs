/*
 * Gathers SVG elements in a StringBuilder in the order of the calls, which is also the order of
 * painting. Portrait and the parts it calls add shapes, and Finish wraps them in the svg element
 * with the two light gradients that RimLight and JawLight refer to by id. BeginMoved and BeginCut
 * each open a group that needs its own End before Finish.
 */
using System.Globalization;
using System.Text;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Collects the shapes of one portrait as SVG text.</summary>
internal sealed class PortraitSketch
{
    /// <summary>
    /// Under a culture with decimal commas an opacity of 0.7 would be written as 0,7, which SVG
    /// does not accept.
    /// </summary>
    private static readonly CultureInfo Numbers = CultureInfo.InvariantCulture;

    private readonly StringBuilder shapes = new();

    /// <summary>
    /// With the even-odd rule a closed shape inside another one cuts a hole.
    /// </summary>
    public void Fill(Color color, string path, float opacity = 1) =>
        shapes.Append(Numbers, $"<path fill=\"{Hex(color)}\" fill-rule=\"evenodd\" opacity=\"{opacity}\" d=\"{path}\"/>");

    public void Line(Color color, float width, string path, float opacity = 1) => Stroke(Hex(color), width, path, opacity);

    /// <summary>A line that catches the coloured light from the right, so that only its outer parts show.</summary>
    public void RimLight(string path, float width = 3.5f) => Stroke("url(#rim)", width, path);

    /// <summary>The same light where it reaches further in, below the cheek.</summary>
    public void JawLight(string path) => Stroke("url(#jaw)", 3.5f, path);

    public void Dot(Color color, float x, float y, float radius, float opacity = 1) =>
        shapes.Append(Numbers, $"<circle cx=\"{x}\" cy=\"{y}\" r=\"{radius}\" fill=\"{Hex(color)}\" opacity=\"{opacity}\"/>");

    public void Ring(Color color, float x, float y, float radius, float width) => shapes.Append(
        Numbers, $"<circle cx=\"{x}\" cy=\"{y}\" r=\"{radius}\" fill=\"none\" stroke=\"{Hex(color)}\" stroke-width=\"{width}\"/>");

    public void BeginMoved(float down, float widthScale) =>
        shapes.Append(Numbers, $"<g transform=\"translate(0 {down}) scale({widthScale} 1)\">");

    public void BeginCut(string outline) =>
        shapes.Append(Numbers, $"<clipPath id=\"cut\"><path d=\"{outline}\"/></clipPath><g clip-path=\"url(#cut)\">");

    public void End() => shapes.Append("</g>");

    /// <summary>
    /// The shift by (120, 10) makes the visible area run from -120 to 120 across and from -10 to
    /// 270 down.
    /// </summary>
    public string Finish(Color rim) =>
        $"""
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 240 280"><g transform="translate(120 10)"><defs>
        {Light("rim", 45, 53, rim)}{Light("jaw", 14, 38, rim)}
        </defs>{shapes}</g></svg>
        """;

    /// <summary>
    /// Opacity grows from 0 at one x to full at the other: the rim light, from 45 to 53, is half
    /// strength at 49.
    /// </summary>
    private static string Light(string name, int from, int to, Color color) =>
        $"<linearGradient id=\"{name}\" gradientUnits=\"userSpaceOnUse\" x1=\"{from}\" x2=\"{to}\">"
        + $"<stop stop-color=\"{Hex(color)}\" stop-opacity=\"0\"/><stop offset=\"1\" stop-color=\"{Hex(color)}\"/></linearGradient>";

    private void Stroke(string paint, float width, string path, float opacity = 1) => shapes.Append(
        Numbers,
        $"<path fill=\"none\" stroke=\"{paint}\" stroke-width=\"{width}\" stroke-linecap=\"round\" opacity=\"{opacity}\" d=\"{path}\"/>");

    /// <summary>
    /// Channels must lie between 0 and 1 to give two digits each; alpha is dropped.
    /// </summary>
    private static string Hex(Color color) =>
        $"#{(int)MathF.Round(color.R * 255):X2}{(int)MathF.Round(color.G * 255):X2}{(int)MathF.Round(color.B * 255):X2}";
}
