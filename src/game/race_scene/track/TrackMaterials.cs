using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>The few materials that all things beside the road share.</summary>
internal sealed class TrackMaterials
{
    private readonly Dictionary<Texture, Material> fronts = [];

    public Material Solid { get; } = new(Shader.Solid, "Street");

    public Material Light { get; } = new(Shader.Light, "Street lights");

    /// <summary>Walls that show a picture of lights.</summary>
    public Material FrontOf(Texture picture)
    {
        if (!fronts.TryGetValue(picture, out var material))
        {
            material = new Material(Shader.Building, picture.Name) { MainTexture = picture };
            fronts[picture] = material;
        }
        return material;
    }
}
