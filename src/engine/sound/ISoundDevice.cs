namespace VortaRun.Engine;

/// <summary>What makes the game's sounds heard.</summary>
public interface ISoundDevice
{
    /// <summary>While held, as when the game is minimised, nothing is heard and everything keeps its place.</summary>
    bool IsHeld { set; }

    /// <summary>Starts a sound; nothing comes back when there is none of that name or nobody to hear it.</summary>
    ISoundVoice? Play(string name, bool isLooping, in VoiceState state);
}

/// <summary>One sound that is being heard.</summary>
public interface ISoundVoice
{
    void Set(in VoiceState state);

    void Stop();
}

/// <summary>How a sound is heard at this moment.</summary>
/// <param name="Pan">From -1, left, to 1, right.</param>
/// <param name="Pitch">Speed and height of a recording.</param>
/// <param name="Rpm">Turns a minute of a motor.</param>
/// <param name="Load">How hard a motor works: about 0 to 2.</param>
public readonly record struct VoiceState(float Volume, float Pan = 0, float Pitch = 1, bool IsPaused = false, float Rpm = 0, float Load = 0);

/// <summary>A machine without sound; what plays goes on by the game's clock and is not heard.</summary>
public sealed class SilentDevice : ISoundDevice
{
    public bool IsHeld
    {
        set { }
    }

    public ISoundVoice? Play(string name, bool isLooping, in VoiceState state) => null;
}
