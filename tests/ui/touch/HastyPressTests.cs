/*
 * Checks that somebody clicking on in one place does not by accident press a button that appears
 * there, while a deliberate click still works. Open shows one of several kinds of window, AddOffer
 * builds the plain ones, and their accepting buttons end in a callback that raises the answers
 * counter. The tests vary the pause between clicks, the kind of window and the use of keys, then
 * compare that counter.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Scenarios;
using VortaRun.Services;

namespace VortaRun.UI.Tests;

/// <summary>A hand that clicks on in one place while something else comes under it.</summary>
public sealed class HastyPressTests : MenuFixture
{
    /// <summary>
    /// The theory finds its button by this text, so it must also be what "popup_ok" shows on the
    /// screen.
    /// </summary>
    private const string Words = "OK";

    /// <summary>
    /// xUnit makes a new instance for each case, but one case runs through three pauses, so the
    /// loop sets this back itself.
    /// </summary>
    private int answers;

    private static Vector2 Middle => new Vector2(Screen.Width, Screen.Height) / 2;

    [Theory]
    [InlineData("an offer", false)]
    [InlineData("a question", false)]
    [InlineData("a service", false)]
    [InlineData("some news", true)]
    [InlineData("what somebody says", true)]
    [InlineData("a way on", true)]
    public void Clicking_on_leads_on_but_binds_nobody(string next, bool leadsOn)
    {
        // A first opening serves to learn where the button lies. Single fails unless exactly one
        // button bears the words, and Escape then closes the window unanswered.
        Open(next);
        Seconds(0.5f);
        var place = Eyes.FindButtons().Single(sight => sight.Words == Words).Point;
        Hand.Hold(Key.Escape);
        Seconds(1);
        // Makes the pane's button so large that the place has something to click while no window
        // is open.
        Pane(PaneType.Main).Button.GetComponent<BoxCollider>()!.Size = new Vector3(4000, 2000, 1);

        foreach (var pause in new[] { 0.15f, 0.3f, 0.45f })
        {
            answers = 0;
            // This click comes before the window opens, so those that follow are a continued
            // series and not a fresh start.
            Hand.PressAt(place);
            Open(next);
            Click(place, pause, times: 1);
            // The first click after opening, 0.45 seconds later at most, does not count even in a
            // window that merely leads on.
            Assert.Equal(0, answers);
            Click(place, pause, times: 9);
            // With a pause of 0.45 the tenth click falls 4.5 seconds after opening and still binds
            // nobody, since the series never rested. A window that leads on is answered once and
            // is then gone, so further clicks add nothing.
            Assert.Equal(leadsOn ? 1 : 0, answers);

            // After a rest of a second one click answers the binding window. Where the window has
            // already gone the counter stays at 1.
            Seconds(1);
            Hand.PressAt(place);
            Assert.Equal(1, answers);
            Seconds(1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_button_that_was_away_is_another_one(bool withKey)
    {
        var bet = AddOffer(Ui.Button(ButtonColor.Orange, Words));
        bet.Show();
        Seconds(1);
        // The first of the five presses accepts and hides the offer; the other four find it gone.
        // Shown again, the same button must ignore nine more presses 0.3 seconds apart, which
        // leaves the total at 1.
        PressOn(times: 5);
        bet.Show();
        PressOn(times: 9);
        Assert.Equal(1, answers);

        void PressOn(int times)
        {
            for (var i = 0; i < times; i++)
            {
                if (withKey)
                {
                    Hand.Hold(Key.Enter);
                }
                else
                {
                    Hand.PressAt(Middle);
                }
                Seconds(0.3f);
            }
        }
    }

    [Fact]
    public void A_button_pressed_as_it_appears_is_pressed_by_the_next_click()
    {
        AddOffer(Ui.Button(ButtonColor.Orange, Words)).Show();
        // Nothing was clicked before the window came. The click at 0.1 seconds is lost, but the
        // one at 0.4 seconds counts.
        Click(Middle, 0.1f, times: 1);
        Assert.Equal(0, answers);
        Click(Middle, 0.3f, times: 1);
        Assert.Equal(1, answers);
    }

    [Fact]
    public void A_button_chosen_with_keys_can_be_pressed_at_once()
    {
        var (less, bet) = (Ui.Button(ButtonColor.Grey, "-").At(Anchor.Left), Ui.Button(ButtonColor.Orange, Words).At(Anchor.Right));
        var offer = AddOffer(bet, less);
        // Wait does nothing, so pressing this button leaves the offer open for the other one. It
        // can be wired only now, since the method belongs to the window.
        less.Calls(offer.Wait);
        offer.Show();
        Seconds(1);
        Hand.Hold(Key.Left);
        Hand.Hold(Key.Enter);
        Hand.Hold(Key.Right);
        // Follows the first Enter without a rest, yet counts, because the arrow key has chosen
        // another button in between.
        Hand.Hold(Key.Enter);
        Assert.Equal(1, answers);
    }

    private static void Click(Vector2 place, float pause, int times)
    {
        // The pause comes before the press, so the first click falls that long after whatever the
        // caller did last.
        for (var i = 0; i < times; i++)
        {
            Seconds(pause);
            Hand.PressAt(place);
        }
    }

    private void Open(string kind)
    {
        switch (kind)
        {
            case "an offer":
                AddOffer(Ui.Button(ButtonColor.Orange, Words)).Show();
                break;
            case "a way on":
                AddOffer(Ui.Button(ButtonColor.Orange, Words).LeadingOn()).Show();
                break;
            case "some news":
                PopupManager.Ask(new Question("", "popup_one_time", PopupButtonParams.Green("popup_ok", Answer)));
                break;
            case "what somebody says":
                PopupManager.Ask(new Question("", "popup_one_time", PopupButtonParams.Orange("popup_ok", Answer)));
                break;
            case "a question":
                // Differs from "some news" in the refusing button, and that choice is what makes a
                // hasty click binding.
                PopupManager.Ask(new Question("", "popup_one_time", PopupButtonParams.Green("popup_ok", Answer), PopupButtonParams.Refuse()));
                break;
            // Takes "a service", but also a misspelt kind, so new cases need their own label. The
            // callback counts accepted answers alone.
            default:
                ServiceDialog.Open(new ServiceScreen("", "") { Accept = Words }, given => answers += given.Accepted ? 1 : 0);
                break;
        }
    }

    private void Answer() => answers++;

    private Offer AddOffer(ButtonElement button, params Element[] others)
    {
        var window = Ui.Over([Ui.Surface(Ui.WindowSurface), button, .. others]).Sized(700, 300).AddWindow(new Offer { Answered = Answer });
        // The button has to exist before the window that holds it, so its action is attached
        // afterwards.
        button.Calls(window.Accept);
        return window;
    }

    /// <summary>
    /// Being IEscapeBackable, it can be closed by Escape without raising the counter; Accept is the
    /// way that hides it and answers.
    /// </summary>
    private sealed class Offer : Window, IEscapeBackable
    {
        public required Action Answered { get; init; }

        public void Accept()
        {
            Hide();
            Answered();
        }

        public void Wait()
        {
        }

        public void EscapeButtonAction() => Hide();
    }
}
