using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Core;

namespace VortaRun.Game.RaceSim;

/// <summary>Levels of upgrades, their deliveries and the sub parts.</summary>
public sealed partial class PlayerCar
{
    private readonly Dictionary<UpgradeType, CarUpgradeStatus> upgradeStatuses =
        CarData.possibleUpgradeTypes.ToDictionary(type => type, _ => new CarUpgradeStatus());

    public bool IsUpgradedToMax => upgradeStatuses.Values.All(status => status.UnlockedLevel == CarUpgradeStatus.MaxLevel);

    public bool HasAnyNewUpgrades => upgradeStatuses.Values.Any(status => status.IsNew);

    /// <summary>Whether some next level could be paid for now.</summary>
    public bool CanAffordAnyUpgrade => Data.upgradeGroupsRaw.Any(group =>
    {
        var status = upgradeStatuses[group.type];
        if (status.UnlockedLevel >= CarUpgradeStatus.MaxLevel || status.IsBeingDelivered)
        {
            return false;
        }

        var price = group.upgrades[status.UnlockedLevel + 1].price;
        return PlayerData.CanSpendCurrency(CurrencyType.Cash, price.Cash)
            || PlayerData.CanSpendCurrency(CurrencyType.Premium, price.PremiumCurrency);
    });

    /// <summary>The highest level bought.</summary>
    public int GetUpgradeLevel(UpgradeType type) => upgradeStatuses[type].UnlockedLevel;

    /// <summary>The level that the car races with.</summary>
    public int GetUsedUpgradeStage(UpgradeType type) => upgradeStatuses[type].UsedLevel;

    public UpgradeVals GetUsedUpgrades() => new([.. upgradeStatuses.Values.Select(status => status.UsedLevel)]);

    /// <summary>The highest level bought, or the highest that has also arrived.</summary>
    public int GetMaxOwnedStage(UpgradeType type, bool withDelivered)
    {
        var status = upgradeStatuses[type];
        return withDelivered || !status.IsBeingDelivered ? status.UnlockedLevel : Math.Max(status.UnlockedLevel - 1, 0);
    }

    /// <summary>The level that the player may buy next; while one is on its way, that one.</summary>
    public int GetMaxAvailableUpgradeStage(UpgradeType type)
    {
        var status = upgradeStatuses[type];
        return status.IsBeingDelivered
            ? status.UnlockedLevel
            : Math.Min(status.UnlockedLevel + 1, CarUpgradeStatus.MaxLevel);
    }

    /// <summary>Gives the car a bought level, fitted at once or after its delivery.</summary>
    public void SetOwnedUpgradeStage(UpgradeType type, int newLevel, bool forceNoDelivery)
    {
        var status = upgradeStatuses[type];
        var upgrade = Data.GetUpgrade(type, newLevel);
        status.UnlockedLevel = newLevel;
        if (upgrade.HasDelivery() && !forceNoDelivery)
        {
            status.SetDelivery(upgrade.deliveryDelay);
        }
        else
        {
            status.UsedLevel = newLevel;
            ResetSimdQuarterTime();
        }

        if (newLevel == CarUpgradeStatus.MaxLevel)
        {
            AchievementManager.Instance.MaxLevelUpgradeBought(type);
        }

        SaveChange();
    }

    public void SetUsedUpgradeStage(UpgradeType type, int level)
    {
        upgradeStatuses[type].UsedLevel = level;
        SaveNewSetup();
    }

    public void SetUsedUpgradeStageToOwned(UpgradeType type) => SetUsedUpgradeStage(type, GetUpgradeLevel(type));

    /// <summary>Gives and fits one level of every kind, with the experience of the levels passed over.</summary>
    public void SetAllUpgrades(int level)
    {
        var xp = 0;
        foreach (var (type, status) in upgradeStatuses)
        {
            for (var passed = status.UnlockedLevel + 1; passed <= level; passed++)
            {
                xp += Data.GetUpgrade(type, passed).xp;
            }

            status.UnlockedLevel = level;
            status.UsedLevel = level;
        }

        PlayerData.AddExp(xp);
        Log.Info($"{GetTag()} Add XP: {xp}");
        SaveNewSetup();
    }

    /// <summary>Fits a level of every kind; what is owned stays.</summary>
    public void SetAllUpgrades(UpgradeVals levels)
    {
        foreach (var (type, status) in upgradeStatuses)
        {
            status.UsedLevel = levels[type];
        }

        SaveNewSetup();
    }

    public bool IsUpgradeBeingDelivered(UpgradeType type) => upgradeStatuses[type].IsBeingDelivered;

    public int UpgradeDeliverySeconds(UpgradeType type) => upgradeStatuses[type].DeliverySeconds;

    /// <summary>Ends a delivery; the level is fitted with the others that have arrived.</summary>
    public void SkipUpgradeDelivery(UpgradeType type)
    {
        upgradeStatuses[type].ShortenDelivery(int.MaxValue);
        SaveChange();
    }

    public void SubstractDeliveryTime(UpgradeType type, int seconds)
    {
        Log.Info($"{GetTag()}SubstractDeliveryTime by: {seconds}");
        upgradeStatuses[type].ShortenDelivery(seconds);
        SaveChange();
    }

    /// <summary>The kinds whose bought level has arrived and is not fitted yet.</summary>
    public UpgradeType[] GetNewUpgrades() =>
        [.. upgradeStatuses.Where(entry => entry.Value.IsNew).Select(entry => entry.Key)];

    /// <summary>The deliveries that are under way.</summary>
    public IEnumerable<DeliveryGroup> GetPendingDeliveries() =>
        from entry in upgradeStatuses
        where entry.Value.IsBeingDelivered
        select new DeliveryGroup(carId, entry.Key, entry.Value.DeliverySeconds);

    public SubPartGroup GetUsedSubParts()
    {
        var parts = new SubPartGroup();
        foreach (var (type, status) in upgradeStatuses)
        {
            for (var slot = 0; slot < status.SubParts.Count; slot++)
            {
                parts.SetPartRarity(type, slot, (int)status.SubParts[slot]);
            }
        }

        return parts;
    }

    public SubPartRarity GetSubPartRarity(UpgradeType type, int slot) => upgradeStatuses[type].GetSubPartRarity(slot);

    public void SetSubPartRarity(UpgradeType type, int slot, SubPartRarity rarity)
    {
        upgradeStatuses[type].SetSubPartRarity(slot, rarity);
        SaveNewSetup();
    }

    public void RemoveSubPart(UpgradeType type, int slot) => SetSubPartRarity(type, slot, SubPartRarity.None);

    public int GetSubPartsCountForRarities(params SubPartRarity[] rarities) =>
        upgradeStatuses.Values.Sum(status => status.SubParts.Count(rarities.Contains));

    /// <summary>One level of an upgrade on its way to the car.</summary>
    public sealed record DeliveryGroup(string id, UpgradeType type, int time)
    {
        public string GetNotifId() => $"upgnotif {id} {type}";
    }
}
