using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Flashes the race's display white each time its object appears.</summary>
public sealed class FlashOnEnable : Component
{
    public float time { get; init; } = 0.5f;

    protected override void OnEnabled() => SceneObject.FindFirst<RaceUI>()?.Flash(time);
}
