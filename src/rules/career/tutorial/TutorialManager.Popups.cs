/*
 * Opens the popups in which a character speaks to the player. The public methods differ in who
 * speaks and how many answers there are; they wrap labels and actions with Answer and end in Show,
 * which fills a popup and keeps it in activePopup for IsTalking.
 */
using VortaRun.Engine;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

// Who speaks to the player, and what the answers do.
public sealed partial class TutorialManager
{
    private const string Agent = "agent";
    private const string Mechanic = "mechanic";
    private const string FirstRival = "rivalrace_1";

    /// <summary>The last popup that the tutorial opened.</summary>
    public Popup? activePopup { get; private set; }

    /// <summary>
    /// False before the first popup, and also as soon as the popup is marked to close, even if it
    /// is still alive.
    /// </summary>
    private bool IsTalking => activePopup is { willClose: false } && activePopup.IsAlive();

    /// <summary>
    /// The type of the fourth argument picks the overload: a string is a parameter of the body, an
    /// Action is the second answer.
    /// </summary>
    public void ShowAgent(string labelId, Action? action, string bodyId, params string[] bodyParams) =>
        ShowPopup(Agent, labelId, action, bodyId, bodyParams);

    /// <summary>Leaves the player a choice; the back key chooses the first answer.</summary>
    public void ShowAgent(
        string firstLabelId, Action? firstAction, string secondLabelId, Action? secondAction, string bodyId, params string[] bodyParams) =>
        Show(Agent, bodyId, bodyParams, Answer(firstLabelId, firstAction), Answer(secondLabelId, secondAction));

    public void ShowMechanic(string labelId, Action? action, string bodyId, params string[] bodyParams) =>
        ShowPopup(Mechanic, labelId, action, bodyId, bodyParams);

    public void ShowPopup(string character, string labelId, Action? action, string bodyId, params string[] bodyParams) =>
        Show(character, bodyId, bodyParams, Answer(labelId, action));

    private static PopupButtonParams Answer(string labelId, Action? action) =>
        new(PopupButtonVariant.Green, action, closeOnPress: true, labelId);

    /// <summary>
    /// Needs at least one answer, as the first is read by index.
    /// </summary>
    private void Show(string character, string bodyId, string[] bodyParams, params PopupButtonParams[] answers)
    {
        var popup = PopupManager.GetCleanCharPopup();
        // The first answer's action goes to the popup itself as well as to its button, so the
        // order of the answers matters.
        popup.Init(answers[0].action);
        popup.HideLabel();
        popup.SetPic(character);
        popup.SetBody(bodyId, bodyParams);
        popup.SetButtons(answers);
        activePopup = popup;
    }
}
