using System.Numerics;

namespace VortaRun.Engine;

/// <summary>An object that can be spawned again and again, made by a builder.</summary>
public sealed class Template(string name, Func<SceneObject> build)
{
    /// <summary>The name that copies take.</summary>
    public string Name { get; set; } = name;

    /// <summary>Makes a copy at its own place; its hooks have run when this returns.</summary>
    public SceneObject Spawn() => GameEngine.World.Build(Build);

    /// <summary>Makes a copy that stands at a place in the world before its hooks run.</summary>
    public SceneObject Spawn(Vector3 position, Quaternion? rotation = null) => GameEngine.World.Build(Build, copy =>
    {
        copy.Transform.Position = position;
        copy.Transform.Rotation = rotation ?? copy.Transform.Rotation;
    });

    private SceneObject Build()
    {
        var copy = build();
        copy.Name = Name;
        return copy;
    }
}
