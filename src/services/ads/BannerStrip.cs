/*
 * Draws a clickable strip each frame from a persistent scene object of its own, until its owner
 * destroys that object.
 */
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>The test advertisement that a banner shows.</summary>
internal sealed class BannerStrip : Component
{
    private const float Width = 640;
    private const float Height = 100;

    public required Action Clicked { get; init; }

    public static BannerStrip Show(Action clicked)
    {
        BannerStrip strip = new SceneObject("BannerStrip").AddComponent(new BannerStrip { Clicked = clicked });
        strip.Object.Persist();
        return strip;
    }

    protected override void OnFrame()
    {
        // Centred at the lower edge: on a 1920 by 1080 screen the strip starts at x 640, y 980.
        if (Overlay.Button(new Rect((Screen.Width - Width) / 2, Screen.Height - Height, Width, Height), "Test banner"))
        {
            Clicked();
        }
    }
}
