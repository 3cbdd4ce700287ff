using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Lets the road streak once the player is fast, the more so the faster it gets.</summary>
public sealed class RoadTextureSwapper : Component
{
    private const float NitroBlur = 0.7f;

    public required CarHolder player { get; init; }

    public required RaceCameraControl cameras { get; init; }

    public bool swapped { get; private set; }

    public void SwapTexture() => swapped = true;

    protected override void OnLate()
    {
        if (SceneEnvironment.Current is { } surroundings)
        {
            surroundings.SpeedBlur = swapped && cameras.IsChasing
                ? MathF.Max(SpeedSense.PaceOf(player), player.NitroOn ? NitroBlur : 0)
                : 0;
        }
    }
}
