using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Store;

namespace VortaRun.Game.UI;

// The panes through which the player has walked, and the change from one to the next.
public sealed partial class MenuControl
{
    private readonly Dictionary<PaneType, Pane> panes = [];

    public PseudoStack<Pane> paneStack { get; } = [];

    /// <summary>Set after a won race: the weekly packs are offered when the main pane shows next.</summary>
    public bool shouldShowSpecialOfferOnMainMenu { get; set; }

    /// <summary>Opens a pane above the current one, or in its place when there is to be no way back to that.</summary>
    public void ShowPane(PaneType paneToShow, bool canBackToPrevious)
    {
        Log.Info($"{GetTag()}Trying to show: {paneToShow}");
        if (!panes.TryGetValue(paneToShow, out var target))
        {
            Log.Warning($"{GetTag()}No pane: {paneToShow}");
            return;
        }
        var outgoing = paneStack.Peek();
        if (target == outgoing)
        {
            return;
        }
        if (!canBackToPrevious)
        {
            paneStack.Pop();
        }
        paneStack.Push(target);
        ApplyBarFlags(target);
        if (outgoing == null)
        {
            ShowTopPane();
        }
        else
        {
            outgoing.Hide();
        }
    }

    /// <summary>Closes the top pane in favour of the one below it or of a given one; at the bottom it asks whether to quit.</summary>
    public void GoBackTo(PaneType? paneToBackTo)
    {
        if (paneStack.Count < 2)
        {
            ToggleQuitPopup();
            return;
        }
        var top = paneStack[^1];
        if (!top.CanHide())
        {
            top.PrepareToHide();
            return;
        }
        paneStack.Pop();
        if (paneToBackTo is { } type && panes.TryGetValue(type, out var target))
        {
            paneStack.Push(target);
        }
        top.Hide();
    }

    public void GoBack() => GoBackTo(null);

    public void GoBackToSpecialRacesPane(int fromRaceTier, bool isNoTierRace)
    {
        GoBackTo(PaneType.SpecialRacesPane);
        specialRacesWindow?.SetWithTier(fromRaceTier, isNoTierRace);
    }

    /// <summary>Takes a pane out of the way back; the top pane stays.</summary>
    public void RemovePane(PaneType paneToRemove)
    {
        if (paneStack.Count <= 1)
        {
            return;
        }
        if (GetCurrentPaneType() == paneToRemove)
        {
            Log.Warning($"{GetTag()}Cant remove current top pane");
            return;
        }
        paneStack.RemoveAll(pane => pane.type == paneToRemove);
    }

    public void RefreshCurrentPane()
    {
        if (paneStack.Count > 0)
        {
            paneStack[^1].Refresh();
        }
    }

    public PaneType? GetCurrentPaneType() => paneStack.Peek()?.type;

    public void PaneWillHide(Pane pane) => InputSuppressed = true;

    public void PaneHidden(Pane pane) => ShowTopPane();

    public void PaneShown(Pane pane)
    {
        PaneLoadedEvent.Fire(pane.type);
        InputSuppressed = false;
    }

    private void ShowTopPane()
    {
        if (paneStack.Count == 0)
        {
            return;
        }
        var top = paneStack[^1];
        var tutorial = TutorialManager.Instance;
        Log.Info($"{GetTag()}Showing top pane: {top.type}");
        Log.Info(
            $"{GetTag()}Showing top pane, TutorialManager.Step: {tutorial.Step}, TutorialManager.UpgradesStep: {tutorial.UpgradeStep}");
        for (var i = 0; i < paneStack.Count; i++)
        {
            Log.Info($"{GetTag()}Showing top pane: paneStack[i], i: {i} paneStack[i]: {paneStack[i]}");
        }
        top.Show();
        ApplyBarFlags(top);
        if (shouldShowSpecialOfferOnMainMenu
            && top.type == PaneType.Main
            && !SpecialOfferController.specialOffersSeen
            && SpecialOfferController.specialOffersEnabled
            && SpecialOfferController.offerPrefs.OfferSet >= 1)
        {
            ShowSpecialOfferWindow();
            shouldShowSpecialOfferOnMainMenu = false;
        }
    }

    private void ApplyBarFlags(Pane pane)
    {
        ToggleTopBar(pane.hasTopBar);
        ToggleBackButton(pane.hasBackOnTopBar);
    }
}
