using VortaRun.Game.Core;

namespace VortaRun.Game.Versus;

/// <summary>Races against other players' recorded drives.</summary>
public sealed class VersusManager : MonoSingleton<VersusManager>
{
    /// <summary>Whether the mode is offered at all.</summary>
    public bool modeEnabled = true;

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
