using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.UI;

/// <summary>Counts seconds down inside a sentence.</summary>
public sealed class LocalizedTimerDisplay : Component
{
    /// <summary>The count goes on below zero.</summary>
    public bool allowNegative;

    /// <summary>The timer disappears at its end instead of standing at zero.</summary>
    public bool hideWhenNegative;

    /// <summary>The sentence, with a place for the time.</summary>
    public required TMProLocalizedLabel display;

    /// <summary>Raised by every timer that is at its end.</summary>
    public static GameEvent OnFinished { get; } = new();

    public int SecondsRemaining { get; private set; }

    public void Set(int seconds)
    {
        SecondsRemaining = seconds;
        SetActive(true);
        ReinvokeRepeating(TickDown, 1, 1);
        TickDown();
    }

    public void Stop() => CancelInvoke(TickDown);

    public void Resume()
    {
        if (SecondsRemaining > 0 || allowNegative)
        {
            ReinvokeRepeating(TickDown, 1, 1);
        }
    }

    public void SetLocalizationId(string id) => display.Refresh(id);

    public void SetActive(bool active) => Object.SetActive(active);

    private void TickDown()
    {
        SecondsRemaining--;
        if (SecondsRemaining < 0 && !allowNegative)
        {
            if (hideWhenNegative)
            {
                SetActive(false);
                Stop();
            }
            else
            {
                SecondsRemaining = 0;
            }
            OnFinished.Fire();
        }
        display.RefreshParams(LocalizationHelper.FormatWait(SecondsRemaining));
    }
}
