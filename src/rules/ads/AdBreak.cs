using System.Collections;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The moment after a race in which an advertisement may be shown; then the game goes on, whatever became of it.</summary>
public static class AdBreak
{
    /// <summary>Goes on at once when there is nothing to show, and not at all when the asker is left meanwhile.</summary>
    public static void Take(Component asker, Action next)
    {
        AdManager.Instance.CameBackFromGame();
        if (!AdManager.Instance.TryShowBetweenRaces())
        {
            next();
            return;
        }

        asker.StartCoroutine(GoOnAfter(next));
    }

    private static IEnumerator GoOnAfter(Action next)
    {
        yield return Wait.Until(() => !AdManager.Instance.IsAdUnderWay);
        next();
    }
}
