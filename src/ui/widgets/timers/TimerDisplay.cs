using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>Counts down once a second and shows what is left.</summary>
public class TimerDisplay : Component
{
    private const float Second = 1;

    public required Label display;

    /// <summary>Lets the count go on below zero.</summary>
    public bool allowNegative;

    /// <summary>Hides the display at the end; otherwise it stays at zero.</summary>
    public bool hideWhenNegative;

    private string format = "";

    public int SecondsRemaining { get; private set; }

    /// <summary>Starts to count; the first value shown is one less.</summary>
    public void Set(int seconds)
    {
        SecondsRemaining = seconds;
        SetActive(true);
        ReinvokeRepeating(TickDown, Second, Second);
        TickDown();
    }

    /// <summary>Puts the time into a text with a place for it.</summary>
    public void SetFormat(string format) => this.format = format;

    public void Stop() => CancelInvoke(TickDown);

    public void Resume()
    {
        if (SecondsRemaining > 0 || allowNegative)
        {
            ReinvokeRepeating(TickDown, Second, Second);
        }
    }

    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>Called with each second that passes after the end.</summary>
    protected virtual void Finished()
    {
    }

    protected virtual void Show(string text) => display.Text = text;

    private void TickDown()
    {
        SecondsRemaining--;
        if (SecondsRemaining < 0 && !allowNegative)
        {
            End();
        }
        var time = LocalizationHelper.FormatWait(SecondsRemaining);
        Show(format == "" ? time : string.Format(format, time));
    }

    private void End()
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
        Finished();
    }
}
