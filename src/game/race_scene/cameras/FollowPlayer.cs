using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Keeps its object where the player's car is.</summary>
public sealed class FollowPlayer : Component
{
    /// <summary>The object tagged "Player" unless set.</summary>
    public Transform? playerRoot { get; set; }

    protected override void OnStarted() => playerRoot ??= SceneObject.FindWithTag("Player")?.Transform;

    protected override void OnFrame()
    {
        if (playerRoot.IsAlive())
        {
            Transform.Position = playerRoot.Position;
        }
    }
}
