using System.Diagnostics.CodeAnalysis;

namespace VortaRun.Engine;

/// <summary>The one question for "is it still there?".</summary>
public static class Lifetime
{
    /// <summary>False for nothing, and for what has been destroyed or is about to be.</summary>
    public static bool IsAlive([NotNullWhen(true)] this SceneObject? item) => item is { IsDoomed: false };

    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { IsDoomed: false } && component.Object.IsAlive();

    public static bool IsAlive([NotNullWhen(true)] this Transform? transform) => transform != null && transform.Object.IsAlive();
}
