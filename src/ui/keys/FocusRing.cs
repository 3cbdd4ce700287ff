/*
 * Frames one button with an outline that fades in and out. Put hangs a new object under the
 * button, so the outline moves with it, and hands the button over before OnCreated reads its
 * shape. KeyFocus keeps the ring and destroys it when the choice changes.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The light around the button that the Enter key presses.</summary>
internal sealed class FocusRing : Component
{
    private const float UsualGap = 7;
    private const float BreathTime = 0.8f;
    private const float Dimmed = 0.6f;
    /// <summary>
    /// Smaller z is nearer to the menu camera, so the line lies in front of its button.
    /// </summary>
    private const float Nearer = -2;

    private readonly Surface line = Ui.Surface(_ => Art.White);

    public required Component Button { get; init; }

    public static FocusRing Put(Component button)
    {
        var ring = new SceneObject("focus", button.Transform).AddComponent(new FocusRing { Button = button });
        ring.Object.SetLayerInSubtree(button.Object.Layer);
        return ring;
    }

    protected override void OnCreated()
    {
        // The collider must be there, or the next step throws; without a Pressable its size and
        // Art.Ring serve instead.
        var box = Button.GetComponent<BoxCollider>()!;
        var shape = Button.GetComponent<Pressable>();
        Transform.LocalPosition = new Vector3(box.Center.X, box.Center.Y, Nearer);
        line.Transform.SetParent(Transform);
        line.Transform.LocalPosition = default;
        line.Art = shape?.FocusLine ?? Art.Ring;
        // The window of a list cuts away what reaches beyond its parts.
        var gap = Object.GetComponentInParent<ScrollFrame>() == null ? UsualGap : 0;
        // The gap counts on both sides: 200 by 68 becomes 214 by 82, but stays as it is inside a
        // list.
        line.Place((shape?.Size ?? new Vector2(box.Size.X, box.Size.Y)) + new Vector2(2 * gap));
        // One breath, to 0.6 and back, takes 1.6 seconds; the endless loop is tied to this ring.
        Tweens.Run(1, Dimmed, BreathTime, light => line.Color = Color.White.WithAlpha(light))
            .With(Ease.InOutSine).LoopForever(LoopKind.BackAndForth).Unscaled().OwnedBy(this);
    }
}
