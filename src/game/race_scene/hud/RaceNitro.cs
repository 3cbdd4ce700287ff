/*
 * Shows how many seconds of nitro are left, as a ring, a head that travels along it and a number.
 * SetCar must come first: it works out how much of the gauge the car's bottle fills and enables
 * the component. While the nitro burns, OnFrame passes the remaining share to Show, which updates
 * all three displays. NitroStarted and NitroStopped switch the glow and the sparks, and stopping
 * also empties the gauge.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Simulation;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The gauge round the nitro button: how long the nitro burns.</summary>
public sealed class RaceNitro : Component
{
    private const float FadingRest = 0.1f;

    private Car? car;
    private float maxProgress;
    /// <summary>
    /// No real value is negative, so the first call of ShowSeconds always writes the text, even for
    /// zero.
    /// </summary>
    private int shownTenths = -1;

    public override int Order => 100;

    /// <summary>The head of the gauge, turned about its middle.</summary>
    public required Transform arrow { get; init; }

    public required SpriteRenderer arrowTrail { get; init; }

    public required float arrowMinAngle { get; init; }

    public required float arrowMaxAngle { get; init; }

    public required CircularColoredBar nitroBar { get; init; }

    public required SceneObject nitroGlow { get; init; }

    /// <summary>Sparks that fly off the head while the nitro burns.</summary>
    public required ParticleSystem particles { get; init; }

    public required TextRenderer secondsDisplay { get; init; }

    /// <summary>The seconds of a full gauge.</summary>
    public float maxTime { get; init; } = 6;

    private float angleSpread => arrowMaxAngle - arrowMinAngle;

    public void SetCar(CarHolder holder)
    {
        car = holder.simCar;
        // The bottle's share of a full gauge: 3 seconds against a maxTime of 6 give 0.5. Without a
        // car it is 0.
        maxProgress = (car?.NitroMaxTime ?? 0) / maxTime;
        Show(maxProgress);
        Enabled = car != null;
    }

    /// <param name="progress">The part of a full gauge that is left.</param>
    public void Show(float progress)
    {
        arrow.LocalEulerAngles = new Vector3(0, 0, arrowMinAngle + (progress * angleSpread));
        // The head is opaque down to a tenth of the gauge and then fades: a progress of 0.05 gives
        // an alpha of 0.5.
        arrowTrail.Color = arrowTrail.Color.WithAlpha(Math.Min(1, progress / FadingRest));
        nitroBar.SetColorStart(1, progress, refresh: true);
        ShowSeconds((int)MathF.Round(progress * maxTime * 10));
    }

    public void NitroStarted()
    {
        nitroGlow.SetActive(true);
        ToggleAnim(true);
    }

    public void NitroStopped()
    {
        nitroGlow.SetActive(false);
        ToggleAnim(false);
        Show(0);
    }

    public void ToggleAnim(bool active)
    {
        if (active)
        {
            particles.Play();
        }
        else
        {
            particles.Stop();
        }
    }

    protected override void OnCreated()
    {
        nitroGlow.SetActive(false);
        Enabled = false;
    }

    protected override void OnFrame()
    {
        if (car is { NitroOn: true })
        {
            // The share of the bottle is scaled to the gauge: 1.5 of 3 seconds with a maxProgress
            // of 0.5 gives 0.25, which Show turns into 15 tenths, "1.5 s".
            Show(Math.Clamp(car.NitroCurrentTime / car.NitroMaxTime, 0, 1) * maxProgress);
        }
    }

    private void ShowSeconds(int tenths)
    {
        // The text is replaced only when the visible tenth changes, not in every frame.
        if (tenths != shownTenths)
        {
            shownTenths = tenths;
            secondsDisplay.Text = tenths > 0 ? $"{tenths / 10}.{tenths % 10} s" : "";
        }
    }
}
