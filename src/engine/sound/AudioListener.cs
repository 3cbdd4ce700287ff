using System.Numerics;

namespace VortaRun.Engine;

/// <summary>The ears of the game; without an enabled one nothing is heard.</summary>
public sealed class AudioListener : Component
{
    /// <summary>Up to here a sound is as loud as it gets.</summary>
    private const float Near = 12;

    private const float WidestPan = 0.7f;

    private static readonly PerRun<List<AudioListener>> Enabling = new(() => []);

    /// <summary>All enabled listeners; the last one counts, should there be several.</summary>
    public static IReadOnlyList<AudioListener> EnabledOnes => Enabling.Value;

    protected internal override void OnEnabled() => Enabling.Value.Add(this);

    protected internal override void OnDisabled() => Enabling.Value.Remove(this);

    /// <summary>What reaches the ears of a sound: all of it, or what its distance and side leave of it.</summary>
    internal static (float Volume, float Pan) Hear(Transform? source)
    {
        if (EnabledOnes.Count == 0)
        {
            return default;
        }
        if (source == null)
        {
            return (1, 0);
        }
        var ears = EnabledOnes[^1].Transform;
        var way = source.Position - ears.Position;
        var distance = Math.Max(way.Length(), Near);
        var right = Vector3.Transform(Vector3.UnitX, ears.Rotation);
        return (Near / distance, Vector3.Dot(way, right) / distance * WidestPan);
    }
}
