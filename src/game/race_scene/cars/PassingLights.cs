using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The lights of a map, which pass by in the paint and in the windows of a car that drives there.</summary>
internal sealed class PassingLights(Material paint, Material glass)
{
    private const float StrongestReflection = 0.45f;
    private const float FullReflectionSpeed = 50;

    /// <summary>Slow enough for the eye to follow the lights at any speed.</summary>
    private const float PassingPerMph = 0.01f;

    private float envTimer;

    public void SetMap(int mapTier)
    {
        var lights = MapReflections.Find(mapTier);
        paint.Set("_EnvSide", lights);
        glass.Set("_EnvSide", lights);
    }

    /// <param name="speed">Miles per hour.</param>
    public void Move(float speed)
    {
        envTimer -= GameEngine.Time.FrameTime * speed;
        var strength = Math.Clamp(speed / FullReflectionSpeed, 0, 1) * StrongestReflection;
        Show(paint, strength);
        Show(glass, strength);
    }

    private void Show(Material material, float strength)
    {
        material.Set("_EnvTimer", envTimer * -PassingPerMph);
        material.Set("_EnvSidePow", strength);
    }
}
