using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The pictures of everything on a car that is light or smoke, drawn round and soft.</summary>
internal static class CarGlows
{
    private const int Pixels = 64;

    public static readonly Material Light = new(Shader.Glow, "Car light");

    public static readonly Sprite FrontLamp = Draw("Front lamp", "D8ECFF", "7FB8FF", 0.16f, 0.9f);
    public static readonly Sprite RearLamp = Draw("Rear lamp", "FF4A38", "D00E10", 0.18f, 0.8f);
    public static readonly Sprite Fire = Draw("Exhaust fire", "FFE2A8", "FF6A1A", 0.8f, 1);
    public static readonly Sprite Nitro = Draw("Nitro flame", "E4F6FF", "2E8BFF", 0.8f, 1);
    public static readonly Sprite NitroTrail = Draw("Nitro trail", "7FB8FF", "2E6BE0", 0.2f, 1);
    public static readonly Sprite Smoke = Draw("Smoke", "AEB8C2", "9AA5B0", 0.34f, 1);
    public static readonly Sprite Drop = Draw("Drop", "FFFFFF", "FFFFFF", 0.95f, 1, fullness: 1);

    public static readonly Sprite SpinningRim = new(Texture.FromSvg(
        """
        <svg xmlns="http://www.w3.org/2000/svg" width="64" height="64">
          <defs><radialGradient id="g"><stop offset="0" stop-color="#4a5058"/><stop offset=".3" stop-color="#2a2e34"/>
            <stop offset=".8" stop-color="#343940"/><stop offset=".97" stop-color="#4e555e"/><stop offset="1" stop-color="#4e555e" stop-opacity="0"/>
          </radialGradient></defs>
          <circle cx="32" cy="32" r="32" fill="url(#g)"/>
        </svg>
        """,
        "Spinning rim"));

    /// <summary>All of it by the material in which it is shown; none for the ordinary one.</summary>
    public static readonly (Material? Material, Sprite[] Sprites)[] All =
        [(Light, [FrontLamp, RearLamp, Fire, Nitro, NitroTrail, Drop]), (null, [Smoke, SpinningRim])];

    // Made of pixels: a drawing would be drawn anew for each size of its particles.
    /// <param name="strength">Alpha in the middle.</param>
    /// <param name="width">In metres; particles have sizes of their own.</param>
    /// <param name="fullness">How much of it the light keeps on the way to the edge.</param>
    private static Sprite Draw(string name, string middle, string edge, float strength, float width, float fullness = 0.42f)
    {
        const float Core = 0.3f;
        var (inner, outer) = (Color.Hex(middle), Color.Hex(edge));
        var fade = Curve.Linear((0, strength), (Core, strength * fullness), (0.65f, strength * fullness * fullness * 0.56f), (1, 0));
        var picture = Texture.Generate(Pixels, Pixels, () => Fill(distance =>
            Color.Lerp(inner, outer, MathF.Min(distance / Core, 1)).WithAlpha(fade.Evaluate(distance))), name);
        return new Sprite(picture, Pixels / width);
    }

    /// <param name="colorAt">Gives the colour for a distance from the middle, of which 1 is the edge.</param>
    private static PixelImage Fill(Func<float, Color> colorAt)
    {
        var image = new PixelImage(Pixels, Pixels);
        for (var i = 0; i < Pixels * Pixels; i++)
        {
            var place = new Vector2((i % Pixels) + 0.5f, (i / Pixels) + 0.5f) / (Pixels / 2f);
            var color = colorAt(Vector2.Distance(place, Vector2.One));
            image.Pixels[4 * i] = ToByte(color.R * color.A);
            image.Pixels[(4 * i) + 1] = ToByte(color.G * color.A);
            image.Pixels[(4 * i) + 2] = ToByte(color.B * color.A);
            image.Pixels[(4 * i) + 3] = ToByte(color.A);
        }
        return image;
    }

    private static byte ToByte(float part) => (byte)((part * 255) + 0.5f);
}
