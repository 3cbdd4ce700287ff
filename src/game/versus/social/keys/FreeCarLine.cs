/*
 * Keeps a menu button in step with the network: while enabled, the component looks at the
 * connection at once and then every five seconds, and sets the button and its label from that one
 * reading.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The main screen's way to the free car: without a network it says so and leads nowhere.</summary>
public sealed class FreeCarLine : Component
{
    private const float SecondsBetweenLooks = 5;

    private TMProLocalizedLabel openButtonLabel = null!;
    private MenuButton button = null!;

    protected override void OnCreated()
    {
        // Inactive children are searched too, so a label that is hidden at this moment is still
        // found.
        openButtonLabel = Object.GetComponentInChildren<TMProLocalizedLabel>(includeInactive: true)!;
        button = Object.GetComponent<MenuButton>()!;
    }

    protected override void OnEnabled() => InvokeRepeating(InitOpenButton, 0, SecondsBetweenLooks);

    protected override void OnDisabled() => CancelInvoke(InitOpenButton);

    private void InitOpenButton()
    {
        button.IsEnabled = Device.IsConnected();
        openButtonLabel.Refresh(button.IsEnabled ? "main_competition_button" : "main_competition_button_nointernet");
    }
}
