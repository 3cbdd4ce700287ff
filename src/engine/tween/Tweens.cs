using System.Numerics;

namespace VortaRun.Engine;

/// <summary>Makes tweens of any value, and ends running ones in groups.</summary>
public static class Tweens
{
    private static readonly PerRun<TweenPlayer> CurrentPlayer = new(() => new TweenPlayer());

    internal static TweenPlayer Player => CurrentPlayer.Value;

    /// <summary>Runs a number from one value to another and hands each step to a setter.</summary>
    public static ValueTween<float> Run(float from, float to, double seconds, Action<float> write) =>
        To(() => from, write, to, seconds);

    public static ValueTween<float> To(Func<float> read, Action<float> write, float end, double seconds) =>
        Start(null, read, write, _ => end, Mix, seconds);

    public static ValueTween<Vector3> To(Func<Vector3> read, Action<Vector3> write, Vector3 end, double seconds) =>
        Start(null, read, write, _ => end, Vector3.Lerp, seconds);

    public static ValueTween<Color> To(Func<Color> read, Action<Color> write, Color end, double seconds) =>
        Start(null, read, write, _ => end, Color.Lerp, seconds);

    public static Sequence Sequence()
    {
        var sequence = new Sequence();
        sequence.Play();
        return sequence;
    }

    /// <summary>Ends all running tweens of a name where they stand.</summary>
    public static int Kill(string id) => Player.ForEach(tween => tween.Id == id, static tween => tween.Kill());

    /// <summary>Takes all running tweens that belong to an object or to anything below it to their ends; endless ones run on.</summary>
    public static int CompleteUnder(SceneObject root) =>
        Player.ForEach(tween => tween.Loops != Tween.Endless && tween.IsUnder(root), static tween => tween.Complete());

    internal static ValueTween<T> Start<T>(
        SceneObject? target, Func<T> read, Action<T> write, Func<T, T> findEnd, Func<T, T, float, T> mix, double seconds)
    {
        var tween = new ValueTween<T>(read, write, findEnd, mix, seconds) { Target = target };
        tween.SettleIfInstant();
        tween.Play();
        return tween;
    }

    internal static float Mix(float from, float to, float progress) => from + ((to - from) * progress);

    internal static void Update() => Player.Run(isLate: false);

    internal static void UpdateLate() => Player.Run(isLate: true);
}
