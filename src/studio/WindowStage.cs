using VortaRun.Desktop;
using VortaRun.Engine;
using VortaRun.Scenarios;
using VortaRun.Vector;

namespace VortaRun.Studio;

/// <summary>Plays in a window that people can watch, and keeps the sound and the pictures taken on the way in a folder.</summary>
/// <param name="framesPerPicture">Drawing takes most of the time; a few pictures a second are enough to follow the play.</param>
internal sealed class WindowStage(DesktopHost host, string folder, int framesPerPicture = 1) : IStage, IDisposable
{
    private readonly SoundTrack sound = new(Path.Combine(folder, "sound.wav"));
    private int frames;
    private int pictures;

    public void Frame()
    {
        GameEngine.Options.Sound = sound;
        host.RunFrames(1, Robot.FrameTime, isShown: ++frames % framesPerPicture == 0);
        sound.Record(Robot.FrameTime);
    }

    public void TakePicture(string name)
    {
        var file = Path.Combine(folder, $"{++pictures:00}-{name}.png");
        PngFile.Write(host.Capture(), file);
        Console.WriteLine(file);
    }

    public void Dispose() => sound.Dispose();
}
