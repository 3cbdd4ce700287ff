using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Turns its object once around its upright axis and hides it then.</summary>
public sealed class GFXLoader : Component
{
    private const float TurnTime = 1;

    protected override void OnStarted()
    {
        var start = Transform.LocalRotation;
        Tweens.Run(0, 360, TurnTime, angle => Transform.LocalRotation = start * Transform.FromEuler(new Vector3(0, angle, 0)))
            .With(Ease.Linear).OwnedBy(this).OnComplete(() => Object.SetActive(false));
    }
}
