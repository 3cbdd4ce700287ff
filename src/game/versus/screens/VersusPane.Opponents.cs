/*
 * Leads from the search for opponents to a race for a stake. GetNewReplays asks the versus manager
 * for opponents, which calls Refresh when it has them, and RefreshReplays puts them on cards. A
 * pressed card calls ReplayChosen, which must store chosenReplay before ShowBetChoosing, as the
 * bet and the race read it without a null check. The bet ends in BettingFinished or
 * BettingCancelled.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.Versus;

// The list of opponents, and the bet with one of them.
public sealed partial class VersusPane
{
    private VersusReplay? chosenReplay;

    /// <summary>Looks for opponents anew; a player who can't race them yet sees placeholders.</summary>
    public void GetNewReplays()
    {
        if (CanSearchForReplays())
        {
            Versus.SearchForReplays(tier, Refresh);
        }
        else if (GetPlayerCar() == null || Connectivity.IsInternetConnected())
        {
            Versus.GetDummyReplays(tier, Refresh);
        }
    }

    public bool CanSearchForReplays() =>
        SocialMedia.FBIsLoggedIn
        && Backend.IsLoggedIn
        && IsFBDataConditionSatisfied()
        && GetPlayerCar() != null
        && Connectivity.IsInternetConnected();

    public void ReplayChosen(VersusReplay replay)
    {
        chosenReplay = replay;
        // Marked when picked and not when the race starts, so a cancelled bet doesn't take the
        // mark back here.
        Versus.MarkReplayUsed(replay);
        ShowBetChoosing();
    }

    /// <summary>Lets the player agree on a stake with the chosen opponent.</summary>
    public void ShowBetChoosing()
    {
        // Leaves before anything is hidden, so without bet data the list stays on screen.
        if (Versus.GetBetData(tier) is not { } bet)
        {
            Log.Warning($"Cant find bet condition for tier: {tier}");
            return;
        }
        var rating = Versus.GetCarParams(tier)!.Rating;
        mainGroup.Object.SetActive(false);
        betChooseGroup.Show();
        betChooseGroup.Set(
            chosenReplay!,
            bet.betRange,
            bet.GetAIBetRange(rating, chosenReplay!.replay.rating),
            bet.buttonDelta,
            bet.maxBetChangeCount,
            bet.allowedChange);
        Refresh();
    }

    /// <summary>Starts the race for the agreed stake; where it can't start, the list comes back.</summary>
    public void BettingFinished(int finalBetValue)
    {
        Menu.GoRace(Versus.GenerateRaceData(tier, chosenReplay!, finalBetValue), Versus.GetCarParams(tier)!);
        // GoRace gives no result; a scene change that isn't being prepared is the sign that the
        // race couldn't start.
        if (!Menu.IsPreparingForSceneChange)
        {
            BettingCancelled();
        }
    }

    public void BettingCancelled()
    {
        ShowMain();
        if (canUpdateBarCar)
        {
            GetNewReplays();
            Refresh();
        }
    }

    private void RefreshReplays()
    {
        var isOnline = Connectivity.IsInternetConnected();
        var hasCar = GetPlayerCar() != null;
        noNetOverlay.Object.SetActive(!isOnline);
        noCarOverlay.Object.SetActive(isOnline && !hasCar);
        // The label is only written while its overlay shows, so the tier in it may be an old one
        // when hidden.
        if (isOnline && !hasCar)
        {
            noCarLabel.Refresh(noCarLabel.localizationId, $"{tier}");
        }
        replaysLoadingGroup.Object.SetActive(Versus.searchingForReplays);
        replayGroup.Object.SetActive(!Versus.searchingForReplays);
        if (!Versus.searchingForReplays)
        {
            RefreshReplayItems();
            noReplayGroup.Object.SetActive(Versus.foundReplays.Count == 0);
            replayListGroup.Object.SetActive(Versus.foundReplays.Count > 0);
        }
    }

    private void RefreshReplayItems()
    {
        var replays = Versus.foundReplays;
        // Cards are only added, up to the largest number found so far; the loop below fills the
        // first ones and hides the rest.
        while (replayItems.Count < replays.Count)
        {
            replayItems.Add(VersusReplayItem.Create(VersusScreen.OpponentWidth, ReplayChosen));
            replayItemList.Add(replayItems[^1].GetComponent<UI.Element>()!);
        }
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
