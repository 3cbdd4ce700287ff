/*
 * Brings the player from the menu into a race behind a screen that outlives the scenes around it.
 * LoadMap spawns the screen that suits the race variant; OnStarted fills it, makes it persist and
 * loads the interscene. Once that is loaded, SceneLoaded frees memory and ContinueLoad starts the
 * map in the background. GameLoaded then marks the race as ready, and Hide destroys the loader and
 * fires LoaderHidden. Race.current must be set from LoadMap until ContinueLoad has run.
 */
using System.Collections;
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The screen that covers the way from the menu into a race; it lives across both changes of scene.</summary>
public class RaceLoader : Component
{
    public const string NormalPrefabPath = "Prefabs/RaceLoaders/RaceLoader";
    public const string BossPrefabPath = "Prefabs/RaceLoaders/BossRaceLoader";
    public const string VersusPrefabPath = "Prefabs/RaceLoaders/VersusRaceLoader";

    /// <summary>Raised when a loader uncovers its race.</summary>
    public static readonly GameEvent LoaderHidden = new();

    /// <summary>Far above the menu, where only the loader's own camera looks.</summary>
    private const float Height = 2000;

    private const float HeartbeatInterval = 3;

    /// <summary>
    /// Hide does not clear this reference; instance checks that the loader is alive, so a destroyed
    /// one reads as none.
    /// </summary>
    private static readonly PerRun<RaceLoader?> Live = new(() => null);

    private readonly IntersceneWatch watch;
    private DebugLoaderWatchdog? watchdog;
    private Tween? heartbeat;
    private bool startedLoading;

    public RaceLoader() => watch = new IntersceneWatch("[RaceLoader] ", ContinueLoad);

    /// <summary>The loader of the race being loaded, or none.</summary>
    public static RaceLoader? instance => Live.Value.IsAlive() ? Live.Value : null;

    public required LoaderBackdrop background { get; init; }

    /// <summary>The race stands ready behind the loader.</summary>
    public bool isLoaded { get; private set; }

    /// <summary>Leaves the open scene for the current race.</summary>
    public static void LoadMap()
    {
        var path = Race.current!.RaceVariant switch
        {
            RaceVariant.Boss => BossPrefabPath,
            RaceVariant.Versus => VersusPrefabPath,
            _ => NormalPrefabPath,
        };
        if (CreationHelper.Spawn<RaceLoader>(path, Vector3.Zero) is { } loader)
        {
            loader.Transform.LocalPosition = new Vector3(0, Height, 0);
            Live.Value = loader;
        }
    }

    /// <summary>
    /// The variant is read when the wait is over, not when this is called, so Race.current must be
    /// set by then.
    /// </summary>
    public static void LoadMap(float delay) => Tweens.Sequence().AppendWait(delay).Append(LoadMap);

    public void GameLoadedAfterDelay(float delay)
    {
        Log.Info($"Delaying load by: {delay}");
        // GameLoaded is virtual, so the delayed call runs the subclass's version, which may also
        // hide the loader.
        Reinvoke(GameLoaded, delay);
    }

    public virtual void GameLoaded()
    {
        Log.Info("Game loaded");
        isLoaded = true;
    }

    public void Hide()
    {
        Log.Info("Trying to hide");
        Object.Destroy();
        heartbeat?.Kill();
        LoaderHidden.Fire();
    }

    public void HideAction() => Hide();

    /// <summary>Fills the screen with the current race.</summary>
    protected virtual void Setup()
    {
    }

    protected static string GetRandomHintId() => "hint_" + GameVars.enabledHints.GetRandom();

    protected override void OnCreated() => GameEngine.Scenes.Loaded.Add(SceneLoaded);

    protected override void OnStarted()
    {
        watchdog = CreationHelper.SpawnScriptInstance<DebugLoaderWatchdog>(anchor: null);
        watchdog.Object.Name = $"WD{GameEngine.Time.Now}";
        Setup();
        // Must come before the interscene loads, or the loader would be removed with the old
        // scene.
        Object.Persist();
        StartCoroutine(LoadInterscene);
        // Unscaled, so the log goes on even while the game's time stands still.
        heartbeat = Tweens.Sequence().AppendWait(HeartbeatInterval).Append(LogHeartbeat).LoopForever().Unscaled().OwnedBy(this);
    }

    protected override void OnFrame() => watch.Watch(startedLoading);

    protected override void OnDestroyed()
    {
        watchdog?.Kill();
        GameEngine.Scenes.Loaded.Remove(SceneLoaded);
    }

    private static IEnumerator LoadInterscene()
    {
        Log.Info("Starting load");
        // Lets one frame pass, so that the loader can be drawn before the load begins.
        yield return null;
        Log.Info("Waited 1");
        GameEngine.Scenes.Load(SceneNames.Interscene);
    }

    private void SceneLoaded(string scene)
    {
        Log.Info($"Level loaded: {scene}");
        // The map's own arrival is ignored here too; the loader stays until Hide is called.
        if (scene != SceneNames.Interscene)
        {
            return;
        }
        Log.Info("Interscene loaded, cleaning");
        MenuSprites.CleanUp();
        Log.Info("Cleaned 1");
        GameEngine.Resources.UnloadUnused();
        Log.Info("Cleaned up");
        ContinueLoad();
    }

    private void ContinueLoad()
    {
        // Tells the watch in OnFrame that the map load is under way. The watch holds this same
        // method, so it can also be entered without SceneLoaded.
        startedLoading = true;
        var race = Race.current!.raceData;
        // An override of 1 or more wins over the tier: override 3 with tier 5 loads map 3,
        // override 0 loads map 5.
        var scene = MapScenes.GetName(race.mapTierOverride >= 1 ? race.mapTierOverride : race.Tier);
        Log.Info($"Trying to load: {scene}");
        GameEngine.Scenes.LoadInBackground(scene);
    }

    private void LogHeartbeat() => Log.Info(
        $"DOT heartbeat: {GameEngine.Scenes.ActiveName} enabled: {Enabled.ToYesNoString()} TS: {GameEngine.Time.Scale}");
}
