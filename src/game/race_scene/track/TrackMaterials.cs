using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>The few materials that all things beside the road share.</summary>
internal sealed class TrackMaterials
{
    public Material Solid { get; } = new(Shader.Solid, "Street");

    public Material Light { get; } = new(Shader.Light, "Street lights");

    public Material Fronts { get; } = new(Shader.Building, "House fronts") { MainTexture = HouseFronts.Windows };

    public Material Shops { get; } = new(Shader.Building, "Shops") { MainTexture = HouseFronts.Shops };
}
