using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>
/// What the game offers or asks without being asked: one thing at a time, on a screen where the player has come to rest,
/// never over a window or a question. The next one waits until the player comes to another screen.
/// </summary>
public sealed class Offers(MenuControl menu)
{
    /// <summary>How long the player has a screen without anything over it before the next offer comes.</summary>
    private const float Rest = 0.6f;

    private readonly List<(Action Show, PaneType? Pane)> waiting = [];
    private float restingTime;
    private PaneType? lastPane;
    private bool hasOffered;

    /// <summary>Lets an offer wait for its moment. Whether it still holds is for the offer itself to see.</summary>
    /// <param name="pane">Where the offer belongs; without one it comes on the main screen or the map.</param>
    public void Add(Action show, PaneType? pane = null)
    {
        if (!waiting.Contains((show, pane)))
        {
            waiting.Add((show, pane));
        }
    }

    internal void Advance(float seconds)
    {
        var current = menu.GetCurrentPaneType();
        hasOffered &= current == lastPane;
        lastPane = current;
        var next = hasOffered ? -1 : FindNext(current);
        restingTime = next >= 0 && menu.IsAtRest ? restingTime + seconds : 0;
        if (restingTime >= Rest)
        {
            var show = waiting[next].Show;
            waiting.RemoveAt(next);
            show();
            hasOffered = !menu.IsAtRest;
        }
    }

    private int FindNext(PaneType? current)
    {
        for (var i = 0; i < waiting.Count; i++)
        {
            if (waiting[i].Pane is { } pane ? pane == current : current is PaneType.Main or PaneType.RaceMap)
            {
                return i;
            }
        }
        return -1;
    }
}
