using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The few materials that all things beside the road share, as long as their track stands.</summary>
internal sealed class GlobalMaterials : Component
{
    private readonly List<Material> baseMaterials = [new(Shader.Solid, "Street"), new(Shader.Light, "Street lights")];

    public Material Solid => baseMaterials[0];

    public Material Light => baseMaterials[1];

    /// <summary>Walls that show a picture of lights.</summary>
    public Material FrontOf(Texture picture)
    {
        var front = baseMaterials.Find(material => material.MainTexture == picture);
        if (front == null)
        {
            front = new Material(Shader.Building, picture.Name) { MainTexture = picture };
            baseMaterials.Add(front);
        }
        return front;
    }
}
