using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Lets a camera sway as if somebody held it.</summary>
public sealed class SteadyCam : Component
{
    private Vector3 position;
    private Vector3 initialRotation;

    /// <summary>What sways.</summary>
    public enum NoiseType
    {
        None = 0,
        Position = 1,
        Rotation = 2,
        Dual = 3,
    }

    public NoiseType type { get; init; } = NoiseType.Dual;

    public float positionShakeSpeed { get; init; } = 0.1f;

    public Vector3 positionShakeRange { get; init; } = new(0.1f);

    public float rotationShakeSpeed { get; init; } = 0.1f;

    /// <summary>Degrees.</summary>
    public Vector3 rotationShakeRange { get; init; } = new(4);

    /// <summary>The part of the ranges that is used.</summary>
    public float Strength { get; set; } = 1;

    protected override void OnStarted() => (position, initialRotation) = (Transform.LocalPosition, Transform.LocalEulerAngles);

    protected override void OnFrame()
    {
        if (type is NoiseType.Position or NoiseType.Dual)
        {
            Transform.LocalPosition = position + (Noise(positionShakeSpeed) * positionShakeRange);
        }
        if (type is NoiseType.Rotation or NoiseType.Dual)
        {
            Transform.LocalEulerAngles = initialRotation + (Noise(rotationShakeSpeed) * rotationShakeRange);
        }
    }

    /// <summary>Three slow waves for each axis that never meet again in the same way.</summary>
    private Vector3 Noise(float speed)
    {
        var time = GameEngine.Time.Now * speed * Math.Tau;
        return Strength * new Vector3(Wave(time), Wave((time * 0.93) + 17), Wave((time * 1.07) + 41));

        static float Wave(double at) =>
            (float)((0.55 * Math.Sin(at)) + (0.3 * Math.Sin((at * 2.31) + 1)) + (0.15 * Math.Sin((at * 5.17) + 2)));
    }
}
