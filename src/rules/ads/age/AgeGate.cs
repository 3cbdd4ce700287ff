using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;

namespace ZLT.Ads;

/// <summary>The window in which the player tells an age; it goes only with a valid one.</summary>
public interface IAgeWindow
{
    bool isShown { get; }

    void Show();
}

/// <summary>Asks the player's age once, before the first advertisements are chosen.</summary>
public static class AgeGate
{
    /// <summary>The template of the <see cref="IAgeWindow"/>.</summary>
    public const string WindowPath = "AgeTagCanvas";

    private const int WhileLoading = 1;
    private const int BeforeVideos = 2;

    /// <summary>Away from all scenes, as the window has a camera of its own, and nearer than the loader, which its frosted glass shows.</summary>
    private static readonly Vector3 Place = new(0, 40000, -400);

    /// <summary>Whether the loader still has to ask.</summary>
    public static bool AsksWhileLoading => IsAgeUnknown && RemoteConfig.Instance.AgeTageValue == WhileLoading;

    /// <summary>Whether the first video still has to ask.</summary>
    public static bool AsksBeforeVideos => IsAgeUnknown && RemoteConfig.Instance.AgeTageValue == BeforeVideos;

    /// <summary>Whether advertisements can be chosen: the age is known, or nobody will ever ask and children's ones must do.</summary>
    public static bool AgeTagFinished => !AsksWhileLoading && !AsksBeforeVideos;

    private static bool IsAgeUnknown => AgeTagManager.GetAge() == AgeTagManager.UnknownAge;

    /// <summary>Waits for the player's answer, or for nothing when the age is known.</summary>
    public static IEnumerator Pass()
    {
        yield return LimitedWait.Until(() => AgeTagManager.isConfigSet);
        if (!IsAgeUnknown
            || CreationHelper.SpawnLocal(WindowPath, anchor: null, Place) is not { } item
            || item.GetComponent<IAgeWindow>() is not { } window)
        {
            yield break;
        }

        window.Show();
        yield return LimitedWait.ForPlayer(() => !window.isShown);
        item.Destroy();
        yield return Wait.RealSeconds(1);
    }
}
