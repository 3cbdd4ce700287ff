using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>What developers find in the menu when the program runs with `--development`.</summary>
public static class MenuTools
{
    public static void AddTo(MenuControl menu)
    {
        new SceneObject("DebugLangButtons").AddComponent<DebugLangButtons>();
        menu.upgradePane!.Object.AddComponent(new UpgradeCards { pane = menu.upgradePane });
        menu.versusPane!.Object.AddComponent(new VersusTools { pane = menu.versusPane });
    }
}
