using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Core;

namespace ZLT.Ads;

/// <summary>Asks the player's age once, before the first advertisements are chosen.</summary>
public static class AgeGate
{
    public const string WindowPath = "AgeTagCanvas";

    /// <summary>Waits for the player's answer, or for nothing when the age is known.</summary>
    public static IEnumerator Pass()
    {
        yield return LimitedWait.Until(() => AgeTagManager.isConfigSet);
        if (AgeTagManager.GetAge() != AgeTagManager.UnknownAge
            || CreationHelper.SpawnLocal(WindowPath, anchor: null)?.GetComponentInChildren<AgeTagWindowExample>() is not { } window)
        {
            yield break;
        }

        window.Show();
        yield return Wait.Until(() => !window.isShown);
        yield return Wait.Seconds(1);
    }
}
