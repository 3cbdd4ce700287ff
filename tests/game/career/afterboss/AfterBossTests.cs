/*
 * Checks the screen after a boss race: when Continue appears, how many presses lead to the menu,
 * and what is shown about the next boss or a new kind of race. FinishBossRace sets the career to a
 * step, starts that boss's race and finishes it into the AfterBoss scene. The tests then let
 * seconds pass before they press or look, since parts of the screen appear with time.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>The boss's last word, read from the career as it stood before the race.</summary>
public sealed class AfterBossTests : CareerScreensFixture
{
    /// <summary>
    /// Looked up at each use, because a test can load the scene more than once and must not hold on
    /// to an earlier loader.
    /// </summary>
    private static BossMenuLoader Screen => SceneObject.FindFirst<BossMenuLoader>()!;

    private static bool CanContinue => Screen.continueButton.Object.IsActive;

    /// <summary>
    /// The step is the one before the race. Wins at 3 and 8 need a second press, because a further
    /// page follows: the next boss, or the new kind of race.
    /// </summary>
    [Theory]
    [InlineData(0, false, 1)]
    [InlineData(0, true, 1)]
    [InlineData(3, true, 2)]
    [InlineData(7, true, 1)]
    [InlineData(8, true, 2)]
    public void Continue_always_leads_to_the_menu(int step, bool hasWon, int presses)
    {
        FinishBossRace(step, hasWon);
        // After a defeat Continue is there at once; after a win it has to appear within the four
        // seconds below.
        Assert.Equal(!hasWon, CanContinue);
        for (var press = 1; press <= presses; press++)
        {
            Seconds(4);
            Assert.True(CanContinue);
            // Checked before each press, so the number of presses is exact and none leads away
            // early.
            Assert.Equal(SceneNames.AfterBoss, GameEngine.Scenes.ActiveName);
            Hand.Hold(Key.Enter);
            Frames(2);
        }
        Seconds(1);

        Assert.Equal(SceneNames.Menu, GameEngine.Scenes.ActiveName);
        Assert.Equal(step + (hasWon ? 1 : 0), Tier(1).bossRaceGroup.CurrentTotalStep);
    }

    [Fact]
    public void A_decisive_win_brings_the_next_boss_and_nothing_that_could_be_raced_before()
    {
        FinishBossRace(step: 3, hasWon: true);
        Assert.True(Screen.grat!.IsPlaying);
        Seconds(2);
        Hand.Press(Screen.ContinueAction);
        Seconds(4);

        var strip = Screen.tierBossProgress;
        Assert.True(strip.checkmarks[1].Object.IsActive);
        // The lock is gone by fading to an alpha of 0, so its colour is checked and not whether it
        // is active.
        Assert.Equal(0, strip.lockpads[1].Color.A);
        Assert.False(Screen.new_race_type.Object.IsActive);
        Assert.False(NewFeatureIndicatorController.IsActive(NewFeatureTrigger.BossRaceWonID4));
        // The win moves the step from 3 to 4, so the screen must already name the race at index 4.
        Assert.Equal(Tier(1).bossRaceGroup.races[4].opponent!.Name, Screen.bossNameDisplay.Text);
        Assert.DoesNotContain(Screen.checkboxGroup.checkmarks, tick => tick.Enabled);
        Assert.Equal(Tier(1).bossRaceGroup.races[4].entryTextId, Screen.descriptionDisplay.localizationId);
    }

    [Fact]
    public void The_last_win_of_a_tier_brings_a_new_kind_of_race()
    {
        FinishBossRace(step: 8, hasWon: true);
        Seconds(2);
        Hand.Press(Screen.ContinueAction);
        Seconds(4);

        Assert.True(Screen.new_race_type.Object.IsActive);
        Assert.True(NewFeatureIndicatorController.IsActive(NewFeatureTrigger.BossRaceWonID9));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void A_last_boss_who_leads_to_nothing_more_is_ticked_off_at_once(int tier)
    {
        VersusManager.Instance.modeEnabled = false;
        FinishBossRace(step: 8, hasWon: true, tier);
        Seconds(4);

        // No Continue is pressed here: with nothing further to show, the last mark is ticked on
        // the first page.
        Assert.True(Screen.tierBossProgress.checkmarks[^1].Object.IsActive);
        Assert.False(NewFeatureIndicatorController.IsActive(NewFeatureTrigger.BossRaceWonID18));
    }

    [Fact]
    public void Nothing_is_said_twice()
    {
        FinishBossRace(step: 0, hasWon: false);
        Assert.True(Screen.speechBubble.Object.IsActive);
        // The same defeat at the same step, in a newly loaded scene: the words already spoken must
        // be remembered beyond the screen.
        FinishBossRace(step: 0, hasWon: false);
        Assert.False(Screen.speechBubble.Object.IsActive);
    }

    [Fact]
    public void Without_a_race_the_career_stays_as_it_is()
    {
        // The scene is loaded directly, so it has to open with no race to report on.
        GameEngine.Scenes.Load(SceneNames.AfterBoss);
        Seconds(1);
        Assert.Equal(0, Tier(1).bossRaceGroup.CurrentTotalStep);
    }

    private static void FinishBossRace(int step, bool hasWon, int tier = 1)
    {
        var bosses = Tier(tier).bossRaceGroup;
        // Set before GetCurrentRace, so that the race belongs to this step.
        bosses.CurrentTotalStep = step;
        Race.SetNew(bosses.GetCurrentRace(), Car.GetParams(withSubParts: true, isBoss: true));
        FinishRace(hasWon, SceneNames.AfterBoss);
    }
}
