namespace VortaRun.UI;

/// <summary>A count-down that tells when it is over.</summary>
public class TimerDisplayTMP : TimerDisplay
{
    /// <summary>Runs every second from the end on, until the display is hidden or stopped.</summary>
    public Action? OnFinish;

    protected override void Finished() => OnFinish?.Invoke();
}
