using System.Collections.Concurrent;
using System.Reflection;

namespace VortaRun.Engine;

/// <summary>Knows which component types override a per-frame hook, so that the others cost nothing.</summary>
internal static class HookTypes
{
    private static readonly ConcurrentDictionary<(Type, string), bool> Known = new();

    public static bool Overrides(Component component, string hook) => Known.GetOrAdd((component.GetType(), hook), static key =>
        key.Item1.GetMethod(key.Item2, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)?.DeclaringType != typeof(Component));
}
