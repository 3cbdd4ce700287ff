using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using VortaRun.Engine;
using VortaRun.Sound;

namespace VortaRun.Desktop;

/// <summary>Plays the game's sounds on the player's machine.</summary>
public sealed class Speakers : MixerDevice, IDisposable
{
    /// <summary>About a fiftieth of a second: short enough for a shift to be heard when it is made.</summary>
    private const int BufferFrames = 1024;

    // The system asks for samples through a bare function, which can know no object.
    private static Mixer current = new();

    private readonly AudioStream stream;

    private unsafe Speakers(Mixer mixer)
        : base(mixer)
    {
        current = mixer;
        Raylib.SetAudioStreamBufferSizeDefault(BufferFrames);
        stream = Raylib.LoadAudioStream(Format.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Fill);
        Raylib.PlayAudioStream(stream);
        new Thread(MakeRecordings) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Recordings" }.Start();
    }

    /// <summary>Opens the sound device; a machine without one gets a silent game.</summary>
    public static Speakers? Open()
    {
        AlsaMessages.Silence();
        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady())
        {
            return new(new Mixer());
        }
        Log.Warning("There is no sound device; the game plays silently");
        return null;
    }

    public void Dispose()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static unsafe void Fill(void* buffer, uint frames) => current.Render(new Span<float>(buffer, (int)frames * 2));

    /// <summary>Makes all recordings ahead of their first use, which would otherwise hold up a frame.</summary>
    private static void MakeRecordings()
    {
        foreach (var recording in SoundBank.All.OfType<Recording>())
        {
            _ = recording.Frames;
        }
    }
}
