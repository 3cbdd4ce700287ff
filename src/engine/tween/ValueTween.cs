namespace VortaRun.Engine;

/// <summary>Moves one value from where it stands to an end.</summary>
public sealed class ValueTween<T> : Tween
{
    private readonly Func<T> read;
    private readonly Action<T> write;
    private readonly Func<T, T> findEnd;
    private readonly Func<T, T, float, T> mix;
    private T start = default!;
    private T end = default!;
    private bool hasStart;

    /// <param name="read">Gives the start value when the tween begins to move.</param>
    /// <param name="findEnd">Gives the end for a start, so that ends can be relative.</param>
    /// <param name="mix">Gives the value between start and end; progress may leave 0 to 1.</param>
    internal ValueTween(Func<T> read, Action<T> write, Func<T, T> findEnd, Func<T, T, float, T> mix, double duration)
    {
        (this.read, this.write, this.findEnd, this.mix) = (read, write, findEnd, mix);
        Duration = Math.Max(duration, 0);
        Pace = Ease.OutQuad;
    }

    /// <summary>Runs again from the very start with another start value and duration.</summary>
    public void Restart(T from, double duration)
    {
        Pause();
        SetStart(from);
        Duration = Math.Max(duration, 0);
        Restart();
        write(from);
    }

    /// <summary>Without a duration the end stands at once; the rest of the tween's life follows in the next pass.</summary>
    internal void SettleIfInstant()
    {
        if (Duration == 0 && IsAlive)
        {
            ReadStart();
            write(end);
        }
    }

    internal override void SetDelay(double seconds)
    {
        Unsettle();
        base.SetDelay(seconds);
    }

    internal override void Detach()
    {
        Unsettle();
        base.Detach();
    }

    private protected override void ReadStart()
    {
        if (!hasStart)
        {
            SetStart(read());
        }
    }

    private protected override void ShowStart() => write(start);

    private protected override void Show(double position)
    {
        var progress = PaceAt(position, Pace!);
        write(progress == 1 ? end : mix(start, end, progress));
    }

    private void SetStart(T value)
    {
        start = value;
        end = findEnd(value);
        hasStart = true;
    }

    private void Unsettle()
    {
        if (hasStart && !HasBegun)
        {
            write(start);
            hasStart = false;
        }
    }
}
