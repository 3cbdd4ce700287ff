/*
 * Turns pictures, letters and simple meshes into draw calls, in the order in which they are asked
 * for. Begin sets the space and the blending; DrawQuads and DrawText then work out a place, a look
 * and a shader, Prepare draws what is waiting when shader or texture change, and Add fills the
 * batch. Meshes, glass and rings need values that hold for a whole call, so they are drawn at
 * once. Begin does not draw what still waits, so callers must Flush before they change the space.
 */
using System.Numerics;
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Draws the flat pictures, texts and simple meshes of menus and displays, as many as possible with one call.</summary>
internal sealed class FlatPainter : IPainter, IDisposable
{
    private static readonly Material Plain = new(Shader.Sprite, "Plain");

    /// <summary>A triangle that covers no pixel.</summary>
    private static readonly Mesh Nothing = new(new Vector3[3], new Vector3[3], new Vector2[3], new ByteColor[3], [0, 1, 2]);

    private readonly FlatBatch batch = new();
    private readonly FrostedGlass glass;
    private readonly PictureAtlas pictures;
    private readonly TextureStore textures;
    private readonly MeshStore meshes;
    private readonly ShaderProgram plain = new("flat.vert", "flat.frag");
    private readonly ShaderProgram inScene = new("flat.vert", "flat_scene.frag");
    private readonly ShaderProgram withEffects = new("flat.vert", "flat_effects.frag");
    private readonly ShaderProgram ring = new("flat.vert", "ring.frag");
    private readonly ShaderProgram frosted = new("flat.vert", "frost.frag");
    private readonly ShaderProgram unlit = new("unlit.vert", "unlit.frag");
    private ShaderProgram shader;
    private uint texture;
    private readonly FlatText text;
    private FlatSpace space;
    private bool isInScene;

    public FlatPainter(SharedPage page, PictureAtlas pictures, GlyphAtlas glyphs, TextureStore textures, MeshStore meshes, FrostedGlass glass)
    {
        this.glass = glass;
        text = new(glyphs);
        this.pictures = pictures;
        this.textures = textures;
        this.meshes = meshes;
        shader = plain;
        // Waiting quads hold places on the page, which lose their meaning once it is cleared, so
        // they are drawn first.
        page.Clearing += Flush;
    }

    public Quaternion Facing => space.Facing;

    public Vector3 Eye => space.Eye;

    /// <param name="isInScene">True for things that stand in a 3D scene: solid things hide them, and colours are light.</param>
    public void Begin(in FlatSpace newSpace, bool isInScene = false)
    {
        space = newSpace;
        this.isInScene = isInScene;
        // OpenGL gives no texture the number 0, so the next Prepare with a real texture counts as
        // a change.
        texture = 0;
        if (!isInScene)
        {
            Rlgl.DisableDepthTest();
        }
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        // Fits the premultiplied tints of FlatLook: colour is added as it is, and alpha only says
        // how much of the background is covered. A glow with a cover of 0 just adds light.
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    public void DrawQuads(
        Texture picture, ReadOnlySpan<FlatPoint> points, Color tint, Material material, MaterialValues? overrides)
    {
        if (material.Shader == Shader.FrostedGlass)
        {
            DrawGlass(points, tint, new LayeredValues(material, overrides).Color("_Color").A);
            return;
        }
        var slot = new LayeredValues(material, overrides).Slot("_MainTex");
        picture = slot.Texture ?? picture;
        // Looked up before Prepare, because a search that clears the page flushes the batch, and
        // the waiting quads still need the old shader and texture.
        var place = pictures.Find(picture, ScaleOf(picture, points));
        var look = new FlatLook(tint, material, overrides);
        if (material.Shader == Shader.CircularBar)
        {
            Prepare(ring, place.Texture);
            // The bands are uniforms and hold for a whole draw call, so each ring is drawn alone;
            // a waiting ring would take on the bands of the next.
            SetBands(new(material, overrides));
            Add(points, place, slot, look);
            Flush();
            return;
        }
        Prepare(ShaderFor(look), place.Texture);
        Add(points, place, slot, look);
    }

    public void DrawMesh(Mesh mesh, Mesh coarseMesh, Material material, MaterialValues? overrides, in Matrix4x4 world)
    {
        // Quads asked for earlier must lie beneath the mesh.
        Flush();
        var look = new FlatLook(Color.White, material, overrides);
        var slot = new LayeredValues(material, overrides).Slot("_MainTex");
        unlit.Use();
        unlit.Set("localToPicture", world * space.WorldToPicture);
        unlit.Set("tint", look.Tint);
        unlit.Set("effects", look.EffectsAt(Vector2.Zero));
        unlit.Set("textureArea", new Vector4(slot.Scale, slot.Offset.X, slot.Offset.Y));
        unlit.SetTexture("picture", 0, textures.Find(slot.Texture, space.PixelsPerUnit));
        // Lets the near parts of the mesh hide its far ones. Outside scenes the test goes off
        // again, so that quads simply cover each other in order.
        Rlgl.EnableDepthTest();
        meshes.Find(mesh).Draw();
        if (!isInScene)
        {
            Rlgl.DisableDepthTest();
        }
        texture = 0;
    }

    public void DrawText(
        TextLayout layout, Color color, TextEffect effect, Material material, MaterialValues? overrides, in Matrix4x4 world)
    {
        if (effect.Strength > 0)
        {
            // The copy for the effect is added first and so lies behind the letters. AddLetters
            // reads text.Placed, so it has to finish before the second Place.
            text.Place(layout, world, space, effect.Blur, effect.Drop);
            // A colour with alpha 0.8 and a strength of 0.5 give 0.4. The null below makes letters
            // with a colour of their own take this look too, so a shadow stays black under them.
            var behind = effect.Kind == TextEffectKind.Shadow ? Color.Black : color;
            AddLetters(new(behind with { A = color.A * effect.Strength }, material, overrides), null, material, overrides);
        }
        text.Place(layout, world, space);
        AddLetters(new(color, material, overrides), color.A, material, overrides);
        if (layout.HasOwnColors)
        {
            DrawInlinePictures(layout, color.A, material, overrides, world);
        }
    }

    /// <summary>Uses each shader once without showing anything, because its first use takes a driver long.</summary>
    public IEnumerable<Action> Preparations()
    {
        // Scenes and what lies behind glass come as pictures with sizes that are no powers of two.
        using var picture = new RenderTexture(3, 3);
        // Each step must run before the enumerator moves on: the picture lives only until the
        // iterator ends or is disposed.
        foreach (var (wanted, itsPicture) in new[] { (frosted, picture), (withEffects, null), (ring, null) })
        {
            yield return () =>
            {
                Begin(space);
                Prepare(wanted, textures.Find(itsPicture, 1));
                // Four corners at one point cover no pixel, yet there is a draw call for the
                // driver to prepare.
                Add(stackalloc FlatPoint[4], default, TextureSlot.Empty, new(Color.White, Plain, null));
                Flush();
            };
        }
        yield return () =>
        {
            Begin(space);
            DrawMesh(Nothing, Nothing, new(Shader.Unlit) { MainTexture = picture }, null, Matrix4x4.Identity);
        };
    }

    /// <summary>Draws what was gathered.</summary>
    public void Flush()
    {
        if (batch.IsEmpty)
        {
            return;
        }
        shader.Use();
        shader.Set("worldToPicture", space.WorldToPicture);
        shader.SetTexture("picture", 0, texture);
        batch.Flush();
    }

    public void Dispose()
    {
        batch.Dispose();
        plain.Dispose();
        inScene.Dispose();
        withEffects.Dispose();
        ring.Dispose();
        frosted.Dispose();
        unlit.Dispose();
    }

    /// <summary>
    /// In a scene the same shader serves looks with and without effects, so that question comes
    /// first.
    /// </summary>
    private ShaderProgram ShaderFor(in FlatLook look) => isInScene ? inScene : look.HasEffects ? withEffects : plain;

    private void Prepare(ShaderProgram wantedShader, uint wantedTexture)
    {
        if (wantedShader != shader || wantedTexture != texture)
        {
            // The waiting quads belong to the old pair and must be drawn before it is replaced.
            Flush();
            (shader, texture) = (wantedShader, wantedTexture);
        }
    }

    private void Add(ReadOnlySpan<FlatPoint> points, in PicturePlace place, in TextureSlot slot, in FlatLook look)
    {
        // The number of points must be a multiple of four. A flush halfway keeps shader and
        // texture, so the rest goes on in the emptied batch. The look travels with each corner,
        // which lets quads of different tints, limits and masks share a call.
        for (int i = 0; i < points.Length; i += 4)
        {
            if (batch.IsFull)
            {
                Flush();
            }
            var quad = batch.Next();
            for (int corner = 0; corner < 4; corner++)
            {
                ref readonly var point = ref points[i + corner];
                quad[corner] = new()
                {
                    Position = point.Position,
                    TexturePoint = place.Find(slot.Find(point.TexturePoint)),
                    Tint = look.Tint,
                    Effects = look.EffectsAt(point.ShapePoint),
                    Limits = look.Limits,
                    Mask = look.Mask,
                };
            }
        }
    }

    /// <param name="ownAlpha">Alpha for letters with a colour of their own; without it they take the look of the others.</param>
    private void AddLetters(in FlatLook look, float? ownAlpha, Material material, MaterialValues? overrides)
    {
        Span<FlatPoint> points = stackalloc FlatPoint[4];
        for (int i = 0; i < text.Placed.Count; i++)
        {
            var glyph = text.Placed[i];
            // Texture points count from the top and shape points from the bottom, so the first
            // corner has (0, 1) in one and (0, 0) in the other.
            points[0] = new(glyph.A, new(0, 1), Vector2.Zero);
            points[1] = new(glyph.B, Vector2.One, Vector2.UnitX);
            points[2] = new(glyph.C, Vector2.UnitX, Vector2.One);
            points[3] = new(glyph.D, Vector2.Zero, Vector2.UnitY);
            // A letter's own alpha of 0.5 in a text of alpha 0.5 gives 0.25, so that coloured
            // letters fade with the rest.
            var shown = ownAlpha is { } alpha && glyph.Color is { } own
                ? new FlatLook(own with { A = own.A * alpha }, material, overrides)
                : look;
            Prepare(ShaderFor(shown), glyph.Picture.Texture);
            Add(points, glyph.Picture, TextureSlot.Empty, shown);
        }
    }

    private void DrawGlass(ReadOnlySpan<FlatPoint> points, Color tint, float strength)
    {
        // What was gathered belongs to the background and must be drawn before the glass takes it.
        Flush();
        uint behind = glass.Take();
        Prepare(frosted, behind);
        // Prepare only remembers the shader, but setting uniforms needs it in use. Area and
        // strength hold for the whole call, hence the Flush at the end.
        frosted.Use();
        frosted.Set("area", glass.Area);
        frosted.Set("strength", strength);
        Add(points, default, TextureSlot.Empty, new(tint, Plain, null));
        Flush();
    }

    private void DrawInlinePictures(
        TextLayout layout, float alpha, Material material, MaterialValues? overrides, in Matrix4x4 world)
    {
        var pictures = GameEngine.Options.Text.InlinePictures;
        for (int line = 0; line < layout.Lines.Count; line++)
        {
            var runs = layout.Lines[line].Runs;
            for (int i = 0; i < runs.Count; i++)
            {
                var run = runs[i];
                if (run.Picture >= 0 && run.Picture < pictures.Count)
                {
                    var picture = pictures[run.Picture];
                    // The longer side gets the size of the run: 64 by 32 pixels at size 20 become
                    // 20 by 10.
                    var size = new Vector2(picture.Width, picture.Height) * run.Size / MathF.Max(picture.Width, picture.Height);
                    // Centres the picture in a space as wide as the run's size, level with the
                    // middle of the capitals. Y points up here while Baseline counts downwards,
                    // hence the minus.
                    var middle = new Vector2(run.X + run.Size / 2, run.Size * TextLayout.MiddleOfCapitals - layout.Lines[line].Baseline);
                    // White keeps the picture's own colours; only the alpha follows the text.
                    DrawPicture(picture, middle - size / 2, size, Color.White.WithAlpha(alpha), material, overrides, world);
                }
            }
        }
    }

    private void DrawPicture(
        Texture picture, Vector2 corner, Vector2 size, Color tint, Material material, MaterialValues? overrides, in Matrix4x4 world)
    {
        var end = corner + size;
        ReadOnlySpan<FlatPoint> points =
        [
            new(Vector3.Transform(new(corner, 0), world), Vector2.UnitY, Vector2.Zero),
            new(Vector3.Transform(new(end.X, corner.Y, 0), world), Vector2.One, Vector2.UnitX),
            new(Vector3.Transform(new(end, 0), world), Vector2.UnitX, Vector2.One),
            new(Vector3.Transform(new(corner.X, end.Y, 0), world), Vector2.Zero, Vector2.UnitY),
        ];
        DrawQuads(picture, points, tint, material, overrides);
    }

    private void SetBands(in LayeredValues values)
    {
        if (values.TryGet("_Colors", out Color[] colors) && values.TryGet("_Thresholds", out float[] thresholds))
        {
            ring.Use();
            ring.Set("colors", colors);
            ring.Set("thresholds", thresholds);
            // Stays within the array: a count of 5 with 3 colours gives 3.
            ring.Set("colorCount", MathF.Min(values.Number("_ColorCount"), colors.Length));
        }
    }

    private float ScaleOf(Texture picture, ReadOnlySpan<FlatPoint> points)
    {
        if (isInScene)
        {
            // Glows, smoke and plates come near and go: drawn anew for each distance, they would crowd out the menus' pictures.
            return 1;
        }
        // Compares the first edge of the first quad with the stretch of picture along it: a
        // picture 128 pixels wide, shown whole over 64 units at 1.5 pixels per unit, gives 0.75.
        float shown = Vector3.Distance(points[0].Position, points[1].Position);
        float width = MathF.Abs(points[1].TexturePoint.X - points[0].TexturePoint.X) * picture.Width;
        // A quad that stretches a single column has no width in the picture, and nothing may be
        // divided by that.
        return width > 0 ? shown / width * space.PixelsPerUnit : space.PixelsPerUnit;
    }
}
