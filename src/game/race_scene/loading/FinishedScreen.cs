using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds the picture that sweeps over a finished race.</summary>
internal static class FinishedScreen
{
    /// <summary>Wide enough to cover the screen while it leans.</summary>
    private static readonly Vector2 CoverSize = new(1800, 1000);

    public static void Register() => GameEngine.Resources.RegisterTemplate(RaceFinishedOverlay.PrefabPath, Build);

    private static SceneObject Build()
    {
        var overlay = new SceneObject("RaceFinishedOverlay");
        var spin = new SceneObject("cover", overlay.Transform);
        var car = new SceneObject("sweep", spin.Transform);
        Add(car, "night", Art.White, Palette.Night, 0, CoverSize);
        Add(car, "head", Art.Fade(Palette.Act.WithAlpha(0), Palette.Act), Color.White, (CoverSize.X / 2) - 200, new Vector2(400, 14));
        Add(car, "light", Art.Glow(Palette.Act), Color.White, CoverSize.X / 2, new Vector2(500, 1000));
        var result = Ui.Text("", TextStyles.Hero.Centered());
        result.Transform.SetParent(overlay.Transform);
        overlay.AddComponent(new RaceFinishedOverlay
        {
            car = car.Transform,
            carFromPoint = new Vector3(-2000, 0, 0),
            carToPoint = Vector3.Zero,
            spinGroup = spin.Transform,
            resultPic = result,
        });
        ScreenCamera.Add(overlay.Transform, CameraBackground.DepthOnly);
        return overlay;
    }

    private static void Add(SceneObject parent, string name, Sprite sprite, Color color, float x, Vector2 size)
    {
        var part = new SceneObject(name, parent.Transform);
        part.Transform.LocalPosition = new Vector3(x, 0, 0);
        part.AddComponent(new SpriteRenderer(sprite) { Color = color, Size = size });
    }
}
