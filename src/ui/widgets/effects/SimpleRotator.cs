/*
 * Starts one endless tween that turns the object about its Z axis.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Turns its object for ever.</summary>
public sealed class SimpleRotator : Component
{
    private const float SecondsForTurn = 100;

    public float speed = 1;

    /// <summary>
    /// Speed is read once, here: 2 makes a turn last 50 seconds.
    /// </summary>
    protected override void OnStarted() =>
        Transform.TurnBy(new Vector3(0, 0, 360), SecondsForTurn / speed).With(Ease.Linear).LoopForever();
}
