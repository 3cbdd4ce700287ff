using VortaRun.Engine;

namespace VortaRun.Game.RaceScene;

/// <summary>Names groups of objects that never move and may be drawn as one; the renderer gains nothing by that.</summary>
public sealed class MeshCollector : Component
{
    public List<ListData> go = [];

    /// <summary>Objects that belong together.</summary>
    public sealed record ListData(List<SceneObject> go);
}
