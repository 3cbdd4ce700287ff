/*
 * Shows the fitted part beside the new one and keeps the caller's action until the player answers.
 * ShowFor stores the action, ConfirmAction runs it, and Close drops it.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>Asks before a new part takes the place of a fitted one, which is lost.</summary>
public sealed class SubPartReplacePrompt : Component
{
    public required SubPartDisplay oldPartDisplay;
    public required SubPartDisplay newPartDisplay;

    private Action? confirmAction;

    public void ShowFor(SubPart oldPart, SubPart newPart, Action confirmAction)
    {
        oldPartDisplay.Set(oldPart);
        newPartDisplay.Set(newPart);
        this.confirmAction = confirmAction;
        Object.SetActive(true);
    }

    public void ConfirmAction()
    {
        // Taken out first, because Close sets the field to null. The prompt is thus already closed
        // when the action runs.
        var action = confirmAction;
        Close();
        action?.Invoke();
    }

    public void CloseAction() => Close();

    public void Close()
    {
        confirmAction = null;
        Object.SetActive(false);
    }

    public bool IsActive() => Object.IsActive;
}
