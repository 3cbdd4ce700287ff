using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>All scenes of the game; the first one opens when the program starts.</summary>
public static class GameScenes
{
    public static void Register()
    {
        StartupChain.Register();
        GameSounds.Register();
        GameEngine.Scenes.Register(new Scene(SceneNames.Loader, LoaderScene.Build));
        GameEngine.Scenes.Register(new Scene(SceneNames.Menu, () => MenuScene.Build())
        {
            Prepare = StreetRehearsal.Steps(),
            Parts = MenuScene.FirstParts(),
        });
        RaceScenes.Register();
        DebugScenes.Register();
    }
}
