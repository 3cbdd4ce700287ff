/*
 * Puts the menu scene together from an ordered list of steps, each of which builds some screens
 * and stores them in the fields of a shared MenuControl. Begin creates the camera, the menu and
 * the tutorial pointers that the steps need, so it comes before them. Build runs everything in one
 * go and returns the menu, while FirstParts hands out the same work as separate actions for the
 * caller to run one by one. Both use the same list, so a screen added there reaches both ways of
 * building.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds the menu scene.</summary>
public static class MenuScene
{
    /// <summary>From the camera to behind the panes.</summary>
    private const int TouchDistance = 2000;

    /// <summary>
    /// FirstParts sets this and reads it to hand out its actions only once; Build does not touch
    /// it.
    /// </summary>
    private static readonly PerRun<bool> WasBuilt = new(() => false);

    /// <summary>
    /// Steps run from top to bottom on the same menu, so one that reads a field must stand after
    /// the one that fills it. Steps that need no tutorial pointers ignore the second argument.
    /// </summary>
    private static readonly Action<MenuControl, MenuTutorialItems>[] Screens =
    [
        StandingScreens.AddTo,
        static (menu, pointers) =>
        {
            menu.mapPane = MapScreen.Build(pointers);
            menu.specialRacesWindow = SpecialRacesScreen.Build();
        },
        GarageScreens.AddTo,
        static (menu, _) => DailyScreens.AddTo(menu),
        static (menu, _) =>
        {
            menu.gameEventsPane = GameEventsScreen.Build();
            OfferScreens.AddTo(menu);
            menu.minigamePane = MinigameScreen.Build();
        },
        static (menu, _) =>
        {
            menu.shopPane = ShopScreen.Build();
            // Takes the shop pane, so the shop must be built first.
            menu.tapJoyResearchWindow = TapJoyResearchWindow.Build(menu.shopPane);
            menu.betweenVipWindow = BetweenVipPane.Build();
            menu.vipOfferWindow = VipOfferScreen.Build();
            menu.iapRetendtionWindow = IapRetScreen.Build();
        },
        static (menu, _) =>
        {
            menu.versusPane = VersusScreen.Build();
            menu.socialRewardsPane = SocialRewardsScreen.Build();
            menu.resultsPane = ResultsScreen.Build();
            menu.rankingWindow = RankingScreen.Build(isMultiplayer: false);
            menu.rankingWindowMultiplayer = RankingScreen.Build(isMultiplayer: true);
        },
        static (menu, _) =>
        {
            menu.raterWindow = RaterScreen.Build();
            menu.improvedRaterWindow = RaterScreen.BuildImproved();
            menu.newBar = InfoBarBuilder.Build(hasVersus: true);
            menu.oldBar = InfoBarBuilder.Build(hasVersus: false);
            menu.quitConfirmPopup = QuitPopup.Build(menu);
            menu.lootboxUnpackWindow = LootboxUnpackScreen.Build();
            menu.notifPromptWindow = NotificationsPromptWindow.Build();
            menu.blueprintPreviewGenerator = CarPreviewStage.Build();
            GameSounds.AddMenuAudio(new SceneObject("MenuAudio"));
            // Stands at the end of the last step, so the tools are added to a menu whose screens
            // have all been built.
            if (GameEngine.Options.IsDevelopment)
            {
                MenuTools.AddTo(menu);
            }
        },
    ];

    public static MenuControl Build()
    {
        var (menu, pointers) = Begin();
        foreach (var add in Screens)
        {
            add(menu, pointers);
        }
        return menu;
    }

    /// <summary>Builds the first menu of a run behind the loader, whose picture would stand still for it; later ones take far less time.</summary>
    public static IEnumerable<Action> FirstParts()
    {
        // On a later enumeration the sequence is empty, and the caller has to get its menu from
        // Build.
        if (WasBuilt.Value)
        {
            yield break;
        }
        // As this is an iterator, the flag is set when the caller asks for the first action, not
        // when FirstParts is called, and before anything is built.
        WasBuilt.Value = true;
        // All the actions share these two variables. They stay null until the first action has
        // run, so the actions must be run in the order in which they are handed out.
        MenuControl menu = null!;
        MenuTutorialItems pointers = null!;
        yield return () => (menu, pointers) = Begin();
        foreach (var add in Screens)
        {
            // Each action keeps its own step but reads menu and pointers only when run. With the
            // eight steps above, the caller gets nine actions, the first being Begin.
            yield return () => add(menu, pointers);
        }
    }

    private static (MenuControl Menu, MenuTutorialItems Pointers) Begin()
    {
        var camera = MenuCamera.Create(Palette.Asphalt);
        camera.Object.AddComponent<CameraShaker>();
        // The camera and touch controller are set before the menu is added to its scene object, so
        // they are in place from the moment it becomes a component.
        var menu = new MenuControl
        {
            mainCam = camera,
            touchController = new SceneObject("TouchController").AddComponent(new STouchSCamController { cam = camera, distance = TouchDistance }),
        };
        new SceneObject("MenuControl").AddComponent(menu);
        // Goes on the menu's own scene object, so it has to follow the line that adds the menu to
        // one.
        menu.Object.AddComponent(new OnlineNews(menu));
        var pointers = new SceneObject("Tutorial").AddComponent<MenuTutorialItems>();
        pointers.Object.AddComponent<TutorialGuide>();
        AgentWindow.Build();
        return (menu, pointers);
    }
}
