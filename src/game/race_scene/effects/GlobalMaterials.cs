using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>Keeps materials alive as long as their scene.</summary>
public sealed class GlobalMaterials : Component
{
    public List<Material> baseMaterials = [];
}
