/*
 * Switches its own AudioListener on while the list of enabled scene listeners is empty, and off
 * otherwise. Each SceneAudioListener reports its changes through ListenerStateChanged, which
 * updates the list and then refreshes the live instance.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Listens whenever no scene has a listener of its own.</summary>
public sealed class FallbackAudioListener : Component
{
    private static readonly PerRun<FallbackAudioListener?> Live = new(() => null);
    private static readonly PerRun<List<SceneAudioListener>> Listeners = new(() => []);

    private AudioListener? fallbackListener;

    public static FallbackAudioListener? instance => Live.Value;

    public static void Create() => Live.Value = CreationHelper.SpawnScriptInstance<FallbackAudioListener>(PersistentAnchor.Get());

    public static void ListenerStateChanged(SceneAudioListener listener, bool isEnabled)
    {
        // Removing before adding keeps a listener from standing in the list twice.
        Listeners.Value.Remove(listener);
        if (isEnabled)
        {
            Listeners.Value.Add(listener);
        }
        // Without an instance the list is still kept, and OnStarted catches up with it.
        instance?.Refresh();
    }

    protected override void OnStarted()
    {
        fallbackListener = Object.AddComponent<AudioListener>();
        Refresh();
    }

    private void Refresh()
    {
        if (fallbackListener != null)
        {
            fallbackListener.Enabled = Listeners.Value.Count == 0;
        }
    }
}
