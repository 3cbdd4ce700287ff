using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Marks a camera through which the player sees the race; lights shine towards the one that drew last.</summary>
public sealed class GameCamera : Component
{
    private static readonly PerRun<Camera?> Last = new(() => null);

    private Camera? cam;

    /// <summary>The last of these cameras that drew a picture.</summary>
    public static Camera? current => Last.Value.IsAlive() ? Last.Value : null;

    protected override void OnStarted()
    {
        cam = GetComponent<Camera>();
        cam?.WillDraw.Add(CameraWillDraw);
    }

    protected override void OnDestroyed() => cam?.WillDraw.Remove(CameraWillDraw);

    private void CameraWillDraw()
    {
        if (cam is { Enabled: true })
        {
            Last.Value = cam;
        }
    }
}
