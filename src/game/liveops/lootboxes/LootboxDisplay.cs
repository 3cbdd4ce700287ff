using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The picture of a lootbox, in the size of its kind and the box's own colour; its lid opens.</summary>
public sealed class LootboxDisplay : Pile
{
    /// <summary>An open lid is seen a little from below.</summary>
    private const float OpenLidHeight = 0.8f;

    private float openness;

    private LootboxDisplay()
    {
    }

    public required Picture Bottom { get; init; }

    public required Picture Inside { get; init; }

    /// <summary>The lid turns about its middle, which lies on the hinges.</summary>
    public required Picture Top { get; init; }

    /// <summary>From 0 for a closed lid to 1 for an open one.</summary>
    public float Openness
    {
        get => openness;
        set
        {
            openness = value;
            var height = 1 - ((1 + OpenLidHeight) * value);
            Top.Transform.LocalScale = new(1, MathF.Abs(height), 1);
            Top.Renderer.IsFlippedY = height < 0;
            Top.Color = Color.Lerp(Color.White, Palette.Steel, Math.Clamp(value, 0, 1));
            Inside.Color = Color.White.WithAlpha(Math.Clamp(value * 3, 0, 1));
        }
    }

    /// <param name="width">The height is the same.</param>
    public static LootboxDisplay Create(float width)
    {
        var (bottom, inside, top) = (Ui.Picture(null, width, width), Ui.Picture(null, width, width), Ui.Picture(null, width, width));
        var display = new SceneObject("lootbox").AddComponent(
            new LootboxDisplay { Bottom = bottom, Inside = inside, Top = top, Width = width, Height = width });
        display.Add(bottom);
        display.Add(inside);
        display.Add(top.At(UI.Anchor.Center, 0, width * LootboxDrawing.Hinge));
        display.Openness = 0;
        return display;
    }

    public void Set(LootboxData lootbox)
    {
        var drawing = new LootboxDrawing(lootbox.spriteId, FormatHelper.HexToColor(lootbox.colorHex));
        (Bottom.Sprite, Inside.Sprite, Top.Sprite) = (drawing.Bottom, drawing.Inside, drawing.Lid);
    }
}
