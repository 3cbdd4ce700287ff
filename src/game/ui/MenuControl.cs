using System.Collections;
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.UI;

/// <summary>The controller of the menu scene.</summary>
public sealed class MenuControl : Component
{
    private const float LoaderGracePeriod = 0.25f;

    private static readonly PerRun<MenuControl?> Live = new(() => null);
    private static readonly PerRun<bool> SuppressedByLoader = new(() => false);

    /// <summary>The controller of the open menu, or none.</summary>
    public static MenuControl? instance => Live.Value;

    /// <summary>While set, the menu takes no input: the loader still covers it.</summary>
    public static bool InputSuppressedByLoader
    {
        get => SuppressedByLoader.Value;
        set => SuppressedByLoader.Value = value;
    }

    public override int Order => -200;

    protected override void OnCreated()
    {
        Live.Value = this;
        InputSuppressedByLoader = true;
    }

    protected override IEnumerator StartedRoutine()
    {
        if (!Global.Initialized)
        {
            yield return Global.InitCoroutine();
        }

        if (!Loader.instance.IsAlive())
        {
            yield return Wait.Seconds(LoaderGracePeriod);
            InputSuppressedByLoader = false;
        }
    }

    protected override void OnDestroyed()
    {
        if (Live.Value == this)
        {
            Live.Value = null;
        }
    }
}
