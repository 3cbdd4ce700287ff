/*
 * Watches the AudioListener on its object and tells FallbackAudioListener when its state changes.
 * Starting, each frame, enabling and disabling all lead to Report, which passes on changes alone.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Reports whether the listener on its object is enabled, so that the fallback can stand in for it.</summary>
public sealed class SceneAudioListener : Component
{
    private AudioListener? listener;
    /// <summary>
    /// The state last reported. It starts as false, so a listener that begins disabled causes no
    /// report.
    /// </summary>
    private bool isEnabled;

    protected override void OnStarted()
    {
        listener = GetComponent<AudioListener>();
        if (listener == null)
        {
            Enabled = false;
        }
        else
        {
            Report(listener.Enabled);
        }
    }

    /// <summary>
    /// Others can switch the AudioListener itself, as CameraLerper does, so its state is polled.
    /// </summary>
    protected override void OnFrame() => Report(listener is { Enabled: true });

    protected override void OnDisabled() => Report(false);

    protected override void OnEnabled()
    {
        if (listener != null)
        {
            Report(listener.Enabled);
        }
    }

    private void Report(bool newEnabled)
    {
        if (isEnabled != newEnabled)
        {
            isEnabled = newEnabled;
            FallbackAudioListener.ListenerStateChanged(this, isEnabled);
        }
    }
}
