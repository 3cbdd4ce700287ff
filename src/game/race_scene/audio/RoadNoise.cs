using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Lets the player hear how fast the car is: the tyres first, then more and more wind.</summary>
public sealed class RoadNoise : Component
{
    private const float FullSpeed = 165;
    private const float LowestPitch = 0.75f;
    private const float LowestSlowMotion = 0.6f;
    private const float Quickness = 5;

    /// <summary>Behind the line it dies away slowly, under the sound of the cars that pass.</summary>
    private const float EndQuickness = 1.5f;

    private float strength;
    private bool isOver;

    public required CarHolder car { get; init; }

    public required ImprovedAudioSource wind { get; init; }

    public required ImprovedAudioSource tyres { get; init; }

    protected override void OnStarted()
    {
        RaceControl.WillEndEvent.Add(End);
        Hear(0);
        wind.Play();
        tyres.Play();
    }

    protected override void OnFrame()
    {
        var wanted = isOver ? 0 : Math.Clamp(car.Speed / FullSpeed, 0, 1);
        strength += (wanted - strength) * Math.Min(GameEngine.Time.UnscaledFrameTime * (isOver ? EndQuickness : Quickness), 1);
        // Nothing moves while the race stands still.
        Hear(GameEngine.Time.Scale == 0 ? 0 : strength);
    }

    protected override void OnDestroyed() => RaceControl.WillEndEvent.Remove(End);

    private void End() => isOver = true;

    private void Hear(float speed)
    {
        tyres.Volume = MathF.Sqrt(speed) * speed;
        wind.Volume = speed * speed;
        var pitch = (LowestPitch + (speed * (1 - LowestPitch) * 2)) * Math.Clamp(GameEngine.Time.Scale, LowestSlowMotion, 1);
        wind.Source.Pitch = tyres.Source.Pitch = pitch;
    }
}
