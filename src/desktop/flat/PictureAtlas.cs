using System.Numerics;

namespace VortaRun.Desktop;

/// <summary>Finds pictures on the graphics card: small ones share a page, large and repeating ones have textures of their own.</summary>
internal sealed class PictureAtlas
{
    // A larger picture saves no draw call worth its room, and a race's pictures and letters have to fit on one page.
    private const float LargestShared = 400;

    private readonly SharedPage page;
    private readonly TextureStore store;
    private readonly Dictionary<(Texture Texture, int Step), PicturePlace> places = [];
    private float unitScale = 1;

    public PictureAtlas(SharedPage page, TextureStore store)
    {
        this.page = page;
        this.store = store;
        page.Clearing += places.Clear;
    }

    /// <summary>Pixels of the window for one unit of the menus; at this scale drawings are exact.</summary>
    public float UnitScale
    {
        get => unitScale;
        set
        {
            if (unitScale != value)
            {
                unitScale = value;
                places.Clear();
            }
        }
    }

    /// <param name="scale">Pixels of the window for one unit of the picture.</param>
    public PicturePlace Find(Texture texture, float scale)
    {
        int step = texture.IsVector ? StepOf(scale / unitScale) : 0;
        float drawnScale = texture.IsVector ? unitScale * MathF.Pow(2, step / 2f) : 1;
        if (texture is RenderTexture)
        {
            // Cameras fill a texture from below, other pictures begin with their top row.
            return new(store.Find(texture, drawnScale), Vector2.UnitY, new(1, -1));
        }
        bool isLarge = MathF.Max(texture.Width, texture.Height) * drawnScale > LargestShared;
        if (isLarge || texture.Wrap == TextureWrap.Repeat)
        {
            return new(store.Find(texture, drawnScale), Vector2.Zero, Vector2.One);
        }
        if (!places.TryGetValue((texture, step), out var place))
        {
            FirstUses.Note("picture", texture.Name);
            place = page.Add(texture.GetPixels(drawnScale));
            places[(texture, step)] = place;
        }
        return place;
    }

    // Half steps of two: a picture that grows is drawn anew only now and then, and never shown much too small.
    private static int StepOf(float scale) => Math.Clamp((int)MathF.Ceiling(MathF.Log2(MathF.Max(scale, 0.01f)) * 2 - 0.1f), -6, 6);
}
