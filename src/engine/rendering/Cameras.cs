namespace VortaRun.Engine;

/// <summary>The last step of a frame: lets every camera announce itself and hands them to the back end.</summary>
public static class Cameras
{
    private static readonly PerRun<List<Camera>> Drawing = new(() => []);

    /// <summary>Raised once a frame before any camera draws: the last moment to put things in their places.</summary>
    public static GameEvent WillDraw { get; } = new();

    internal static void Draw(IBackEnd backEnd)
    {
        WillDraw.Fire();
        var cameras = Drawing.Value;
        cameras.Clear();
        SceneWalk.Collect(cameras);
        SortByDepth(cameras);
        foreach (var camera in cameras)
        {
            camera.WillDraw.Fire();
        }
        backEnd.Draw(cameras);
    }

    // Few cameras, mostly in order already, and equal depths must keep the order of the scene.
    private static void SortByDepth(List<Camera> cameras)
    {
        for (var i = 1; i < cameras.Count; i++)
        {
            for (var k = i; k > 0 && cameras[k].Depth < cameras[k - 1].Depth; k--)
            {
                (cameras[k], cameras[k - 1]) = (cameras[k - 1], cameras[k]);
            }
        }
    }
}
