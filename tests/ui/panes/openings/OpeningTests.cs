using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;

namespace VortaRun.UI.Tests;

/// <summary>A player opens and closes screens for hours: none may leave anything behind.</summary>
public sealed class OpeningTests : CareerScreensFixture
{
    private const int Rounds = 100;

    /// <summary>Until then caches fill and screens build what they keep.</summary>
    private const int FirstRounds = 5;

    /// <summary>Caches of texts, which forget the oldest, may still fill; a forgotten screen weighs far more.</summary>
    private const int MostBytesPerRound = 2500;

    private readonly WatchingBackEnd backEnd = new();

    [Fact]
    public void A_screen_that_closes_leaves_nothing_behind()
    {
        GameEngine.Options.BackEnd = backEnd;
        Log.SetSink(null);
        var shownPanes = new HashSet<PaneType>();
        MenuControl.PaneLoadedEvent.Add(pane => shownPanes.Add(pane));
        var leaks = Openable.FindAll().SelectMany(FindLeaks).ToArray();
        Assert.True(leaks.Length == 0, string.Join('\n', leaks));
        Assert.Equal(SceneObject.FindAll<Pane>(includeInactive: true).Select(pane => pane.type).Order(), shownPanes.Order());
    }

    [Fact]
    public void Every_screen_finds_its_texts()
    {
        foreach (var screen in Openable.FindAll())
        {
            Visit(screen, times: 1);
        }
        Assert.Empty(LogLines.Where(line => line.Text.Contains("No string for: ")).Select(line => line.Text).Distinct());
    }

    private IEnumerable<string> FindLeaks(Openable screen)
    {
        Visit(screen, FirstRounds);
        var (before, bytesBefore) = (LiveThings.Count(backEnd), GC.GetTotalMemory(forceFullCollection: true));
        Visit(screen, Rounds);
        var bytes = GC.GetTotalMemory(forceFullCollection: true) - bytesBefore;
        var growth = LiveThings.Count(backEnd).GrowthSince(before).ToList();
        if (bytes > Rounds * MostBytesPerRound)
        {
            growth.Add($"memory: {bytes / Rounds} bytes each time");
        }
        return growth.Select(thing => $"{screen.Name}: {thing}");
    }

    private static void Visit(Openable screen, int times)
    {
        for (var i = 0; i < times; i++)
        {
            Try(screen.Open);
            Pass();
            Try(screen.Close);
            Pass();
            CloseAll();
        }
    }

    /// <summary>Some screens cannot be without what only the game can tell them; what they leave behind counts all the same.</summary>
    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Log.Exception(exception, "opening a screen");
        }
    }

    /// <summary>Screens may open others, such as an offer or a first explanation.</summary>
    private static void CloseAll()
    {
        PopupManager.ClearAll();
        foreach (var window in SceneObject.FindAll<Window>().ToArray())
        {
            window.Hide();
        }
        for (var tries = 0; Menu.paneStack.Count > 1; tries++)
        {
            Assert.True(tries < 10, $"{Menu.GetCurrentPaneType()} does not let the player go back");
            Menu.GoBackTo(PaneType.Main);
            Pass();
            if (TopPopup is { buttonParams.Length: > 0 } question)
            {
                question.ButtonAction(tries % question.buttonParams.Length);
                Pass();
            }
        }
    }

    /// <summary>Long enough for every screen to come or go.</summary>
    private static void Pass()
    {
        for (var i = 0; i < 3; i++)
        {
            GameEngine.Frame(0.3f);
        }
    }
}
