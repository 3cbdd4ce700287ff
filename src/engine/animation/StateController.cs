namespace VortaRun.Engine;

/// <summary>Moves its object through the states of a graph, pushed on by triggers.</summary>
public sealed class StateController(StateGraph graph) : Animated
{
    private readonly HashSet<string> triggers = [];
    private readonly Dictionary<string, BoundClip> clips = [];
    private string stateName = "";
    private ClipState? state;

    public float Speed { get; set; } = 1;

    /// <summary>Name of the clip that shows now.</summary>
    public string ClipName
    {
        get
        {
            Bind();
            return clips[stateName].Clip.Name;
        }
    }

    /// <summary>Asks for the next state; the trigger stays set until a way uses it up.</summary>
    public void SetTrigger(string trigger) => triggers.Add(trigger);

    public void ResetTrigger(string trigger) => triggers.Remove(trigger);

    /// <summary>Shows a state from its start.</summary>
    public void Play(string name)
    {
        Bind();
        if (clips.ContainsKey(name))
        {
            Enter(name);
        }
        else
        {
            Log.Warning($"{Object.Path} has no state {name}");
        }
    }

    /// <summary>Puts everything back as it stood before the first clip, and begins anew in the first state.</summary>
    public void Rebind()
    {
        foreach (var clip in clips.Values)
        {
            clip.Restore();
        }
        clips.Clear();
        triggers.Clear();
        state = null;
    }

    public override void Advance(float seconds)
    {
        Bind();
        var left = seconds * Speed;
        while (true)
        {
            FollowTriggers();
            var moved = state!;
            left = moved.Advance(left);
            // A call made by the clip may have led elsewhere already.
            if (moved != state || !moved.IsAtEnd || graph.AfterEnd(stateName) is not { } next)
            {
                return;
            }
            Enter(next);
        }
    }

    private void FollowTriggers()
    {
        while (triggers.Count > 0 && graph.TryFollow(stateName, triggers, out var trigger, out var next))
        {
            triggers.Remove(trigger);
            Enter(next);
        }
    }

    private void Enter(string name)
    {
        stateName = name;
        state = new ClipState(clips[name]) { Speed = graph.States.First(item => item.Name == name).Speed };
        state.Time = 0;
    }

    /// <summary>Finds what the clips move, on first use, when the object is complete.</summary>
    private void Bind()
    {
        if (state != null)
        {
            return;
        }
        foreach (var (name, clip, _) in graph.States)
        {
            clips[name] = new BoundClip(Object, clip);
        }
        Enter(graph.States[0].Name);
    }
}
