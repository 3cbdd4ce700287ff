using VortaRun.Engine;

namespace VortaRun.Game.Garage;

/// <summary>Lets a developer play the cards' animations by hand: K runs them, L puts them back.</summary>
public sealed class UpgradeCards : Component
{
    private const string Hit = "HitKey";

    public required StateController animatorLeft;
    public required StateController animatorRight;
    public required StateController animatorMiddle;
    public required StateController animatorParticle;

    protected override void OnFrame()
    {
        foreach (var animator in new[] { animatorLeft, animatorRight, animatorMiddle, animatorParticle })
        {
            if (Input.IsHeld(Key.K))
            {
                animator.SetTrigger(Hit);
            }
            if (Input.IsHeld(Key.L))
            {
                animator.ResetTrigger(Hit);
                animator.Rebind();
                animator.Advance(0);
            }
        }
    }
}
