namespace VortaRun.Engine;

/// <summary>How a tween that runs more than once comes back to its start.</summary>
public enum LoopKind
{
    /// <summary>Jumps back and runs the same way again.</summary>
    Restart,

    /// <summary>Runs forth and back; each way is one loop.</summary>
    BackAndForth,
}

/// <summary>Something that changes over time by itself. A finished tween can be restarted by whoever still holds it.</summary>
public abstract class Tween : IWaitable
{
    internal const int Endless = int.MaxValue;

    private double clock;
    private double elapsed;
    private int currentLoop;

    /// <summary>Seconds that one loop lasts.</summary>
    public double Duration { get; private protected set; }

    public bool IsPlaying { get; private set; }

    public bool IsFinished { get; private set; }

    /// <summary>False once the tween was killed, or its target or owner was destroyed; it then never moves again.</summary>
    public bool IsAlive => !IsKilled && HasLiveTarget != false && (Owner == null || Owner.IsAlive());

    bool IWaitable.IsDone => IsFinished || !IsAlive;

    /// <summary>The object that is being changed, where there is one.</summary>
    internal SceneObject? Target { get; init; }

    /// <summary>Nothing when there is no target at all.</summary>
    internal virtual bool? HasLiveTarget => Target?.IsAlive();

    internal Component? Owner { get; set; }

    internal string? Id { get; set; }

    internal double Delay { get; private set; }

    internal int Loops { get; set; } = 1;

    internal LoopKind LoopKind { get; set; }

    internal Ease? Pace { get; set; }

    internal bool IsLate { get; set; }

    internal bool IsUnscaled { get; private set; }

    internal Action? Started { get; set; }

    internal Action? Stepped { get; set; }

    internal Action? Completed { get; set; }

    /// <summary>Whether the player goes through this tween each frame.</summary>
    internal bool IsListed { get; set; }

    internal bool IsKilled { get; private set; }

    internal bool HasBegun { get; private set; }

    internal double TotalDuration => Loops == Endless ? double.PositiveInfinity : Delay + (Duration * Loops);

    private double Now => IsUnscaled ? GameEngine.Time.UnscaledNow : GameEngine.Time.Now;

    /// <summary>Goes on from where the tween stands.</summary>
    public void Play()
    {
        if (IsPlaying || IsFinished || !IsAlive)
        {
            return;
        }
        IsPlaying = true;
        clock = Now;
        Tweens.Player.Add(this);
    }

    public void Pause() => IsPlaying = false;

    /// <summary>Puts the start values back and waits there.</summary>
    public void Rewind()
    {
        Pause();
        elapsed = 0;
        ReturnToStart();
    }

    /// <summary>Runs again from the very start, delay included.</summary>
    public void Restart()
    {
        Rewind();
        Play();
    }

    /// <summary>Jumps to the end, with all that would have happened on the way; an endless tween runs on.</summary>
    public void Complete()
    {
        if (Loops != Endless && !IsFinished && IsAlive)
        {
            elapsed = TotalDuration;
            Seek(elapsed);
        }
    }

    /// <summary>Ends the tween where it stands.</summary>
    public void Kill()
    {
        IsKilled = true;
        IsPlaying = false;
    }

    internal void SetUnscaled()
    {
        IsUnscaled = true;
        clock = Now;
    }

    internal virtual void SetDelay(double seconds) => Delay = seconds;

    /// <summary>Leaves the tween to a sequence, which moves it from now on.</summary>
    internal virtual void Detach() => IsPlaying = false;

    internal virtual bool IsUnder(SceneObject root)
    {
        for (var step = (Owner?.Object ?? Target)?.Transform; step != null; step = step.Parent)
        {
            if (step.Object == root)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Moves on by the time that has passed since the last pass.</summary>
    internal void Advance()
    {
        var passed = Now - clock;
        clock = Now;
        elapsed += passed;
        if (passed > 0 || !HasBegun)
        {
            Seek(elapsed);
        }
    }

    /// <summary>Shows the tween as it is at a time counted from its start, delay included.</summary>
    internal void Seek(double time)
    {
        var moved = time - Delay;
        if (moved < -GameTime.Tolerance)
        {
            ReturnToStart();
            return;
        }
        if (!HasBegun)
        {
            HasBegun = true;
            ReadStart();
            Tell(Started);
        }
        var loop = Duration > 0 ? (int)Math.Min((moved + GameTime.Tolerance) / Duration, Loops) : Loops;
        var isAtEnd = loop == Loops;
        loop = isAtEnd ? Loops - 1 : loop;
        if (Duration > 0)
        {
            PassLoops(loop);
        }
        ShowInLoop(isAtEnd ? Duration : Math.Clamp(moved - (loop * Duration), 0, Duration));
        IsFinished = isAtEnd;
        IsPlaying &= !isAtEnd;
        if (!Tell(Stepped))
        {
            // It would fail again in every frame.
            Stepped = null;
        }
        if (isAtEnd && IsFinished)
        {
            Tell(Completed);
        }
    }

    internal void ReturnToStart()
    {
        IsFinished = false;
        currentLoop = 0;
        if (HasBegun)
        {
            HasBegun = false;
            if (IsAlive)
            {
                ShowStart();
            }
        }
    }

    internal void Report(Exception exception) => Log.Exception(exception, $"{(Owner?.Object ?? Target)?.Path}: tween {Id}");

    /// <summary>Takes note of the values from which the tween moves, the first time it does.</summary>
    private protected abstract void ReadStart();

    private protected abstract void ShowStart();

    /// <summary>Shows the values at a place between 0 and the duration.</summary>
    private protected abstract void Show(double position);

    private protected float PaceAt(double position, Ease pace) => pace.At(Duration > 0 ? (float)(position / Duration) : 1);

    private void PassLoops(int loop)
    {
        while (currentLoop < loop && IsAlive)
        {
            ShowInLoop(Duration);
            currentLoop++;
            if (LoopKind == LoopKind.Restart)
            {
                ShowStart();
            }
        }
        currentLoop = loop;
    }

    private void ShowInLoop(double position) =>
        Show(LoopKind == LoopKind.BackAndForth && currentLoop % 2 == 1 ? Duration - position : position);

    /// <summary>Runs a callback; false when it failed, which ends nothing else.</summary>
    private bool Tell(Action? callback)
    {
        if (callback == null || !IsAlive)
        {
            return true;
        }
        try
        {
            callback();
            return true;
        }
        catch (Exception exception)
        {
            Report(exception);
            return false;
        }
    }
}
