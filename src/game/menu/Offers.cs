using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>
/// What the game asks or sells without being asked: one thing at a time, on a screen where the player has come to rest,
/// never over a window or a question. The next one waits until the player comes to another screen, and of what is for sale
/// there is only one thing between two races.
/// </summary>
public sealed class Offers(MenuControl menu)
{
    /// <summary>How long the player has a screen without anything over it before the next offer comes.</summary>
    private const float Rest = 0.6f;

    /// <summary>Waits through races, while each has a menu of its own before and after it.</summary>
    private static readonly PerRun<List<(Action<MenuControl> Show, PaneType? Pane)>> ForSale = new(() => []);

    private readonly List<(Action Show, PaneType? Pane)> questions = [];
    private float restingTime;
    private PaneType? lastPane;
    private bool hasOffered;

    /// <summary>Lets something wait for its moment. Whether it still holds is for itself to see.</summary>
    /// <param name="pane">Where it belongs; without one it comes on the main screen or the map.</param>
    public void Add(Action show, PaneType? pane = null)
    {
        if (!questions.Contains((show, pane)))
        {
            questions.Add((show, pane));
        }
    }

    /// <summary>Lets something that is for sale wait for its moment, if need be until after another race.</summary>
    /// <param name="show">Must not hold on to a menu, which may be gone by then.</param>
    public static void Sell(Action<MenuControl> show, PaneType? pane = null, bool isFirst = false)
    {
        if (!ForSale.Value.Contains((show, pane)))
        {
            ForSale.Value.Insert(isFirst ? 0 : ForSale.Value.Count, (show, pane));
        }
    }

    internal void Advance(float seconds)
    {
        var current = menu.GetCurrentPaneType();
        hasOffered &= current == lastPane;
        lastPane = current;
        var question = hasOffered ? -1 : FindNext(questions, current);
        var sale = hasOffered || question >= 0 || GameSessionInfo.isOfferMade ? -1 : FindNext(ForSale.Value, current);
        restingTime = (question >= 0 || sale >= 0) && menu.IsAtRest ? restingTime + seconds : 0;
        if (restingTime < Rest)
        {
            return;
        }
        if (question >= 0)
        {
            var show = questions[question].Show;
            questions.RemoveAt(question);
            show();
        }
        else
        {
            var show = ForSale.Value[sale].Show;
            ForSale.Value.RemoveAt(sale);
            show(menu);
            GameSessionInfo.isOfferMade = !menu.IsAtRest;
        }
        hasOffered = !menu.IsAtRest;
    }

    private static int FindNext<T>(List<(T Show, PaneType? Pane)> waiting, PaneType? current)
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
