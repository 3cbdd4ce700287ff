/*
 * Throws the camera to random offsets around the resting place noted at creation, ever weaker over
 * shakeTime, then puts it back there.
 */
using System.Collections;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Lets a camera tremble for a moment, as when something is refused.</summary>
public sealed class CameraShaker : Component
{
    public Transform? camTransform;
    public float shakeStrength = 5;
    public float shakeRelaxationMin = 0.05f;
    public float shakeTime = 0.75f;

    private System.Numerics.Vector3 originalPos;

    /// <summary>
    /// Must be called again once the camera rests elsewhere, or a shake pulls it back to the old
    /// place.
    /// </summary>
    public void GetRefs()
    {
        camTransform ??= Transform;
        originalPos = camTransform.LocalPosition;
    }

    public void ShakeShake() => StartCoroutine(Shake);

    protected override void OnCreated() => GetRefs();

    private IEnumerator Shake()
    {
        var timer = shakeTime;
        var factor = 1f;
        while (timer > 0)
        {
            camTransform!.LocalPosition = originalPos + (GameEngine.Random.InsideUnitSphere * shakeStrength * factor);
            // Shrinks with the time left: at 0.375 of 0.75 seconds it is 0.05 + 0.95 * 0.5 =
            // 0.525.
            factor = shakeRelaxationMin + ((1 - shakeRelaxationMin) * timer / shakeTime);
            timer -= GameEngine.Time.FrameTime;
            yield return null;
        }
        camTransform!.LocalPosition = originalPos;
    }
}
