using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Turns a part fast while something is loading.</summary>
public sealed class LoadingSpinner : Component
{
    public required Transform down;
    public float degsPerSecond = 1198.7999f;

    protected override void OnFrame() =>
        down.LocalRotation *= Transform.FromEuler(new Vector3(0, 0, degsPerSecond * GameEngine.Time.FrameTime));
}
