namespace VortaRun.Scenarios;

/// <summary>Where a scenario is played: headless in a test, or in a window for people to watch.</summary>
public interface IStage
{
    /// <summary>Lets the game live through one frame of a sixtieth of a second.</summary>
    void Frame();

    /// <summary>Keeps the picture on the screen under a name; a stage without a window does nothing.</summary>
    void TakePicture(string name);
}

/// <summary>Plays as fast as the machine can, without a window.</summary>
public sealed class HeadlessStage : IStage
{
    public void Frame() => Engine.GameEngine.Frame(Robot.FrameTime);

    public void TakePicture(string name)
    {
    }
}
