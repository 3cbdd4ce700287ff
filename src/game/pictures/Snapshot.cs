/*
 * Take draws the camera once into a texture of the screen's size and shows it on a plane that
 * OnCreated has hung below this object, hidden until then.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Fills a screen with what a camera saw at one moment, also when the scene that it saw has gone.</summary>
public sealed class Snapshot : Component
{
    private readonly MeshRenderer plane = PicturePlane.Create("Snapshot");
    private RenderTexture? picture;

    public Color Color
    {
        get => plane.SharedMaterial.Color;
        set => plane.SharedMaterial.Color = value;
    }

    public void Take(Camera camera)
    {
        // Each picture is owned here, so the last one is freed before a new one replaces it.
        picture?.Dispose();
        picture = new RenderTexture(Screen.Width, Screen.Height, "Snapshot");
        camera.Target = picture;
        camera.DrawNow();
        // Otherwise the camera would go on drawing into the picture.
        camera.Target = null;
        // Copied at each call, since the layer may have changed after the plane was made.
        plane.Object.Layer = Object.Layer;
        plane.SharedMaterial.MainTexture = picture;
        plane.Transform.LocalScale = new Vector3(ScreenLayout.VisibleSize, 1);
        plane.Enabled = true;
    }

    protected override void OnCreated()
    {
        plane.Enabled = false;
        new SceneObject("Plane", Transform).AddComponent(plane);
    }

    protected override void OnDestroyed() => picture?.Dispose();
}
