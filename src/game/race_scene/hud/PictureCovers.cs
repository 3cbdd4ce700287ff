using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>What covers the whole picture of a race for a moment.</summary>
/// <param name="overlay">A white surface over everything.</param>
/// <param name="fadeOverlay">A black one, from which the race appears.</param>
public sealed class PictureCovers(Surface overlay, Surface fadeOverlay)
{
    private bool suppressFade;
    private Tween? flashTween;

    public void Flash(float seconds) => ShowOverlay(1, 0, seconds).OnComplete(() => overlay.Object.SetActive(false));

    public void FadeOut(float seconds)
    {
        if (!suppressFade)
        {
            ShowOverlay(0, 1, seconds);
        }
    }

    public void SuppressFade()
    {
        suppressFade = true;
        overlay.Object.SetActive(false);
    }

    public void FadeFromBlack()
    {
        fadeOverlay.Object.SetActive(true);
        fadeOverlay.FadeTo(0, 1).Unscaled().OnComplete(() => fadeOverlay.Object.SetActive(false));
    }

    // These run on while the race stands still.
    private Tween ShowOverlay(float from, float to, float seconds)
    {
        flashTween?.Kill();
        overlay.Object.SetActive(true);
        overlay.Color = overlay.Color.WithAlpha(from);
        return flashTween = overlay.FadeTo(to, seconds).With(Ease.InQuad).Unscaled();
    }
}
