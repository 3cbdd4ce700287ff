using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds what stays on the screen on the way out of a race: its last picture, the result, and a light that sweeps across.</summary>
internal static class FinishedScreen
{
    /// <summary>Behind the words.</summary>
    private const float PictureDepth = 20;

    public static void Register() => GameEngine.Resources.RegisterTemplate(RaceFinishedOverlay.PrefabPath, Build);

    private static SceneObject Build()
    {
        var result = FinishDisplay.Create(out var place);
        var screen = Ui.Screen("RaceFinishedOverlay", place.At(Anchor.Left));
        var spin = new SceneObject("last picture", screen.Transform);
        spin.Transform.LocalPosition = new Vector3(0, 0, PictureDepth);
        var car = new SceneObject("sweep", screen.Transform);
        Add(car, Art.Glow(Palette.Act), new Vector2(700, 1400));
        Add(car, Art.Fade(Palette.Act.WithAlpha(0), Palette.Act), new Vector2(600, 10));
        screen.Object.AddComponent(new RaceFinishedOverlay
        {
            car = car.Transform,
            carFromPoint = new Vector3(-1300, 0, PictureDepth / 2),
            carToPoint = new Vector3(1500, 0, PictureDepth / 2),
            spinGroup = spin.Transform,
            lastPicture = spin.AddComponent<Snapshot>(),
            resultPic = result,
            // In a daily race, too, the result stays where it has just been read.
            dailyScale = 1,
            dailyRotation = 0,
        });
        ScreenCamera.Add(screen.Transform, CameraBackground.DepthOnly);
        return screen.Object;
    }

    private static void Add(SceneObject sweep, Sprite sprite, Vector2 size) =>
        new SceneObject("light", sweep.Transform).AddComponent(new SpriteRenderer(sprite) { Size = size });
}
