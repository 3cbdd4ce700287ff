using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>What the player sees when a level has been fitted: the old picture goes up in the air, the new one grows in its place, and a light runs across it.</summary>
internal static class NewLevelAnimation
{
    private const float GrowTime = 1;
    private const float FadeTime = 0.5f;
    private const float ShineDelay = 0.8f;
    private const float ArrowWay = 50;

    private static readonly Curve ArrowCurve = Curve.Smooth((0, 0), (0.35f, 1), (1, 0));

    /// <param name="showNew">Puts the new level on the screen.</param>
    public static void Play(Picture pic, OptionCycler arrows, Action showNew)
    {
        Tweens.CompleteUnder(pic.Object);
        LetGo(pic);
        showNew();
        pic.Transform.LocalScale = new Vector3(0.3f);
        pic.Transform.ScaleTo(1, GrowTime).With(Ease.OutCubic);
        pic.Color = Color.White.WithAlpha(0);
        pic.Renderer.FadeTo(1, FadeTime);
        pic.Renderer.Material.Set("_Progress", -0.5f);
        pic.Renderer.MaterialNumberTo("_Progress", 0.5f, FadeTime).After(ShineDelay);
        MoveArrow(arrows.previousArrow, ArrowWay);
        MoveArrow(arrows.nextArrow, -ArrowWay);
    }

    private static void LetGo(Picture pic)
    {
        if (pic.Sprite is not { } sprite)
        {
            return;
        }
        var old = new SceneObject("old picture", pic.Transform.Parent);
        old.Transform.LocalPosition = pic.Transform.LocalPosition;
        var picture = old.AddComponent(new SpriteRenderer(sprite) { Size = pic.Renderer.ShownSize });
        picture.FadeTo(0, FadeTime);
        old.Transform.ScaleTo(1.4f, GrowTime).OnComplete(old.Destroy);
    }

    private static void MoveArrow(Picture arrow, float way)
    {
        var start = arrow.Transform.LocalPosition.X;
        Tweens.Run(0, 1, GrowTime, progress => arrow.Transform.LocalPosition =
            arrow.Transform.LocalPosition with { X = start + (way * ArrowCurve.Evaluate(progress)) }).OwnedBy(arrow);
    }
}
