/*
 * Registers the loader and the menu under their names, each with the method that builds its
 * objects.
 */
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Core;

/// <summary>All scenes of the game; the first one opens when the program starts.</summary>
public static class GameScenes
{
    public static void Register()
    {
        // Must stay ahead of the menu, since the first scene registered is the one that opens.
        GameEngine.Scenes.Register(new Scene(SceneNames.Loader, BuildLoader));
        GameEngine.Scenes.Register(new Scene(SceneNames.Menu, MenuScene.Build));
    }

    private static void BuildLoader()
    {
        var root = new SceneObject("Loader");
        // Made ahead of the components because its Main child needs it as a parent.
        var bar = new SceneObject("Bar", root.Transform);
        root.AddComponent(new Loader
        {
            waitLabel = new SceneObject("WaitLabel", root.Transform).AddComponent<TextRenderer>(),
            bar = bar.AddComponent(new ProgressBar { mainBar = new SceneObject("Main", bar.Transform).Transform }),
        });
    }
}
