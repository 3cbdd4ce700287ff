/*
 * Listens to the TriggerVolume on its object and asks the camera control for the close camera on
 * entry and the standard one on exit. Both handlers are added at the start and removed on
 * destruction; without a volume nothing happens.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Switches to the close camera while the player drives through its volume.</summary>
public sealed class RaceAltCameraTrigger : Component
{
    private TriggerVolume? volume;

    public required RaceCameraControl control { get; init; }

    public required string playerColliderName { get; init; }

    protected override void OnStarted()
    {
        volume = GetComponent<TriggerVolume>();
        volume?.Entered.Add(Entered);
        volume?.Exited.Add(Left);
    }

    protected override void OnDestroyed()
    {
        volume?.Entered.Remove(Entered);
        volume?.Exited.Remove(Left);
    }

    private void Entered(BoxCollider other)
    {
        // The collider's object must bear exactly this name, so other cars do not switch the view.
        if (other.Object.Name == playerColliderName)
        {
            control.SwitchToStandardCloseCam();
        }
    }

    private void Left(BoxCollider other)
    {
        if (other.Object.Name == playerColliderName)
        {
            control.SwitchToStandardCam();
        }
    }
}
