/*
 * Keeps a text with its style and hands its layout to the painter. The layout is made on first
 * need, by measuring or by drawing, and serves both until another text or style drops it. Bounds
 * and drawing take the upper edge from the same TopOfText, so they stay in step.
 */
using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Which part of a text lies at the height of its object.</summary>
public enum TextHang
{
    Middle,
    Top,
    Bottom,
}

/// <summary>Shows a text. Measuring it works at any time, also on inactive objects.</summary>
public sealed class TextRenderer : Renderer, ITinted
{
    private static readonly Material Plain = new(Shader.Text, "Text");

    private string text = "";
    private TextStyle style = new(24);
    private TextLayout? layout;

    public string Text
    {
        get => text;
        set
        {
            if (text != value)
            {
                text = value;
                layout = null;
            }
        }
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style != value)
            {
                style = value;
                layout = null;
            }
        }
    }

    public Color Color
    {
        get => style.Color;
        // Writes the field rather than Style, so a change of colour keeps the layout; Draw passes
        // the colour separately.
        set => style = style with { Color = value };
    }

    public TextEffect Effect { get; set; }

    public TextHang Hang { get; set; }

    /// <summary>Where the text hangs, from the object's position.</summary>
    public Vector2 Offset { get; set; }

    public TextLayout Layout => layout ??= GameEngine.Options.Text.Layout(text, style);

    public override Bounds LocalBounds
    {
        get
        {
            var left = style.Align switch
            {
                TextAlign.Center => -Layout.Width / 2,
                TextAlign.Right => -Layout.Width,
                _ => 0,
            };
            return new(
                new(left + Offset.X, TopOfText - Layout.Height, 0),
                new(left + Offset.X + Layout.Width, TopOfText, 0));
        }
    }

    protected override Material DefaultMaterial => Plain;

    /// <summary>
    /// With a layout 30 high and no offset, the upper edge lies at 0 for Top, 30 for Bottom and 15
    /// for Middle, and the bounds reach down from there.
    /// </summary>
    private float TopOfText => Offset.Y + Hang switch
    {
        TextHang.Top => 0,
        TextHang.Bottom => Layout.Height,
        _ => Layout.Height / 2,
    };

    public override void Draw(IPainter painter)
    {
        if (text.Length > 0 && style.Color.A > 0)
        {
            // The offset is applied before the object's matrix, so it turns and scales with the
            // object.
            var world = Matrix4x4.CreateTranslation(Offset.X, TopOfText, 0) * Transform.WorldMatrix;
            painter.DrawText(Layout, style.Color, Effect, ShownMaterial, Overrides, world);
        }
    }
}
