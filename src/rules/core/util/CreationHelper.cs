using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Makes objects from templates, and objects that carry just one component.</summary>
public static class CreationHelper
{
    /// <summary>A copy of the template at the place and turn of another object; nothing when there is no such template.</summary>
    public static T? Spawn<T>(string path, Transform spawnPoint)
        where T : class => Load(path, "Spawn") is { } template ? Spawn<T>(template, spawnPoint) : null;

    public static T? Spawn<T>(string path, Vector3 position)
        where T : class => Load(path, "Spawn") is { } template ? Spawn<T>(template, position) : null;

    public static T? Spawn<T>(Template template, Transform spawnPoint)
        where T : class => template.Spawn(spawnPoint.Position, spawnPoint.Rotation).GetComponent<T>();

    public static T? Spawn<T>(Template template, Vector3 position)
        where T : class => template.Spawn(position).GetComponent<T>();

    /// <summary>A copy of the template under an anchor, at a place in it; nothing when there is no such template.</summary>
    public static SceneObject? SpawnLocal(string path, Transform? anchor, Vector3 localPosition = default) =>
        Load(path, "SpawnLocal") is { } template ? SpawnLocal(template, anchor, localPosition) : null;

    public static T? SpawnLocal<T>(string path, Transform? anchor, Vector3 localPosition = default)
        where T : class => SpawnLocal(path, anchor, localPosition)?.GetComponent<T>();

    public static SceneObject SpawnLocal(Template template, Transform? anchor, Vector3 localPosition = default)
    {
        SceneObject copy = template.Spawn();
        copy.Transform.SetParent(anchor);
        copy.Transform.LocalPosition = localPosition;
        return copy;
    }

    public static T? SpawnLocal<T>(Template template, Transform? anchor, Vector3 localPosition = default)
        where T : class => SpawnLocal(template, anchor, localPosition).GetComponent<T>();

    /// <summary>A new object that is named after the component's type and carries it.</summary>
    public static T SpawnScriptInstance<T>(Transform? anchor)
        where T : Component, new() => new SceneObject(typeof(T).FullName!, anchor).AddComponent<T>();

    private static Template? Load(string path, string operation)
    {
        var template = GameEngine.Resources.Load<Template>(path);
        if (template == null)
        {
            Log.Error($"[Creation/{operation}] No object for path: {path}");
        }

        return template;
    }
}
