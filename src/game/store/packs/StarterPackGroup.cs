/*
 * Shows a starter pack, keeps its amounts in step with the time left, and starts its purchase.
 * SetupFor stores the pack, shows or hides the parts it needs, and lets RefreshBetterOfferStatus
 * write the amounts. Until the better offer begins, a check repeats each second; once it has
 * begun, the check stops. SetBetterOffer also passes the state on to PromotionManager's
 * StarterPacks, so that display and purchase agree.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Shows the running starter pack, whatever it holds, with larger amounts in its last minutes, and sells it.</summary>
public sealed class StarterPackGroup : Component
{
    private const int SecondsPerMinute = 60;

    /// <summary>
    /// Mirrors the flag in StarterPacks; while it is false, RefreshBetterOfferStatus keeps the
    /// check running.
    /// </summary>
    private bool betterOfferActive;

    public required TMProLocalizedLabel title;

    /// <summary>Says that the amounts have grown.</summary>
    public required SceneObject betterOfferGroup;

    public required StarterPackCarGroup carGroup;
    public required StarterPackLootboxGroup lootboxGroup;

    /// <summary>Holds car and lootbox, beside which everything else stands.</summary>
    public required SceneObject largestItems;

    public required StarterPackCurrencyGroup[] currencyGroups;
    public required SceneObject unlimitedFuelGroup;
    public required Label totalWorthDisplay;
    public required Label priceDisplay;
    public required Label discountDisplay;

    public StarterPackData? currentPack { get; private set; }

    private static StarterPacks Promotions => PromotionManager.Instance.StarterPacks;

    private static string GetTag() => "[StarterPackWindow] ";

    public void SetupFor(string packId)
    {
        if (Promotions.GetStarterPackData(packId) is { } pack)
        {
            SetupFor(pack);
        }
        else
        {
            Log.Warning($"{GetTag()}No starter pack by id: {packId}");
        }
    }

    public void SetupFor(StarterPackData packData)
    {
        // Must come first, as the time check and the writing of amounts read currentPack instead
        // of the argument.
        currentPack = packData;
        title.Refresh("starter_pack_label");
        RefreshLootbox(packData);
        RefreshOtherItems(packData);
        carGroup.SetActive(packData.HasCar());
        carGroup.SetRoom(packData.HasLootbox());
        if (packData.HasCar())
        {
            carGroup.SetCar(packData.carId);
        }
        // Also needed for a pack without larger amounts in sight, because only this path writes
        // the currency amounts; RefreshOtherItems merely shows and hides the slots.
        RefreshBetterOfferStatus();
        RefreshIAPPrices(packData);
    }

    /// <summary>Looks whether the pack's last minutes have begun, and keeps looking until they have.</summary>
    public void RefreshBetterOfferStatus()
    {
        // Cancelling first keeps repeated calls, from SetupFor and from the window's Show, from
        // stacking several checks. The state is then set either way, so an earlier better offer
        // can be taken back.
        CancelInvoke(CheckBetterOffer);
        SetBetterOffer(IsBetterOfferReady());
        if (!betterOfferActive)
        {
            InvokeRepeating(CheckBetterOffer, 1, 1);
        }
    }

    /// <summary>
    /// Needs a pack from SetupFor, since currentPack is null before.
    /// </summary>
    public void BuyAction() => new PurchaseRequest(currentPack!.id).Start();

    public void SetActive(bool active) => Object.SetActive(active);

    /// <summary>
    /// Ends the repeating check with the component; RefreshBetterOfferStatus has to start it again.
    /// </summary>
    protected override void OnDisabled() => CancelInvoke(CheckBetterOffer);

    /// <summary>
    /// The limit itself is not included: with betterOfferMinutes at 10, 600 seconds left is too
    /// early and 599 is ready.
    /// </summary>
    private bool IsBetterOfferReady() =>
        currentPack != null && Promotions.SecondsUntilCurrentPackEnd < currentPack.betterOfferMinutes * SecondsPerMinute;

    private void CheckBetterOffer()
    {
        if (IsBetterOfferReady())
        {
            SetBetterOffer(true);
            CancelInvoke(CheckBetterOffer);
        }
    }

    private void SetBetterOffer(bool active)
    {
        Log.Info($"{GetTag()}Setting better offer: {active}");
        // The store gives what is shown.
        betterOfferActive = Promotions.IsPackBetterOfferActive = active;
        betterOfferGroup.SetActive(active);
        // Zip stops at the shorter side, so slots without a currency are left alone, and without a
        // pack nothing is written.
        foreach (var (group, currency) in currencyGroups.Zip(currentPack?.GetCurrencies() ?? []))
        {
            group.Set(currency, active);
        }
    }

    private void RefreshLootbox(StarterPackData pack)
    {
        // Both a pack without a lootbox and an id without data end as null, which hides the group.
        var lootbox = pack.HasLootbox() ? LootboxManager.Instance.GetLootboxData(pack.lootboxId) : null;
        lootboxGroup.SetActive(lootbox != null);
        if (lootbox != null)
        {
            lootboxGroup.SpawnLootboxPic(lootbox);
        }
    }

    private void RefreshOtherItems(StarterPackData pack)
    {
        var currencies = pack.GetCurrencies().Length;
        for (var i = 0; i < currencyGroups.Length; i++)
        {
            currencyGroups[i].SetActive(i < currencies);
        }
        unlimitedFuelGroup.SetActive(pack.hasUnlimitedFuel);
        // Hides the holder of car and lootbox when the pack has neither, so that the other items
        // stand alone.
        largestItems.SetActive(pack.HasLootbox() || pack.HasCar());
    }

    private void RefreshIAPPrices(StarterPackData pack)
    {
        // Works back from the reduced price to the full one: a price of 4 at 20 percent off gives
        // 4 / 0.8, shown as 5.00. The discount must stay below 100, where the divisor becomes
        // zero.
        var worth = (float)StoreManager.GetPriceFor(pack.id) / (1 - (pack.discountPercent / 100f));
        priceDisplay.Text = StoreManager.GetPriceStringFor(pack.id);
        totalWorthDisplay.Text = $"{worth.ToString("f2", CultureInfo.InvariantCulture)} " + StoreManager.GetCurrencyCodeFor(pack.id);
        discountDisplay.Text = LocalizationManager.GetText("ui_discount", $"{pack.discountPercent}");
    }
}
