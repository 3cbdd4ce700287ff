using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Greys out what a video pays for as long as none can come; who presses it all the same is told why.</summary>
public sealed class VideoOffer : Component
{
    public required ButtonElement Button { get; init; }

    public required AdSlot Slot { get; init; }

    protected override void OnEnabled() => Refresh();

    protected override void OnFrame() => Refresh();

    private void Refresh() => Button.IsOutOfReach = !AdManager.Instance.IsVideoReady(Slot);
}

/// <summary>Marks the buttons that a video pays for.</summary>
public static class VideoOfferExtensions
{
    public static ButtonElement PaidByVideo(this ButtonElement button, AdSlot slot)
    {
        button.Object.AddComponent(new VideoOffer { Button = button, Slot = slot });
        return button;
    }
}
