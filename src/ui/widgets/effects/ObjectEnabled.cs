using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Notes in the log when its object comes and goes.</summary>
public sealed class ObjectEnabled : Component
{
    public string suffix = "";

    protected override void OnEnabled() => Log.Info($"{suffix} Enabled object: {Object.Name}");

    protected override void OnDisabled() => Log.Info($"{suffix} Disabled object: {Object.Name}");
}
