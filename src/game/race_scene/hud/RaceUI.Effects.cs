using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.RaceScene;

// What covers the whole picture for a moment.
public sealed partial class RaceUI
{
    private bool suppressFade;
    private Tween? flashTween;

    /// <summary>A white surface over everything.</summary>
    public required Surface overlay { get; init; }

    /// <summary>A black one, from which the race appears.</summary>
    public required Surface fadeOverlay { get; init; }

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
        fadeOverlay.FadeTo(0, 1).OnComplete(() => fadeOverlay.Object.SetActive(false));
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
