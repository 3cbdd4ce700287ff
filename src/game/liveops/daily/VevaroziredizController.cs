using VortaRun.Game.Core;

namespace VortaRun.Game.LiveOps;

/// <summary>The rewards of the day that a video pays.</summary>
public sealed class VevaroziredizController : MonoSingleton<VevaroziredizController>
{
    public bool IsAnyRewardLeftToClaim() => false;

    protected override void Init() => SetParent(PersistentAnchor.Get());
}
