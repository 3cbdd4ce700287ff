/*
 * Fades a lamp's glow by the alpha of its material. A coroutine casts a ray to the camera after
 * each physics step and stores only whether the way is clear; OnLate then moves the alpha towards
 * that state frame by frame. Both need the material that Init fetches.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The glow of a lamp, which fades while something stands between it and the viewer.</summary>
public sealed class CarFlare : Component
{
    private const float Reach = 40;
    private const float FadeOutSpeed = 30;
    private const float FadeInSpeed = 15;

    private Material mat = null!;
    private Color currColor;
    private float fadeSpeed;
    private bool forcedOn;
    private bool initialized;

    /// <summary>The layers of what hides the glow.</summary>
    public int layerMask { get; init; } = Layers.Mask(Layers.FlareBlocking);

    public bool isVisible { get; private set; }

    public float alpha => currColor.A;

    /// <summary>
    /// Runs its body once, so ForceVisible may come before OnStarted. The glow starts at alpha 0.
    /// </summary>
    public void Init()
    {
        if (!initialized)
        {
            initialized = true;
            mat = GetComponent<Renderer>()!.Material;
            Show(mat.Color.WithAlpha(0));
        }
    }

    /// <summary>Glows from now on, whatever stands in the way.</summary>
    public void ForceVisible()
    {
        // Set before OnStarted, the flag keeps the watching coroutine from being started at all.
        isVisible = forcedOn = true;
        Init();
        Show(currColor.WithAlpha(1));
    }

    protected override void OnStarted()
    {
        Init();
        if (!forcedOn)
        {
            StartCoroutine(WatchView);
        }
    }

    protected override void OnLate()
    {
        // A share of the remaining way: at 60 frames a second fading in takes 15 / 60, so alpha
        // goes 0, 0.25, 0.44. The limit of 1 prevents overshooting in a long frame.
        var part = MathF.Min(GameEngine.Time.FrameTime * fadeSpeed, 1);
        Show(currColor.WithAlpha(float.Lerp(alpha, isVisible ? 1 : 0, part)));
    }

    private IEnumerator WatchView()
    {
        while (true)
        {
            yield return Wait.Physics;
            // Without a camera the last state stays.
            if (GameCamera.current is not { } camera)
            {
                continue;
            }
            var way = camera.Transform.Position - Transform.Position;
            // Looks at most 40 m from the lamp: with the camera 100 m away, a wall at 60 m does
            // not hide the glow.
            var isClear = !PhysicsWorld.RayCast(new Ray(Transform.Position, Vector3.Normalize(way)), MathF.Min(way.Length(), Reach), layerMask, out _);
            if (isClear != isVisible)
            {
                isVisible = isClear;
                fadeSpeed = isClear ? FadeInSpeed : FadeOutSpeed;
            }
        }
    }

    private void Show(Color color)
    {
        currColor = color;
        mat.Color = color;
    }
}
