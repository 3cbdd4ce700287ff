/*
 * Drives the menu with taps, the back key and direct calls, then checks which panes lie on the
 * stack, what is active and whether input is on. The stack is read as pane names joined by spaces,
 * lowest first, and a test begins with the main pane alone. A change of pane takes time, so tests
 * run the game for half a second before they look at the outcome, mostly through Go. Popups and
 * windows are checked straight after the key that closes them.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.UI.Tests;

public sealed class MenuNavigationTests : MenuFixture
{
    [Fact]
    public void Buttons_and_the_back_key_lead_through_the_panes()
    {
        Pane(PaneType.Main).Button.SetAction(Pane(PaneType.Main).GoToGarage);

        Tap(Pane(PaneType.Main).Button);
        // Two frames let the tap push the garage but don't finish the change. Input is still off
        // then, so the back key that follows must be ignored and leave the stack as it is.
        Frames(2);
        Assert.Equal("Main Garage", Stack);
        Assert.False(MenuControl.InputEnabled);
        PressBackKey();
        Assert.Equal("Main Garage", Stack);

        // By now the change is over: input is back and only the garage of the two panes is active.
        // An InitCount of 1 shows that the whole change initialised it once.
        Seconds(0.5f);
        Assert.True(MenuControl.InputEnabled);
        Assert.True(Pane(PaneType.Garage).Object.IsActive);
        Assert.False(Pane(PaneType.Main).Object.IsActive);
        Assert.Equal(1, Pane(PaneType.Garage).InitCount);

        PressBackKey();
        Seconds(0.5f);
        Assert.Equal("Main", Stack);
        Assert.True(Pane(PaneType.Main).Object.IsActive);
    }

    [Fact]
    public void The_stack_holds_each_pane_once_and_keeps_the_main_pane_below()
    {
        Go(() => Menu.ShowPane(PaneType.Garage, true));
        Go(() => Menu.ShowPane(PaneType.RaceMap, true));
        // The garage is already on the stack, so it moves to the top instead of being added again:
        // "Main Garage RaceMap" becomes "Main RaceMap Garage".
        Go(() => Menu.ShowPane(PaneType.Garage, true));
        Assert.Equal("Main RaceMap Garage", Stack);

        // With false the pane being left gives up its place: Garage goes, Options takes over, and
        // RaceMap below is untouched.
        Go(() => Menu.ShowPane(PaneType.Options, false));
        Assert.Equal("Main RaceMap Options", Stack);

        // Options lies on top and stays despite the call, while RaceMap, which lies below it, is
        // taken out.
        Menu.RemovePane(PaneType.Options);
        Menu.RemovePane(PaneType.RaceMap);
        Assert.Equal("Main Options", Stack);

        // RaceMap is no longer on the stack, yet going back to it opens it: Options is dropped and
        // RaceMap lands right above Main.
        Go(() => Menu.GoBackTo(PaneType.RaceMap));
        Assert.Equal("Main RaceMap", Stack);
        Assert.Equal(PaneType.RaceMap, SceneObject.FindFirst<TestPane>()!.type);
    }

    [Fact]
    public void The_main_pane_is_always_the_last_on_the_way_back()
    {
        Go(() => Menu.ShowPane(PaneType.RaceMap, true));
        Go(() => Menu.ShowPane(PaneType.Garage, true));
        Go(() => Menu.GoBackTo(PaneType.Main));
        Assert.Equal("Main", Stack);

        // Main survives even though false was passed; any other pane would have been replaced
        // here.
        Go(() => Menu.ShowPane(PaneType.Options, false));
        Go(() => Menu.ShowPane(PaneType.RaceMap, true));
        Assert.Equal("Main Options RaceMap", Stack);
        // Showing Main clears everything above it, even when the call asks to keep a way back.
        Go(() => Menu.ShowPane(PaneType.Main, true));
        Assert.Equal("Main", Stack);
    }

    [Fact]
    public void A_change_of_the_bar_leaves_the_way_back_open()
    {
        Go(Menu.ShowGarage);
        // The bar is worked out anew while the garage is open. The back button has to remain,
        // because Main still lies below.
        VersusManager.Instance.modeEnabled = false;
        Menu.RefreshTopBarVisibility();
        Assert.True(InfoBar.instance!.backButton.IsActiveInHierarchy);
    }

    [Fact]
    public void A_pane_may_refuse_to_close()
    {
        Go(Menu.ShowGarage);
        Pane(PaneType.Garage).Refuses = true;

        // Going back asks the garage first. Its refusal keeps it on the stack, and input must be
        // on again afterwards or the player would be stuck.
        Go(Menu.GoBack);

        Assert.Equal("Main Garage", Stack);
        Assert.True(Pane(PaneType.Garage).WasAskedToPrepare);
        Assert.True(MenuControl.InputEnabled);
    }

    /// <summary>
    /// The name of the step serves twice: it tells the garage where to fail, and it is looked for
    /// in the error that must be logged.
    /// </summary>
    [Theory]
    [InlineData(nameof(TestPane.WillShow))]
    [InlineData(nameof(TestPane.StartShow))]
    [InlineData(nameof(TestPane.ShowFinished))]
    [InlineData(nameof(TestPane.CanHide))]
    [InlineData(nameof(TestPane.PrepareToHide))]
    [InlineData(nameof(TestPane.WillHide))]
    [InlineData(nameof(TestPane.StartHide))]
    [InlineData(nameof(TestPane.HideFinished))]
    public void A_pane_that_fails_costs_only_itself(string step)
    {
        var garage = Pane(PaneType.Garage);
        garage.FailingStep = step;
        // In these two cases the garage would also refuse to close. The stack must still end at
        // "Main", so a refusal doesn't hold a pane that failed in one of these steps.
        garage.Refuses = step is nameof(TestPane.WillShow) or nameof(TestPane.PrepareToHide);

        Go(Menu.ShowGarage);
        Assert.Equal("Main Garage", Stack);
        PressBackKey();
        Seconds(0.5f);

        Assert.True(HasLogged(LogLevel.Error, $"{step} fails"));
        Assert.Equal("Main", Stack);
        // A counted press on the main pane proves that the failure didn't leave input switched
        // off.
        Tap(Pane(PaneType.Main).Button);
        Frames(1);
        Assert.Equal(1, Pane(PaneType.Main).Presses);
    }

    [Fact]
    public void A_popup_closes_though_its_answer_fails()
    {
        // The answer throws when the button is tapped. The error has to reach the log, and the
        // popup must be gone all the same.
        PopupManager.CreateInfoPopup(static () => throw new InvalidOperationException("the answer fails"), null, "", "popup_ok");
        Seconds(0.5f);
        Tap(ButtonOf(TopPopup, "popup_ok"));
        Frames(1);

        Assert.True(HasLogged(LogLevel.Error, "the answer fails"));
        Assert.False(PopupManager.HasActivePopups());
    }

    [Fact]
    public void The_back_key_closes_what_opened_last_and_asks_before_quitting()
    {
        Go(Menu.ShowGarage);
        var window = new SceneObject("window").AddComponent<TestWindow>();
        window.Show();
        PopupManager.CreateInfoPopup(null, null, "", "popup_ok");

        // Garage, window and popup were opened in this order, and each press closes just one of
        // them, the latest first. Only when Main is alone does the key bring up the quit question.
        PressBackKey();
        Assert.False(PopupManager.HasActivePopups());
        Assert.True(window.IsActive());

        PressBackKey();
        Assert.False(window.IsActive());
        Assert.Equal("Main Garage", Stack);

        PressBackKey();
        Seconds(0.5f);
        Assert.Equal("Main", Stack);

        var quitPopup = Menu.quitConfirmPopup!;
        // The quit question moves the main camera while it is up. The position is noted here
        // because closing the question must restore exactly the same one.
        var still = Menu.mainCam!.Transform.Position;
        PressBackKey();
        Assert.True(quitPopup.IsActive);
        Assert.NotEqual(still, Menu.mainCam.Transform.Position);

        Seconds(1);
        PressBackKey();
        Assert.False(quitPopup.IsActive);
        Assert.Equal(still, Menu.mainCam.Transform.Position);
    }

    [Fact]
    public void The_tutorial_can_forbid_the_back_key_in_the_menu_only()
    {
        Go(Menu.ShowGarage);
        TutorialManager.Instance.ChangeStep(TutorialStep.ZoneRace);
        // Only "race" is allowed, so the back key may not leave the garage. The first press still
        // closes the popup; the second one reaches the menu and changes nothing.
        TutorialManager.Instance.possibleActions = ["race"];
        PopupManager.CreateInfoPopup(null, null, "", "popup_ok");

        PressBackKey();
        Assert.False(PopupManager.HasActivePopups());
        PressBackKey();
        Assert.Equal("Main Garage", Stack);
    }

    [Fact]
    public void Quitting_saves_and_ends_the_game()
    {
        SaveManager.Instance.SetString("note", "kept");
        PressBackKey();
        Seconds(0.2f);

        // The button is found by the name of the method it calls. Single makes the test fail if
        // there is none or more than one.
        var quit = Menu.quitConfirmPopup!.GetComponentsInChildren<MenuButton>()
            .Single(button => button.methodToCall == nameof(MenuControl.QuitConfirmedAction));
        Seconds(0.3f);
        Tap(quit);
        Frames(1);

        Assert.True(GameEngine.QuitRequested);
        // The note has to come back through Load after the restart, so it must have been written
        // before the game ended.
        RestartAfterKill();
        SaveManager.Instance.Load();
        Assert.Equal("kept", SaveManager.Instance.GetString("note"));
    }

    [Fact]
    public void Nothing_of_the_old_menu_blocks_the_new_one()
    {
        // Two popups are left open, one over the other, and the scene change then forbids new
        // ones. Opening the menu again must remove both and lift the ban.
        PopupManager.CreateInfoPopup(null, null, "", "popup_ok");
        PopupManager.CreateInfoPopup(null, null, "", "popup_ok");
        Menu.PrepareForSceneChange();
        Assert.False(PopupManager.CanShowPopups());

        OpenMenu();

        Assert.False(PopupManager.HasActivePopups());
        Assert.True(PopupManager.CanShowPopups());
        // A tap and then the back key must reach the new menu, so nothing left over may catch
        // them.
        Tap(Pane(PaneType.Main).Button);
        Frames(1);
        Assert.Equal(1, Pane(PaneType.Main).Presses);
        PressBackKey();
        Assert.True(Menu.quitConfirmPopup!.IsActive);
    }

    /// <summary>
    /// Starts a change of pane and waits until it is through. RemovePane is called without it,
    /// since its effect on the stack is checked at once.
    /// </summary>
    private static void Go(Action way)
    {
        way();
        Seconds(0.5f);
    }

    private sealed class TestWindow : Window, IEscapeBackable
    {
        public void EscapeButtonAction() => Hide();
    }
}
