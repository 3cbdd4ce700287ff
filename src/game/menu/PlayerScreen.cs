/*
 * Passes requests from the game rules to whichever MenuControl is current at the moment of the
 * call, so no menu is held between calls. Without a menu, requests to it do nothing and queries
 * about it give false or null; questions go to PopupManager either way.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Carries out what the rules want of the player's screen, with whatever menu is open.</summary>
public sealed class PlayerScreen : IMenu
{
    /// <summary>
    /// False as well while the menu is preparing to leave, although its instance still exists.
    /// </summary>
    public bool IsOpen => MenuControl.instance is { IsPreparingForSceneChange: false };

    public PaneType? CurrentPane => MenuControl.instance?.GetCurrentPaneType();

    /// <summary>
    /// A top pane that refuses to hide counts as a question. With no menu or an empty stack the
    /// comparison is null == false, which is false.
    /// </summary>
    public bool IsAsking => PopupManager.HasActivePopups() || MenuControl.instance?.paneStack.LastOrDefault()?.CanHide() == false;

    public bool IsAtRest => MenuControl.instance?.IsAtRest == true;

    public void Show(PaneType pane) => MenuControl.instance?.ShowPane(pane, canBackToPrevious: true);

    public void ShowShop(CurrencyType currency) => MenuControl.instance?.ShowShop(currency);

    public void GoRace(RaceData race) => MenuControl.instance?.GoRace(race);

    public void Ask(Question question) => PopupManager.Ask(question);

    public void Say(string character, Question question) => PopupManager.Say(character, question);
}
