using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Holds the loaded database in the scene, where it can be looked at while the game runs.</summary>
public sealed class GameDataViewer : Component
{
    public GameData? data;

    public static void Show(GameData data)
    {
        var viewer = PersistentAnchor.Get().Object.GetComponentInChildren<GameDataViewer>(includeInactive: true);
        if (viewer == null)
        {
            viewer = new SceneObject(nameof(GameDataViewer)).AddComponent<GameDataViewer>();
            viewer.Transform.SetParent(PersistentAnchor.Get());
        }
        viewer.data = data;
    }
}
