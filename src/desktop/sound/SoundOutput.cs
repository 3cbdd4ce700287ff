using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Fills a stretch of sound: left and right in turn, from -1 to 1. It runs on the sound device's own thread.</summary>
public delegate void SoundSource(Span<float> samples);

/// <summary>Plays one source of sound on the player's device; a machine without one stays silent.</summary>
public sealed unsafe class SoundOutput : IDisposable
{
    public const int SamplesPerSecond = 48000;

    private const int Channels = 2;
    private const int SampleBits = 32;

    // The device calls a plain function, which finds the source here.
    private static volatile SoundSource? source;

    private readonly AudioStream stream;

    private SoundOutput()
    {
        stream = Raylib.LoadAudioStream(SamplesPerSecond, SampleBits, Channels);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
    }

    /// <summary>Opens the device; none is given when there is no device.</summary>
    public static SoundOutput? Open(SoundSource player)
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
        {
            Log.Info("No sound device was found; the game plays silently");
            return null;
        }
        source = player;
        return new();
    }

    /// <summary>Holds the sound while the game is paused.</summary>
    public void Pause() => Raylib.PauseAudioStream(stream);

    public void Resume() => Raylib.ResumeAudioStream(stream);

    public void Dispose()
    {
        Raylib.StopAudioStream(stream);
        source = null;
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* buffer, uint frames)
    {
        var samples = new Span<float>(buffer, (int)frames * Channels);
        samples.Clear();
        source?.Invoke(samples);
    }
}
