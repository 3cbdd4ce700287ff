using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>Lets the road streak once the player is fast, the more so the faster it gets.</summary>
public sealed class RoadTextureSwapper : Component
{
    private const float SwiftSpeed = 20;
    private const float FullBlurSpeed = 170;

    public required CarHolder player { get; init; }

    public required RaceCameraControl cameras { get; init; }

    public bool swapped { get; private set; }

    public void SwapTexture() => swapped = true;

    protected override void OnLate()
    {
        if (SceneEnvironment.Current is { } surroundings)
        {
            surroundings.SpeedBlur = swapped && cameras.IsChasing
                ? Math.Clamp((player.Speed - SwiftSpeed) / (FullBlurSpeed - SwiftSpeed), 0, 1)
                : 0;
        }
    }
}
