/*
 * Registers the scenes, templates and screens of a race with the engine; the map scenes are only
 * built when their callbacks run.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Everything by which the game finds its way into a race and out of it.</summary>
public static class RaceScenes
{
    public static void Register()
    {
        var scenes = GameEngine.Scenes;
        scenes.Register(new Scene(SceneNames.Interscene, () => { }));
        scenes.Register(new Scene(SceneNames.AfterBoss, AfterBossScreen.Build));
        for (var mapTier = 1; mapTier <= MapScenes.Count; mapTier++)
        {
            // A for loop has one variable for all rounds, so without this copy every callback
            // would build tier Count + 1.
            var tier = mapTier;
            scenes.Register(new Scene(MapScenes.GetName(tier), () => MapScene.Build(tier)));
        }
        CarModelAnimation.RegisterTemplate();
        CarEffects.RegisterTemplate();
        MapReflections.Register();
        RaceLoaderScreens.Register();
        FinishedScreen.Register();
    }
}
