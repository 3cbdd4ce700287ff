using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Fades the street in behind the loader's name; the first picture need not wait for it.</summary>
internal sealed class LoadingStreet : Component
{
    private const float FadeTime = 0.5f;

    private Task<Sprite?>? reading;

    public required Picture Picture { get; init; }

    protected override void OnFrame()
    {
        reading ??= GameEngine.Resources.MakeAside<Sprite>("backdrops/loading");
        if (reading.IsCompleted)
        {
            Enabled = false;
            Picture.Sprite = reading.GetAwaiter().GetResult();
            Picture.FadeTo(1, FadeTime);
        }
    }
}
