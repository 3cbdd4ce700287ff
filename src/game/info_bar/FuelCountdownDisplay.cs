using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Counts down the time to the next unit of fuel.</summary>
public sealed class FuelCountdownDisplay : Component
{
    private int currentSeconds;

    /// <summary>A text with two gaps: minutes and seconds.</summary>
    public required LocalizedLabel display { get; init; }

    public void Set(int seconds)
    {
        currentSeconds = seconds;
        ReinvokeRepeating(Tick, 1, 1);
        Refresh();
    }

    public void SetActive(bool active)
    {
        Object.SetActive(active);
        if (!active)
        {
            CancelInvoke(Tick);
        }
    }

    private void Tick()
    {
        currentSeconds = Math.Max(0, currentSeconds - 1);
        Refresh();
    }

    private void Refresh() => display.RefreshParams($"{currentSeconds / 60}", $"{currentSeconds % 60}");
}
