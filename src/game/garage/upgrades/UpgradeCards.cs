using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Lets a developer play the animation of a new level by hand: K runs it, L puts everything back.</summary>
public sealed class UpgradeCards : Component
{
    public required UpgradePane pane { get; init; }

    protected override void OnFrame()
    {
        if (Input.WasPressed(Key.K))
        {
            pane.RefreshAnimated();
        }
        if (Input.WasPressed(Key.L))
        {
            Tweens.CompleteUnder(pane.Object);
        }
    }
}
