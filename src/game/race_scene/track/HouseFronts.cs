using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>Draws the lit windows of houses and the panes of shops, which repeat along the road.</summary>
internal static class HouseFronts
{
    /// <summary>Width and height that one picture of windows covers.</summary>
    public const float MetresAcross = 44;

    private const int Cells = 32;
    private const int CellSize = 32;

    private static readonly Color[] Lights = [Color.Hex("FFC98A"), Color.Hex("FFB36B"), Color.Hex("FFE0B8"), Color.Hex("B8D8FF")];

    public static Texture Windows { get; } = Make(Cells * CellSize, Cells * CellSize, (chance, lit) =>
    {
        for (int floor = 0; floor < Cells; floor++)
        {
            bool isBusy = chance.Value > 0.9f;
            for (int window = 0; window < Cells; window++)
            {
                bool isLit = chance.Value > (isBusy ? 0.35f : 0.82f);
                float strength = isLit ? 0.35f + 0.65f * chance.Value : 0.10f;
                var color = isLit ? Lights[chance.Range(0, Lights.Length)] : Color.Hex("5A7690");
                int blind = isLit ? chance.Range(0, 9) : 0;
                lit(window * CellSize + 6, floor * CellSize + 8, CellSize - 12, CellSize - 15, color, strength);
                lit(window * CellSize + 6, floor * CellSize + 8, CellSize - 12, blind, color, strength * 0.5f);
            }
        }
    });

    public static Texture Shops { get; } = Make(1024, 128, (chance, lit) =>
    {
        for (int pane = 0; pane < 10; pane++)
        {
            int left = pane * 102 + 3;
            float strength = 0.15f + 0.5f * chance.Value * chance.Value;
            for (int row = 0; row < 8; row++)
            {
                // Brighter towards the ceiling, with goods on the shelves below.
                lit(left, 6 + row * 15, 96, 15, Color.White, strength * (1 - row * 0.07f));
            }
            for (int shelf = 0; shelf < 12; shelf++)
            {
                lit(left + shelf * 8, 60 + chance.Range(0, 30), 7, 40, Color.White, strength * chance.Range(0.2f, 0.75f));
            }
        }
    });

    private delegate void Fill(int x, int y, int width, int height, Color color, float strength);

    private static Texture Make(int width, int height, Action<RandomSource, Fill> draw)
    {
        var texture = Texture.Generate(width, height, () =>
        {
            var image = new PixelImage(width, height);
            draw(new(5), (x, y, w, h, color, strength) => FillArea(image, x, y, w, h, color, strength));
            return image;
        });
        texture.Wrap = TextureWrap.Repeat;
        texture.HasMipmaps = true;
        return texture;
    }

    private static void FillArea(PixelImage image, int x, int y, int width, int height, Color color, float strength)
    {
        for (int row = Math.Max(y, 0); row < Math.Min(y + height, image.Height); row++)
        {
            for (int column = Math.Max(x, 0); column < Math.Min(x + width, image.Width); column++)
            {
                int at = (row * image.Width + column) * 4;
                image.Pixels[at] = (byte)(color.R * strength * 255);
                image.Pixels[at + 1] = (byte)(color.G * strength * 255);
                image.Pixels[at + 2] = (byte)(color.B * strength * 255);
                image.Pixels[at + 3] = 255;
            }
        }
    }
}
