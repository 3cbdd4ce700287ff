/*
 * Steps through one iterator a stretch at a time and keeps what it last yielded as the thing to
 * wait for. Routines asks IsReady before Advance in its frame pass, but advances physics waits
 * directly. The iterator's end, Stop and an exception all set IsDone, which also releases a
 * routine waiting for this one.
 */
using System.Collections;

namespace VortaRun.Engine;

/// <summary>Handle of a running step-wise routine; another routine may yield it to wait for its end.</summary>
public sealed class Coroutine
{
    private readonly IEnumerator steps;
    private object? waitingFor;
    private long waitingSince;
    private bool running;

    internal Coroutine(Component owner, string name, IEnumerator steps)
    {
        Owner = owner;
        Name = name;
        this.steps = steps;
    }

    public bool IsDone { get; private set; }

    internal Component Owner { get; }

    internal string Name { get; }

    internal bool WaitsForPhysics => ReferenceEquals(waitingFor, Wait.Physics);

    internal bool WaitsFor(Coroutine other) => ReferenceEquals(waitingFor, other);

    /// <summary>Ends the routine; a stretch that is running finishes.</summary>
    internal void Stop() => IsDone = true;

    internal bool IsReady(long frame)
    {
        // The running flag keeps MoveNext from being entered again while a stretch is still on the
        // stack.
        if (IsDone || running || WaitsForPhysics)
        {
            return false;
        }
        // Skips the frame test below, so a waiter can go on in the very frame the other routine
        // ends.
        if (waitingFor is Coroutine other)
        {
            return other.IsDone;
        }
        // A null yielded in frame 7 is not ready in frame 7, but is in frame 8.
        if (frame <= waitingSince)
        {
            return false;
        }
        try
        {
            return waitingFor switch
            {
                Wait wait => wait.IsOver(),
                IWaitable waitable => waitable.IsDone,
                _ => true,
            };
        }
        catch (Exception exception)
        {
            Fail(exception);
            return false;
        }
    }

    internal void Advance(long frame)
    {
        running = true;
        try
        {
            if (!steps.MoveNext())
            {
                IsDone = true;
            }
            // After a stretch that stopped its own routine, a yielded inner iterator is not
            // started.
            waitingFor = IsDone ? null : Awaited(steps.Current);
            waitingSince = frame;
        }
        catch (Exception exception)
        {
            Fail(exception);
        }
        running = false;
    }

    private object? Awaited(object? yielded) => yielded is IEnumerator inner ? Owner.StartCoroutine(inner) : yielded;

    private void Fail(Exception exception)
    {
        IsDone = true;
        Log.Exception(exception, $"{Owner.Object.Path}: {Name}");
    }
}
