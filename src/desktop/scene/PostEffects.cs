using System.Numerics;
using Raylib_cs;

namespace VortaRun.Desktop;

/// <summary>Turns the light of a drawn scene into the picture on the screen: spilled light, tone curve, smooth edges, blur of speed.</summary>
internal sealed class PostEffects(FullQuad quad) : IDisposable
{
    private readonly ShaderProgram bright = new("quad.vert", "bright.frag");
    private readonly ShaderProgram blur = new("quad.vert", "blur.frag");
    private readonly ShaderProgram tone = new("quad.vert", "tone.frag");
    private readonly ShaderProgram finish = new("quad.vert", "finish.frag");

    /// <summary>Makes the soft copies of what shines.</summary>
    public void Spill(SceneTargets targets)
    {
        var scene = targets.Light;
        bright.Use();
        bright.Set("texel", new Vector2(1f / scene.Width, 1f / scene.Height));
        quad.Draw(bright, scene.Texture, targets.SpillNear);
        Blur(targets.SpillNear, targets.SpillNearHelp);
        BlurOnce(targets.SpillNear, targets.SpillFar, new(2f / targets.SpillNear.Width, 0));
        Blur(targets.SpillFar, targets.SpillFarHelp);
        Blur(targets.SpillFar, targets.SpillFarHelp);
    }

    /// <summary>Makes the copy of the mirrored scene that a rough road shows, smeared up and down.</summary>
    public void SoftenMirror(SceneTargets targets)
    {
        BlurOnce(targets.Mirror, targets.MirrorHelp, new(0.5f / targets.Mirror.Width, 3f / targets.Mirror.Height));
        BlurOnce(targets.MirrorHelp, targets.MirrorSoft, new(0, 7f / targets.Mirror.Height));
    }

    public void ToneDown(SceneTargets targets)
    {
        tone.Use();
        tone.SetTexture("spillNear", 1, targets.SpillNear.Texture);
        tone.SetTexture("spillFar", 2, targets.SpillFar.Texture);
        quad.Draw(tone, targets.Light.Texture, targets.Shown);
    }

    /// <summary>Draws the finished picture into the current viewport.</summary>
    public void Finish(SceneTargets targets, float speed)
    {
        finish.Use();
        finish.Set("texel", new Vector2(1f / targets.Shown.Width, 1f / targets.Shown.Height));
        finish.Set("speed", speed);
        quad.Draw(finish, targets.Shown.Texture);
    }

    public void Dispose()
    {
        bright.Dispose();
        blur.Dispose();
        tone.Dispose();
        finish.Dispose();
    }

    private void Blur(RenderTarget target, RenderTarget help)
    {
        BlurOnce(target, help, new(1f / target.Width, 0));
        BlurOnce(help, target, new(0, 1f / target.Height));
    }

    private void BlurOnce(RenderTarget from, RenderTarget to, Vector2 texel)
    {
        blur.Use();
        blur.Set("texel", texel);
        quad.Draw(blur, from.Texture, to);
    }
}
