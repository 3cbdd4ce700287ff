/*
 * Draws the opaque meshes of a scene with one shader program per kind of material, in a studio and
 * an open variant. Begin must come before the meshes of each pass, as it stores the surroundings,
 * the mirror and the detail that DrawMesh then reads. DrawMesh has Prepare choose the program and
 * make it current, then fills in the values of a car, a road or a plain thing, and draws last.
 * Programs are built at first use and kept until Dispose.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Draws the solid things of a 3D scene, lit by its surroundings.</summary>
internal sealed class ScenePainter(TextureStore textures, MeshStore meshes) : IPainter, IDisposable
{
    /// <summary>
    /// The studio flag is part of the key because it is compiled into the program, so the same file
    /// can be held twice.
    /// </summary>
    private readonly Dictionary<(string File, bool IsStudio), SceneShader> shaders = [];
    private SceneLight surroundings;
    private SceneTargets? mirror;
    private bool isCoarse;
    /// <summary>
    /// Counts calls of Begin. A new SceneShader starts at pass 0 and the first Begin makes this 1,
    /// so a fresh program is seen as lacking the surroundings.
    /// </summary>
    private int pass;

    /// <summary>
    /// Facing and Eye are constants here; the eye that the shaders light from comes with the
    /// surroundings instead.
    /// </summary>
    public Quaternion Facing => Quaternion.Identity;

    public Vector3 Eye => Vector3.Zero;

    /// <summary>Begins a pass over the scene.</summary>
    /// <param name="mirror">Holds the mirrored scene for the road to show; none while that scene itself is drawn.</param>
    public void Begin(in SceneLight newSurroundings, SceneTargets? mirror, bool isCoarse)
    {
        // Nothing is sent to a shader yet. Raising the pass number makes each program fetch the
        // new surroundings when it is next used, which matters when a mirrored pass and the main
        // one use different eyes and matrices.
        surroundings = newSurroundings;
        this.mirror = mirror;
        this.isCoarse = isCoarse;
        pass++;
    }

    public void DrawMesh(Mesh mesh, Mesh coarseMesh, Material material, MaterialValues? overrides, in Matrix4x4 world)
    {
        // Overrides are layered over the material, so that one material can serve things that
        // differ in a few values.
        var values = new LayeredValues(material, overrides);
        var shader = Prepare(material.Shader);
        shader.Set("localToWorld", world);
        // Paint and glass share a program, so isGlass is set on each draw; otherwise the value of
        // the car part drawn before would remain.
        if (material.Shader == Shader.CarPaint || material.Shader == Shader.CarGlass)
        {
            SetCar(shader, values, material.Shader == Shader.CarGlass);
        }
        else if (material.Shader == Shader.Road)
        {
            SetRoad(shader, values);
        }
        else
        {
            shader.Set("tint", new Vector4(SceneLight.ToLight(values.Color("_Color")), 1));
            // Either name can turn a thing gray and the stronger wins: 0 and 0.6 give 0.6.
            shader.Set("grayscale", MathF.Max(values.Number("_Grayscale"), values.Number("_GrayscaleFactor")));
            shader.Set("isOfCar", values.Number("_IsOfCar"));
            shader.SetTexture("picture", 0, textures.FindForScene(values.Slot("_MainTex").Texture));
        }
        meshes.Find(isCoarse ? coarseMesh : mesh).Draw();
    }

    public void DrawQuads(
        Texture texture, ReadOnlySpan<FlatPoint> points, Color tint, Material material, MaterialValues? overrides)
    {
        // Flat pictures are transparent and come later, from the flat painter.
    }

    /// <summary>
    /// Leaves text out, as DrawQuads does with flat pictures.
    /// </summary>
    public void DrawText(
        TextLayout layout, Color color, TextEffect effect, Material material, MaterialValues? overrides, in Matrix4x4 world)
    {
    }

    /// <summary>
    /// Frees only the programs built here; the texture and mesh stores were handed in and stay with
    /// their owner.
    /// </summary>
    public void Dispose()
    {
        foreach (var shader in shaders.Values)
        {
            shader.Program.Dispose();
        }
    }

    private ShaderProgram Prepare(Shader wanted)
    {
        // Shaders not named here fall back to "solid", so a new kind of material needs its own
        // case only if it has its own program.
        string file = wanted == Shader.CarPaint || wanted == Shader.CarGlass ? "car"
            : wanted == Shader.Road ? "road"
            : wanted == Shader.Building ? "building"
            : wanted == Shader.Light ? "light"
            : "solid";
        if (!shaders.TryGetValue((file, surroundings.Environment.IsStudio), out var shader))
        {
            shader = new(file, surroundings.Environment.IsStudio);
            shaders[(file, surroundings.Environment.IsStudio)] = shader;
        }
        shader.Program.Use();
        // A program keeps its values between draws, so the surroundings are sent once per pass and
        // program. If "solid" draws forty meshes in a pass, only the first sends them.
        if (shader.Pass != pass)
        {
            shader.Pass = pass;
            surroundings.Set(shader.Program);
        }
        return shader.Program;
    }

    private void SetCar(ShaderProgram shader, in LayeredValues values, bool isGlass)
    {
        shader.Set("paint", new Vector4(SceneLight.ToLight(values.Color("_Color")), 1));
        shader.Set("paintAtEdges", new Vector4(SceneLight.ToLight(values.Color("_SpecColor")), 1));
        var before = values.Color("_PaintBefore");
        // ToLight converts red, green and blue only. The alpha of the earlier paint is passed on
        // unchanged, while the other paints get a fixed 1.
        shader.Set("paintBefore", new Vector4(SceneLight.ToLight(before), before.A));
        var decal = values.Slot("_Decal").Texture;
        var decalColor = values.Color("_DecalColor");
        // Without a decal the alpha is 0, whatever the material says, and NoDecal is still bound
        // below so that the slot holds a picture.
        shader.Set("decalColor", new Vector4(SceneLight.ToLight(decalColor), decal is null ? 0 : decalColor.A));
        shader.Set("wheels", values.Vector("_Wheels"));
        shader.Set("bodySize", values.Vector("_BodySize"));
        shader.Set("creases", values.Vector("_Creases"));
        var lights = values.Vector("_Lights");
        shader.Set("lights", new Vector2(lights.X, lights.Y));
        shader.Set("matteBrightness", values.Number("_MatteBrightness"));
        shader.Set("groundShade", values.Number("_FakeAO"));
        shader.Set("rimColor", new Vector4(SceneLight.ToLight(values.Color("_RimColor")), 1));
        shader.Set("sideStrength", values.Number("_EnvSidePow"));
        shader.Set("sideScroll", values.Number("_EnvTimer"));
        shader.Set("isGlass", isGlass ? 1f : 0f);
        shader.Set("grayscale", values.Number("_Grayscale"));
        shader.Set("driver", values.Vector("_Driver"));
        // Looking a texture up may upload it, which takes the place of one bound before: so all are found first.
        var (drawing, decalPicture, sideView) = (
            textures.FindForScene(values.Slot("_MainTex").Texture), textures.FindForScene(decal ?? ScenePictures.NoDecal),
            textures.FindForScene(values.Slot("_EnvSide").Texture ?? ScenePictures.NothingPassing));
        shader.SetTexture("drawing", 0, drawing);
        shader.SetTexture("decal", 1, decalPicture);
        shader.SetTexture("sideView", 2, sideView);
    }

    /// <summary>
    /// Needs the surroundings and mirror from Begin, besides the material's own finish.
    /// </summary>
    private void SetRoad(ShaderProgram shader, in LayeredValues values)
    {
        shader.Set("finish", values.Number("_Finish"));
        shader.Set("wetness", surroundings.Environment.Wetness);
        shader.Set("snow", surroundings.Environment.Snow);
        shader.Set("speed", surroundings.Environment.SpeedBlur);
        // Tells the shader whether the two mirror pictures below are bound. With no mirror, slots
        // 1 and 2 are left as they were.
        shader.Set("hasMirror", mirror is null ? 0f : 1f);
        // The shader has room for two cars; further shadows in the list are not passed on.
        var shadows = RoadShadow.Visible;
        var (first, second) = (PlaceOf(shadows, 0), PlaceOf(shadows, 1));
        shader.Set("carA", first);
        shader.Set("carB", second);
        shader.Set("headLights", new Vector2(
            shadows.Count > 0 ? shadows[0].HeadLights : 0, shadows.Count > 1 ? shadows[1].HeadLights : 0));
        // Looked up before the mirror pictures are bound, since an upload could displace them.
        // Those come straight from render targets and need no lookup.
        shader.SetTexture("noise", 0, textures.FindForScene(ScenePictures.Grain));
        if (mirror is not null)
        {
            shader.Set("pictureSize", new Vector2(mirror.Width, mirror.Height));
            shader.SetTexture("mirrored", 1, mirror.Mirror.Texture);
            shader.SetTexture("mirroredSoft", 2, mirror.MirrorSoft.Texture);
        }
    }

    private static Vector4 PlaceOf(IReadOnlyList<RoadShadow> shadows, int index)
    {
        if (index >= shadows.Count)
        {
            // A missing car is put far off at Z -10000. Its half size stays 1 rather than 0, so
            // the values keep the form of a real car.
            return new(0, -10000, 1, 1);
        }
        var place = shadows[index].Transform.Position;
        // Packed as X and Z on the ground, then the two half sizes; height is dropped.
        return new(place.X, place.Z, shadows[index].HalfSize.X, shadows[index].HalfSize.Y);
    }

    /// <summary>
    /// Building one compiles its program at once, so the first draw with a new pair of file and
    /// studio flag takes longer.
    /// </summary>
    private sealed class SceneShader(string file, bool isStudio)
    {
        public ShaderProgram Program { get; } =
            new(file == "road" ? "road.vert" : "scene.vert", file + ".frag", isStudio ? "STUDIO" : "");

        /// <summary>The pass for which it knows the surroundings.</summary>
        public int Pass { get; set; }
    }
}
