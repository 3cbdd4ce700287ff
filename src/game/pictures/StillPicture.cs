using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>
/// Shows what a camera sees of a 3D scene as a picture behind all flat screens. It is drawn anew only when something
/// in it has changed, so that a resting menu costs next to nothing.
/// </summary>
public sealed class StillPicture : Component
{
    private const float Depth = 900;

    /// <summary>So that no edge is seen when the menu trembles.</summary>
    private const float Overhang = 1.02f;

    /// <summary>The longest that a new scene waits for its textures.</summary>
    private const int FramesToWait = 30;

    private const float FadeTime = 0.15f;

    private readonly MeshRenderer plane = PicturePlane.Create("Still picture");
    private RenderTexture? picture;
    private bool isStale;
    private int patience;

    public required Camera Camera { get; init; }

    /// <summary>The light of the scene, on only while the picture is drawn.</summary>
    public SceneEnvironment? Light { get; set; }

    public void Invalidate() => isStale = true;

    /// <summary>Everything is new, and comes to the graphics card little by little before it is shown. The old picture goes at once.</summary>
    public void Replace() => (isStale, patience, plane.Enabled) = (true, FramesToWait, false);

    protected override void OnCreated()
    {
        Camera.Enabled = false;
        plane.Enabled = false;
        new SceneObject("Picture", Transform).AddComponent(plane).Transform.Position = new Vector3(0, 0, Depth);
    }

    protected override void OnLate()
    {
        var hasSize = picture != null && picture.Width == Screen.Width && picture.Height == Screen.Height;
        // Another scene that is being drawn has its own light.
        if ((isStale || !hasSize) && HasCome() && Light != null && SceneEnvironment.Current == null)
        {
            if (!hasSize)
            {
                Resize();
            }
            Light.Enabled = true;
            Camera.DrawNow();
            Light.Enabled = false;
            isStale = false;
            FadeIn();
        }
    }

    protected override void OnDestroyed() => picture?.Dispose();

    private bool HasCome() => Texture.BegunAhead.IsEmpty || --patience < 0;

    private void FadeIn()
    {
        if (!plane.Enabled)
        {
            plane.Enabled = true;
            plane.SharedMaterial.Color = Color.White.WithAlpha(0);
            Tweens.To(() => plane.SharedMaterial.Color, color => plane.SharedMaterial.Color = color, Color.White, FadeTime).OwnedBy(this);
        }
    }

    private void Resize()
    {
        picture?.Dispose();
        picture = new RenderTexture(Screen.Width, Screen.Height, "Still picture");
        Camera.Target = picture;
        plane.SharedMaterial.MainTexture = picture;
        plane.Transform.LocalScale = new Vector3(ScreenLayout.VisibleSize * Overhang, 1);
    }
}
