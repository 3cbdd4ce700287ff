/*
 * Drives the career menu, its windows and a race with simulated keys, and checks where they lead.
 * GoTo holds the given keys in turn until the wanted word is among the texts that Chosen reads,
 * and Press then acts on that choice and lets a second pass. Chosen starts from the scene object
 * that marks the choice and gathers the texts under its parent. The steps of a test build on the
 * screen that the step before has left open, so their order matters.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>The menu in hands that stay on the keys.</summary>
public sealed class KeyboardTests : CareerScreensFixture
{
    private const string Ring = "focus";

    [Fact]
    public void Keys_alone_choose_a_kind_of_upgrade_and_a_race()
    {
        GoTo("Upgrades", Key.Left, Key.Up);
        Press(Key.Enter);
        GoTo("Gearbox", Key.Tab);
        Press(Key.Enter);
        Assert.Equal(UpgradeType.Gearbox, ((UpgradePane)Menu.upgradePane!).currentUpgradeType);

        Press(Key.Escape);
        GoTo("Race", Key.Right, Key.Down);
        Press(Key.Enter);
        GoTo("Street race", Key.Tab);
        Press(Key.Enter);
        Assert.Equal(RaceVariant.Zone, Map.raceInfoBar.currentRaceVariant);
    }

    [Fact]
    public void Enter_leads_into_a_race_without_a_rest()
    {
        // Ends only when a scene change is being prepared. The limit of ten presses turns a menu
        // that is stuck into a failure that names its pane.
        for (var presses = 0; !Menu.IsPreparingForSceneChange; presses++)
        {
            Assert.True(presses < 10, $"Enter leads no further than {Menu.GetCurrentPaneType()}");
            Hand.Hold(Key.Enter);
            Seconds(0.5f);
        }
    }

    [Fact]
    public void The_ring_leaves_when_the_mouse_moves_and_Enter_leads_on_again()
    {
        GoTo("Upgrades", Key.Left, Key.Up);

        Input.Feed(new InputSnapshot { Pointer = new Vector2(300, 300) });
        Frames(2);

        Assert.Null(SceneObject.Find(Ring));
        // The mouse also drops the choice itself: Enter now leads to the map and not to the
        // upgrades, where the ring lay before.
        Press(Key.Enter);
        Assert.Equal("Main RaceMap", Stack);
    }

    [Fact]
    public void The_ring_never_leaves_the_screen()
    {
        OpenMap();
        for (var i = 0; i < 30; i++)
        {
            Hand.Hold(Key.Tab);
            var place = Menu.mainCam!.WorldToScreen(SceneObject.Find(Ring)!.Transform.Position);
            Assert.InRange(place.X, 0, Screen.Width);
        }
    }

    [Fact]
    public void An_arrow_chooses_an_answer_though_the_map_behind_it_has_one_of_its_own()
    {
        OpenMap();
        PopupManager.Ask(new Question("", "popup_ok", PopupButtonParams.Orange("popup_no"), PopupButtonParams.Green("popup_ok")));
        Seconds(1);
        Hand.Hold(Key.Right);
        // Only the answer may be chosen, so a ring on a button of the map fails here.
        Assert.Equal("OK", Chosen());
    }

    [Fact]
    public void Arrows_move_a_list_that_has_no_buttons()
    {
        Menu.creditsWindow!.Show();
        Seconds(1);
        var list = Menu.creditsWindow.Object.GetComponentInChildren<ScrollFrame>()!.Roller;
        // Progress runs from 0 at the top to 1 at the end. The way up starts where the way down
        // stopped; from the top it would prove nothing.
        Assert.Equal(1, Turn(Key.Down));
        Assert.Equal(0, Turn(Key.Up));

        float Turn(Key way)
        {
            for (var i = 0; i < 20; i++)
            {
                Press(way);
            }
            return list.GetCurrentProgress();
        }
    }

    [Fact]
    public void Enter_takes_the_lesson_of_the_mechanic_from_start_to_end()
    {
        TutorialManager.Instance.Lessons.MechanicStep = MechanicTutorialStep.Started;
        Open(PaneType.Mechanic);
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal(2, AdRewards.MechanicRaces);
        Press(Key.Enter);
        Assert.Equal("Main RaceMap", Stack);
    }

    [Fact]
    public void A_race_is_paused_and_left_by_keys_alone()
    {
        Go(RaceVariant.Zone);
        // The control can be found before it has a race, so that is checked before CanPause is
        // asked.
        Hand.WaitUntil("the cars stand on the line", static () => SceneObject.FindFirst<RaceControl>() is { race: not null } race && race.CanPause());
        Press(Key.Escape);
        GoTo("Quit", Key.Tab);
        GoTo("Restart", Key.Up);
        Press(Key.Escape);
        Press(Key.Escape);
        Assert.Equal("", Chosen());
        GoTo("Quit", Key.Down);
        Press(Key.Enter);
        GoTo("Quit", Key.Tab);
        // Taken before the key that leaves the race, so the check sees this race whatever is
        // current afterwards.
        var race = Race.current!;
        Press(Key.Enter);
        Assert.True(race.forfeited);
    }

    /// <summary>Presses some keys in turn until the ring lies around a word.</summary>
    private static void GoTo(string word, params Key[] keys)
    {
        // With Left and Up the presses go Left, Up, Left and so on, at most 20 of them. Nothing is
        // pressed if the word is chosen already. At least one key is needed, as the remainder
        // would otherwise divide by zero.
        for (var i = 0; !Chosen().Contains(word); i++)
        {
            Assert.True(i < 20, $"The keys never came to {word}, but to {Chosen()}");
            Hand.Hold(keys[i % keys.Length]);
        }
    }

    /// <summary>
    /// Gives an empty text when there is no ring or it has no parent, so GoTo goes on pressing.
    /// </summary>
    private static string Chosen() => SceneObject.Find(Ring)?.Transform.Parent is { } button
        ? string.Join(' ', button.Object.GetComponentsInChildren<TextRenderer>().Select(static text => text.Text))
        : "";

    private static void Press(Key key)
    {
        Hand.Hold(key);
        Seconds(1);
    }
}
