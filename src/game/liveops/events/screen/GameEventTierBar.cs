/*
 * Holds a row with one button for each tier, from 1 to RaceTier.Count. Refresh brings all of them
 * in line with an event and the chosen race set, while a press is reported by the button itself
 * through its Chosen callback.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Chooses the race set of one tier of cars, and shows how far the player has come in each.</summary>
public sealed class GameEventTierBar : Component
{
    public required GameEventTierButton[] tierButtons { get; init; }

    public static GameEventTierBar Create(out Element row)
    {
        var buttons = Enumerable.Range(1, RaceTier.Count).Select(GameEventTierButton.Create).ToArray();
        row = Ui.Row(8, [.. buttons.Select(button => button.GetComponent<Element>()!)]).Wide(Length.Fill);
        return row.Object.AddComponent(new GameEventTierBar { tierButtons = buttons });
    }

    public void Refresh(ActiveGameEvent gameEvent, int chosenSet)
    {
        foreach (var button in tierButtons)
        {
            var races = gameEvent.GetRaceGroup(button.tier);
            // A tier without a race group still keeps its button if the event has rewarded races
            // for it, and its bar then stands at 0.
            button.Object.SetActive(races != null || gameEvent.GetRewardedRaces(button.tier).Length > 0);
            // Race set ids and tier numbers are compared directly, so set 3 selects the button of
            // tier 3.
            button.tab.State = button.tier == chosenSet ? TabState.Selected : TabState.Normal;
            button.progressBar.Set(races?.Progress ?? 0);
        }
    }
}
