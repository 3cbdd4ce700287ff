using System.Numerics;

namespace VortaRun.Engine;

/// <summary>A texture in a material with the part of it that is shown.</summary>
public readonly record struct TextureSlot(Texture? Texture, Vector2 Scale, Vector2 Offset)
{
    public static readonly TextureSlot Empty = new(null, Vector2.One, Vector2.Zero);

    /// <summary>The part of the texture at a point that is counted from the upper left; scale and offset count from the lower left.</summary>
    public Vector2 Find(Vector2 point) => new(point.X * Scale.X + Offset.X, 1 - ((1 - point.Y) * Scale.Y + Offset.Y));
}

/// <summary>Named values for a shader; on a renderer they are the property block that changes that one renderer only.</summary>
public class MaterialValues
{
    private readonly Dictionary<string, Vector4> numbers = [];
    private readonly Dictionary<string, object> others = [];

    public bool IsEmpty => numbers.Count == 0 && others.Count == 0;

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0));

    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    public void Set(string name, Vector4 value) => numbers[name] = value;

    public void Set(string name, Texture? value) => Store(name, GetSlot(name) with { Texture = value });

    public void SetTextureScale(string name, Vector2 scale) => Store(name, GetSlot(name) with { Scale = scale });

    public void SetTextureOffset(string name, Vector2 offset) => Store(name, GetSlot(name) with { Offset = offset });

    public void Set(string name, Matrix4x4 value) => Store(name, value);

    public void Set(string name, float[] values) => Store(name, values);

    public void Set(string name, Color[] values) => Store(name, values);

    public float GetNumber(string name) => GetVector(name).X;

    public Color GetColor(string name)
    {
        var value = GetVector(name);
        return new(value.X, value.Y, value.Z, value.W);
    }

    public Vector4 GetVector(string name) => TryGet(name, out var value) ? value : default;

    public Texture? GetTexture(string name) => GetSlot(name).Texture;

    public TextureSlot GetSlot(string name) => TryGet(name, out TextureSlot slot) ? slot : TextureSlot.Empty;

    /// <summary>Finds a value that was set, or, in a material, the one its shader starts with.</summary>
    public virtual bool TryGet(string name, out Vector4 value) => numbers.TryGetValue(name, out value);

    /// <summary>Finds a texture slot, matrix or list that was set.</summary>
    public bool TryGet<T>(string name, out T value)
        where T : notnull
    {
        var found = others.TryGetValue(name, out var stored) && stored is T;
        value = found ? (T)stored! : default!;
        return found;
    }

    /// <summary>True when a value of that name was set here.</summary>
    public bool Contains(string name) => numbers.ContainsKey(name) || others.ContainsKey(name);

    /// <summary>Takes over every value of another set.</summary>
    public void CopyFrom(MaterialValues source)
    {
        foreach (var (name, value) in source.numbers)
        {
            numbers[name] = value;
        }
        foreach (var (name, value) in source.others)
        {
            others[name] = value;
        }
    }

    public void Clear()
    {
        numbers.Clear();
        others.Clear();
    }

    private void Store(string name, object value) => others[name] = value;
}
