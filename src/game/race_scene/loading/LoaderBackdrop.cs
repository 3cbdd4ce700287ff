using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The street to which a loader leads: a photograph of it, until the cars stand there and are seen in its place.</summary>
public sealed class LoaderBackdrop : Component
{
    private const float FadeTime = 0.25f;

    private readonly Snapshot grid;

    private LoaderBackdrop(Snapshot grid) => this.grid = grid;

    /// <summary>The photograph alone.</summary>
    public static Picture CreateStreet(int mapTier)
    {
        var street = Ui.Picture(ArtFiles.Backdrop($"street-{Math.Clamp(mapTier, 1, MapScenes.Count)}"), Length.Fill, Length.Fill);
        street.IsCovering = true;
        return street;
    }

    public static Element Create(int mapTier, out LoaderBackdrop backdrop)
    {
        var street = CreateStreet(mapTier);
        backdrop = street.Object.AddComponent(new LoaderBackdrop(new SceneObject("grid", street.Transform).AddComponent<Snapshot>()));
        return street;
    }

    /// <param name="line">Where the cars stand, along the track.</param>
    public void ShowGrid(float line)
    {
        var camera = GridCamera.Create(line);
        grid.Take(camera);
        camera.Object.Destroy();
        Tweens.Run(0, 1, FadeTime, alpha => grid.Color = Color.White.WithAlpha(alpha)).Unscaled().OwnedBy(this);
    }
}
