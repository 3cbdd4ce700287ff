using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI;

/// <summary>Counts down and calls back once at the end.</summary>
public sealed class TimerCallback : Component
{
    private bool init;
    private float s;
    private Action? callback;

    /// <summary>Shows the time left; the text on the same object unless another is set.</summary>
    public Label? time;

    public void Init(float s, Action? callback)
    {
        (this.s, this.callback, init) = (s, callback, true);
        time ??= GetComponent<Label>();
    }

    protected override void OnFrame()
    {
        if (!init)
        {
            return;
        }
        s -= GameEngine.Time.FrameTime;
        if (s >= 0)
        {
            Show(FormatHelper.FormatSeconds(s));
            return;
        }
        init = false;
        callback?.Invoke();
        Show("");
    }

    private void Show(string text)
    {
        if (time != null)
        {
            time.Text = text;
        }
    }
}
