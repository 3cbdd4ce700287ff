using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>
/// What the game offers or asks without being asked: one thing at a time, on a screen where the player has come to rest,
/// never over a window or a question.
/// </summary>
public sealed class Offers(MenuControl menu)
{
    /// <summary>How long the player has a screen without anything over it before the next offer comes.</summary>
    private const float Rest = 0.6f;

    private readonly List<(Action Show, PaneType? Pane)> waiting = [];
    private float restingTime;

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
        restingTime = menu.IsAtRest ? restingTime + seconds : 0;
        if (restingTime < Rest || menu.GetCurrentPaneType() is not { } current)
        {
            return;
        }
        var index = waiting.FindIndex(
            offer => offer.Pane is { } pane ? pane == current : current is PaneType.Main or PaneType.RaceMap);
        if (index >= 0)
        {
            var (show, _) = waiting[index];
            waiting.RemoveAt(index);
            show();
        }
    }
}
