using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;
using VortaRun.UI;

namespace VortaRun.Tests;

/// <summary>The menu of a player beyond the tutorial, with the game's own content, pressed through the real input.</summary>
public abstract class CareerScreensFixture : GameFixture
{
    protected const string FirstCar = "1";

    protected CareerScreensFixture() => StartGame();

    protected static MenuControl Menu => MenuControl.instance!;

    protected static MenuWalk Walk => new(Hand);

    protected static MapPane Map => (MapPane)Menu.mapPane!;

    protected static RaceManager Races => RaceManager.Instance;

    protected static CarManager Garage => CarManager.Instance;

    protected static PlayerCar Car => Garage.CurrentPlayerCar!;

    protected static RaceTier Tier(int tier) => Races.GetTierData(tier);

    protected static string Stack => string.Join(' ', Menu.paneStack.Select(pane => pane.type));

    protected static Popup? TopPopup => SceneObject.FindFirst<Popup>();

    /// <summary>Ends the process in one of three ways and starts it anew.</summary>
    protected void StartAgain(bool isKilled)
    {
        if (isKilled)
        {
            RestartAfterKill();
        }
        else
        {
            Restart();
        }
        StartGame();
    }

    protected static void OpenMenu()
    {
        GameEngine.Scenes.Load(SceneNames.Menu);
        Seconds(1.5f);
    }

    /// <summary>Presses the way from the main screen to another one.</summary>
    protected static void Open(PaneType pane)
    {
        Walk.Enter(pane);
        Seconds(0.5f);
    }

    /// <summary>Leaves the screen for the shop by the top bar, and comes back.</summary>
    protected static void GoShopping()
    {
        Hand.Press(InfoBar.instance!.ShopAction);
        Seconds(1);
        Hand.Hold(Key.Escape);
        Seconds(1);
    }

    /// <summary>Lets the operators publish another remote value.</summary>
    protected static void SetRemote(string key, string value)
    {
        Hosted.StandIns.RemoteConfiguration.Published[key] = value;
        Hosted.RemoteConfiguration.FetchAndActivate();
        Frames(3);
    }

    protected static void OpenMap() => Open(PaneType.RaceMap);

    /// <summary>Presses the middle of what can be touched, after the moment that a hand takes.</summary>
    protected static void Tap(Component item) => Hand.Press(item);

    /// <summary>Presses the button of a screen that does something, found by the name of that.</summary>
    protected static void Tap(Component screen, string method) =>
        Tap(screen.Object.GetComponentsInChildren<MenuButton>().First(button => button.methodToCall == method));

    /// <summary>Presses an arrow of a cycler.</summary>
    protected static void TapArrow(Picture arrow) => Tap(arrow.Object.GetComponentInParent<IconButton>()!);

    /// <summary>Opens the shop's page of boxes.</summary>
    protected static void OpenBoxes()
    {
        Open(PaneType.Shop);
        Hand.Press(Menu.shopPane!.ShowLootboxAction);
        Seconds(0.5f);
    }

    /// <summary>Turns the pages of a shelf in the shop until a card can be pressed.</summary>
    protected static void TapCard(ShopShelf shelf, Action card)
    {
        while (!Hand.CanPress(card))
        {
            Hand.Press(shelf.TurnOn);
            Seconds(0.5f);
        }
        Hand.Press(card);
    }

    protected static void Swipe(System.Numerics.Vector2 from, System.Numerics.Vector2 to)
    {
        Input.Feed(new InputSnapshot { Pointer = from, IsPointerDown = true });
        Frames(2);
        Input.Feed(new InputSnapshot { Pointer = to, IsPointerDown = true });
        Frames(2);
        Input.Feed(new InputSnapshot { Pointer = to });
        Frames(3);
    }

    protected static void TapPin(MapItem.Type type, int tier = 1) => Tap(Map.tiers[tier - 1].GetItem(type)!.Pin);

    protected static void Answer(string labelId)
    {
        var popup = TopPopup!;
        Seconds(0.5f);
        Tap(popup.buttons.Find(button => popup.buttonParams[button.buttonIndex].labelId == labelId)!);
        Frames(2);
    }

    /// <summary>Starts a race of the map, be it hopeless.</summary>
    protected static void Go(RaceData race) => Go(race.Variant, race.Tier);

    protected static void Go(RaceVariant kind, int tier = 1)
    {
        TryRace(kind, tier);
        RaceAnyway();
    }

    /// <summary>Presses the map's button for a race, whatever then stands in its way.</summary>
    protected static void TryRace(RaceVariant kind, int tier = 1)
    {
        Walk.SelectRace(tier, MapItem.GetType(kind));
        Hand.Press(Map.RaceAction);
    }

    /// <summary>Insists on a race that is said to be hopeless.</summary>
    protected static void RaceAnyway()
    {
        if (TopPopup != null)
        {
            Answer("popup_race_impossible_race_anyway");
        }
    }

    /// <summary>Has one live event published, and opens its races.</summary>
    protected static GameEventDetails OpenEvent(string id)
    {
        LiveEventScenario.Publish(id);
        GameSessionInfo.wasVersionChecked = true;
        Open(PaneType.GameEvents);
        Seconds(2);
        Tap(SceneObject.FindFirst<GameEventItem>()!.card);
        Frames(5);
        return ((GameEventsPane)Menu.gameEventsPane!).detailsGroup;
    }

    /// <summary>Comes back from the race that has just been started, without driving it.</summary>
    protected static void FinishRace(bool hasWon = true, string scene = SceneNames.Menu)
    {
        if (MenuControl.instance is { IsPreparingForSceneChange: true })
        {
            while (RaceLoader.instance == null)
            {
                Frames(1);
            }
            RaceLoader.instance.Object.Destroy();
        }
        Race.current!.playerResult = new Race.Result { timeMillis = hasWon ? 10000 : 12000, perfectShifts = 2, perfectStart = true };
        Race.current.opponentResult = new Race.Result { timeMillis = 11000 };
        GameEngine.Scenes.Load(scene);
        Seconds(1.5f);
    }

    protected override void RegisterResources() => ContentRecords.RegisterBuiltIn(GameEngine.Resources);

    protected void StartGame()
    {
        UiResources.Register(Path.Combine(AppContext.BaseDirectory, "assets"));
        RaceScenes.Register();
        GameEngine.Scenes.Register(new Scene(SceneNames.Menu, () => MenuScene.Build()));
        StartManagers();
        if (!Garage.PlayerHasAnyCars)
        {
            Garage.AwardCar(FirstCar);
            Garage.CurrentPlayerCarId = FirstCar;
        }
        OpenMenu();
        // The daily race asks for the last fuel; where that matters, a test opens it.
        Races.GetDailyRaceGroup().isUnlocked = false;
        LogLines.Clear();
    }
}
