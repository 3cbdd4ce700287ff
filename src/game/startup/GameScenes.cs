using VortaRun.Engine;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Core;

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
