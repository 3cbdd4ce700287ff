using VortaRun.Desktop;
using VortaRun.Scenarios;
using VortaRun.Vector;

namespace VortaRun.Studio;

/// <summary>Plays in a window that people can watch, and keeps the pictures taken on the way in a folder.</summary>
internal sealed class WindowStage(DesktopHost host, string folder) : IStage
{
    /// <summary>Drawing takes most of the time, and a few pictures a second are enough to follow the play.</summary>
    private const int FramesPerPicture = 15;

    private int frames;
    private int pictures;

    public void Frame() => host.RunFrames(1, Robot.FrameTime, isShown: ++frames % FramesPerPicture == 0);

    public void TakePicture(string name)
    {
        var file = Path.Combine(folder, $"{++pictures:00}-{name}.png");
        PngFile.Write(host.Capture(), file);
        Console.WriteLine(file);
    }
}
