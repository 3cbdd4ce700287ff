namespace VortaRun.Engine;

/// <summary>How a tween runs, said in one chain where it is made.</summary>
public static class TweenSettings
{
    /// <summary>Waits before it begins to move.</summary>
    public static T After<T>(this T tween, double seconds) where T : Tween
    {
        tween.SetDelay(seconds);
        return tween;
    }

    public static T With<T>(this T tween, Ease ease) where T : Tween
    {
        tween.Pace = ease;
        return tween;
    }

    public static T Loop<T>(this T tween, int loops, LoopKind kind = LoopKind.Restart) where T : Tween
    {
        tween.Loops = Math.Max(loops, 1);
        tween.LoopKind = kind;
        return tween;
    }

    public static T LoopForever<T>(this T tween, LoopKind kind = LoopKind.Restart) where T : Tween => tween.Loop(Tween.Endless, kind);

    /// <summary>Runs in real frame time, whatever the time scale.</summary>
    public static T Unscaled<T>(this T tween) where T : Tween
    {
        tween.SetUnscaled();
        return tween;
    }

    /// <summary>Moves after the late hooks of the frame.</summary>
    public static T Late<T>(this T tween) where T : Tween
    {
        tween.IsLate = true;
        return tween;
    }

    /// <summary>Gives the tween a name by which it can be found and ended.</summary>
    public static T Named<T>(this T tween, string id) where T : Tween
    {
        tween.Id = id;
        return tween;
    }

    /// <summary>Ends the tween silently with a component, and counts it to that component's screen.</summary>
    public static T OwnedBy<T>(this T tween, Component owner) where T : Tween
    {
        tween.Owner = owner;
        return tween;
    }

    /// <summary>Waits for <see cref="Tween.Play"/> or <see cref="Tween.Restart"/>.</summary>
    public static T Paused<T>(this T tween) where T : Tween
    {
        tween.Pause();
        return tween;
    }

    public static T OnStart<T>(this T tween, Action callback) where T : Tween
    {
        tween.Started += callback;
        return tween;
    }

    /// <summary>Each time the tween has moved.</summary>
    public static T OnStep<T>(this T tween, Action callback) where T : Tween
    {
        tween.Stepped += callback;
        return tween;
    }

    public static T OnComplete<T>(this T tween, Action callback) where T : Tween
    {
        tween.Completed += callback;
        return tween;
    }
}
