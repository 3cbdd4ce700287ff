using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The panes of the menu, those through which the player has walked, and the change from one to the next.</summary>
internal sealed class PaneWalk
{
    private readonly Dictionary<PaneType, Pane> panes = [];

    /// <summary>The way back; its end is the pane that the player sees.</summary>
    public PseudoStack<Pane> Stack { get; } = [];

    public IEnumerable<Pane> All => panes.Values;

    /// <summary>The pane that the player sees.</summary>
    public Pane? Top => Stack.LastOrDefault();

    public void Register(Pane pane) => panes.Add(pane.type, pane);

    /// <summary>Puts a pane on top without showing it yet; on the way back to it, all above it is dropped.</summary>
    public void Push(PaneType type)
    {
        if (panes.TryGetValue(type, out var pane))
        {
            var place = Stack.IndexOf(pane);
            if (place >= 0)
            {
                Stack.RemoveRange(place, Stack.Count - place);
            }
            Stack.Add(pane);
        }
    }

    /// <summary>Opens a pane above the current one, or in its place when there is to be no way back to that.</summary>
    public void Show(PaneType paneToShow, bool canBackToPrevious)
    {
        Log.Info($"{MenuControl.GetTag()}Trying to show: {paneToShow}");
        if (!panes.TryGetValue(paneToShow, out var target))
        {
            Log.Warning($"{MenuControl.GetTag()}No pane: {paneToShow}");
            return;
        }
        var outgoing = Stack.Peek();
        if (target == outgoing)
        {
            return;
        }
        if (!canBackToPrevious && Stack.Count > 1)
        {
            Stack.Pop();
        }
        if (paneToShow == PaneType.Main)
        {
            Stack.Clear();
        }
        if (Stack.Contains(target))
        {
            Guard.Run(target.WillRise, target, nameof(target.WillRise));
        }
        Stack.Push(target);
        ApplyBarFlags(target);
        if (outgoing == null)
        {
            ShowTop();
        }
        else
        {
            outgoing.Hide();
        }
    }

    /// <summary>Closes the top pane in favour of the one below it, or of a given one.</summary>
    public void GoBackTo(PaneType? paneToBackTo)
    {
        var top = Stack[^1];
        if (!top.MakesWay())
        {
            return;
        }
        Stack.Pop();
        var isComingBack = paneToBackTo == null || Stack.Exists(pane => pane.type == paneToBackTo);
        if (paneToBackTo is { } type)
        {
            Push(type);
        }
        if (isComingBack && Top is { WasLeft: true } below)
        {
            Guard.Run(below.WillResume, below, nameof(below.WillResume));
        }
        top.Hide();
    }

    /// <summary>Puts a pane right above the main one, so that the way home leads over it from wherever.</summary>
    public void PushAboveMain(PaneType type) => Stack.Insert(1, panes[type]);

    /// <summary>Puts a pane below the top one, so that the way back leads over it.</summary>
    public void PushBelowTop(PaneType type)
    {
        var top = Stack[^1];
        Stack.Pop();
        Push(type);
        Stack.Add(top);
    }

    /// <summary>Takes a pane out of the way back; the top pane stays.</summary>
    public void Remove(PaneType paneToRemove)
    {
        if (Stack.Count <= 1)
        {
            return;
        }
        if (Top!.type == paneToRemove)
        {
            Log.Warning($"{MenuControl.GetTag()}Cant remove current top pane");
            return;
        }
        Stack.RemoveAll(pane => pane.type == paneToRemove && pane.type != PaneType.Main);
    }

    public void ShowTop()
    {
        if (Top is not { } top)
        {
            return;
        }
        var tutorial = TutorialManager.Instance;
        var tag = MenuControl.GetTag();
        Log.Info($"{tag}Showing top pane: {top.type}");
        Log.Info($"{tag}Showing top pane, TutorialManager.Step: {tutorial.Step}, TutorialManager.UpgradesStep: {tutorial.UpgradeStep}");
        for (var i = 0; i < Stack.Count; i++)
        {
            Log.Info($"{tag}Showing top pane: paneStack[i], i: {i} paneStack[i]: {Stack[i]}");
        }
        top.Show();
        ApplyBarFlags(top);
    }

    /// <summary>Gives the information bar what belongs to the top pane.</summary>
    public void RefreshBar()
    {
        if (Top is { } top)
        {
            ApplyBarFlags(top);
        }
    }

    private static void ApplyBarFlags(Pane pane)
    {
        MenuControl.instance!.ToggleTopBar(pane.hasTopBar);
        MenuControl.instance.ToggleBackButton(pane.hasBackOnTopBar);
    }
}
