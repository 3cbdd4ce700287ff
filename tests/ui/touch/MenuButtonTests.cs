/*
 * Checks when a press on a menu button acts, and that a press which does not act leaves no trace.
 * The constructor gives the main pane's button a TestRoller and a TestFlash, which record holding,
 * dragging and highlight, while the TestPane counts the actions. Tests press and release at the
 * button's point and then step some frames, because the action follows the release. The last test
 * turns from the menu's touch controller to the dispatcher for MultiTouchable buttons.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.UI.Tests;

public sealed class MenuButtonTests : MenuFixture
{
    private readonly TestRoller roller = new();
    private readonly TestFlash flash;
    private readonly TestPane pane;

    public MenuButtonTests()
    {
        pane = Pane(PaneType.Main);
        // The roller stands in for the list around the button, so tests can see whether the button
        // has passed its touches on and let go again.
        pane.Button.roller = roller;
        flash = pane.Button.Object.AddComponent<TestFlash>();
    }

    [Fact]
    public void A_short_press_acts_once_after_the_release()
    {
        var point = PointOf(pane.Button);
        // Thirty frames still count as a short press; the theory below shows that 2.5 seconds do
        // not.
        Press(point, frames: 30);
        Assert.Equal(0, pane.Presses);
        Assert.True(flash.IsLit);

        Release(point);
        Frames(2);
        Assert.Equal(1, pane.Presses);
        Assert.False(flash.IsLit);
    }

    /// <summary>
    /// Every case begins with a good press, disturbs it in one way and ends with the same release.
    /// Not acting is half of the rule: a highlight left lit or a roller left held would outlast the
    /// touch.
    /// </summary>
    [Theory]
    [InlineData("held for 2.5 seconds")]
    [InlineData("wandering")]
    [InlineData("released while a pane changes")]
    [InlineData("switched off while held")]
    [InlineData("forbidden by the tutorial")]
    [InlineData("covered by a question")]
    [InlineData("covered by the question whether to leave")]
    [InlineData("covered by a window that the back key doesn't close")]
    public void A_press_that_does_not_count_still_lets_go_of_list_and_highlight(string kind)
    {
        var point = PointOf(pane.Button);
        Press(point);
        switch (kind)
        {
            case "held for 2.5 seconds":
                Seconds(2.5f);
                break;
            case "wandering":
                // Straying 101 units spoils the press for good; coming back to the button before
                // the release does not mend it.
                Press(point + new Vector2(0, 101));
                Press(point);
                break;
            case "released while a pane changes":
                // Input stays off during the release, so the button has to clean up without the
                // usual end of a press.
                SetInputEnabled(false);
                break;
            case "switched off while held":
                pane.Button.IsEnabled = false;
                break;
            case "covered by a question":
                PopupManager.Say("agent", new Question("", "popup_one_time", PopupButtonParams.Green("popup_ok")));
                break;
            case "covered by the question whether to leave":
                Menu.GoBack();
                break;
            case "covered by a window that the back key doesn't close":
                Ui.Space(300, 200).AddWindow(new SilentWindow()).Show();
                break;
            default:
                // The tutorial now allows just "race", which is not this button's action. As the
                // default branch, this also catches a misspelt kind.
                TutorialManager.Instance.ChangeStep(TutorialStep.ZoneRace);
                TutorialManager.Instance.possibleActions = ["race"];
                break;
        }
        Release(point);
        Frames(2);

        Assert.Equal(0, pane.Presses);
        Assert.False(flash.IsLit);
        Assert.False(roller.isHeld);
    }

    [Fact]
    public void A_press_begun_while_input_was_off_does_nothing()
    {
        var point = PointOf(pane.Button);
        SetInputEnabled(false);
        // The button misses the beginning of this touch. The release arrives with input on again,
        // but without a press that began on the button it must not act.
        Press(point);
        SetInputEnabled(true);
        Release(point);
        Frames(2);

        Assert.Equal(0, pane.Presses);
        Assert.False(flash.IsLit);
    }

    [Fact]
    public void A_drag_on_a_button_scrolls_its_list()
    {
        var point = PointOf(pane.Button);
        Press(point);
        Press(point + new Vector2(50, 0));
        Press(point + new Vector2(600, 0));

        Assert.True(roller.isHeld);
        // Way is measured from where the press began, so it is 600 and not the last step of 550.
        // The comparison allows for one decimal place.
        Assert.Equal(600, roller.Way.X, 1);
    }

    [Fact]
    public void Offers_may_override_the_tutorial()
    {
        TutorialManager.Instance.ChangeStep(TutorialStep.ZoneRace);
        TutorialManager.Instance.possibleActions = ["race"];
        // The tutorial forbids the action just as in the theory above; this flag alone makes the
        // tap count.
        MenuControl.canOverride = true;

        Tap(pane.Button);
        Frames(1);

        Assert.Equal(1, pane.Presses);
    }

    [Fact]
    public void A_cover_keeps_touches_from_the_button_behind_it()
    {
        // The cover has a collider but nothing that reacts to touches. Lying in front is enough to
        // keep them from the button.
        var cover = new SceneObject("cover").AddComponent(new BoxCollider { Size = new Vector3(300, 300, 1) });
        cover.Transform.Position = new Vector3(0, 0, -50);
        Tap(pane.Button);
        Frames(1);
        Assert.Equal(0, pane.Presses);

        // The first cover has to go before the second is tried, or the next zero would prove
        // nothing about the canvas.
        cover.Object.SetActive(false);
        var canvas = new SceneObject("canvas").AddComponent(new PointerTarget { Area = new Rect(-50, -50, 100, 100) });
        Tap(pane.Button);
        Frames(1);
        Assert.Equal(0, pane.Presses);

        canvas.Object.SetActive(false);
        // With both covers off the same tap works, which shows that they were what stopped it.
        Tap(pane.Button);
        Frames(1);
        Assert.Equal(1, pane.Presses);
    }

    [Fact]
    public void Fingers_hold_race_buttons_independently_until_touch_is_switched_off()
    {
        // Switches the menu's own controller off, so that the new dispatcher handles the touches.
        Menu.touchController!.Toggle(false);
        var dispatcher = new SceneObject("race touch").AddComponent(new MTouchSCamController { cam = Menu.mainCam, distance = 2000 });
        var (throttle, nitro) = (AddHold(-300), AddHold(300));
        // Lets the Up key act as a finger on the throttle, which gives the test a second touch
        // beside the pointer.
        Input.MapKeys(10, new KeySet(Key.Up), () => PointOf(throttle));
        Frames(1);

        Input.Feed(new InputSnapshot { Pointer = PointOf(nitro), IsPointerDown = true, HeldKeys = new KeySet(Key.Up) });
        Frames(2);
        Assert.True(throttle.IsHeld && nitro.IsHeld);

        // The key is let go, so the throttle is released. The pointer slides onto the throttle but
        // still belongs to nitro, where it began: it keeps that held and does not press the
        // throttle.
        Input.Feed(new InputSnapshot { Pointer = PointOf(throttle), IsPointerDown = true });
        Frames(1);
        Assert.False(throttle.IsHeld);
        Assert.True(nitro.IsHeld);

        dispatcher.Toggle(false);
        // No frame runs in between, so Toggle itself must lift the remaining touch. It passes the
        // zero position to OnTouchUp.
        Assert.False(nitro.IsHeld);
        Assert.Equal(Vector2.Zero, nitro.LastPosition);
    }

    private static HoldButton AddHold(float x)
    {
        var button = new SceneObject("hold").AddComponent<HoldButton>();
        button.Transform.Position = new Vector3(x, 0, -100);
        // The buttons stand at -300 and 300 and are 100 wide, so one touch cannot meet both.
        button.Object.AddComponent(new BoxCollider { Size = new Vector3(100, 100, 1) });
        return button;
    }

    /// <summary>
    /// Does not implement IEscapeBackable, which is what sets it apart from windows that the back
    /// key closes.
    /// </summary>
    private sealed class SilentWindow : Window;

    private sealed class HoldButton : MultiTouchable
    {
        public bool IsHeld { get; private set; }

        public Vector2 LastPosition { get; private set; }

        public override void OnTouchDown(Vector2 position) => IsHeld = true;

        public override void OnTouchUp(Vector2 position) => (IsHeld, LastPosition) = (false, position);
    }

    private sealed class TestRoller : HorizontalRoller
    {
        private Vector2 begin;

        public Vector2 Way { get; private set; }

        public override void Pressed(Vector2 touchPoint)
        {
            // The tests read isHeld, which this class does not set itself, so the call to the base
            // must stay.
            base.Pressed(touchPoint);
            begin = touchPoint;
        }

        /// <summary>
        /// Leaves out the base call and just records the way from the beginning of the press.
        /// </summary>
        public override void Dragged(Vector2 touchPoint) => Way = touchPoint - begin;
    }

    private sealed class TestFlash : MenuButtonFlashBase
    {
        public bool IsLit { get; private set; }

        public override void OnPress() => IsLit = true;

        public override void OnRelease() => IsLit = false;
    }
}
