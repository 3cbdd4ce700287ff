using VortaRun.Engine;

namespace VortaRun.Game.Garage;

/// <summary>The stage on which the menu shows a car.</summary>
public sealed class CarShowcase : Component
{
    public Camera? currentCamera;

    public void ForceSetActive(bool active)
    {
        Log.Info($"[CarShowcase] Forcing active: {active}");
        Object.SetActive(active);
    }

    public Camera? GetCurrentCamera() => currentCamera;
}
