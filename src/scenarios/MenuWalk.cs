using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Scenarios;

/// <summary>Finds the way from one screen of the menu to another, pressing what a hand would press.</summary>
public sealed class MenuWalk(Robot robot)
{
    private const int LongestWay = 20;

    private static MenuControl Menu => MenuControl.instance!;

    private static MapPane Map => (MapPane)Menu.mapPane!;

    /// <summary>The question that is to be answered before anything else.</summary>
    public static Popup? Question => EscapeButtonHandler.backStack[^1] as Popup;

    /// <summary>Opens a screen; one that is open already is left and entered anew. What waits there is left to the caller.</summary>
    public void Enter(PaneType pane)
    {
        var steps = 0;
        do
        {
            robot.Expect($"there is a way to {pane}", steps++ < LongestWay);
            Settle();
            Step(pane);
        }
        while (Menu.GetCurrentPaneType() != pane);
    }

    /// <summary>Walks to a screen and answers whatever opens there; one that is open already is only cleared.</summary>
    public void GoTo(PaneType pane)
    {
        for (var steps = 0; Settle() != pane; steps++)
        {
            robot.Expect($"there is a way to {pane}", steps < LongestWay);
            Step(pane);
        }
    }

    /// <summary>Walks to the map and turns to a tier's page.</summary>
    public void GoToMap(int tier)
    {
        GoTo(PaneType.RaceMap);
        while (Map.raceInfoBar.currentTier != tier)
        {
            var arrow = Map.raceInfoBar.currentTier < tier ? Map.nextTier : Map.previousTier;
            robot.Press(arrow.Object.GetComponentInChildren<IconButton>()!);
            robot.Wait(0.5f);
        }
    }

    /// <summary>Selects a kind of race on a tier's map, so that the button there starts it.</summary>
    public void SelectRace(int tier, MapItem.Type kind)
    {
        GoToMap(tier);
        var page = Map.tiers[tier - 1];
        if (Map.raceInfoBar.currentRaceVariant != page.GetRaceItem(kind)!.raceGroup!.Variant)
        {
            robot.Press(page.GetItem(kind)!.Pin);
        }
        // The map may have something to offer first.
        robot.Wait(0.7f);
        GoTo(PaneType.RaceMap);
    }

    /// <summary>Presses a button of a popup, or else the one that refuses.</summary>
    public void Answer(Popup popup, params ReadOnlySpan<string> answers)
    {
        robot.Wait(0.3f);
        var index = 0;
        foreach (var answer in answers)
        {
            index = Math.Max(index, Array.FindIndex(popup.buttonParams, button => button.labelId == answer));
        }
        robot.Press(popup.buttons[index]);
        robot.Wait(0.2f);
    }

    /// <summary>Presses the button that leads closer to a screen, or goes back.</summary>
    private void Step(PaneType pane)
    {
        if (Menu.GetCurrentPaneType() == PaneType.Results)
        {
            robot.Press("Next");
        }
        else if (FindWay(pane) is { } action)
        {
            robot.Press(action);
        }
        else if (Menu.GetCurrentPaneType() == PaneType.RaceMap && FindPin(pane) is { } pin)
        {
            robot.Press(pin);
        }
        else
        {
            robot.Hold(Key.Escape);
        }
        robot.Wait(0.3f);
    }

    private Action? FindWay(PaneType pane)
    {
        var main = (MainPane)Menu.mainPane!;
        var garage = Menu.garagePane!;
        return (Menu.GetCurrentPaneType(), pane) switch
        {
            (PaneType.Main, PaneType.RaceMap or PaneType.SpecialRacesPane or PaneType.Versus or PaneType.Mechanic) => main.PlayAction,
            (PaneType.Main, PaneType.Garage or PaneType.Blueprints or PaneType.CombiningLootbox) => main.GarageAction,
            (PaneType.Main, PaneType.Upgrades) => main.UpgradesAction,
            (PaneType.Main, PaneType.Customize) => main.CustomizeAction,
            (PaneType.Main, PaneType.CarShop) => main.DealerAction,
            (PaneType.Main, PaneType.Daily) => main.DailyRaceAction,
            (PaneType.Main, PaneType.GameEvents) => main.GameEventsAction,
            (PaneType.Main, PaneType.Minigame) => main.MinigameAction,
            (PaneType.Main, PaneType.SocialRewards) => main.SocialRewardsAction,
            (PaneType.Main, PaneType.Vevarozirediz or PaneType.DailyRewards or PaneType.DailyTasks) => main.DailyAction,
            (PaneType.Main, PaneType.Shop) => InfoBar.instance!.ShopAction,
            (PaneType.Main, PaneType.Profile or PaneType.Options) when !robot.CanPress(main.OptionsAction) => main.ToggleButtonBarAction,
            (PaneType.Main, PaneType.Profile) => main.ProfileAction,
            (PaneType.Main, PaneType.Options) => main.OptionsAction,
            (PaneType.Garage, PaneType.Blueprints) => garage.SubpartBoxesAction,
            (PaneType.Garage, PaneType.CombiningLootbox) => garage.SubpartsAction,
            (PaneType.SpecialRacesPane, PaneType.Versus) => Menu.specialRacesWindow!.VersusAction,
            (PaneType.Vevarozirediz, PaneType.DailyRewards) => FindTabs().GoToDailyRewardsAction,
            (PaneType.Vevarozirediz, PaneType.DailyTasks) => FindTabs().GoToDailyTasksAction,
            _ => null,
        };
    }

    private static DailyTabs FindTabs() => SceneObject.FindFirst<DailyTabs>()!;

    private static Pressable? FindPin(PaneType pane) => pane switch
    {
        PaneType.SpecialRacesPane or PaneType.Versus => FindPin(MapItem.Type.SpecialRaces),
        PaneType.Mechanic => FindPin(MapItem.Type.Mechanic),
        _ => null,
    };

    private static Pressable FindPin(MapItem.Type place) => Map.tiers[Map.raceInfoBar.currentTier - 1].GetItem(place)!.Pin;

    /// <summary>Waits until the player may act, closes what lies over the screen, and tells which one it is.</summary>
    private PaneType? Settle()
    {
        for (var steps = 0; ; steps++)
        {
            robot.Expect($"{EscapeButtonHandler.backStack[^1]} can be closed", steps < LongestWay);
            if (Menu.resultsPane is ResultsPane { skipCollider.IsActiveInHierarchy: true } results)
            {
                robot.Wait(0.3f);
                robot.Press(results.skipCollider.GetComponent<MenuButton>()!);
            }
            robot.WaitUntil("the menu listens", () => MenuControl.InputEnabled || Question != null);
            if (Question is { } popup)
            {
                Answer(popup);
            }
            else if (EscapeButtonHandler.backStack[^1] is RankingWindow ranking)
            {
                // It closes by itself for whoever has skipped the results.
                robot.Wait(4);
                if (ranking.IsActive())
                {
                    robot.Press(ranking.Object.GetComponentInChildren<ButtonElement>()!);
                }
            }
            else if (EscapeButtonHandler.backStack[^1] is LootboxUnpackWindow { isInteractable: false })
            {
                // Each press turns a card.
                robot.PressAt(new(Screen.Width / 2f, Screen.Height / 2f));
                robot.Wait(1);
            }
            else if (EscapeButtonHandler.backStack[^1] is not MenuControl)
            {
                robot.Hold(Key.Escape);
                robot.Wait(0.3f);
            }
            else
            {
                return Menu.GetCurrentPaneType();
            }
        }
    }
}
