/*
 * Makes text, pictures, rings and sparks as components on scene objects of their own, and key
 * signs as layout elements. A part is first created without a parent and then hung into the scene
 * with Under, which returns it so that calls can be chained. CreateRing builds on Picture and
 * turns the dial's degrees into the parts of a circle that a CircularColoredBar takes.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>What the race display is put together from: its parts move by themselves, outside any layout.</summary>
internal static class HudParts
{
    public static TextRenderer Text(TextStyle style, string textId = "")
    {
        var text = new SceneObject("text").AddComponent(new TextRenderer { Style = style });
        // Without an id the text gets no localized label and stays for the caller to fill.
        if (textId != "")
        {
            text.Object.AddComponent(new TMLocalizedLabel { localizationId = textId });
        }
        return text;
    }

    /// <summary>
    /// The object takes the name of the sprite's texture.
    /// </summary>
    public static SpriteRenderer Picture(Sprite sprite, Vector2 place = default, Vector2? size = null)
    {
        var picture = new SceneObject(sprite.Texture.Name).AddComponent(new SpriteRenderer(sprite) { Size = size });
        picture.Transform.LocalPosition = new Vector3(place, 0);
        return picture;
    }

    /// <summary>
    /// Sets the local position after the parent and with z 0, so it replaces any place given to
    /// Picture before.
    /// </summary>
    public static T Under<T>(this T part, Transform parent, float x = 0, float y = 0) where T : Component
    {
        part.Transform.SetParent(parent);
        part.Transform.LocalPosition = new Vector3(x, y, 0);
        return part;
    }

    /// <summary>
    /// Takes the degrees of HudArt: the dial's 212 and -32 become (270 - 212) / 360 = 0.161 and
    /// (270 + 32) / 360 = 0.839. Each ring gets a material of its own.
    /// </summary>
    public static CircularColoredBar CreateRing(Sprite ring, float from, float to)
    {
        var (start, end) = RingPart(from, to);
        var picture = Picture(ring);
        picture.SharedMaterial = new Material(Shader.CircularBar, "Ring");
        return picture.Object.AddComponent(new CircularColoredBar { pic = picture, baseStart = start, baseEnd = end });
    }

    /// <summary>Thin sparks, few enough to leave what lies behind them readable.</summary>
    public static ParticleSystem CreateSparks(Color color) => new SceneObject("sparks").AddComponent(new ParticleSystem
    {
        PlaysOnEnable = false,
        Sprite = CarGlows.Drop,
        StartColor = color,
        Rate = 36,
        StartLifetime = ParticleRange.Between(0.2f, 0.4f),
        StartSpeed = ParticleRange.Between(180, 420),
        StartSize = ParticleRange.Between(4, 7),
        Pull = new Vector3(0, -300, 0),
        Stretch = 0.07f,
        AlphaOverLife = Curve.Linear((0, 1), (0.5f, 1), (1, 0)),
    });

    /// <summary>A key's sign below the button that it presses.</summary>
    public static Pile KeyCap(Element sign) => Ui.Over(
        Ui.Surface(Art.Outlined("key", 6, Palette.Night.WithAlpha(0.8f), Color.White, 1)),
        Ui.Over(sign).Padded((10, 0))).Sized(Length.Hug, 28);

    /// <summary>
    /// Wraps the key's name in bold label text and leaves the frame to the other overload.
    /// </summary>
    public static Pile KeyCap(string key) => KeyCap(Ui.Text(key, TextStyles.Label.Sized(20) with { Weight = FontWeight.Bold }));

    /// <summary>Parts of the full circle, clockwise from its lowest point.</summary>
    private static (float Start, float End) RingPart(float from, float to) => ((270 - from) / 360, (270 - to) / 360);
}
