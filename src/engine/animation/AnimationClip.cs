namespace VortaRun.Engine;

/// <summary>
/// A recorded movement of an object and the things below it. Its tracks name what they move by a path
/// such as "Body/Wheel", or "" for the object itself; a track whose path is missing is passed over.
/// </summary>
public sealed class AnimationClip(string name, float length, bool isLooping = false)
{
    private const float ShortestLength = 0.001f;

    private readonly List<ClipTrack> tracks = [];
    private readonly List<(float Time, string Method)> calls = [];

    public string Name { get; } = name;

    public float Length { get; } = Math.Max(length, ShortestLength);

    public bool IsLooping { get; } = isLooping;

    internal IReadOnlyList<ClipTrack> Tracks => tracks;

    internal IReadOnlyList<(float Time, string Method)> Calls => calls;

    public AnimationClip Position(string path, VectorCurve curve) => Add(
        path,
        static item => item.Transform,
        static item => item.LocalPosition,
        static (item, value) => item.LocalPosition = value,
        curve.Evaluate);

    /// <summary>Turns by local Euler angles in degrees.</summary>
    public AnimationClip Angles(string path, VectorCurve curve) => Add(
        path,
        static item => item.Transform,
        static item => item.LocalRotation,
        static (item, value) => item.LocalRotation = value,
        time => Transform.FromEuler(curve.Evaluate(time)));

    public AnimationClip Scale(string path, VectorCurve curve) => Add(
        path,
        static item => item.Transform,
        static item => item.LocalScale,
        static (item, value) => item.LocalScale = value,
        curve.Evaluate);

    /// <summary>Shows the object while the curve is above a half.</summary>
    public AnimationClip Active(string path, Curve curve) => Add(
        path,
        static item => item,
        static item => item.IsActive,
        static (item, value) => item.SetActive(value),
        time => curve.Evaluate(time) > 0.5f);

    /// <summary>Moves any number of a component.</summary>
    public AnimationClip Value<T>(string path, Curve curve, Func<T, float> read, Action<T, float> write) where T : Component =>
        Add(path, static item => item.GetComponent<T>(), read, write, curve.Evaluate);

    /// <summary>Calls a method without arguments, by its name, on the components of the object that plays the clip.</summary>
    public AnimationClip Call(float time, string method)
    {
        calls.Add((time, method));
        return this;
    }

    private AnimationClip Add<TPart, TValue>(
        string path, Func<SceneObject, TPart?> find, Func<TPart, TValue> read, Action<TPart, TValue> write, Func<float, TValue> evaluate)
        where TPart : class
    {
        tracks.Add(new ClipTrack(path, item =>
        {
            if (find(item) is not { } part)
            {
                return null;
            }
            var initial = read(part);
            return new BoundTrack(time => write(part, evaluate(time)), () => write(part, initial));
        }));
        return this;
    }
}
