/*
 * Shows a random hint and, in a single routine that starts with the component, goes through the
 * interscene to the menu and then removes itself.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Covers the way back to the menu from a race that lost its connection.</summary>
public sealed class NetworkErrorMenuLoader : Component
{
    public const string PrefabPath = "Prefabs/RaceLoaders/NetworkErrorMenuLoader";

    public required Label tipDisplay { get; init; }

    public static void Create() => CreationHelper.Spawn<NetworkErrorMenuLoader>(PrefabPath, Vector3.Zero);

    protected override IEnumerator StartedRoutine()
    {
        tipDisplay.Localized("hint_" + GameVars.enabledHints.GetRandom());
        // Must precede the first load, or the change of scenes would take this cover and its
        // routine with it.
        Object.Persist();
        yield return null;
        yield return GameEngine.Scenes.LoadInBackground(SceneNames.Interscene);
        yield return Wait.Frames(2);
        yield return GameEngine.Scenes.LoadInBackground(SceneNames.Menu);
        // Gives the menu one more frame before the cover goes.
        yield return null;
        Object.Destroy();
    }
}
