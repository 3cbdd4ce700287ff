using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>What can happen to a part of a screen together with everything in it.</summary>
public static class ElementEffects
{
    private const float StampTime = 0.35f;

    public static void Fade(this Element part, float alpha)
    {
        foreach (var piece in part.Object.GetComponentsInChildren<Element>(includeInactive: true).OfType<ITinted>())
        {
            piece.Color = piece.Color.WithAlpha(alpha);
        }
    }

    /// <summary>Lets a mark come down on what it marks, like a stamp.</summary>
    public static void Stamp(this Element mark) =>
        Tweens.Run(2, 1, StampTime, size => mark.Transform.LocalScale = new(size)).With(Ease.OutBack).OwnedBy(mark);
}
