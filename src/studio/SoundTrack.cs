using VortaRun.Desktop;
using VortaRun.Sound;

namespace VortaRun.Studio;

/// <summary>Writes all that is heard while the game is played into a file, frame by frame.</summary>
internal sealed class SoundTrack : MixerDevice, IDisposable
{
    private readonly Mixer mixer;
    private readonly WaveFile file;

    public SoundTrack(string path)
        : this(path, new Mixer())
    {
    }

    private SoundTrack(string path, Mixer mixer)
        : base(mixer) => (this.mixer, file) = (mixer, new WaveFile(path));

    /// <summary>Listens for a while, and gives what was heard.</summary>
    public float[] Record(double seconds)
    {
        var heard = new float[Format.Frames(seconds) * 2];
        mixer.Render(heard);
        file.Add(heard);
        return heard;
    }

    public void Dispose() => file.Dispose();
}
