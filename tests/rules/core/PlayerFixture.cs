namespace VortaRun.Rules.Tests;

/// <summary>A game whose player has just been loaded: 1000 cash, 10 premium and 5 versus currency.</summary>
public abstract class PlayerFixture : GameFixture
{
    protected PlayerFixture() => LoadPlayer();

    protected static string? Block(string key) => SaveManager.Instance.GetString(key);

    /// <summary>Ends the game and starts it again some time later.</summary>
    protected void Reopen(TimeSpan closedFor = default)
    {
        Restart();
        Clock.Advance(closedFor);
        LoadPlayer();
    }

    /// <summary>Starts a game from saved blocks, as they are given.</summary>
    protected void StartWith(params (string Key, string Text)[] blocks)
    {
        SaveManager.Instance.ForceLoadFromString("{}");
        foreach ((var key, var text) in blocks)
        {
            SaveManager.Instance.SetString(key, text);
        }

        Reopen();
    }

    protected override GameData CreateContent() => new()
    {
        startingCurrency = new StartingCurrencyData { cashAmount = 1000, premiumAmount = 10, versusAmount = 5 },
        levels = [new(1, 0, false), new(100, 3, false), new(0, 4, true)],
    };

    private static void LoadPlayer()
    {
        GameData.Init(force: true);
        PlayerData.Load();
        Options.Load();
        FreeFuelTimer.Create();
    }
}
