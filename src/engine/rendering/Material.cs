using System.Numerics;

namespace VortaRun.Engine;

/// <summary>A shader with its values: what a surface looks like.</summary>
public sealed class Material(Shader shader, string name = "") : MaterialValues
{
    public Material(string shaderName, string name = "")
        : this(Shader.Find(shaderName), name)
    {
    }

    public string Name { get; set; } = name;

    public Shader Shader { get; set; } = shader;

    /// <summary>The main colour, `_Color`.</summary>
    public Color Color
    {
        get => GetColor("_Color");
        set => Set("_Color", value);
    }

    public Texture? MainTexture
    {
        get => GetTexture("_MainTex");
        set => Set("_MainTex", value);
    }

    /// <summary>True when the shader knows the value or it was set here.</summary>
    public bool HasProperty(string property) => Shader.Has(property) || Contains(property);

    public override bool TryGet(string name, out Vector4 value) =>
        base.TryGet(name, out value) || Shader.TryGetDefault(name, out value);

    public Material Copy()
    {
        var copy = new Material(Shader, Name);
        copy.CopyFrom(this);
        return copy;
    }
}
