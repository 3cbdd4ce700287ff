using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Ads;
using VortaRun.Game.Core;

namespace ZLT.Ads;

/// <summary>Asks the player's age once, before the first advertisements are chosen.</summary>
public static class AgeGate
{
    /// <summary>In front of the loader and the menu.</summary>
    private static readonly Vector3 Place = new(0, 0, -400);

    /// <summary>Waits for the player's answer, or for nothing when the age is known.</summary>
    public static IEnumerator Pass()
    {
        yield return LimitedWait.Until(() => AgeTagManager.isConfigSet);
        if (AgeTagManager.GetAge() != AgeTagManager.UnknownAge
            || CreationHelper.SpawnLocal<AgeTagWindowExample>(AgeWindowBuilder.Path, anchor: null, Place) is not { } window)
        {
            yield break;
        }

        window.Show();
        yield return Wait.Until(() => !window.isShown);
        window.Object.Destroy();
        yield return Wait.Seconds(1);
    }
}
