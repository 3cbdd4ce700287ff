namespace VortaRun.Engine;

/// <summary>What stands between the core and the player's machine: it shows the pictures that the core composes.</summary>
public interface IBackEnd
{
    /// <summary>False while it still prepares itself, a little after each picture; until then no scene is prepared.</summary>
    bool IsReady { get; }

    /// <summary>Shows one picture; the cameras come in the order in which they draw, each having announced itself.</summary>
    void Draw(IReadOnlyList<Camera> cameras);

    /// <summary>Draws what one camera sees into a texture, at once.</summary>
    void Draw(Camera camera, RenderTexture target);

    /// <summary>Draws what one camera sees where nobody sees it, so that all it needs is ready when it is shown.</summary>
    void Rehearse(Camera camera);

    /// <summary>Another scene begins: what it doesn't show in a moment may go, and is made again when wanted.</summary>
    void Unload();
}

/// <summary>A machine without a window: pictures are composed and go nowhere.</summary>
public sealed class NullBackEnd : IBackEnd
{
    public bool IsReady => true;

    public void Draw(IReadOnlyList<Camera> cameras)
    {
    }

    public void Draw(Camera camera, RenderTexture target)
    {
    }

    public void Rehearse(Camera camera)
    {
    }

    public void Unload()
    {
    }
}
