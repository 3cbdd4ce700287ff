using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>One racer's result as an arrow: how far the racer came, in what time, and as which of the two.</summary>
public sealed class ResultsPlayerDisplay : Component
{
    public required ResultsArrow arrow { get; init; }

    public required Label timeDisplay { get; init; }

    public required LocalizedLabel resultDisplay { get; init; }

    public required Picture pic { get; init; }

    public void SetActive(bool active) => Object.SetActive(active);

    /// <param name="progress">The arrow's length, from 0 to 1.</param>
    /// <param name="time">Milliseconds.</param>
    public void Set(float progress, int time, bool won)
    {
        arrow.SetProgress(progress);
        resultDisplay.Refresh(won ? "results_winner" : "results_loser");
        timeDisplay.Text = FormatHelper.FormatTimeMillis(time, leadingZero: true);
    }
}
