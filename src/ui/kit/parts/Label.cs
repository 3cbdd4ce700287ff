/*
 * Puts a text renderer under the control of the layout. Measuring writes the allowed width into
 * the renderer's style and reads back the size of the text; placing then only shifts it. New words
 * or a new shape ask for another layout, while colour goes straight to the renderer.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A text as part of a layout.</summary>
public sealed class Label : Element, ITinted
{
    /// <summary>Margins that are added and taken away again leave a hair less room than a line needs.</summary>
    private const float Hair = 0.1f;

    private readonly TextRenderer renderer = new() { Hang = TextHang.Middle };
    private TextStyle style = TextStyles.Text;

    public string Text
    {
        get => renderer.Text;
        set
        {
            if (renderer.Text != value)
            {
                renderer.Text = value;
                Invalidate();
            }
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            var isNewShape = style with { Color = default } != value with { Color = default };
            style = value;
            // Keeps the width from the last measuring, since a change of colour alone asks for no
            // new one.
            renderer.Style = value with { Width = renderer.Style.Width };
            if (isNewShape)
            {
                Invalidate();
            }
        }
    }

    public Color Color
    {
        get => renderer.Color;
        set => renderer.Color = value;
    }

    public TextRenderer Renderer => renderer;

    protected override void OnCreated() => Object.AddComponent(renderer);

    protected override Vector2 MeasureContent(Vector2 room)
    {
        // Color may have changed the renderer since the style was set, so its colour wins here.
        // Width 0 is kept for free text; a room of 0 therefore gives 1.
        renderer.Style = style with
        {
            Width = style.Fit == TextFit.Free ? 0 : Math.Max(1, room.X + Hair),
            Color = renderer.Color,
        };
        return new Vector2(renderer.Layout.Width, renderer.Layout.Height);
    }

    /// <summary>
    /// At a width of 200, left-aligned text hangs 100 left of the middle.
    /// </summary>
    protected override void PlaceContent(Vector2 size, Vector2 middle) => renderer.Offset = middle + new Vector2(
        style.Align switch
        {
            TextAlign.Left => -size.X / 2,
            TextAlign.Right => size.X / 2,
            _ => 0,
        },
        0);
}
