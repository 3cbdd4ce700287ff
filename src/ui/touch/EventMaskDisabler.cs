using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Keeps pointer events from passing through the camera it stands on.</summary>
public sealed class EventMaskDisabler : Component
{
    protected override void OnCreated()
    {
        if (GetComponent<Camera>() is { } camera)
        {
            camera.EventMask = 0;
            Log.Info($"Disabling eventmask in: {Object.Name}");
        }
        else
        {
            Log.Info($"No cam found in: {Object.Name}");
        }
    }
}
