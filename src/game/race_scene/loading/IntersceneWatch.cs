/*
 * Adds up frame times to notice a scene change that stands still, so Watch has to be called once a
 * frame. On the interscene it forces the load after more than ten seconds if none has started; on
 * other scenes it only logs, after more than five.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Watches a change of scenes from outside, and gets it going again when it hangs between two of them.</summary>
internal sealed class IntersceneWatch(string tag, Action forceLoad)
{
    private const float LongestRest = 10;
    private const float LongestLoad = 5;

    private float timeOnInterscene;
    private float timeNotOnInterscene;
    private string lastScene = "";
    private int loggedSecond;

    public void Watch(bool hasStartedLoading)
    {
        var scene = GameEngine.Scenes.ActiveName;
        if (scene == SceneNames.Interscene)
        {
            timeNotOnInterscene = 0;
            timeOnInterscene += GameEngine.Time.FrameTime;
            LogEachSecond(timeOnInterscene, $"Idling on interscene: {timeOnInterscene}");
            // Holds on every further call until the caller reports that loading has started.
            if (timeOnInterscene > LongestRest && !hasStartedLoading)
            {
                Log.Error($"{tag}HANG DETECTED! Forcing load");
                forceLoad();
            }
            return;
        }
        // A new scene starts its count at zero, so the five seconds apply to each scene by itself.
        if (scene != lastScene)
        {
            (lastScene, timeNotOnInterscene) = (scene, 0);
        }
        timeNotOnInterscene += GameEngine.Time.FrameTime;
        if (timeNotOnInterscene > LongestLoad)
        {
            LogEachSecond(timeNotOnInterscene, $"Idling on {scene}: {timeNotOnInterscene}");
        }
    }

    private void LogEachSecond(float time, string line)
    {
        // Compares whole seconds: 3.2 after 2.9 writes a line, 3.9 after that does not.
        if ((int)time != loggedSecond)
        {
            loggedSecond = (int)time;
            Log.Info(tag + line);
        }
    }
}
