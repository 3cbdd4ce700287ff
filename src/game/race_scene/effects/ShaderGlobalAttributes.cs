using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>What a scene wants of the materials of all cars in it: brightness, shadow and the colour of their rims.</summary>
public sealed class ShaderGlobalAttributes : Component
{
    private static readonly PerRun<ShaderGlobalAttributes?> Live = new(() => null);

    /// <summary>The material values that the attributes go to, by name.</summary>
    public string SceneMatteBrightness = "";
    public string FakeAO = "";
    public string RimColor = "";

    public float attribute1;
    public float attribute2;
    public Color color1;

    public static ShaderGlobalAttributes? instance => Live.Value.IsAlive() ? Live.Value : null;

    public void SetValue(float attrib) => attribute1 = attribute2 = attrib;

    /// <summary>Gives a material those values that it has.</summary>
    public void ApplyTo(Material material)
    {
        if (material.HasProperty(SceneMatteBrightness))
        {
            material.Set(SceneMatteBrightness, attribute1);
        }
        if (material.HasProperty(FakeAO))
        {
            material.Set(FakeAO, attribute2);
        }
        if (material.HasProperty(RimColor))
        {
            material.Set(RimColor, color1);
        }
    }

    protected override void OnCreated() => Live.Value = this;
}
