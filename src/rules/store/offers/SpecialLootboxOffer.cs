using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A lootbox that the shop sells for a few hours after a new tier or car.</summary>
public sealed class SpecialLootboxOffer(Action save)
{
    /// <summary>The running offer, also one that may not be shown; see <see cref="IsSpecialLootboxOfferActive"/>.</summary>
    public SpecialLootboxOfferStatus? activeSpecialLootboxOffer { get; private set; }

    /// <summary>Whether the shop sells the box; also past the end, until the shop is left.</summary>
    public bool IsSpecialLootboxOfferActive => activeSpecialLootboxOffer?.IsValid() == true;

    /// <summary>What the box on offer costs in gold.</summary>
    public int Price => activeSpecialLootboxOffer?.GetData()?.Price ?? 0;

    public void StartSpecialLootboxOffer(SpecialLootboxOfferData offer)
    {
        activeSpecialLootboxOffer = new SpecialLootboxOfferStatus { id = offer.id, endTime = GameEngine.Clock.LocalNow.AddHours(offer.durationHours) };
        Log.Info($"Starting new special lootbox offer: {offer.id}");
        save();
    }

    /// <summary>Takes what the box on offer costs, which ends the offer; false with the currency that is missing, if one is.</summary>
    public bool TryPay(out CurrencyType? missing)
    {
        missing = null;
        if (!IsSpecialLootboxOfferActive || activeSpecialLootboxOffer!.GetData() is not { } offer)
        {
            Log.Error("Trying to buy special lootbox offer, but there is none active!");
            return false;
        }
        if (!PlayerData.TrySpendingCurrency(CurrencyType.Premium, offer.Price))
        {
            missing = CurrencyType.Premium;
            return false;
        }
        MarkSpecialLootboxOfferFinished();
        return true;
    }

    public void MarkSpecialLootboxOfferFinished()
    {
        if (IsSpecialLootboxOfferActive)
        {
            Log.Info($"Marking special lootbox offer as finished: {activeSpecialLootboxOffer!.id}");
            activeSpecialLootboxOffer = null;
            save();
        }
    }

    public void PruneEndedSpecialLootboxOffer()
    {
        if (activeSpecialLootboxOffer?.IsOver() == true)
        {
            MarkSpecialLootboxOfferFinished();
        }
    }

    /// <summary>Starts the offer that follows what has happened, unless another one runs.</summary>
    public void TryStartNew(SpecialLootboxOfferData.Condition condition, int tier)
    {
        if (!IsSpecialLootboxOfferActive
            && Array.Find(GameData.instance.shopData.specialLootboxOffers, offer => offer.conditionType == condition && offer.conditionValue == tier) is { } offer)
        {
            StartSpecialLootboxOffer(offer);
        }
    }

    /// <summary>Takes the offer of a saved game, unless its time is over.</summary>
    public void Load(SpecialLootboxOfferStatus? status)
    {
        activeSpecialLootboxOffer = status;
        PruneEndedSpecialLootboxOffer();
    }
}
