/*
 * Checks how windows, popups and queued offers share taps, the back key and Enter. Add builds a
 * window with one button that writes the window's name to the list pressed, so a test can read
 * what was pressed and in which order. The waits between steps matter: something that has just
 * come up, or a key that has just pressed something, must not cause a further press.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.UI.Tests;

public sealed class WindowTests : MenuFixture
{
    private readonly List<string> pressed = [];

    [Fact]
    public void The_window_opened_last_takes_all_touches_and_the_back_key()
    {
        // The buttons stand 400 apart, so a tap on the news button misses the offer's button.
        // Nothing is pressed, because the window opened last takes the touch.
        var (offer, news) = (Add("offer", -200), Add("news", 200));
        news.Show();
        offer.Show();
        Seconds(1);

        Tap(news.Button);
        Frames(2);
        Assert.Equal([], pressed);
        Tap(offer.Button);
        Frames(2);
        Assert.Equal(["offer"], pressed);

        // The news window is still open; showing it again brings it to the front, so the back key
        // closes it and leaves the offer.
        news.Show();
        Seconds(1);
        PressBackKey();
        Assert.Equal((true, false), (offer.IsActive(), news.IsActive()));
    }

    [Fact]
    public void Offers_come_one_by_one_and_never_over_a_question_or_a_pane_that_belongs_to_something_else()
    {
        var (first, second) = (Add("first", 0), Add("second", 0));
        PopupManager.CreateInfoPopup(null, null, "", "popup_ok");
        Menu.Offers.Add(first.Show);
        // This offer is tied to the race map. It stays hidden even when nothing else is open,
        // until that pane is shown.
        Menu.Offers.Add(second.Show, PaneType.RaceMap);
        Seconds(2);
        Assert.False(Window.IsAnyOpen);

        PressBackKey();
        Seconds(1);
        Assert.Equal((true, false), (first.IsActive(), second.IsActive()));
        PressBackKey();
        Seconds(2);
        Assert.False(Window.IsAnyOpen);

        Menu.ShowPane(PaneType.RaceMap, canBackToPrevious: true);
        Seconds(2);
        Assert.True(second.IsActive());
    }

    [Fact]
    public void Enter_presses_what_leads_on_in_whatever_lies_in_front()
    {
        var window = Add("window", 0);
        window.Show();
        Seconds(1);
        // Enter must choose the orange button, not the refusal that stands before it.
        PopupManager.Ask(new("", "popup_ok", PopupButtonParams.Refuse(), PopupButtonParams.Orange("popup_ok", () => pressed.Add("popup"))));
        Seconds(1);

        PressEnter();
        Assert.Equal(["popup"], pressed);
        // The key that answered the question doesn't press the window behind it in the same breath.
        PressEnter();
        Assert.Equal(["popup"], pressed);
        Seconds(1);
        PressEnter();
        Assert.Equal(["popup", "window"], pressed);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Enter_never_spends_real_money(bool isLookedFor)
    {
        var offer = Add("offer", 0);
        offer.Button.ForMoney();
        offer.Show();
        Seconds(1);
        if (isLookedFor)
        {
            // Down and Tab try to bring the selection to the money button first. Enter must still
            // press nothing, while the tap below shows that the button itself works.
            Hand.Hold(Key.Down);
            Hand.Hold(Key.Tab);
        }
        PressEnter();
        Assert.Empty(pressed);
        Tap(offer.Button);
        Frames(2);
        Assert.Equal(["offer"], pressed);
    }

    [Fact]
    public void What_takes_the_place_of_a_pressed_button_is_not_pressed_along_with_it()
    {
        var (next, race) = (Add("next", 0), Add("race", 0));
        next.Show();
        Seconds(1);
        Tap(next.Button);
        next.Hide();
        race.Show();
        // Both buttons stand in the same place, so a quick second tap would hit the new one. At
        // 0.4 seconds it is still ignored; a second later it counts.
        Seconds(0.4f);
        Tap(race.Button);
        Frames(2);
        Assert.Equal(["next"], pressed);

        Seconds(1);
        Tap(race.Button);
        Frames(2);
        Assert.Equal(["next", "race"], pressed);
    }

    private static void PressEnter()
    {
        // The key is held for two frames and then let go by an empty snapshot, so the next call is
        // a new press and not a longer one.
        Input.Feed(new InputSnapshot { HeldKeys = new KeySet(Key.Enter) });
        Frames(2);
        Input.Feed(new InputSnapshot());
        Frames(3);
    }

    private TestWindow Add(string name, float x)
    {
        var button = Ui.Button(ButtonColor.Orange, name).At(Anchor.Center, x, 0);
        // The window requires its button when it is made, so the button is built first and tied to
        // the window's Press only afterwards.
        var window = Ui.Over(Ui.Surface(Ui.WindowSurface), button).Sized(700, 300).AddWindow(new TestWindow { Button = button });
        window.Pressed = () => pressed.Add(name);
        button.Calls(window.Press);
        return window;
    }

    private sealed class TestWindow : Window, IEscapeBackable
    {
        public required ButtonElement Button { get; init; }

        public Action Pressed { get; set; } = static () => { };

        public void Press() => Pressed();

        public void EscapeButtonAction() => Hide();
    }
}
