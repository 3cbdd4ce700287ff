using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Says that something takes a moment: the two strokes of the game's sign light up in turn.</summary>
public sealed class BusySign : Pile
{
    private const float StrokeTime = 0.5f;
    private const float Dark = 0.2f;

    public required Picture[] Strokes { get; init; }

    protected override void OnCreated()
    {
        Light(Strokes[0], 1, Dark);
        Light(Strokes[1], Dark, 1);
    }

    private void Light(Picture stroke, float from, float to) =>
        Tweens.Run(from, to, StrokeTime, light => stroke.Color = Color.White.WithAlpha(light))
            .With(Ease.InOutSine).LoopForever(LoopKind.BackAndForth).OwnedBy(this);
}
