using System.Collections;
using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Shows on a text in the scene how many pictures a second the game reaches.</summary>
public sealed class TextMeshFPS : Component
{
    private const int Fluent = 30;
    private const int Halting = 10;
    private const int MostDecimals = 10;

    private float accum;
    private int frames;

    public required TextRenderer display { get; init; }

    /// <summary>Seconds between two readings.</summary>
    public float frequency { get; init; } = 0.5f;

    public int nbDecimal { get; init; } = 1;

    protected override void OnStarted() => StartCoroutine(Read);

    protected override void OnFrame()
    {
        if (GameEngine.Time.FrameTime > 0)
        {
            accum += GameEngine.Time.Scale / GameEngine.Time.FrameTime;
            frames++;
        }
    }

    private IEnumerator Read()
    {
        while (true)
        {
            yield return Wait.Seconds(frequency);
            // A frame of exactly a thirtieth of a second counts as fluent.
            var rate = frames > 0 ? MathF.Round(accum / frames, 3) : 0;
            var decimals = Math.Clamp(nbDecimal, 0, MostDecimals);
            display.Text = rate.ToString($"F{decimals}", CultureInfo.InvariantCulture) + " FPS";
            display.Color = rate >= Fluent ? new Color(0, 1, 0) : rate > Halting ? new Color(1, 0, 0) : new Color(1, 0.92f, 0.016f);
            (accum, frames) = (0, 0);
        }
    }
}
