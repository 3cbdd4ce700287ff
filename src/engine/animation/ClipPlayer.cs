namespace VortaRun.Engine;

/// <summary>Plays named clips on its object, one at a time.</summary>
public sealed class ClipPlayer : Animated
{
    private readonly Dictionary<string, ClipState> states = [];
    private ClipState? current;

    /// <summary>Name of the clip that plays when none is named: the first one added unless set.</summary>
    public string DefaultClip { get; set; } = "";

    /// <summary>Plays the default clip by itself when the object starts.</summary>
    public bool PlaysOnStart { get; set; }

    public bool IsPlaying => current != null;

    /// <summary>The state of a clip that was added under this name.</summary>
    public ClipState this[string name] => states[name];

    public ClipState Add(AnimationClip clip, string? name = null)
    {
        name ??= clip.Name;
        if (states.Count == 0)
        {
            DefaultClip = name;
        }
        return states[name] = new ClipState(new BoundClip(Object, clip));
    }

    /// <summary>Plays a clip from where its time stands, or from its start when it stands at its end.</summary>
    public void Play(string? name = null)
    {
        if (!states.TryGetValue(name ?? DefaultClip, out var state))
        {
            Log.Warning($"{Object.Path} has no clip {name ?? DefaultClip}");
            return;
        }
        if (state.IsAtEnd && state.Speed > 0)
        {
            state.Time = 0;
        }
        current = state;
    }

    /// <summary>Ends the playing clip; the pose stays and the clip will start anew.</summary>
    public void Stop()
    {
        if (current != null)
        {
            current.ResetTime();
            current = null;
        }
    }

    public override void Advance(float seconds)
    {
        var state = current;
        if (state == null)
        {
            return;
        }
        state.Advance(seconds);
        if (state.IsAtEnd && state.Speed > 0 && current == state)
        {
            current = null;
        }
    }

    protected internal override void OnStarted()
    {
        if (PlaysOnStart)
        {
            Play();
        }
    }
}
