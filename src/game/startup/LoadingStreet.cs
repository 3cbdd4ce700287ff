using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Core;

/// <summary>Fades the street in behind the loader's name; the first picture need not wait for it.</summary>
internal sealed class LoadingStreet : Component
{
    private const float FadeTime = 0.5f;

    public required Picture Picture { get; init; }

    protected override void OnFrame()
    {
        Picture.Sprite = ArtFiles.Backdrop("loading");
        Picture.FadeTo(1, FadeTime);
        Enabled = false;
    }
}
