using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The lamps of the hall in which a car stands.</summary>
public sealed class HallLights : Component
{
    /// <summary>Of the usual light.</summary>
    public const float Power = 0.8f;

    private Tween? comingOn;

    public required SceneEnvironment Surroundings { get; init; }

    /// <summary>From the ends of the hall to its middle.</summary>
    public required IReadOnlyList<Renderer> Tubes { get; init; }

    /// <summary>Puts all out and lets them come on one after another, towards the car.</summary>
    public void ComeOn(double seconds)
    {
        comingOn?.Kill();
        comingOn = Tweens.Run(0, 1, seconds, Light).OwnedBy(this);
    }

    /// <summary>The hall is bright whenever it is entered again.</summary>
    protected override void OnDisabled()
    {
        comingOn?.Kill();
        Light(1);
    }

    private void Light(float part)
    {
        for (var i = 0; i < Tubes.Count; i++)
        {
            Tubes[i].Enabled = part * Tubes.Count >= i + 1;
        }
        Surroundings.LampPower = Power * part * part;
    }
}
