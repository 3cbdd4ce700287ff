/*
 * Checks how TutorialManager reads the "Tut" entry, five numbers joined by dots, and repairs it
 * using the boss progress.
 */
namespace VortaRun.Rules.Tests;

public class TutorialSavingTests : CareerFixture
{
    [Fact]
    public void A_replaced_saved_game_brings_its_own_lessons()
    {
        var tutorial = TutorialManager.Instance;
        // Skipping first fills the memory with finished lessons. The shorter entry must then reset
        // the missing numbers to 0, not keep the old ones.
        tutorial.SkipTutorial();
        Save.SetString("Tut", "50.0");

        tutorial.Load();
        tutorial.Save();

        Assert.Equal("50.0.0.0.0", Save.GetString("Tut"));
    }

    [Theory]
    [InlineData("92.40.40.40.40")]
    [InlineData("93.40.40.40.40")]
    public void A_game_saved_at_the_old_last_lesson_has_finished_the_tutorial(string saved)
    {
        var tutorial = TutorialManager.Instance;
        Save.SetString("Tut", saved);

        tutorial.Load();

        Assert.True(tutorial.IsDone);
    }

    [Theory]
    [InlineData("damaged", 1, "100.40.40.40.40")]
    [InlineData("90.40.10.0.0", 1, "90.40.10.0.0")]
    [InlineData("90.40.10.0.0", 2, "100.40.40.40.40")]
    public void Whoever_has_beaten_the_first_boss_needs_no_lessons_but_hears_of_the_daily_race(string saved, int beaten, string expected)
    {
        var bosses = RaceManager.Instance.GetTierData(1).bossRaceGroup;
        // Each of the first two bosses takes two races, so this advances two or four times. It
        // comes before Load, whose result depends on the boss progress.
        while (bosses.CurrentBoss < beaten)
        {
            bosses.Advance();
        }
        Save.SetString("Tut", saved);

        TutorialManager.Instance.Load();
        TutorialManager.Instance.Save();

        Assert.Equal(expected, Save.GetString("Tut"));
    }
}
