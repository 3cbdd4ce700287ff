/*
 * Renders a 3D scene into off-screen targets and then puts the finished picture into the current
 * viewport. Prepare must run before Show: it sorts out the quality, builds the draw list, draws
 * the mirrored world if the road is wet, draws the real world and makes the soft copies of its
 * light. Both worlds go through DrawWorld, which draws solids, then sky, then glows and
 * transparent things. The methods share the targets and the render state, so each step sets or
 * restores what the next relies on.
 */
using System.Numerics;
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Draws what a camera with perspective sees: a lit scene over its mirror image in a wet road.</summary>
internal sealed class SceneView : IDisposable
{
    // Far away the road is too flat to show more than a glimmer of what stands there.
    private const float MirroredPart = 0.5f;

    private readonly TextureStore textures;
    private readonly DrawList list = new();
    private readonly ScenePainter solids;
    private readonly FlatPainter glows;
    private readonly LampGlows lamps;
    private readonly FullQuad quad = new();
    private readonly PostEffects effects;
    private readonly ShaderProgram openSky = new("sky.vert", "sky.frag");
    private readonly ShaderProgram studio = new("sky.vert", "sky.frag", "STUDIO");
    /// <summary>
    /// Kept from picture to picture and replaced by TargetsFor when the size changes; null until
    /// the first Prepare.
    /// </summary>
    private SceneTargets? targets;
    /// <summary>
    /// The level in force for the current Prepare, which may be higher than the Quality asked for.
    /// </summary>
    private QualityLevel quality;

    public SceneView(TextureStore textures, MeshStore meshes, FlatPainter glows)
    {
        (this.textures, this.glows) = (textures, glows);
        solids = new(textures, meshes);
        lamps = new(glows);
        effects = new(quad);
    }

    public QualityLevel Quality { get; set; } = QualityLevel.High;

    /// <inheritdoc cref="PostEffects.Preparations"/>
    public IEnumerable<Action> Preparations()
    {
        // Run each action before asking for the next one: the small targets they draw into are
        // disposed when this enumeration ends.
        foreach (var draw in effects.Preparations())
        {
            yield return () =>
            {
                // Set inside the action, since other drawing may change the state before it runs.
                BeginEffects();
                draw();
            };
        }
    }

    /// <summary>Draws the scene aside, ready to be shown at the given size.</summary>
    public void Prepare(Camera camera, SceneEnvironment environment, int width, int height)
    {
        // Halls with one car, and pictures that are looked at for long, deserve more than a street that flies by.
        bool isLookedAt = environment.IsStudio || environment.IsPortrait || camera.Target != null;
        quality = isLookedAt ? (QualityLevel)Math.Max((int)Quality, (int)QualityLevel.Medium) : Quality;
        var scene = TargetsFor(width, height);
        // Built once and used for both the mirrored and the real world.
        list.Build(camera);
        Rlgl.EnableDepthTest();
        bool hasMirror = quality != QualityLevel.Low && environment.Wetness > 0.05f;
        if (hasMirror)
        {
            DrawMirrored(camera, environment, scene);
        }
        var toPicture = camera.View * camera.Projection;
        var surroundings = new SceneLight(environment, camera.Transform.Position, toPicture);
        scene.Light.Begin();
        DrawWorld(camera, surroundings, hasMirror ? scene : null, isMirrored: false);
        RenderTarget.End();

        BeginEffects();
        effects.Spill(scene);
        // Finish takes its speeding shader only above 0.01, so the copy is always fresh when that
        // shader reads it.
        if (environment.SpeedBlur > 0)
        {
            effects.Rush(scene);
        }
    }

    /// <summary>Fills the current viewport with the scene that was prepared.</summary>
    public void Show(SceneEnvironment environment)
    {
        // The targets exist only after Prepare. Blending was turned off for the effects and is
        // turned on again for whatever is drawn over the scene.
        effects.Finish(targets!, environment);
        Rlgl.EnableColorBlend();
    }

    public void Dispose()
    {
        targets?.Dispose();
        solids.Dispose();
        effects.Dispose();
        openSky.Dispose();
        studio.Dispose();
        quad.Dispose();
    }

    private static void BeginEffects()
    {
        Rlgl.DisableDepthTest();
        Rlgl.DisableColorBlend();
        Rlgl.DisableBackfaceCulling();
    }

    private void DrawMirrored(Camera camera, SceneEnvironment environment, SceneTargets scene)
    {
        // The mirror plane is height 0: an eye at (3, 2, 5) moves to (3, -2, 5). The scale stands
        // first in the product, so world points are flipped before the camera's view applies.
        var eye = camera.Transform.Position * new Vector3(1, -1, 1);
        var toPicture = Matrix4x4.CreateScale(1, -1, 1) * camera.View * camera.Projection;
        scene.Mirror.Begin();
        DrawWorld(camera, new(environment, eye, toPicture), null, isMirrored: true);
        RenderTarget.End();
        BeginEffects();
        effects.SoftenMirror(scene);
        // BeginEffects turned the depth test off, and the real world drawn next needs it.
        Rlgl.EnableDepthTest();
    }

    private void DrawWorld(Camera camera, in SceneLight surroundings, SceneTargets? mirror, bool isMirrored)
    {
        // Clearing the depth buffer only works while depth writing is on, so this must come before
        // the clear.
        Rlgl.EnableDepthMask();
        // Alpha 0 marks cars, and alpha 1 what is open around them.
        Rlgl.ClearColor(0, 0, 0, 255);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableBackfaceCulling();
        // Fronts run clockwise, and the other way round in a mirror.
        Rlgl.SetCullFace(isMirrored ? 1 : 0);
        Rlgl.DisableColorBlend();
        solids.Begin(surroundings, mirror, isCoarse: isMirrored || quality == QualityLevel.Low);
        // With fog 0.01 the sight ends at 340, or at 170 in the mirror, unless the camera's far
        // limit is nearer.
        var sight = new Sight(camera, surroundings.Environment, isMirrored ? MirroredPart : 1);
        // Declared outside the loop because the later loop goes on from here. This relies on the
        // list holding all solid items before the first transparent one.
        int i = 0;
        for (; i < list.Items.Count && !list.Items[i].IsTransparent; i++)
        {
            var renderer = list.Items[i].Renderer;
            // The road is the mirror itself, so it is left out of its own reflection.
            if (sight.Reaches(renderer.Bounds) && !(isMirrored && renderer.ShownMaterial.Shader == Shader.Road))
            {
                renderer.Draw(solids);
            }
        }
        Rlgl.DisableBackfaceCulling();
        if (surroundings.Environment.HasBackdrop)
        {
            DrawSky(surroundings);
        }

        // Transparent things are still tested against the solids but write no depth, so
        // overlapping glows do not cut holes into each other.
        Rlgl.DisableDepthMask();
        glows.Begin(new(camera, Screen.Height, surroundings.WorldToPicture), isInScene: true);
        lamps.Draw(camera, surroundings.Environment);
        for (; i < list.Items.Count; i++)
        {
            list.Items[i].Renderer.Draw(glows);
        }
        // Whatever the painter still holds must be drawn before depth writing returns and the
        // target ends.
        glows.Flush();
        Rlgl.EnableDepthMask();
    }

    private void DrawSky(in SceneLight surroundings)
    {
        // Leads from the picture back to the world, so the shader can find where each pixel looks.
        // In the mirrored pass the flip is included, and the sky turns over with the rest.
        Matrix4x4.Invert(surroundings.WorldToPicture, out var toWorld);
        var sky = surroundings.Environment.IsStudio ? studio : openSky;
        sky.Use();
        surroundings.Set(sky);
        sky.Set("pictureToWorld", toWorld);
        sky.Set("moon", surroundings.Environment.Moon);
        sky.Set("hasSkyline", surroundings.Environment.Skyline is null ? 0f : 1f);
        sky.SetTexture("skyline", 0, textures.Find(surroundings.Environment.Skyline));
        quad.Draw();
    }

    private SceneTargets TargetsFor(int fullWidth, int fullHeight)
    {
        float scale = quality switch
        {
            QualityLevel.Low => 0.5f,
            QualityLevel.Medium => 0.75f,
            QualityLevel.High => 1,
            _ => 1.5f,
        };
        // A viewport of 1280 by 720 gets 960 by 540 at Medium and 1920 by 1080 at the highest
        // level; fractions are cut off.
        int width = (int)(fullWidth * scale), height = (int)(fullHeight * scale);
        if (targets is null || targets.Width != width || targets.Height != height)
        {
            targets?.Dispose();
            targets = new(width, height);
        }
        return targets;
    }
}
