/*
 * Looks up methods by reflection and binds them to a component as delegates. Task, Routine and
 * TryCall all go through Find, which caches its result by type, name and parameter count, misses
 * included. The cache holds no component; each call binds a new delegate.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace VortaRun.Engine;

/// <summary>Finds components' methods by a name given as text.</summary>
internal static class NamedMethods
{
    /// <summary>
    /// DeclaredOnly limits each search to one class, so Find sets the order and also reaches
    /// private methods of base classes.
    /// </summary>
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<(Type, string, int), MethodInfo?> Found = new();

    /// <summary>The component's own method without arguments, overrides first.</summary>
    public static Action? Task(Component component, string name) =>
        Find(component.GetType(), name, 0) is { } method ? method.CreateDelegate<Action>(component) : null;

    /// <summary>
    /// A method whose declared return type is not exactly IEnumerator counts as missing.
    /// </summary>
    public static Func<IEnumerator>? Routine(Component component, string name) =>
        Find(component.GetType(), name, 0) is { } method && method.ReturnType == typeof(IEnumerator)
            ? method.CreateDelegate<Func<IEnumerator>>(component)
            : null;

    /// <summary>Calls a method with at most one text argument; a component without it is passed over.</summary>
    public static void TryCall(Component component, string name, string? argument)
    {
        // The form with one text wins over the form without arguments; it gets a null argument as
        // empty text.
        var withText = Find(component.GetType(), name, 1);
        if (withText != null)
        {
            var method = withText.CreateDelegate<Action<string>>(component);
            Guard.Run(() => method(argument ?? ""), component, name);
        }
        else if (Task(component, name) is { } task)
        {
            Guard.Run(task, component, name);
        }
    }

    private static MethodInfo? Find(Type type, string name, int parameters) => Found.GetOrAdd((type, name, parameters), static key =>
    {
        // Climbs from the concrete type and stops before Component, so a hook is found only where
        // a subclass declares it.
        for (var step = key.Item1; step != null && step != typeof(Component); step = step.BaseType)
        {
            foreach (var method in step.GetMethods(Any))
            {
                var arguments = method.GetParameters();
                if (method.Name == key.Item2 && arguments.Length == key.Item3 && arguments.All(item => item.ParameterType == typeof(string)))
                {
                    return method;
                }
            }
        }
        return null;
    });
}
