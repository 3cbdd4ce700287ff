using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Keeps out of sight what was made for another platform.</summary>
public sealed class DisableOnAndroid : Component
{
    protected override void OnCreated() => Object.SetActive(false);
}
