using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.GamesService;
using VortaRun.Game.Garage;
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceScene;
using VortaRun.Game.Store;
using VortaRun.Game.Versus;

namespace VortaRun.Game.UI;

/// <summary>Builds the menu scene.</summary>
public static class MenuScene
{
    /// <summary>From the camera to behind the panes.</summary>
    private const int TouchDistance = 2000;

    public static MenuControl Build()
    {
        var camera = MenuCamera.Create(Palette.Asphalt);
        camera.Object.AddComponent<CameraShaker>();
        var menu = new MenuControl
        {
            mainCam = camera,
            touchController = new SceneObject("TouchController").AddComponent(new STouchSCamController { cam = camera, distance = TouchDistance }),
        };
        new SceneObject("MenuControl").AddComponent(menu);
        menu.Object.AddComponent(new OnlineNews(menu));
        var pointers = new SceneObject("Tutorial").AddComponent<MenuTutorialItems>();
        pointers.Object.AddComponent<TutorialGuide>();
        AgentWindow.Build();
        StandingScreens.AddTo(menu, pointers);
        menu.mapPane = MapScreen.Build(pointers);
        menu.specialRacesWindow = SpecialRacesScreen.Build();
        GarageScreens.AddTo(menu, pointers);
        DailyScreens.AddTo(menu);
        menu.gameEventsPane = GameEventsScreen.Build();
        OfferScreens.AddTo(menu);
        menu.minigamePane = MinigameScreen.Build();
        menu.shopPane = ShopScreen.Build();
        menu.tapJoyResearchWindow = TapJoyResearchWindow.Build(menu.shopPane);
        menu.betweenVipWindow = BetweenVipPane.Build();
        menu.vipOfferWindow = VipOfferScreen.Build();
        menu.iapRetendtionWindow = IapRetScreen.Build();
        menu.versusPane = VersusScreen.Build();
        menu.socialRewardsPane = SocialRewardsScreen.Build();
        menu.resultsPane = ResultsScreen.Build();
        menu.rankingWindow = RankingScreen.Build(isMultiplayer: false);
        menu.rankingWindowMultiplayer = RankingScreen.Build(isMultiplayer: true);
        menu.raterWindow = RaterScreen.Build();
        menu.improvedRaterWindow = RaterScreen.BuildImproved();
        menu.newBar = InfoBarBuilder.Build(hasVersus: true);
        menu.oldBar = InfoBarBuilder.Build(hasVersus: false);
        menu.quitConfirmPopup = QuitPopup.Build(menu);
        menu.lootboxUnpackWindow = LootboxUnpackScreen.Build();
        menu.notifPromptWindow = NotificationsPromptWindow.Build();
        menu.blueprintPreviewGenerator = CarPreviewStage.Build();
        GameSounds.AddMenuAudio(new SceneObject("MenuAudio"));
        if (GameEngine.Options.IsDevelopment)
        {
            MenuTools.AddTo(menu);
        }
        return menu;
    }
}
