/*
 * Fills the panel of a one-time pack from its data and starts its purchase. PromoPackWindow passes
 * in a pack id, and the data found for it is kept in currentOffer, which BuyAction reads later. A
 * pack tied to buying a blueprint car shows that car beside the lootbox; other packs hide the car
 * and take a text chosen by tier.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Shows a pack that comes only once, and sells it.</summary>
public sealed class OneTimeOfferPackGroup : Component
{
    public required TMProLocalizedLabel titleDisplay;
    public required StarterPackCarGroup carGroup;
    public required StarterPackLootboxGroup lootboxGroup;

    /// <summary>Says what is in the box.</summary>
    public required TMProLocalizedLabel lootboxTitle;

    public required StarterPackCurrencyGroup[] currencyGroups;
    public required Label priceDisplay;

    public OneTimeOfferData? currentOffer { get; private set; }

    /// <summary>
    /// An id without data changes nothing: currentOffer and the displays keep what they had.
    /// </summary>
    public void SetupFor(string packId)
    {
        if (PromotionManager.Instance.OneTimeOffers.GetOneTimeOfferData(packId) is { } offer)
        {
            SetupFor(offer);
        }
    }

    public void SetupFor(OneTimeOfferData offerData)
    {
        currentOffer = offerData;
        var isForBlueprints = offerData.conditionType == OneTimeOfferData.Condition.BlueprintCarBuy;
        titleDisplay.Refresh(offerData.TitleId());
        lootboxTitle.Refresh(isForBlueprints ? "specialpack_blueprint_unlock_car_desc_2" : GetLocalizationIdForLosingTier(offerData.tier));
        carGroup.SetActive(isForBlueprints);
        carGroup.SetRoom(besideLootbox: true);
        if (isForBlueprints && Blueprints.GetBlueprintData(offerData.conditionValue) is { } blueprint)
        {
            carGroup.SetCar(blueprint.carId);
        }
        if (LootboxManager.Instance.GetLootboxData(offerData.lootboxId) is { } lootbox)
        {
            lootboxGroup.SpawnLootboxPic(lootbox);
        }
        ShowCurrencies(offerData.otherReward);
        priceDisplay.Text = StoreManager.GetPriceStringFor(offerData.id);
    }

    /// <summary>
    /// Needs an earlier SetupFor that found its offer, since currentOffer is null until then.
    /// </summary>
    public void BuyAction() => new PurchaseRequest(currentOffer!.id).Start();

    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>
    /// Slots are filled by position: with one currency the first slot shows it, and the second is
    /// hidden without reading past the array.
    /// </summary>
    private void ShowCurrencies(Reward reward)
    {
        var currencies = reward.GetCurrencyTypes();
        for (var i = 0; i < currencyGroups.Length; i++)
        {
            currencyGroups[i].SetActive(i < currencies.Length);
            if (i < currencies.Length)
            {
                currencyGroups[i].Set(CurrencyPile.Draw(currencies[i], 2), currencies[i], reward.GetCurrency(currencies[i]));
            }
        }
    }

    /// <summary>
    /// Tier 1 ends in 'a' and tier 5 in 'e'; tier 3 gives 'a' + 3 - 1, which is 'c'. Tiers outside
    /// 1 to 5 take 'e'. Without the cast the sum would be appended as a number.
    /// </summary>
    private static string GetLocalizationIdForLosingTier(int tier) =>
        "specialpack_losestreak_box_desc_1" + (tier is >= 1 and <= 5 ? (char)('a' + tier - 1) : 'e');
}
