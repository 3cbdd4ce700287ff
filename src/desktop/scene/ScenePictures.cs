using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Textures that the scene's shaders need and that code makes: the ground's grain and the glow of lamps.</summary>
internal static class ScenePictures
{
    /// <summary>Three independent clouds of grain in red, green and blue; it repeats without a seam.</summary>
    public static Texture Grain { get; } = Make(512, 512, (x, y) => (
        Cloud(x, y, 4, 1, 6), Cloud(x, y, 16, 9, 4), Cloud(x, y, 32, 17, 3)), repeats: true);

    /// <summary>A round glow with a faint ray to both sides.</summary>
    public static Texture Glow { get; } = Make(128, 128, (x, y) =>
    {
        float dx = x * 2 - 1, dy = y * 2 - 1;
        float round = MathF.Pow(MathF.Max(1 - MathF.Sqrt(dx * dx + dy * dy), 0), 3);
        float ray = 0.35f * MathF.Exp(-MathF.Abs(dy) * 40) * MathF.Pow(MathF.Max(1 - MathF.Abs(dx), 0), 2);
        return (round + ray, round + ray, round + ray);
    });

    /// <summary>The cone of light under a lamp.</summary>
    public static Texture Cone { get; } = Make(64, 128, (x, y) =>
    {
        float aside = MathF.Abs(x * 2 - 1);
        float inCone = aside / (0.06f + y * 0.85f);
        float light = MathF.Exp(-inCone * inCone * 3.5f) * (1 - y) * (1 - y) * 0.9f * Math.Clamp((1 - aside) * 4, 0, 1);
        return (light, light, light);
    });

    /// <summary>
    /// What a car without a decal wears, and what passes by in the sides of one that stands still. They are read as the real ones
    /// are, or a software renderer would make the paint's shader anew for each combination.
    /// </summary>
    public static Texture NoDecal { get; } = MakeWhite(TextureWrap.Clamp);

    /// <inheritdoc cref="NoDecal"/>
    public static Texture NothingPassing { get; } = MakeWhite(TextureWrap.Repeat);

    private static Texture MakeWhite(TextureWrap wrap)
    {
        var texture = Texture.Generate(2, 2, static () => PixelImage.Paint(2, 2, static (_, _) => Color.White), "White");
        (texture.HasMipmaps, texture.Wrap) = (true, wrap);
        return texture;
    }

    private static Texture Make(int width, int height, Func<float, float, (float R, float G, float B)> colorAt, bool repeats = false)
    {
        // Made while the game starts: the first street needs all of them at once.
        var making = Task.Run(() => Paint(width, height, colorAt));
        var texture = Texture.Generate(width, height, () => making.Result);
        texture.HasMipmaps = true;
        texture.Wrap = repeats ? TextureWrap.Repeat : TextureWrap.Clamp;
        return texture;
    }

    private static PixelImage Paint(int width, int height, Func<float, float, (float R, float G, float B)> colorAt)
    {
        var image = new PixelImage(width, height);
        for (int row = 0; row < height; row++)
        {
            for (int column = 0; column < width; column++)
            {
                var (r, g, b) = colorAt((column + 0.5f) / width, (row + 0.5f) / height);
                int at = (row * width + column) * 4;
                (image.Pixels[at], image.Pixels[at + 1], image.Pixels[at + 2], image.Pixels[at + 3]) =
                    (ToByte(r), ToByte(g), ToByte(b), 255);
            }
        }
        return image;
    }

    private static byte ToByte(float part) => (byte)(Math.Clamp(part, 0, 1) * 255 + 0.5f);

    private static float Cloud(float x, float y, int cells, int seed, int layers)
    {
        float sum = 0, weight = 0.5f;
        for (int layer = 0; layer < layers; layer++)
        {
            sum += weight * Waves(x * cells, y * cells, cells, seed + layer);
            cells *= 2;
            weight *= 0.55f;
        }
        return sum / 0.98f;
    }

    private static float Waves(float x, float y, int cells, int seed)
    {
        int column = (int)x, row = (int)y;
        float u = x - column, v = y - row;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        float low = float.Lerp(Chance(column, row), Chance(column + 1, row), u);
        float high = float.Lerp(Chance(column, row + 1), Chance(column + 1, row + 1), u);
        return float.Lerp(low, high, v);

        float Chance(int a, int b)
        {
            uint hash = (uint)(a % cells * 374761393 + b % cells * 668265263 + seed * 974634777);
            hash = (hash ^ (hash >> 13)) * 1274126177;
            return ((hash ^ (hash >> 16)) & 0xffffff) / 16777216f;
        }
    }
}
