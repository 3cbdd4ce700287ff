/*
 * Shows one message from the agent with a title, a body and a button whose action the caller
 * chooses. Build creates the window and makes it the live instance, which other code finds through
 * the instance property. SetText and SetButton fill it, and the texts and the action stay until
 * they are set again.
 */
using VortaRun.Engine;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>A plain window in which the agent says something and the player presses the one button.</summary>
public sealed class AgentWindow : Window, IEscapeBackable
{
    private static readonly PerRun<AgentWindow?> Live = new(() => null);

    private Action? buttonAction;

    /// <summary>
    /// A destroyed window is reported as null, so callers need only one check.
    /// </summary>
    public static AgentWindow? instance => Live.Value.IsAlive() ? Live.Value : null;

    public required LocalizedLabel labelDisplay { get; init; }

    public required LocalizedLabel bodyDisplay { get; init; }

    public required LocalizedLabel buttonLabelDisplay { get; init; }

    public static AgentWindow Build()
    {
        var body = Ui.Text("", TextStyles.Head with { Fit = TextFit.Wrap }).Wide(Length.Fill);
        var button = Ui.Action("").Sized(340, 100);
        var frame = Ui.Window("", Ui.Column(28, body, button).Aligned(1).Wide(Length.Fill)).Sized(720, 380);
        var window = frame.AddWindow(new AgentWindow
        {
            labelDisplay = frame.Title.Object.AddComponent<TMProLocalizedLabel>(),
            bodyDisplay = body.Object.AddComponent<TMProLocalizedLabel>(),
            buttonLabelDisplay = button.Words.Object.AddComponent<TMProLocalizedLabel>(),
        });
        button.Calls(window.ButtonPressed);
        // The close button, like the back key, hides the window without running the button's
        // action.
        frame.CloseButton.Calls(window.Hide);
        Live.Value = window;
        return window;
    }

    public void SetText(string labelId, string bodyId, params string[] parameters)
    {
        labelDisplay.Refresh(labelId);
        bodyDisplay.Refresh(bodyId, parameters);
    }

    /// <summary>
    /// A null action leaves a button that only closes the window. The action is kept after a press,
    /// so set it anew for each message.
    /// </summary>
    public void SetButton(string buttonLabelId, Action? action)
    {
        buttonLabelDisplay.Refresh(buttonLabelId);
        buttonAction = action;
    }

    public void ButtonPressed()
    {
        // Hiding comes first, so an action that opens this window again is not undone by the
        // hiding.
        Hide();
        buttonAction?.Invoke();
    }

    public void EscapeButtonAction() => Hide();
}
