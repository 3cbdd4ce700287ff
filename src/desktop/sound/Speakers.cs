using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using VortaRun.Engine;
using VortaRun.Sound;

namespace VortaRun.Desktop;

/// <summary>Plays the game's sounds on the player's machine.</summary>
public sealed class Speakers : ISoundDevice, IDisposable
{
    /// <summary>About a fiftieth of a second: short enough for a shift to be heard when it is made.</summary>
    private const int BufferFrames = 1024;

    // The system asks for samples through a bare function, which can know no object.
    private static Mixer mixer = new();

    private readonly AudioStream stream;

    private unsafe Speakers()
    {
        mixer = new();
        Raylib.SetAudioStreamBufferSizeDefault(BufferFrames);
        stream = Raylib.LoadAudioStream(Format.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        new Thread(MakeRecordings) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Recordings" }.Start();
    }

    public bool IsHeld
    {
        set => mixer.IsHeld = value;
    }

    /// <summary>Opens the sound device; a machine without one gets a silent game.</summary>
    public static Speakers? Open()
    {
        AlsaMessages.Silence();
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady())
        {
            return new();
        }
        Log.Warning("There is no sound device; the game plays silently");
        return null;
    }

    public ISoundVoice? Play(string name, bool isLooping, in VoiceState state)
    {
        if (SoundBank.Find(name) is not { } sound)
        {
            Log.Warning($"No sound is named {name}");
            return null;
        }
        var playing = new PlayingSound(sound.CreateVoice(isLooping));
        playing.Set(state);
        mixer.Play(playing.Voice);
        return playing;
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Fill(void* buffer, uint frames) => mixer.Render(new Span<float>(buffer, (int)frames * 2));

    /// <summary>Makes all recordings ahead of their first use, which would otherwise hold up a frame.</summary>
    private static void MakeRecordings()
    {
        foreach (var recording in SoundBank.All.OfType<Recording>())
        {
            _ = recording.Frames;
        }
    }

    private sealed class PlayingSound(Voice voice) : ISoundVoice
    {
        public Voice Voice { get; } = voice;

        public void Set(in VoiceState state)
        {
            Voice.Volume = state.Volume;
            Voice.Pan = state.Pan;
            Voice.IsPaused = state.IsPaused;
            switch (Voice)
            {
                case RecordingVoice recording:
                    recording.Pitch = state.Pitch;
                    break;
                case MotorVoice motor:
                    (motor.Rpm, motor.Load) = (state.Rpm, state.Load);
                    break;
            }
        }

        public void Stop() => Voice.Stop();
    }
}
