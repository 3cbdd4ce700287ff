using VortaRun.Engine;
using VortaRun.Simulation;

namespace VortaRun.Rules;

/// <summary>A car that the player owns: its upgrades, its look, its delivery and its best times.</summary>
public sealed class PlayerCar
{
    public const string BasePrefsKey = "PC_";
    public const int SaveVersion = 2;

    private const int LegacySaveVersion = 1;
    private const string DecalPromptKey = "DecalPrompt_";

    private readonly BestTimePair bestTime;
    private CarData? data;
    private bool hasChanges;
    private bool hasBoughtNeons;

    private readonly Dictionary<UpgradeType, CarUpgradeStatus> upgradeStatuses =
        CarData.possibleUpgradeTypes.ToDictionary(type => type, _ => new CarUpgradeStatus());

    private readonly HashSet<UpgradeType> extraSockets = [];

    /// <summary>The simulated times, with the mechanic's boost and without.</summary>
    private readonly Dictionary<(bool IsBoosted, RaceDistance), int> simdTimes = [];

    private int? rating;

    private DateTime? deliveryDate;

    private readonly List<string> ownedDecals = [];
    private readonly List<string> ownedPartGroups = [];

    /// <summary>A car as it stands in the shop.</summary>
    public PlayerCar(string id)
    {
        carId = id;
        currentDecalId = DecalData.NoneId;
        bestTime = new BestTimePair();
    }

    /// <summary>The car that a save describes; the id counts when the save has none.</summary>
    private PlayerCar(CarSave save, string id)
    {
        carId = string.IsNullOrEmpty(save.id) ? id : save.id;
        currentColorId = save.currentColor;
        currentDecalId = save.currentDecal;
        currentDecalColorId = save.currentDecalColor;
        currentNeonColorId = save.currentNeonColor;
        hasBoughtNeons = save.neonsBought;
        currentPartGroupId = save.currentPartGroup;
        ownedDecals = [.. save.ownedDecals];
        ownedPartGroups = [.. save.ownedPartGroups];
        deliveryDate = save.deliveryTicks is { } ticks ? new DateTime(ticks) : null;
        bestTime = new BestTimePair(save.bestTimes);
        foreach (var upgrade in save.upgrades)
        {
            if (upgradeStatuses.TryGetValue((UpgradeType)upgrade.type, out var status))
            {
                status.Load(upgrade);
            }
            else
            {
                Log.Warning($"Upgrade save has nonexistent type: {upgrade.type}");
            }
        }
    }

    public string carId { get; }

    public CarData Data =>
        data ??= CarCatalogue.GetCar(carId) ?? throw new InvalidOperationException($"The catalogue has no car {carId}");

    /// <summary>What a line about the car names.</summary>
    public (CarData Data, int Rating) Rated => (Data, GetRating());

    public BestTimePair BestTime => bestTime;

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

    /// <summary>Whole seconds until the car arrives, by the clock that the player sees.</summary>
    public int DeliverySeconds => deliveryDate is { } date ? CarUpgradeStatus.GetSecondsUntil(date) : 0;

    public bool WasDeliveryStarted => deliveryDate != null;

    public bool IsBeingDelivered => DeliverySeconds > 0;

    /// <summary>The car arrived by itself since the game started, and the player hasn't seen it yet.</summary>
    public bool isNew { get; private set; }

    public int currentColorId { get; private set; }

    public int currentDecalColorId { get; private set; }

    public int currentNeonColorId { get; private set; }

    /// <summary>Whether the neons were bought or came with the car, as with those of the bosses.</summary>
    public bool areNeonsBought => hasBoughtNeons || Data.bossNumber > 0;

    public string? currentDecalId { get; private set; }

    public string? currentPartGroupId { get; private set; }

    /// <summary>Races until the results screen suggests a decal.</summary>
    public int decalPromptCounter
    {
        get => GameEngine.Preferences.GetInt(DecalPromptKey + carId, 1);
        set => GameEngine.Preferences.SetInt(DecalPromptKey + carId, value);
    }

    /// <summary>Whether the player never bought a decal or a body kit although there are some.</summary>
    public bool NeedsCustomization => ownedDecals.Count + ownedPartGroups.Count == 0 && Data.decals.Length > 1;

    public static string GetPrefsKey(string id) => BasePrefsKey + id;

    /// <summary>Reads the car from its block; a missing or unreadable one gives the car as new.</summary>
    public static PlayerCar Load(string id)
    {
        PlayerCar? car = null;
        SaveManager.Instance.TryLoadBlock(GetPrefsKey(id), text => car = LoadFromString(text, id));
        if (car == null)
        {
            car = new PlayerCar(id);
            Log.Error(car.GetTag() + "Trying to load but no data");
        }

        return car;
    }

    /// <summary>Reads a saved car, older forms too; throws when the text holds none.</summary>
    public static PlayerCar LoadFromString(string text, string id)
    {
        if (text is not [>= '0' and <= '9' and var version, ..])
        {
            throw new FormatException("Save has no version");
        }

        var save = version - '0' == LegacySaveVersion ? LegacySaveParser.ParseCarSave(text) : CarSave.FromJson(text[1..]);
        var car = new PlayerCar(save ?? throw new FormatException("Save holds no car"), id);
        if (CarCatalogue.GetCar(car.carId) == null)
        {
            throw new FormatException("Save holds an unknown car");
        }

        car.LoadExtraSockets(save.extraSockets);
        car.LimitDeliveries();
        return car;
    }

    /// <summary>Writes the car to its block when it has changed, or in any case when forced.</summary>
    public void Save(bool force = false)
    {
        if (hasChanges || force)
        {
            Log.Info(GetTag() + "Saving");
            SaveManager.Instance.SetString(GetPrefsKey(carId), GetSaveString());
            hasChanges = false;
        }
    }

    public string GetSaveString()
    {
        var save = new CarSave
        {
            version = SaveVersion,
            id = carId,
            currentColor = currentColorId,
            currentDecalColor = currentDecalColorId,
            currentNeonColor = currentNeonColorId,
            neonsBought = hasBoughtNeons,
            currentDecal = currentDecalId,
            ownedDecals = ownedDecals,
            currentPartGroup = currentPartGroupId,
            ownedPartGroups = ownedPartGroups,
            deliveryTicks = deliveryDate?.Ticks,
            bestTimes = bestTime.ToSaveString(),
            extraSockets = [.. extraSockets.Select(type => (int)type)],
        };
        foreach (var (type, status) in upgradeStatuses)
        {
            var upgrade = status.GetSave();
            upgrade.type = (int)type;
            save.upgrades.Add(upgrade);
        }

        return SaveVersion + save.ToJson();
    }

    /// <summary>Takes the time when it is the car's best over the distance.</summary>
    public bool TrySettingBestTime(RaceDistance distance, int time)
    {
        var isBest = bestTime.TrySetBest(distance, time);
        if (isBest)
        {
            Save(force: true);
        }

        return isBest;
    }

    /// <summary>Worked out once for each set-up: the top bar asks in every frame.</summary>
    public int GetRating() => rating ??= Data.GetUpgradedRating(GetUsedUpgrades(), GetUsedSubParts());

    /// <summary>The rating that the car would have with another level of one kind of upgrade.</summary>
    public int GetRating(UpgradeType type, int level)
    {
        var levels = GetUsedUpgrades();
        levels[type] = level;
        return Data.GetUpgradedRating(levels, GetUsedSubParts());
    }

    public StatGroup GetCurrentStats() => Data.GetUpgradedStats(GetUsedUpgrades(), GetUsedSubParts());

    public EngineProfile? GetCurrentEngineProfile() => Data.GetEngineProfile(GetUsedUpgradeStage(UpgradeType.Engine));

    /// <summary>The car as it goes into a race; the mechanic's boost never helps against a boss.</summary>
    public CarParams GetParams(bool withSubParts, bool isBoss) => new()
    {
        id = carId,
        colorId = currentColorId,
        // Other players' games refuse a drive with a decal that they don't know.
        decalId = CarCatalogue.HasDecal(currentDecalId) ? currentDecalId : Data.GetDefaultDecalId(),
        decalColorId = currentDecalColorId,
        neonColorId = areNeonsBought ? currentNeonColorId : CarCatalogue.NoNeonColorId,
        upgradeLevels = GetUsedUpgrades(),
        subPartGroup = withSubParts ? GetUsedSubParts() : new SubPartGroup(),
        partGroupId = currentPartGroupId,
        isBoosted = AdRewards.MechanicRaces > 0 && !isBoss,
    };

    /// <summary>The car as its owner has dressed it.</summary>
    public CarDescriptor GetDescriptor() => GetParams(withSubParts: true, isBoss: false).GetDescriptor();

    /// <summary>The milliseconds that a good driver would need now for the quarter mile, simulated once for each set-up.</summary>
    public int GetSimdQuarterTime(bool isBoss = false) => GetSimdTime(RaceDistance.Quarter, isBoss);

    /// <summary>The same for any distance.</summary>
    public int GetSimdTime(RaceDistance distance, bool isBoss = false)
    {
        var car = GetParams(withSubParts: true, isBoss);
        if (!simdTimes.TryGetValue((car.isBoosted, distance), out var time))
        {
            simdTimes[(car.isBoosted, distance)] = time = car.GetSimTime(distance);
        }

        return time;
    }

    /// <summary>Forgets what was worked out for the last set-up.</summary>
    public void ResetSimdQuarterTime()
    {
        simdTimes.Clear();
        rating = null;
    }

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

    public void UnlockExtraSocket(UpgradeType type)
    {
        extraSockets.Add(type);
        Data.additional_sockets[type] = true;
        SaveChange();
    }

    public string GetNotifId() => "carnotif" + carId;

    /// <summary>Sends the car on its way, however short that is; the car manager saves it.</summary>
    public void StartDelivery()
    {
        deliveryDate = Data.deliveryTime > 0 ? DateTimeStore.Now.AddSeconds(Data.deliveryTime) : GameEngine.Clock.LocalNow;
        hasChanges = true;
    }

    /// <summary>Brings the end of a running delivery nearer, at most to now.</summary>
    public void SubstractCarDeliveryTime(int seconds)
    {
        Log.Info($"{GetTag()}Seconds to subtract: {seconds}");
        deliveryDate = DeliverySeconds > seconds ? deliveryDate!.Value.AddSeconds(-seconds) : GameEngine.Clock.LocalNow;
        Log.Info($"{GetTag()}Seconds left: {DeliverySeconds}");
        SaveChange();
    }

    public void MarkDelivered(bool skipUsed)
    {
        deliveryDate = null;
        isNew |= !skipUsed;
        SaveChange();
    }

    public void MarkSeen() => isNew = false;

    public CarColorPreset GetColor() => CarCatalogue.GetColor(currentColorId);

    public void SetColorId(int id)
    {
        Log.Info($"{GetTag()}Setting color id: {id}");
        currentColorId = id;
        Save(force: true);
    }

    public void SetDecalColorId(int id)
    {
        Log.Info($"{GetTag()}Setting decal color id: {id}");
        currentDecalColorId = id;
        Save(force: true);
    }

    public void SetNeonColorId(int id)
    {
        Log.Info($"{GetTag()}Setting neon color id: {id}");
        currentNeonColorId = id;
        Save(force: true);
    }

    public void UnlockNeons()
    {
        hasBoughtNeons = true;
        Save(force: true);
    }

    public string[] GetOwnedDecals() => [.. ownedDecals];

    /// <summary>Whether the decal was bought or came with the car.</summary>
    public bool IsDecalOwned(string? id) => id == Data.GetDefaultDecalId() || (id != null && ownedDecals.Contains(id));

    public void UnlockDecal(string id)
    {
        if (!ownedDecals.Contains(id))
        {
            ownedDecals.Add(id);
            Save(force: true);
        }
    }

    public void SetCurrentDecal(string id)
    {
        if (IsDecalOwned(id))
        {
            currentDecalId = id;
        }
        else
        {
            Log.Info($"{GetTag()}Decal not owned: {id}");
        }

        Save(force: true);
    }

    public void SetCurrentDecalToDefault() => SetCurrentDecal(Data.GetDefaultDecalId());

    public string? GetDefaultPartGroupId() => Data.GetDefaultPartGroupId();

    /// <summary>Whether the parts were bought or came with the car.</summary>
    public bool IsPartGroupOwned(string? id) =>
        id == GetDefaultPartGroupId() || (id != null && ownedPartGroups.Contains(id));

    public void UnlockPartGroup(string id)
    {
        if (!ownedPartGroups.Contains(id))
        {
            ownedPartGroups.Add(id);
            Save(force: true);
        }
    }

    public void SetCurrentPartGroup(string? id)
    {
        currentPartGroupId = id;
        Save(force: true);
    }

    public void SetCurrentPartGroupToDefault()
    {
        if (Data.HasPartGroups())
        {
            SetCurrentPartGroup(GetDefaultPartGroupId());
        }
    }

    private string GetTag() => $"[PlayerCar ({carId})] ";

    private void SaveChange()
    {
        hasChanges = true;
        Save();
    }

    private void SaveNewSetup()
    {
        ResetSimdQuarterTime();
        SaveChange();
    }

    /// <summary>Tells the catalogue, where all screens look, which sockets are open.</summary>
    private void LoadExtraSockets(List<int>? saved)
    {
        foreach (var type in (saved ?? []).Select(number => (UpgradeType)number).Where(Enum.IsDefined))
        {
            extraSockets.Add(type);
            Data.additional_sockets[type] = true;
        }
    }

    /// <summary>What was bought under a wrong clock, or before a flight to the west, takes as long as anything else.</summary>
    public void LimitDeliveries()
    {
        deliveryDate = CarUpgradeStatus.LimitDelivery(deliveryDate, Data.deliveryTime);
        foreach (var (type, status) in upgradeStatuses)
        {
            // Deliveries add up.
            var levels = Enumerable.Range(1, status.UnlockedLevel).Where(level => level > status.UsedLevel);
            status.LimitDelivery(levels.Sum(level => Data.GetUpgrade(type, level).deliveryDelay));
        }
    }

    /// <summary>One level of an upgrade on its way to the car.</summary>
    public sealed record DeliveryGroup(string id, UpgradeType type, int time)
    {
        public string GetNotifId() => $"upgnotif {id} {type}";
    }
}
