using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The lootbox on offer, as the saved game keeps it.</summary>
public sealed class SpecialLootboxOfferStatus
{
    public string id = "";
    public DateTime endTime;

    public bool IsValid() => id != "" && PopupIAP.CanShow(id);

    public SpecialLootboxOfferData? GetData() => Array.Find(GameData.instance.shopData.specialLootboxOffers, offer => offer.id == id);

    /// <summary>Whether the time is up, or was given by a clock that was wrong.</summary>
    public bool IsOver() =>
        GetSecondsUntilEnd() < 0
        || DateTimeStore.IsTooFar(endTime, GameEngine.Clock.LocalNow.AddHours(GetData()?.durationHours ?? 0));

    /// <summary>Negative once the offer's time is over.</summary>
    public int GetSecondsUntilEnd() => DateTimeUtils.GetSecondsBetweenDates(GameEngine.Clock.LocalNow, endTime);
}
