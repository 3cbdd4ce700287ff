/*
 * Turns what the versus manager knows about its search into what the player sees. RefreshReplays
 * is the way in: it reads the connection, whether there is a car and whether a search runs,
 * switches the overlays and groups, and fills the cards once the search has ended. Cards are kept
 * in replayItems and used again for later searches, and a pressed card reaches the owner through
 * Chosen. The owner calls StopPictures when the list goes out of sight.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>The opponents to choose from, or the reason why there are none.</summary>
public sealed class VersusOpponentList : Component
{
    private readonly List<VersusReplayItem> replayItems = [];

    /// <summary>Raised with the opponent whom the player has picked.</summary>
    public GameEvent<VersusReplay> Chosen { get; } = new();

    public required Element replaysLoadingGroup { get; init; }

    public required Element replayGroup { get; init; }

    public required Element replayListGroup { get; init; }

    public required Element noReplayGroup { get; init; }

    /// <summary>Carries the cards of the opponents.</summary>
    public required Stack replayItemList { get; init; }

    public required Element noCarOverlay { get; init; }

    public required TMProLocalizedLabel noCarLabel { get; init; }

    /// <summary>Says in the same words how long a car is still on its way.</summary>
    public required LocalizedTimerDisplay arrivalTimer { get; init; }

    public required Element noNetOverlay { get; init; }

    private static VersusManager Versus => VersusManager.Instance;

    /// <summary>Lets go of the people's pictures while nobody sees them.</summary>
    public void StopPictures() => replayItems.ForEach(static item => item.StopPicture());

    /// <summary>Shows what the last search has brought.</summary>
    public void RefreshReplays(int tier, bool hasCar)
    {
        var isOnline = Connectivity.IsInternetConnected();
        noNetOverlay.Object.SetActive(!isOnline);
        // Being offline goes before a missing car, so the two overlays never cover the list
        // together.
        noCarOverlay.Object.SetActive(isOnline && !hasCar);
        ExplainMissingCar(tier, hasCar);
        replaysLoadingGroup.Object.SetActive(Versus.searchingForReplays);
        replayGroup.Object.SetActive(!Versus.searchingForReplays);
        if (!Versus.searchingForReplays)
        {
            RefreshReplayItems();
            noReplayGroup.Object.SetActive(Versus.foundReplays.Count == 0);
            replayListGroup.Object.SetActive(Versus.foundReplays.Count > 0);
        }
    }

    private void ExplainMissingCar(int tier, bool hasCar)
    {
        // Stopped before the early return, so a countdown from an earlier call doesn't run on when
        // a car is there or none is coming.
        arrivalTimer.Stop();
        if (hasCar)
        {
            return;
        }
        // With several cars on their way the soonest counts; with none MinBy gives null and the
        // label names the tier instead.
        if (CarManager.Instance.GetPlayerCarsByTier(tier, includeDelivered: true).MinBy(car => car.DeliverySeconds) is { } arriving)
        {
            arrivalTimer.SetLocalizationId("delivery_description");
            arrivalTimer.Set(arriving.DeliverySeconds + 1);
        }
        else
        {
            noCarLabel.Refresh("vs_no_car", $"{tier}");
        }
    }

    private void RefreshReplayItems()
    {
        var replays = Versus.foundReplays;
        while (replayItems.Count < replays.Count)
        {
            replayItems.Add(VersusReplayItem.Create(VersusScreen.OpponentWidth, Chosen.Fire));
            replayItemList.Add(replayItems[^1].GetComponent<Element>()!);
        }
        // Spare cards are hidden and not destroyed: after five opponents, a search that finds two
        // fills two cards and hides three.
        for (var i = 0; i < replayItems.Count; i++)
        {
            if (i < replays.Count)
            {
                replayItems[i].Set(replays[i], !Versus.disabledReplays.Contains(replays[i]));
            }
            else
            {
                replayItems[i].SetActive(false);
            }
        }
    }
}
