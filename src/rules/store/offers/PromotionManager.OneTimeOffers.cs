/*
 * Takes a one-time offer through three stages: started and waiting, activated with a running
 * clock, and finished. Starting puts the id in the used list and a status with the present session
 * and race counts in the active list. CanActivateOneTimeOffer measures the player's progress
 * against that status, MarkOfferActivated then sets its end time, and MarkOfferFinished removes
 * the status but leaves the id marked as used. Changes to the two lists go into the saved game
 * through Save.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.Store;

// Packs that come once in a saved game, after a blueprint car or after lost races.
public sealed partial class PromotionManager
{
    /// <summary>Every offer that was ever started; none of them comes again.</summary>
    private List<string> usedOneTimeOfferIds = [];

    /// <summary>
    /// Holds waiting and running offers alike; endTime tells them apart. One whose time is over
    /// stays here until MarkOfferFinished takes it out.
    /// </summary>
    private List<OneTimeOfferStatus> activeOneTimeOffers = [];

    public OneTimeOfferData? GetOneTimeOfferData(string id) => Array.Find(Shop.oneTimeOffers, offer => offer.id == id);

    public void StartOneTimeOffer(string offerId) => StartOneTimeOffer(GetOneTimeOfferData(offerId));

    public void StartOneTimeOffer(OneTimeOfferData? oneTimeOfferData)
    {
        // Null arrives when a lookup finds nothing, such as an unknown id or a blueprint without
        // an offer.
        if (oneTimeOfferData == null)
        {
            Log.Warning("Trying to start null offer, ignoring");
            return;
        }
        var id = oneTimeOfferData.id;
        if (usedOneTimeOfferIds.Contains(id))
        {
            Log.Warning($"Trying to start one time offer that was already used: {id}, ignoring");
            return;
        }
        Log.Info($"Starting one time offer: {id}");
        usedOneTimeOfferIds.Add(id);
        // The counts at the start are kept so that CanActivateOneTimeOffer can tell how much the
        // player has done since.
        activeOneTimeOffers.Add(new OneTimeOfferStatus
        {
            id = id,
            sessionInitiated = GameSessionInfo.sessionNumber,
            gameplayInitiated = GameSessionInfo.totalGameCount,
        });
        Save();
    }

    public bool HasAnyOneTimeOfferToActivate() => GetOneTimeOfferToActivate() != null;

    /// <summary>The first started offer that the player may now hear of.</summary>
    public string? GetOneTimeOfferToActivate() => activeOneTimeOffers.Find(CanActivateOneTimeOffer)?.id;

    public bool CanActivateOneTimeOffer(OneTimeOfferStatus offerStatus)
    {
        if (offerStatus.WasActivated())
        {
            return false;
        }
        if (GetOneTimeOfferData(offerStatus.id) is not { } offer)
        {
            Log.Warning($"Mismatched offer status: {offerStatus}");
            return false;
        }
        // Started in session 5 at race 40, an offer sees 0 sessions and 3 races at race 43 of that
        // session. From session 6 on nothing is subtracted from the race count.
        var sessions = GameSessionInfo.sessionNumber - offerStatus.sessionInitiated;
        // Races count within one session only.
        var races = GameSessionInfo.totalGameCount - (sessions == 0 ? offerStatus.gameplayInitiated : 0);
        // A winning streak goes first, else the losing one counts: 0 wins and 3 losses in a row
        // give 3, which meets a reqStreak of 3.
        var streak = GameSessionInfo.gamesWonInRow > 0 ? GameSessionInfo.gamesWonInRow : GameSessionInfo.gamesLostInRow;
        return sessions >= offer.sessionsUntilShow && races >= offer.reqGameplays && streak >= offer.reqStreak;
    }

    /// <summary>Starts an offer's time: from now on the player can see and buy it.</summary>
    public void MarkOfferActivated(string id)
    {
        if (GetOneTimeOfferData(id) is not { } offer || FindStatus(id) is not { } status)
        {
            Log.Warning($"No offer status or data for id: {id}");
            return;
        }
        Log.Info($"Activating one time offer: {id}");
        // A negative duration counts as 0, so the offer ends at once. Calling this again for the
        // same offer sets its end anew.
        status.endTime = Now.AddHours(Math.Max(offer.timeHours, 0));
        Save();
    }

    /// <summary>
    /// Includes offers whose time has run out, because WasActivated only asks whether an end was
    /// set.
    /// </summary>
    public List<OneTimeOfferStatus> GetActivatedOneTimeOffers() => activeOneTimeOffers.FindAll(status => status.WasActivated());

    public void MarkOfferFinished(string id)
    {
        if (FindStatus(id) is not { } status)
        {
            Log.Warning($"No offer status for id: {id}");
            return;
        }
        activeOneTimeOffers.Remove(status);
        Save();
    }

    /// <summary>Shows an offer at once, whatever it waits for and whether it was used.</summary>
    public void DebugStartOneTimeOffer(string offerId, int secondsUntilEnd)
    {
        // The id is freed only when no status exists; otherwise StartOneTimeOffer refuses it,
        // which keeps a second status with the same id out of the list.
        if (FindStatus(offerId) == null)
        {
            usedOneTimeOfferIds.Remove(offerId);
        }
        else
        {
            Log.Warning("Offer already started!");
        }
        StartOneTimeOffer(offerId);
        MarkOfferActivated(offerId);
        // A negative number keeps the end that the offer's own timeHours gave.
        if (secondsUntilEnd >= 0 && FindStatus(offerId) is { } status)
        {
            status.endTime = Now.AddSeconds(secondsUntilEnd);
        }
    }

    private OneTimeOfferStatus? FindStatus(string id) => activeOneTimeOffers.Find(status => status.id == id);

    private void TryStartNewBlueprintOneTimeOffer(string carId)
    {
        // Goes from the car to its blueprint and on to the offer with that blueprint's id as
        // conditionValue. A car without a blueprint starts nothing.
        if (Cars.GetBlueprintData(blueprint => blueprint.carId == carId) is { } blueprint)
        {
            StartOneTimeOffer(Array.Find(Shop.oneTimeOffers, offer => offer.conditionValue == blueprint.id));
        }
    }

    private void TryStartNewStreakOneTimeOffers(int tier)
    {
        foreach (var offer in Shop.oneTimeOffers)
        {
            // A streak of 3 starts offers that ask for 2 and for 3 in the same pass. Used ones are
            // skipped here, or each later call would log a warning for them.
            if (offer.conditionType == OneTimeOfferData.Condition.LoseStreak
                && offer.tier == tier
                && offer.conditionValue <= GameSessionInfo.gamesLostInRow
                && !usedOneTimeOfferIds.Contains(offer.id))
            {
                StartOneTimeOffer(offer);
            }
        }
    }

    /// <summary>A one-time offer that was started, as the saved game keeps it.</summary>
    public sealed class OneTimeOfferStatus
    {
        public string id = "";
        public int sessionInitiated;
        public int gameplayInitiated;

        /// <summary>None until the player has heard of the offer.</summary>
        public DateTime? endTime;

        public bool WasActivated() => endTime != null;

        /// <summary>Negative once the offer's time is over.</summary>
        public int GetSecondsUntilEnd() => endTime is { } end ? DateTimeUtils.GetSecondsBetweenDates(Now, end) : 0;

        public override string ToString() => $"{id}, session {sessionInitiated}, race {gameplayInitiated}, until {endTime}";
    }
}
