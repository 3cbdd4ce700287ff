/*
 * Keeps pending calls in a list sorted by due time, up to the tolerance of GameTime. Run first
 * copies the due calls from its front into a second list, then works through that copy, so methods
 * may add or cancel calls while it runs. A repeating call goes back into the sorted list before
 * its method is called.
 */
namespace VortaRun.Engine;

/// <summary>Calls of components' own methods at a later moment of game time, keyed by component and method name.</summary>
internal sealed class DelayedCalls
{
    private sealed class Call
    {
        public required Component Owner;
        public required string Name;
        public required Action Method;
        public double Due;
        public double Interval;
        /// <summary>
        /// Reaches calls that Run has already copied to the due list, where removal from the
        /// pending list alone would not stop them.
        /// </summary>
        public bool Cancelled;
    }

    private readonly List<Call> calls = [];
    private readonly List<Call> due = [];
    private readonly GameTime time;

    public DelayedCalls(GameTime time) => this.time = time;

    public void Add(Component owner, string name, Action method, float delay, float interval = 0)
    {
        var call = new Call { Owner = owner, Name = name, Method = method, Due = time.Now + Math.Max(delay, 0), Interval = interval };
        Insert(call);
    }

    public bool IsPending(Component owner, string name)
    {
        foreach (var call in calls)
        {
            if (call.Owner == owner && call.Name == name && !call.Cancelled)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Drops the pending calls of one name, or all of the component.</summary>
    public void Cancel(Component owner, string? name = null)
    {
        for (var i = calls.Count - 1; i >= 0; i--)
        {
            var call = calls[i];
            if (call.Owner == owner && (name == null || call.Name == name))
            {
                call.Cancelled = true;
                calls.RemoveAt(i);
            }
        }
    }

    /// <summary>Runs what is due; what gets scheduled meanwhile waits for the next frame.</summary>
    public void Run()
    {
        foreach (var call in calls)
        {
            // The list is sorted, so the first call that is not yet due ends the search.
            if (call.Due > time.Now + GameTime.Tolerance)
            {
                break;
            }
            due.Add(call);
        }
        foreach (var call in due)
        {
            if (call.Cancelled)
            {
                continue;
            }
            calls.Remove(call);
            // A call whose owner is gone is dropped here for good, repeating or not.
            if (!call.Owner.IsAlive())
            {
                continue;
            }
            // Must come before the method runs, so that the method can cancel its own repetition.
            if (call.Interval > 0)
            {
                Repeat(call);
            }
            Guard.Run(call.Method, call.Owner, call.Name);
        }
        due.Clear();
    }

    private void Repeat(Call call)
    {
        // Missed beats are dropped, the rhythm stays.
        var missed = Math.Floor((time.Now + GameTime.Tolerance - call.Due) / call.Interval);
        // With Due 1.0, an interval of 0.5 and the time at 2.2, two beats were missed, and the
        // next Due is 1.0 + 3 * 0.5 = 2.5.
        call.Due += (missed + 1) * call.Interval;
        Insert(call);
    }

    private void Insert(Call call)
    {
        // Searches from the back and stops at a call due at the same time, so equal calls run in
        // the order they were added.
        var index = calls.Count;
        while (index > 0 && calls[index - 1].Due > call.Due + GameTime.Tolerance)
        {
            index--;
        }
        calls.Insert(index, call);
    }
}
