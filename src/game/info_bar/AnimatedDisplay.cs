using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace Menu.PlayerInfo;

/// <summary>A whole number that runs to its new value; while it stands still it costs nothing.</summary>
public sealed class AnimatedDisplay : NamespacedComponent
{
    private const float GrowTime = 0.15f;

    public required Label display;

    /// <summary>A full run takes one second divided by this.</summary>
    public float speed = 1;

    /// <summary>How much larger the figures are while they run.</summary>
    public float runningScale = 1;

    private int val;
    private int prevVal;
    private int nextVal;
    private float animProgress;
    private bool isBeingAnimated;

    public void SetImmediate(int newVal)
    {
        Run(false);
        Show(newVal);
    }

    public void SetAnimated(int newVal)
    {
        if (newVal == (isBeingAnimated ? nextVal : val))
        {
            return;
        }
        (prevVal, nextVal, animProgress) = (val, newVal, 0);
        Run(true);
    }

    public void StopAnimation()
    {
        if (isBeingAnimated)
        {
            SetImmediate(nextVal);
        }
    }

    protected override void OnCreated() => Enabled = isBeingAnimated;

    protected override void OnFrame()
    {
        if (animProgress >= 1)
        {
            StopAnimation();
            return;
        }
        animProgress += GameEngine.Time.FrameTime * speed;
        // Sums of money are larger than what a single-precision number holds exactly.
        Show((int)(prevVal + (((double)nextVal - prevVal) * Math.Clamp(animProgress, 0, 1))));
    }

    private void Run(bool isRunning)
    {
        if (isBeingAnimated != isRunning && runningScale != 1)
        {
            display.Transform.ScaleTo(isRunning ? runningScale : 1, GrowTime);
        }
        Enabled = isBeingAnimated = isRunning;
    }

    private void Show(int value)
    {
        val = value;
        display.Text = FormatHelper.FormatAmount(value);
    }
}
