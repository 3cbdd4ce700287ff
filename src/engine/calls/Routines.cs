using System.Collections;

namespace VortaRun.Engine;

/// <summary>All running step-wise routines, resumed once a frame in the order of their start.</summary>
internal sealed class Routines(GameTime time)
{
    private readonly List<Coroutine> routines = [];

    public Coroutine? Start(Component owner, string name, IEnumerator steps)
    {
        if (!owner.IsAlive() || !owner.Object.IsActiveInHierarchy)
        {
            Log.Warning($"Routine {name} was not started: {owner.Object.Path} is not active");
            return null;
        }
        var routine = new Coroutine(owner, name, steps);
        routines.Add(routine);
        routine.Advance(time.FrameCount);
        return routine;
    }

    /// <summary>Ends the routines of one name, or all of the component.</summary>
    public void Stop(Component owner, string? name = null)
    {
        foreach (var routine in routines)
        {
            if (routine.Owner == owner && (name == null || routine.Name == name))
            {
                routine.Stop();
            }
        }
    }

    public void Run()
    {
        // Routines that begin meanwhile stand behind the end and have had their first stretch.
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            Resume(routines[i]);
        }
        routines.RemoveAll(static routine => routine.IsDone);
    }

    public void RunPhysicsWaits()
    {
        var count = routines.Count;
        for (var i = 0; i < count; i++)
        {
            var routine = routines[i];
            if (!routine.IsDone && routine.WaitsForPhysics)
            {
                routine.Advance(time.FrameCount);
            }
        }
    }

    private void Resume(Coroutine routine)
    {
        if (!routine.IsDone && !routine.Owner.IsAlive())
        {
            routine.Stop();
        }
        else if (routine.IsReady(time.FrameCount))
        {
            routine.Advance(time.FrameCount);
        }
        if (routine.IsDone)
        {
            ResumeWaiting(routine);
        }
    }

    // Whoever waits for an ended routine goes on in the same pass, also when it stands earlier in the list.
    private void ResumeWaiting(Coroutine ended)
    {
        for (var i = 0; i < routines.Count; i++)
        {
            if (!routines[i].IsDone && routines[i].WaitsFor(ended))
            {
                Resume(routines[i]);
            }
        }
    }
}
