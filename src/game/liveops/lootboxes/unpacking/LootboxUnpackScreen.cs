/*
 * Builds the element tree of the lootbox window and joins it to the objects that animate over it.
 * Build makes the layout first, then the opening with its lights, sparks and sounds, then the
 * window and its cards, which both receive that same opening. Only then can the touch plane and
 * the buttons be tied to the window. Depths settle the layering: a smaller Z lies nearer to the
 * player. A touch on the plane goes from AnyTouch to the window's PressedAction.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Builds the window in which lootboxes open: the wet road by night, with a stage for box and cards over it.</summary>
internal static class LootboxUnpackScreen
{
    private const float LightDepth = -5;
    private const float StageDepth = -10;
    private const float HintDepth = -60;
    /// <summary>
    /// Lies between the hints at -60 and the buttons at -80, so the plane covers the text but
    /// leaves the buttons in front of it.
    /// </summary>
    private const float TouchDepth = -70;
    private const float ButtonDepth = -80;
    /// <summary>
    /// Each of the twelve rays is drawn as this many triangles of growing width with one shared
    /// fill, so its middle is covered six times and its rim once. Layer 8 belongs to ray 8 / 6 = 1,
    /// which is turned by 30 degrees, and gets the half width (6 + 5) * 3 / 2.5 = 13.2.
    /// </summary>
    private const int RayLayers = 6;

    public static LootboxUnpackWindow Build()
    {
        // Starts without a picture; the window's Show loads the backdrop while the sprite is still
        // null.
        var road = Ui.Picture(null, Length.Fill, Length.Fill);
        road.IsCovering = true;
        var name = Ui.Text("", TextStyles.Title);
        var count = Ui.Text("", TextStyles.Label.Sized(26));
        var hint = Ui.Text("", TextStyles.Label.Sized(26).Centered().Cut()).Wide(262);
        var improve = Ui.Button(ButtonColor.Ads, "", "video").Saying("ui_improve").Sized(262, 84);
        // Hint and button share one group, because the window shows and hides them together
        // through improveGroup.
        var group = Ui.Column(8, hint, improve);
        var exit = Ui.Button(ButtonColor.Orange, "").Saying("ui_take_all").LeadingOn().Sized(468, 84);
        exit.Words.Style = TextStyles.Action.Sized(46);
        var buttons = Ui.Row(20, group, exit).Aligned(0).At(Anchor.Bottom, 0, 44);
        var skip = Ui.Button(ButtonColor.Grey, "", "skip").Saying("ui_skip").Sized(200, 68).At(Anchor.LowerRight, -40, 36);
        // Hidden at first; the cards receive it as their pressHint.
        var rings = Ui.Over(Ui.Rings(), Ui.Text("", TextStyles.Head).Localized("lootbox_press").At(Anchor.Center, 0, -66))
            .At(Anchor.Center, 0, -76).Hidden();
        var title = Ui.Column(4, name, count).Aligned(0.5f).At(Anchor.Top, 0, -52);
        var panel = Ui.Over(
            road,
            Shade.Everywhere(0.45f),
            Ui.Picture(Art.Glow(Palette.Headlight), 420, 300).At(Anchor.Center, 0, 64),
            title,
            rings,
            buttons,
            skip).Sized(Length.Fill, Length.Fill);
        foreach (var (part, depth) in new (Element, float)[] { (title, HintDepth), (rings, HintDepth), (buttons, ButtonDepth), (skip, ButtonDepth) })
        {
            part.Transform.LocalPosition = new Vector3(0, 0, depth);
        }

        var stage = AddPlace("stage", panel.Transform, StageDepth);
        var opening = AddOpening(panel.Transform);
        var window = panel.AddWindow(new LootboxUnpackWindow
        {
            road = road,
            nameDisplay = name,
            countDisplay = count,
            improveLabel = hint,
            improveGroup = group,
            improveButton = improve,
            exitButton = exit,
            skipButton = skip,
            opening = opening,
            cards = stage.AddComponent(new LootboxCards { opening = opening, pressHint = rings }),
        });
        var cover = AddPlace("touch", panel.Transform, TouchDepth);
        cover.AddComponent(new BoxCollider { Size = new Vector3(4000, 1000, 1) });
        cover.AddComponent(new AnyTouch { window = window });
        improve.Calls(window.ImproveAction);
        exit.Calls(window.ExitAction, "skip_lootcrate");
        skip.Calls(window.SkipAction, "skip_lootcrate");
        return window;
    }

    private static LootboxOpening AddOpening(Transform parent)
    {
        var place = AddPlace("opening", parent, LightDepth);
        var glow = AddLight(place.Transform, Art.Glow(Color.White), 1500);
        var rays = AddLight(place.Transform, DrawRays(), 1700);
        var sparks = Sparks.Create(place.Transform, Color.White);
        (sparks.StartLifetime, sparks.StartSpeed) = (1.1f, ParticleRange.Between(150, 700));
        return place.AddComponent(new LootboxOpening
        {
            glow = glow,
            rays = rays,
            sparks = sparks,
            sounds = UnpackingSounds.AddTo(place),
        });
    }

    /// <summary>
    /// Starts fully transparent, so a light stays unseen until its colour is changed. Depth 0
    /// counts from the parent, which leaves it at the opening's -5.
    /// </summary>
    private static SpriteRenderer AddLight(Transform parent, Sprite sprite, float size) => AddPlace("light", parent, 0).AddComponent(
        new SpriteRenderer(sprite) { Size = new Vector2(size), Color = Color.Clear });

    /// <summary>
    /// Sets X and Y to zero as well, so a new place sits at its parent's origin and is moved only
    /// in depth.
    /// </summary>
    private static SceneObject AddPlace(string name, Transform parent, float depth)
    {
        var place = new SceneObject(name, parent);
        place.Transform.LocalPosition = new Vector3(0, 0, depth);
        return place;
    }

    /// <summary>Each ray lies over wider and fainter ones, which makes its edges soft.</summary>
    private static Sprite DrawRays() => Art.Drawing("rays", 512, 512, () => $"""
        <defs><radialGradient id="r" gradientUnits="userSpaceOnUse" cx="256" cy="256" r="256">
          <stop offset="0" stop-color="#fff" stop-opacity=".22"/><stop offset=".45" stop-color="#fff" stop-opacity=".08"/>
          <stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>
        {string.Concat(Enumerable.Range(0, 12 * RayLayers).Select(layer =>
        {
            var (ray, half) = (layer / RayLayers, (6 + (layer / RayLayers % 3 * 5)) * (1 + (layer % RayLayers)) / 2.5f);
            return $"""<path d="M256 256L{256 - half} 0H{256 + half}Z" fill="url(#r)" transform="rotate({ray * 30} 256 256)"/>""";
        }))}
        """);

    /// <summary>Takes a touch anywhere on the screen.</summary>
    private sealed class AnyTouch : Touchable, IPressedAnywhere
    {
        public required LootboxUnpackWindow window;

        public override void OnTouchDown() => window.PressedAction();
    }
}
