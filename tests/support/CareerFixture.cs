using VortaRun.Rules;

namespace VortaRun.Tests;

/// <summary>A game beyond the tutorial, with the garage, the career and the wallet of a new player.</summary>
public abstract class CareerFixture : GameFixture
{
    protected CareerFixture() => StartManagers();

    protected static CarManager Garage => CarManager.Instance;

    protected static RaceManager Races => RaceManager.Instance;

    protected static SaveManager Save => SaveManager.Instance;

    /// <summary>Closes the game, lets time pass and starts it again.</summary>
    protected void RestartGame(double secondsClosed = 0)
    {
        Restart();
        Clock.Advance(TimeSpan.FromSeconds(secondsClosed));
        StartManagers();
    }

    protected void RestartGameAfterKill()
    {
        RestartAfterKill();
        StartManagers();
    }

    /// <summary>Starts the game with a changed block in its save.</summary>
    protected void RestartWith(string key, string block)
    {
        Save.SetString(key, block);
        RestartGame();
    }

    protected static void Win(RaceData race) => Races.RaceFinished(race, hasWon: true, doesRaceCount: true);

    protected static void Lose(RaceData race) => Races.RaceFinished(race, hasWon: false, doesRaceCount: true);

    protected override GameData CreateContent() => TestCareer.Create();
}
