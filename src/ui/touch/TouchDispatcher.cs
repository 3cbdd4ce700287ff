using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Finds the objects of a 3D scene that lie under the player's fingers.</summary>
public abstract class TouchDispatcher : Component
{
    /// <summary>The camera through which the scene is touched; the main camera unless the scene sets another.</summary>
    public Camera? cam;

    /// <summary>The layers that can be touched.</summary>
    public int layerMask = Layers.All;

    /// <summary>How far into the scene a touch reaches.</summary>
    public int distance = 100;

    public override int Order => -300;

    public bool IsActive() => Object.IsActive;

    /// <summary>Whether a touch at a place of the screen would come to an item.</summary>
    public bool Reaches(Component item, Vector2 position) =>
        cam.IsAlive()
        && PhysicsWorld.RayCast(cam.ScreenToRay(position), distance, layerMask, out var hit)
        && hit.Object == item.Object;

    protected override void OnStarted() => cam ??= Camera.Main;

    /// <summary>Tells whether a touch hits anything; what is hit need not be a receiver.</summary>
    protected bool TryHit<T>(Touch touch, out T? receiver)
        where T : Component
    {
        SceneObject? item = null;
        if (cam.IsAlive() && PhysicsWorld.RayCast(cam.ScreenToRay(touch.Position), distance, layerMask, out var hit))
        {
            item = hit.Object;
        }
        receiver = item?.GetComponent<T>();
        if (!HastyPresses.TryAccept(receiver, touch.FingerId, touch.Position))
        {
            receiver = null;
        }
        return item != null;
    }
}
