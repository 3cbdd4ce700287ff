namespace VortaRun.Engine;

/// <summary>Moves every playing tween once a frame.</summary>
internal sealed class TweenPlayer
{
    private readonly List<Tween> playing = [];

    public void Add(Tween tween)
    {
        if (!tween.IsListed)
        {
            tween.IsListed = true;
            playing.Add(tween);
        }
    }

    /// <summary>Moves the tweens of one pass; those started meanwhile wait for the next.</summary>
    public void Run(bool isLate)
    {
        var count = playing.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = playing[i];
            if (tween.IsLate == isLate && IsRunning(tween))
            {
                Move(tween);
            }
        }
        DropEnded();
    }

    /// <summary>Applies an action to the running tweens that fit, and tells how many there were.</summary>
    public int ForEach(Func<Tween, bool> fits, Action<Tween> action)
    {
        var found = playing.FindAll(tween => IsRunning(tween) && fits(tween));
        found.ForEach(action);
        return found.Count;
    }

    private static bool IsRunning(Tween tween) => tween.IsPlaying && tween.IsAlive;

    private static void Move(Tween tween)
    {
        try
        {
            tween.Advance();
        }
        catch (Exception exception)
        {
            tween.Report(exception);
            tween.Kill();
        }
    }

    private void DropEnded()
    {
        var kept = 0;
        for (var i = 0; i < playing.Count; i++)
        {
            var tween = playing[i];
            tween.IsListed = IsRunning(tween);
            if (tween.IsListed)
            {
                playing[kept++] = tween;
            }
        }
        playing.RemoveRange(kept, playing.Count - kept);
    }
}
