using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The seasonal decorations of a map: its object holds them.</summary>
public sealed class EasterController : Component
{
    public void CheckState() => Object.SetActive(RemoteConfig.Instance.EasterEnabled);
}
