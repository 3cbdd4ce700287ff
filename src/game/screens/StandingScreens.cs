using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Puts into the menu scene what belongs to no single feature: the hub, the settings, the player's profile.</summary>
public static class StandingScreens
{
    public static void AddTo(MenuControl menu, MenuTutorialItems pointers)
    {
        var cloud = new SceneObject("CloudSave").AddComponent<LoadingSavingToGoogle>();
        menu.loadingSavingToGoogle = cloud;
        menu.mainPane = MainScreen.Build(cloud, pointers);
        menu.optionsPane = OptionsScreen.Build(cloud);
        menu.profilePane = ProfileScreen.Build();
        menu.initialNameWindow = NameScreen.Build();
        menu.creditsWindow = CreditsWindow.Build();
        menu.levelPopup = LevelScreen.Build();
    }
}
