using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Turns the light of a drawn scene into the picture on the screen: spilled light, tone curve, smooth edges, blur of speed.</summary>
internal sealed class PostEffects(FullQuad quad) : IDisposable
{
    // A software renderer treats powers of two in a way of their own, and no window has such a size.
    private const int SmallWidth = 80;
    private const int SmallHeight = 48;

    private readonly ShaderProgram bright = new("quad.vert", "bright.frag");
    private readonly ShaderProgram blur = new("quad.vert", "blur.frag");
    private readonly ShaderProgram firstBlur = new("quad.vert", "blur.frag", "STORED");
    private readonly ShaderProgram farBlur = new("quad.vert", "far.frag");
    private readonly ShaderProgram join = new("quad.vert", "spill.frag");
    private readonly ShaderProgram rush = new("quad.vert", "rush.frag");
    private readonly ShaderProgram still = new("quad.vert", "finish.frag");
    private readonly ShaderProgram speeding = new("quad.vert", "finish.frag", "SPEED");

    /// <summary>Draws a small picture with one shader after the other: the first use of each takes a driver long.</summary>
    public IEnumerable<Action> Preparations()
    {
        using var small = new SceneTargets(SmallWidth, SmallHeight);
        yield return () => quad.Draw(bright, small.Light.Texture, small.SpillNear);
        yield return () => quad.Draw(blur, small.SpillNear.Texture, small.SpillNearHelp);
        yield return () => quad.Draw(farBlur, small.SpillNear.Texture, small.SpillFarHelp);
        yield return () => Join(small);
        yield return () => quad.Draw(firstBlur, small.Mirror.Texture, small.MirrorHelp);
        yield return () => Rush(small);
        yield return () => Finish(small, new SceneEnvironment());
        yield return () =>
        {
            // Menus show scenes as pictures.
            small.Mirror.Begin();
            Finish(small, new SceneEnvironment());
            RenderTarget.End();
        };
        yield return () => Finish(small, new SceneEnvironment { SpeedBlur = 1 });
    }

    /// <summary>Makes the soft copies of what shines.</summary>
    public void Spill(SceneTargets targets)
    {
        var scene = targets.Light;
        bright.Use();
        bright.Set("texel", new Vector2(1f / scene.Width, 1f / scene.Height));
        quad.Draw(bright, scene.Texture, targets.SpillNear);
        Blur(blur, targets.SpillNear, targets.SpillNearHelp, new(1f / targets.SpillNear.Width, 0));
        Blur(blur, targets.SpillNearHelp, targets.SpillNear, new(0, 1f / targets.SpillNear.Height));
        Blur(farBlur, targets.SpillNear, targets.SpillFarHelp, new(1f / targets.SpillFar.Width, 0));
        Blur(farBlur, targets.SpillFarHelp, targets.SpillFar, new(0, 1f / targets.SpillFar.Height));
        Join(targets);
    }

    /// <summary>Makes the copy that is drawn out by speed.</summary>
    public void Rush(SceneTargets targets) => quad.Draw(rush, targets.Light.Texture, targets.Rush);

    /// <summary>Makes the copy of the mirrored scene that a rough road shows, smeared up and down.</summary>
    public void SoftenMirror(SceneTargets targets)
    {
        Blur(firstBlur, targets.Mirror, targets.MirrorHelp, new(0.5f / targets.Mirror.Width, 1.7f / targets.Mirror.Height));
        Blur(blur, targets.MirrorHelp, targets.MirrorSoft, new(0, 5.6f / targets.Mirror.Height));
    }

    /// <summary>Draws the finished picture into the current viewport.</summary>
    public void Finish(SceneTargets targets, SceneEnvironment environment)
    {
        float speed = environment.SpeedBlur;
        var finish = speed > 0.01f ? speeding : still;
        finish.Use();
        finish.Set("texel", new Vector2(1f / targets.Width, 1f / targets.Height));
        finish.Set("speed", speed);
        finish.Set("shades", environment.Shades);
        finish.Set("gloom", environment.Gloom);
        finish.Set("isCutOut", environment.HasBackdrop ? 0f : 1f);
        finish.SetTexture("spilled", 1, targets.Spill.Texture);
        finish.SetTexture("rushing", 2, targets.Rush.Texture);
        quad.Draw(finish, targets.Light.Texture);
    }

    public void Dispose()
    {
        bright.Dispose();
        blur.Dispose();
        firstBlur.Dispose();
        farBlur.Dispose();
        join.Dispose();
        rush.Dispose();
        still.Dispose();
        speeding.Dispose();
    }

    private void Join(SceneTargets targets)
    {
        join.Use();
        join.SetTexture("far", 1, targets.SpillFar.Texture);
        quad.Draw(join, targets.SpillNear.Texture, targets.Spill);
    }

    private void Blur(ShaderProgram shader, RenderTarget from, RenderTarget to, Vector2 texel)
    {
        shader.Use();
        shader.Set("texel", texel);
        quad.Draw(shader, from.Texture, to);
    }
}
