using VortaRun.Engine;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Runs the backend client's routines across all scenes.</summary>
public sealed class PlayFabController : Component
{
    public readonly GameEvent onApplicationQuit = new();

    /// <summary>Raised with true when the game pauses and with false when it goes on.</summary>
    public readonly GameEvent<bool> onApplicationPause = new();

    protected override void OnCreated() => Object.Persist();

    protected override void OnPause(bool isPaused) => onApplicationPause.Fire(isPaused);

    protected override void OnQuit() => onApplicationQuit.Fire();
}
