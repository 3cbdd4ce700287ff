namespace VortaRun.Engine;

/// <summary>A component that can be heard. Its sound runs in real time, whatever the time scale.</summary>
public abstract class Audible : Component
{
    private static readonly PerRun<List<Audible>> Active = new(() => []);

    private ISoundVoice? voice;

    public float Volume { get; set; } = 1;

    /// <summary>Heard from where it stands, rather than from everywhere.</summary>
    public bool IsSpatial { get; set; }

    /// <summary>How it sounds to somebody beside it.</summary>
    private protected abstract VoiceState State { get; }

    /// <summary>Lets time pass for all that plays.</summary>
    internal static void AdvanceAll(float seconds)
    {
        var active = Active.Value;
        for (var i = active.Count - 1; i >= 0; i--)
        {
            active[i].Advance(seconds);
        }
    }

    /// <summary>Tells the sound device how everything is to be heard now.</summary>
    internal static void HandOnAll()
    {
        foreach (var audible in Active.Value)
        {
            audible.voice?.Set(audible.Heard());
        }
    }

    protected internal override void OnDisabled() => Silence();

    private protected virtual void Advance(float seconds)
    {
    }

    /// <summary>Takes part in the passing of time from now on.</summary>
    private protected void Activate()
    {
        if (!Active.Value.Contains(this))
        {
            Active.Value.Add(this);
        }
    }

    private protected void Sound(string name, bool isLooping)
    {
        voice?.Stop();
        voice = GameEngine.Options.Sound.Play(name, isLooping, Heard());
        Activate();
    }

    private protected virtual void Silence()
    {
        voice?.Stop();
        LetGo();
    }

    /// <summary>Leaves the sound to end by itself.</summary>
    private protected void LetGo()
    {
        voice = null;
        Active.Value.Remove(this);
    }

    private protected VoiceState Heard()
    {
        var state = State;
        var (volume, pan) = AudioListener.Hear(IsSpatial ? Transform : null);
        return state with { Volume = state.Volume * volume, Pan = pan };
    }
}
