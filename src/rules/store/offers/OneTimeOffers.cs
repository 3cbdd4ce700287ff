using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Packs that come once in a saved game, after a blueprint car or after lost races.</summary>
public sealed class OneTimeOffers(Action save)
{
    /// <summary>Every offer that was ever started; none of them comes again.</summary>
    private List<string> usedOneTimeOfferIds = [];

    private List<OneTimeOfferStatus> activeOneTimeOffers = [];

    private static ShopData Shop => GameData.instance.shopData;

    public OneTimeOfferData? GetOneTimeOfferData(string id) => Array.Find(Shop.oneTimeOffers, offer => offer.id == id);

    public void StartOneTimeOffer(string offerId) => StartOneTimeOffer(GetOneTimeOfferData(offerId));

    public void StartOneTimeOffer(OneTimeOfferData? oneTimeOfferData)
    {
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
        activeOneTimeOffers.Add(new OneTimeOfferStatus
        {
            id = id,
            sessionInitiated = GameSessionInfo.sessionNumber,
            gameplayInitiated = GameSessionInfo.totalGameCount,
        });
        save();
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
        if (offer.conditionType == OneTimeOfferData.Condition.LoseStreak && IsConsoling())
        {
            return false;
        }
        var sessions = GameSessionInfo.sessionNumber - offerStatus.sessionInitiated;
        // Races count within one session only.
        var races = GameSessionInfo.totalGameCount - (sessions == 0 ? offerStatus.gameplayInitiated : 0);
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
        status.endTime = GetLatestEnd(offer);
        save();
    }

    public List<OneTimeOfferStatus> GetActivatedOneTimeOffers() => activeOneTimeOffers.FindAll(status => status.WasActivated());

    /// <summary>The offers whose time is over; they stay until the player lets them go.</summary>
    public List<OneTimeOfferStatus> GetEndedOneTimeOffers() => GetActivatedOneTimeOffers().FindAll(status => status.GetSecondsUntilEnd() <= 0);

    public void MarkOfferFinished(string id)
    {
        if (FindStatus(id) is not { } status)
        {
            Log.Warning($"No offer status for id: {id}");
            return;
        }
        activeOneTimeOffers.Remove(status);
        save();
    }

    /// <summary>Shows an offer at once, whatever it waits for and whether it was used.</summary>
    public void DebugStartOneTimeOffer(string offerId, int secondsUntilEnd)
    {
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
        if (secondsUntilEnd >= 0 && FindStatus(offerId) is { } status)
        {
            status.endTime = GameEngine.Clock.LocalNow.AddSeconds(secondsUntilEnd);
        }
    }

    /// <summary>Starts the pack that follows a car built from blueprints.</summary>
    public void TryStartNewBlueprintOneTimeOffer(string carId)
    {
        if (Blueprints.GetBlueprintData(blueprint => blueprint.carId == carId) is { } blueprint)
        {
            StartOneTimeOffer(Array.Find(Shop.oneTimeOffers, offer => offer.conditionValue == blueprint.id));
        }
    }

    /// <summary>Starts the packs that console for lost races in a row.</summary>
    public void TryStartNewStreakOneTimeOffers(int tier)
    {
        foreach (var offer in Shop.oneTimeOffers)
        {
            if (offer.conditionType == OneTimeOfferData.Condition.LoseStreak
                && offer.tier == tier
                && offer.conditionValue <= GameSessionInfo.gamesLostInRow
                && !usedOneTimeOfferIds.Contains(offer.id))
            {
                StartOneTimeOffer(offer);
            }
        }
    }

    public (List<string> Used, List<OneTimeOfferStatus> Active) GetSave() => (usedOneTimeOfferIds, activeOneTimeOffers);

    /// <summary>Takes the offers of a saved game; those that left the catalogue are over.</summary>
    public void Load(List<string> used, List<OneTimeOfferStatus> active)
    {
        usedOneTimeOfferIds = used;
        activeOneTimeOffers = active.FindAll(status => status?.id is { } id && GetOneTimeOfferData(id) != null);
        foreach (var status in activeOneTimeOffers)
        {
            status.endTime = status.endTime is { } end ? DateTimeStore.Limit(end, GetLatestEnd(GetOneTimeOfferData(status.id)!)) : null;
        }
    }

    private static DateTime GetLatestEnd(OneTimeOfferData offer) => GameEngine.Clock.LocalNow.AddHours(Math.Max(offer.timeHours, 0));

    /// <summary>Whether a pack for lost races is on sale; a second one of the same name would only confuse.</summary>
    private bool IsConsoling() => GetActivatedOneTimeOffers().Exists(status =>
        status.GetSecondsUntilEnd() > 0
        && GetOneTimeOfferData(status.id)?.conditionType == OneTimeOfferData.Condition.LoseStreak);

    private OneTimeOfferStatus? FindStatus(string id) => activeOneTimeOffers.Find(status => status.id == id);
}
