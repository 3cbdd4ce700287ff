namespace VortaRun.Engine;

/// <summary>Tweens, pauses and calls on one timeline.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(double Start, Tween Tween)> parts = [];
    private double lastStart;
    private double position;

    internal Sequence()
    {
    }

    /// <summary>A sequence lives as long as there is still something for it to move.</summary>
    internal override bool? HasLiveTarget
    {
        get
        {
            bool? result = null;
            foreach (var (_, tween) in parts)
            {
                if (tween.HasLiveTarget is { } isAlive)
                {
                    result = isAlive;
                    if (isAlive)
                    {
                        break;
                    }
                }
            }
            return result;
        }
    }

    /// <summary>Adds a tween after all that is there.</summary>
    public Sequence Append(Tween tween) => Insert(Duration, tween);

    /// <summary>Adds a tween that starts together with the one added last.</summary>
    public Sequence Join(Tween tween) => Insert(lastStart, tween);

    public Sequence Insert(double at, Tween tween)
    {
        if (tween.Loops == Endless)
        {
            throw new ArgumentException("An endless tween has no place in a sequence", nameof(tween));
        }
        tween.Detach();
        var index = parts.FindLastIndex(part => part.Start <= at) + 1;
        parts.Insert(index, (at, tween));
        lastStart = at;
        Duration = Math.Max(Duration, at + tween.TotalDuration);
        return this;
    }

    /// <summary>Adds a pause at the end.</summary>
    public Sequence AppendWait(double seconds)
    {
        Duration += seconds;
        return this;
    }

    /// <summary>Adds a call after all that is there.</summary>
    public Sequence Append(Action call) => Insert(Duration, call);

    public Sequence Insert(double at, Action call) => Insert(at, new Moment { Completed = call });

    internal override bool IsUnder(SceneObject root) =>
        base.IsUnder(root) || (Owner == null && parts.Exists(part => part.Tween.IsUnder(root)));

    private protected override void ReadStart() => position = 0;

    private protected override void ShowStart()
    {
        for (var i = parts.Count - 1; i >= 0; i--)
        {
            parts[i].Tween.ReturnToStart();
        }
        position = 0;
    }

    private protected override void Show(double newPosition)
    {
        if (Pace != null)
        {
            newPosition = PaceAt(newPosition, Pace) * Duration;
        }
        var isBackward = newPosition < position;
        position = newPosition;
        for (var i = 0; i < parts.Count && IsAlive; i++)
        {
            var (start, tween) = parts[isBackward ? parts.Count - 1 - i : i];
            var time = newPosition - start;
            var isAhead = !tween.IsFinished && time >= -GameTime.Tolerance;
            var isBehind = tween.HasBegun && time < tween.TotalDuration - GameTime.Tolerance;
            if ((isAhead || isBehind) && tween.IsAlive)
            {
                tween.Seek(time);
            }
        }
    }

    /// <summary>A point on the timeline at which something is called.</summary>
    private sealed class Moment : Tween
    {
        private protected override void ReadStart()
        {
        }

        private protected override void ShowStart()
        {
        }

        private protected override void Show(double position)
        {
        }
    }
}
