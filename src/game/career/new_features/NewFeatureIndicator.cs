using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Pins a sign to a button that leads to something new, and lets the button wiggle now and then until the player has been there.</summary>
public sealed class NewFeatureIndicator : Component
{
    private const float EarliestPlay = 3;
    private const float LatestPlay = 8;
    private const float PlayInterval = 10;
    private const float WiggleTime = 0.7f;
    private const float WiggleAngle = 3;
    private const float WiggleTurns = 3;

    public required Element pinIndicator { get; init; }

    public required List<NewFeatureTrigger> triggers { get; init; }

    /// <summary>Lets a button tell of what any of the triggers has brought.</summary>
    public static void AddTo(Group button, Picture pin, params NewFeatureTrigger[] triggers)
    {
        button.Add(pin.Hidden());
        pin.Object.AddComponent(new SpriteShine { underlay = pin.Renderer });
        button.Object.AddComponent(new NewFeatureIndicator { pinIndicator = pin, triggers = [.. triggers] });
    }

    protected override void OnEnabled()
    {
        NewFeatureIndicatorController.refresh.Add(Refresh);
        Refresh();
    }

    protected override void OnDisabled()
    {
        NewFeatureIndicatorController.refresh.Remove(Refresh);
        CancelInvoke();
    }

    private void Refresh()
    {
        var isNew = NewFeatureIndicatorController.ShowIndicator(triggers);
        CancelInvoke();
        if (isNew)
        {
            InvokeRepeating(Play, GameEngine.Random.Range(EarliestPlay, LatestPlay), PlayInterval);
        }
        pinIndicator.Object.SetActive(isNew);
    }

    private void Play() => Tweens.Run(0, 1, WiggleTime, Turn).OwnedBy(this);

    private void Turn(float progress) => Transform.LocalEulerAngles =
        new(0, 0, WiggleAngle * (1 - progress) * MathF.Sin(progress * WiggleTurns * MathF.Tau));
}
