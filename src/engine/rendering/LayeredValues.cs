using System.Numerics;

namespace VortaRun.Engine;

/// <summary>The values that hold for one renderer: those of its property block, then those of its material.</summary>
public readonly struct LayeredValues(Material material, MaterialValues? overrides)
{
    public float Number(string name) => Vector(name).X;

    public Color Color(string name)
    {
        var value = Vector(name);
        return new(value.X, value.Y, value.Z, value.W);
    }

    public Vector4 Vector(string name) =>
        overrides is not null && overrides.TryGet(name, out var value) ? value : material.GetVector(name);

    public TextureSlot Slot(string name) =>
        overrides is not null && overrides.TryGet(name, out TextureSlot slot) ? slot : material.GetSlot(name);

    /// <summary>Finds a matrix or a list.</summary>
    public bool TryGet<T>(string name, out T value)
        where T : notnull =>
        (overrides is not null && overrides.TryGet(name, out value)) || material.TryGet(name, out value);
}
