using VortaRun.Engine;
using VortaRun.Game.Core;

namespace VortaRun.Game.Store;

// A lootbox that the shop sells for a few hours after a new tier or car.
public sealed partial class PromotionManager
{
    /// <summary>The running offer, also one that may not be shown; see <see cref="IsSpecialLootboxOfferActive"/>.</summary>
    public SpecialLootboxOfferStatus? activeSpecialLootboxOffer { get; private set; }

    /// <summary>Whether the shop sells the box; also past the end, until the shop is left.</summary>
    public bool IsSpecialLootboxOfferActive => activeSpecialLootboxOffer?.IsValid() == true;

    public void StartSpecialLootboxOffer(SpecialLootboxOfferData offer)
    {
        activeSpecialLootboxOffer = new SpecialLootboxOfferStatus { id = offer.id, endTime = Now.AddHours(offer.durationHours) };
        Log.Info($"Starting new special lootbox offer: {offer.id}");
        Save();
    }

    public void MarkSpecialLootboxOfferFinished()
    {
        if (IsSpecialLootboxOfferActive)
        {
            Log.Info($"Marking special lootbox offer as finished: {activeSpecialLootboxOffer!.id}");
            activeSpecialLootboxOffer = null;
            Save();
        }
    }

    public void PruneEndedSpecialLootboxOffer()
    {
        if (activeSpecialLootboxOffer?.GetSecondsUntilEnd() < 0)
        {
            MarkSpecialLootboxOfferFinished();
        }
    }

    private void TryStartNewTierSpecialLootboxOffer(int tier) => TryStartNew(SpecialLootboxOfferData.Condition.TierFinished, tier);

    private void TryStartNewCarSpecialLootboxOffer(int carTier) => TryStartNew(SpecialLootboxOfferData.Condition.CarBought, carTier);

    private void TryStartNew(SpecialLootboxOfferData.Condition condition, int tier)
    {
        if (!IsSpecialLootboxOfferActive
            && Array.Find(Shop.specialLootboxOffers, offer => offer.conditionType == condition && offer.conditionValue == tier) is { } offer)
        {
            StartSpecialLootboxOffer(offer);
        }
    }

    /// <summary>The lootbox on offer, as the saved game keeps it.</summary>
    public sealed class SpecialLootboxOfferStatus
    {
        public string id = "";
        public DateTime endTime;

        public bool IsValid() => id != "" && PopupIAP.CanShow(id);

        public SpecialLootboxOfferData? GetData() => Array.Find(Shop.specialLootboxOffers, offer => offer.id == id);

        /// <summary>Negative once the offer's time is over.</summary>
        public int GetSecondsUntilEnd() => DateTimeUtils.GetSecondsBetweenDates(Now, endTime);
    }
}
