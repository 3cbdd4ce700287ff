using VortaRun.Desktop;
using VortaRun.Scenarios;
using VortaRun.Vector;

namespace VortaRun.Studio;

/// <summary>Plays in a window that people can watch, and keeps the pictures taken on the way in a folder.</summary>
internal sealed class WindowStage(DesktopHost host, string folder) : IStage
{
    private int pictures;

    public void Frame() => host.RunFrames(1, Robot.FrameTime);

    public void TakePicture(string name)
    {
        var file = Path.Combine(folder, $"{++pictures:00}-{name}.png");
        PngFile.Write(host.Capture(), file);
        Console.WriteLine(file);
    }
}
