/*
 * Shows a fraction by scaling a transform along X, either at once or over a run. OnFrame advances
 * the run and Show writes each step, keeping it in val as the start of the next run. The original
 * scale is taken once by Init, which the other paths call first, so it makes no difference whether
 * a setter comes before OnCreated.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace Menu.PlayerInfo;

/// <summary>A bar that runs to its new fraction, round and round where it passes the end.</summary>
public sealed class AnimatedProgressBar : NamespacedComponent
{
    public required Transform bar;

    /// <summary>A full run takes one second divided by this.</summary>
    public float speed = 1;

    private float val;
    private float prevVal;
    private float nextVal;
    private float animProgress;
    private bool isBeingAnimated;
    /// <summary>
    /// Null until Init has read it. It must be read before the first Show, which overwrites the
    /// bar's scale.
    /// </summary>
    private Vector3? barInitialScale;

    public void Init()
    {
        if (barInitialScale == null)
        {
            barInitialScale = bar.LocalScale;
            Enabled = isBeingAnimated;
        }
    }

    public void SetImmediate(float newVal)
    {
        Run(false);
        Show(newVal);
    }

    /// <summary>
    /// A target above 1 wraps: from 0.75 to 1.25 the bar fills, starts again at 0 and ends at 0.25.
    /// </summary>
    public void SetAnimated(float newVal)
    {
        Init();
        (prevVal, nextVal, animProgress) = (val, newVal, 0);
        Run(true);
    }

    /// <summary>Jumps to the end of the run.</summary>
    public void StopAnimation(bool forced)
    {
        if (isBeingAnimated || forced)
        {
            Run(false);
            Show(Repeat(nextVal));
        }
    }

    protected override void OnCreated() => Init();

    protected override void OnFrame()
    {
        if (animProgress >= 1)
        {
            StopAnimation(forced: false);
            return;
        }
        animProgress += GameEngine.Time.FrameTime * speed;
        Show(Repeat(prevVal + ((nextVal - prevVal) * Math.Clamp(animProgress, 0, 1))));
    }

    /// <summary>
    /// Keeps the part above the next lower whole number: 1.25 gives 0.25, and exactly 1 gives 0.
    /// </summary>
    private static float Repeat(float value) => value - MathF.Floor(value);

    private void Run(bool isRunning)
    {
        Init();
        Enabled = isBeingAnimated = isRunning;
    }

    private void Show(float value)
    {
        val = value;
        bar.LocalScale = barInitialScale!.Value * new Vector3(value, 1, 1);
    }
}
