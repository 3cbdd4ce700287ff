/*
 * Delays a button in one of two ways: ShowDelayed fades its sprites in over the delay, while Show,
 * run as a coroutine, waits and then activates its objects. Both read the same delay, and the fade
 * reaches only renderers that SetButtonRenderers has gathered beforehand.
 */
using System.Collections;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lets a refusing button appear later than the accepting one beside it.</summary>
public sealed class EvilButton : Component
{
    public SceneObject[] buttonDisplays = [];
    /// <summary>
    /// In seconds; SetAppearDelay(1500) makes it 1.5.
    /// </summary>
    public float delay;
    public Color delayedColor = Color.White.WithAlpha(0);
    public Color normalColor = Color.White;

    private SpriteRenderer[] buttonRenderers = [];

    public void SetButtonRenderers() =>
        buttonRenderers = [.. buttonDisplays.Select(item => item.GetComponent<SpriteRenderer>()).OfType<SpriteRenderer>()];

    public void SetAppearDelay(int miliseconds) => delay = miliseconds / 1000f;

    public void ShowDelayed()
    {
        if (delay > 0)
        {
            // The start colour is set in zero seconds, before the fade begins; this path does not
            // activate the objects.
            Tint(delayedColor, 0);
            FadeIn(delay);
        }
        else
        {
            Activate();
        }
    }

    public void FadeIn(float delay) => Tint(normalColor, delay);

    /// <summary>Waits in real time, then shows the button at once.</summary>
    public IEnumerator Show()
    {
        yield return Wait.RealSeconds(delay);
        Activate();
    }

    private void Activate()
    {
        foreach (var item in buttonDisplays)
        {
            item.SetActive(true);
        }
    }

    private void Tint(Color color, float seconds)
    {
        foreach (var renderer in buttonRenderers)
        {
            renderer.ColorTo(color, seconds);
        }
    }
}
