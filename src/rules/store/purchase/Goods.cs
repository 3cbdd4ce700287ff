using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Gives the player what a product promises, for each kind of product in its own way.</summary>
internal static class Goods
{
    private const string Tag = "[StoreManager] ";

    /// <summary>Marks special packs that also fill the tank.</summary>
    private const string ExtraRefillId = "refill";

    /// <summary>Tells whether the catalogue knows what to give.</summary>
    /// <param name="isNew">Whether it was just sold; else it replaces what another saved game had.</param>
    /// <param name="hasBetterOffer">The player was promised the larger amounts of a pack's last minutes.</param>
    public static bool Award(IAPData product, bool isNew, bool hasBetterOffer)
    {
        switch (product.type)
        {
            case ShopItemType.Currency or ShopItemType.UPGRADE_IAP_GOLD:
                return TryAward(shop => shop.GetNormalItem(product.id), product, AwardNormalItem);
            case ShopItemType.SpecialCurrency:
                return TryAward(shop => shop.GetSpecialItem(product.id), product, AwardSpecialItem);
            case ShopItemType.BossCar:
                return TryAward(shop => shop.GetBossCar(product.id), product, AwardBossCar);
            case ShopItemType.StarterPack:
                return TryAward(shop => shop.GetStarterPack(product.id), product, pack => AwardStarterPack(pack, hasBetterOffer));
            case ShopItemType.Fuel:
                return AwardFuelItem(product);
            case ShopItemType.OneTimeOffer:
                return TryAward(shop => Array.Find(shop.oneTimeOffers, offer => offer.id == product.id), product, AwardOneTimeOffer);
            case ShopItemType.Subscription:
                if (isNew)
                {
                    AwardSubscription(product);
                }
                // Of others the store itself knows whether they still run.
                return true;
            case ShopItemType.SpecialStarting:
                return TryAward(shop => Array.Find(shop.specialStartIAPs, pack => pack.id == product.id), product, AwardSpecialStartingIap);
            case ShopItemType.CALENDAR:
                return TryAward(shop => shop.iapsRet is { Length: > 0 } days ? days : null, product, PlayerOffers.AddIapRet);
            case ShopItemType.MONSTER_PACK:
                return TryAward(shop => shop.GetMonsterPack(product.id), product, AwardMonsterPack);
            case ShopItemType.SUPER_PACK:
                return SpecialOfferController.Instance.AwardOffer(product.id, isNew);
            default:
                Log.Error($"{Tag}Trying to award iap with an unsupported type: {product.type}\n{product}");
                return false;
        }
    }

    private static bool TryAward<T>(Func<ShopData, T?> find, IAPData product, Action<T> award)
        where T : class
    {
        if (GameData.FindSold(data => find(data.shopData)) is not { } record)
        {
            Log.Error($"{Tag}The catalogue has no goods for: {product}");
            return false;
        }
        award(record);
        return true;
    }

    private static void AwardNormalItem(ShopData.Item pack) => AwardMoney(pack.amount + pack.freeAmount, pack.id);

    private static void AwardSpecialItem(ShopSpecialItemData.Variant pack)
    {
        if (pack.extra.Contains(ExtraRefillId))
        {
            PlayerData.RefillFuel();
        }
        AwardMoney(pack.reward, pack.id);
    }

    private static void AwardMoney(Reward reward, string productId)
    {
        var prize = MoneyPrize.Bought(reward);
        prize.Give();
        if (CanShowPopup(productId))
        {
            StoreManager.RewardBoughtEvent.Fire(prize.Money);
        }
    }

    private static void AwardBossCar(ShopData.BossCarShopItem car) => Give([CarPrize.Of(car.carId, isPutIntoUse: true)], car.id);

    private static void AwardStarterPack(StarterPackData pack, bool hasBetterOffer)
    {
        if (pack.hasUnlimitedFuel)
        {
            FuelTank.SetUnlimitedFuel();
        }
        Give(pack.GetPrizes(hasBetterOffer), pack.id);
    }

    private static bool AwardFuelItem(IAPData product)
    {
        switch (product.id)
        {
            case ShopData.FuelExtensionId:
                FuelTank.SetTankExtended();
                if (CanShowPopup(product.id))
                {
                    StoreManager.TankExtendedEvent.Fire();
                }
                break;
            case ShopData.UnlimitedFuelId:
                FuelTank.SetUnlimitedFuel();
                break;
            default:
                Log.Error($"{Tag}No fuel item by id: {product.id}");
                return false;
        }
        return true;
    }

    private static void AwardOneTimeOffer(OneTimeOfferData offer)
    {
        Give(offer.GetPrizes(), offer.id);
        PromotionManager.Instance.OneTimeOffers.MarkOfferFinished(offer.id);
    }

    private static void AwardSubscription(IAPData product)
    {
        Subscription.SetSubscriptionActive(product.id);
        PlayerOffers.ResetVipPoints();
    }

    private static void AwardSpecialStartingIap(ShopData.SpecialStartIAPData pack)
    {
        // The decal is for the car that the player has, not for the pack's.
        if (pack.HasDecal())
        {
            GiveDecal(pack.decalId);
        }
        PlayerOffers.BoughtStarterIap();
        Give(pack.GetPrizes(), pack.id);
    }

    /// <summary>Without a car that can wear it, the decal waits for the next one that can.</summary>
    private static void GiveDecal(string decalId)
    {
        if (CarManager.Instance.CurrentPlayerCar is { } car && car.Data.IsDecalAvailable(decalId) && !car.Data.HasPartGroups())
        {
            car.UnlockDecal(decalId);
            car.SetCurrentDecal(decalId);
            CarManager.CarsChangedEvent.Fire();
        }
        else
        {
            PlayerOffers.SetStarterIapDecalVar(decalId);
        }
    }

    /// <summary>The truck of one tier with some currency, or all trucks.</summary>
    private static void AwardMonsterPack(MonsterPackData pack)
    {
        if (pack.tier <= 0)
        {
            foreach (var id in MonsterOffersManager.monsterCarIds)
            {
                CarManager.Instance.BuyCar(id, skipDelivery: true, colorId: null, setAsUsedIfSkipped: false);
            }
            MonsterOffersManager.Instance.SetPlayerBoughtAllMonsters();
            return;
        }
        Give([CarPrize.Of(MonsterOffersManager.GetCarIdFromTier(pack.tier), isPutIntoUse: true), MoneyPrize.Bought(pack.currency.GetReward())], pack.id);
        MonsterOffersManager.Instance.SetPlayerBoughtMonster(pack.tier);
    }

    /// <summary>Whether the player can be thanked for a product now.</summary>
    private static bool CanShowPopup(string id) => GameEngine.Scenes.ActiveName == SceneNames.Menu && PopupIAP.CanShow(id);

    /// <summary>Gives all that there is: who has paid doesn't wait for a thing that the catalogue lacks.</summary>
    private static void Give(IEnumerable<Prize?> prizes, string productId)
    {
        foreach (var prize in prizes)
        {
            if (Prize.Exists(prize, productId))
            {
                prize.Give();
            }
        }
    }
}
