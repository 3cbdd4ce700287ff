using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lets buttons share the whole width of the screen.</summary>
public sealed class HorizontalButtonScaler : Component
{
    /// <summary>Half the height that the camera shows.</summary>
    public float camSize = 384;

    public ScaledButton[] buttons = [];

    protected override void OnStarted()
    {
        var halfScreen = camSize * Screen.Aspect;
        var width = 2 * halfScreen / buttons.Length;
        for (var i = 0; i < buttons.Length; i++)
        {
            var (tf, bg, collider) = buttons[i];
            tf.LocalPosition = tf.LocalPosition with { X = (width * (i + 0.5f)) - halfScreen };
            if (bg != null)
            {
                bg.LocalScale = bg.LocalScale with { X = width };
            }
            if (collider != null)
            {
                collider.Size = collider.Size with { X = width };
            }
        }
    }

    /// <summary>A button with what has to grow along with it.</summary>
    public readonly record struct ScaledButton(Transform tf, Transform? bg = null, BoxCollider? collider = null);
}
