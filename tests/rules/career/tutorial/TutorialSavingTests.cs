namespace VortaRun.Game.Tests.Career;

public class TutorialSavingTests : CareerFixture
{
    [Fact]
    public void A_replaced_saved_game_brings_its_own_lessons()
    {
        var tutorial = Game.Career.TutorialManager.Instance;
        tutorial.SkipTutorial();
        Save.SetString("Tut", "50.0");

        tutorial.Load();
        tutorial.Save();

        Assert.Equal("50.0.0.0.0", Save.GetString("Tut"));
    }
}
