using System.Collections;
using System.Globalization;
using Extensions.Printables;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The player's garage: the owned cars, the one in use, and what becomes of purchases.</summary>
public sealed class CarManager : MonoSingleton<CarManager>
{
    public const string PrefsKey = "PlayerCars";
    public const string CurrentCarPrefsKey = "CurrentPlayerCar";
    public const char SaveSeparator = '.';

    public static readonly GameEvent PlayerCarCustomizedEvent = new();
    public static readonly GameEvent PlayerCarUpgradePurchasedEvent = new();
    public static readonly GameEvent<CarData> CarBoughtEvent = new();
    public static readonly GameEvent<CarData> CarDeliveredEvent = new();

    /// <summary>A car has come or arrived, upgrades are fitted, a pack has dressed a car, or another is in use; who shows cars looks again.</summary>
    public static readonly GameEvent CarsChangedEvent = new();

    private const int FramesUntilFirstCheck = 10;

    /// <summary>Cars with higher numbers are never given away at random.</summary>
    private const int HighestPrizeCarId = 64;

    /// <summary>In the order in which the cars came; the save and every tie follow it.</summary>
    private readonly OrderedDictionary<string, PlayerCar> playerCars = [];

    /// <summary>Owned cars that today's content lacks; they come back with a content that has them.</summary>
    private readonly HashSet<string> missingCars = [];

    public CarManager() => Tuning = new CarTuning(this);

    public CarDeliveries Deliveries { get; private set; } = null!;

    public CarTuning Tuning { get; }

    /// <summary>The car in use; it need not be owned.</summary>
    public string? currentPlayerCarId { get; private set; }

    public string? CurrentPlayerCarId
    {
        get => currentPlayerCarId;
        set
        {
            var isAnother = value != currentPlayerCarId;
            currentPlayerCarId = value;
            SaveManager.Instance.SetString(CurrentCarPrefsKey, value ?? "");
            if (isAnother)
            {
                // The map opens where the new car races.
                GameSessionInfo.lastChosenTier = null;
                CarsChangedEvent.Fire();
            }
        }
    }

    public PlayerCar? CurrentPlayerCar
    {
        get => currentPlayerCarId == null ? null : playerCars.GetValueOrDefault(currentPlayerCarId);
        set => CurrentPlayerCarId = value?.carId;
    }

    public CarData? CurrentPlayerCarData => CurrentPlayerCar?.Data;

    public int CurrentPlayerCarTier => CurrentPlayerCarData?.tier ?? 1;

    /// <summary>Whether the player has a car to race with.</summary>
    public bool PlayerHasAnyCars => CurrentPlayerCar != null;

    /// <summary>Whether a car has arrived that the player hasn't seen yet.</summary>
    public bool AnyNewCars => playerCars.Values.Any(car => car.isNew);

    public static BlueprintData? GetBlueprintData(int blueprintId) => Blueprints.GetBlueprintData(blueprintId);

    public static void AddBlueprint(int blueprintId, int count) => Blueprints.AddBlueprint(blueprintId, count);

    public static SubPart? GetSubPart(int id) => CarCatalogue.GetSubPart(id);

    /// <summary>Reads the garage anew; the first time and after the saved game was replaced.</summary>
    public void Load()
    {
        currentPlayerCarId = SaveManager.Instance.GetString(CurrentCarPrefsKey);
        GameSessionInfo.lastChosenTier = null;
        LoadPlayerCars();
        Deliveries.FitNewUpgrades();
        Tuning.RestorePreRaceUpgrades();
        ReplaceMissingCurrentCar();
        RestartCoroutine(CheckAfterLoad);
    }

    public void SavePlayerCars()
    {
        Log.Info("Saving player cars");
        foreach (var car in playerCars.Values)
        {
            car.Save();
        }

        var ids = string.Join(SaveSeparator, playerCars.Keys.Concat(missingCars));
        SaveManager.Instance.SetString(PrefsKey, ids);
        Log.Info($"Saved player cars: {ids}");
    }

    public bool IsCarOwned(string? id) => id != null && playerCars.ContainsKey(id);

    public PlayerCar? GetPlayerCar(string? id)
    {
        if (string.IsNullOrEmpty(id))
        {
            return null;
        }

        if (!playerCars.TryGetValue(id, out var car))
        {
            Log.Error($"Player doesnt own car: {id}");
        }

        return car;
    }

    public PlayerCar[] GetPlayerCars() => [.. playerCars.Values];

    public int GetPlayerCarCount() => playerCars.Count;

    public PlayerCar[] GetPlayerCarsByTier(int tier, bool includeDelivered) =>
        [.. playerCars.Values.Where(car => car.Data.tier == tier && (includeDelivered || !car.IsBeingDelivered))];

    public int GetHighestPlayerCarTier() => playerCars.Values.Select(car => car.Data.tier).Append(1).Max();

    public int GetPlayerCarCountForTier(int tier) => playerCars.Values.Count(car => car.Data.tier == tier);

    public int GetPlayerCarCountForTiers(int[] tiers) => tiers.Sum(GetPlayerCarCountForTier);

    /// <summary>The best car of the tiers that is not on its way.</summary>
    public string? GetBestPlayerCarForTiers(int[] tiers)
    {
        var best = GetBestCar(car => tiers.Contains(car.Data.tier) && !car.IsBeingDelivered);
        if (best == null)
        {
            Log.Warning($"No cars of tiers {tiers.ToPrintableString()} found when getting best");
        }

        return best?.carId;
    }

    /// <summary>Puts the best car of the tiers into use, be it on its way.</summary>
    public void SelectBestPlayerCarForTiers(int[] tiers)
    {
        if (GetBestCar(car => tiers.Contains(car.Data.tier)) is { } best)
        {
            CurrentPlayerCar = best;
        }
        else
        {
            Log.Warning($"No cars of tiers {tiers.ToPrintableString()} found when setting best");
        }
    }

    public void MarkPlayerCarCustomized() => PlayerCarCustomizedEvent.Fire();

    public void MarkPlayerCarUpgraded() => PlayerCarUpgradePurchasedEvent.Fire();

    public void DebugSetPlayerCar()
    {
        if (playerCars.Count > 0)
        {
            CurrentPlayerCar = playerCars.GetAt(0).Value;
        }
    }

    public static void DebugPrintAllCars() => Array.ForEach(GameData.instance.cars, car => Log.Info(car.id));

    /// <summary>Gives the player a car, at once or after its delivery; only one that is there at once can be put into use.</summary>
    /// <param name="colorId">The paint that was chosen; without one the car comes in its first.</param>
    public void BuyCar(string id, bool skipDelivery, int? colorId, bool setAsUsedIfSkipped)
    {
        if (AddCar(id, colorId) is not { } car)
        {
            return;
        }

        if (!skipDelivery)
        {
            car.StartDelivery();
        }
        else if (setAsUsedIfSkipped)
        {
            CurrentPlayerCar = car;
        }

        Complete(car);
        CarBoughtEvent.Fire(car.Data);
        if (skipDelivery)
        {
            CarDeliveredEvent.Fire(car.Data);
        }
        else
        {
            Deliveries.RefreshPendingCarDeliveries();
        }
    }

    /// <summary>Gives the player a car as a prize.</summary>
    public void AwardCar(string id)
    {
        if (AddCar(id, colorId: null) is { } car)
        {
            Complete(car);
            Deliveries.RefreshPendingCarDeliveries();
        }
    }

    public CarData? GetCar(string? id) => CarCatalogue.GetCar(id);

    public CarData[] GetCars(CarFilterType filter, string value, bool excludeOwned) => filter switch
    {
        CarFilterType.Tier => GetCarsByTier(value, excludeOwned),
        CarFilterType.Car => GetCar(value) is { } car ? [car] : [],
        _ => [],
    };

    public CarData[] GetCarsByTier(string tierId, bool excludeOwned)
    {
        var tier = int.Parse(tierId, CultureInfo.InvariantCulture);
        return GetCars(car => car.tier == tier, excludeOwned, tier);
    }

    /// <summary>The cars for sale that fit; boss cars show only in the one tier after the last, and there all of them.</summary>
    public CarData[] GetCars(Predicate<CarData> condition, bool excludeOwned, int tier)
    {
        var isBossTier = tier == GameData.instance.raceTiers.Length + 1;
        return Array.FindAll(GameData.instance.cars, car => car.bossNumber == 0
            ? car.IsForSale() && condition(car) && !(excludeOwned && IsCarOwned(car.id))
            : isBossTier);
    }

    public int GetCarCountForTier(int tier, bool excludeOwned) =>
        GameData.instance.cars.Count(car => car.tier == tier && car.IsForSale() && !(excludeOwned && IsCarOwned(car.id)));

    /// <summary>The cars of a tier that the player may be given as a prize.</summary>
    public List<string> GetUnownedCarsInTier(int tier) =>
    [
        .. from car in GameData.instance.cars
           where car.tier == tier && !IsCarOwned(car.id)
               && int.Parse(car.id, CultureInfo.InvariantCulture) <= HighestPrizeCarId
           select car.id,
    ];

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Deliveries = Object.AddComponent(new CarDeliveries(this));
        Load();
        CreationHelper.SpawnScriptInstance<PlayerCarViewer>(PersistentAnchor.Get());
    }

    private void LoadPlayerCars()
    {
        playerCars.Clear();
        missingCars.Clear();
        Array.ForEach(GameData.instance.cars, static car => car.additional_sockets.Clear());
        var saved = SaveManager.Instance.GetString(PrefsKey);
        Log.Info($"Loading player cars: {saved}");
        if (string.IsNullOrEmpty(saved))
        {
            Log.Info("No data to load");
            return;
        }

        foreach (var id in saved.Split(SaveSeparator))
        {
            if (!IsInCatalogue(id))
            {
                Log.Warning($"No ID in cars: {id}");
                if (id.Length > 0)
                {
                    missingCars.Add(id);
                }
            }
            else if (IsCarOwned(id))
            {
                Log.Warning($"Car already added: {id}");
            }
            else
            {
                playerCars.Add(id, PlayerCar.Load(id));
            }
        }

        Log.Info("Loaded player cars");
    }

    /// <summary>Without a car in use every screen would stand empty; it may have been missing from the content for a while.</summary>
    private void ReplaceMissingCurrentCar()
    {
        if (CurrentPlayerCar == null)
        {
            var hadOne = !string.IsNullOrEmpty(currentPlayerCarId);
            CurrentPlayerCar = GetBestCar(car => !car.IsBeingDelivered) ?? GetBestCar(_ => hadOne);
        }
    }

    /// <summary>The car with the highest rating; of equal ones the first owned.</summary>
    private PlayerCar? GetBestCar(Func<PlayerCar, bool> isEligible) =>
        playerCars.Values.Where(car => isEligible(car) && car.GetRating() > 0).MaxBy(car => car.GetRating());

    /// <summary>Takes the sub parts out of cars whose sockets are no longer shown and puts them into the inventory.</summary>
    private void ReturnHiddenSubParts()
    {
        foreach (var car in playerCars.Values.Where(car => !car.Data.subparts_socket_visibility))
        {
            foreach (var group in car.Data.upgradeGroupsRaw)
            {
                for (var slot = 0; slot < group.sockets.Length; slot++)
                {
                    ReturnSubPart(car, group.type, slot, group.sockets[slot].partType);
                }
            }
        }
    }

    private void ReturnSubPart(PlayerCar car, UpgradeType upgradeType, int slot, SubPartType partType)
    {
        var rarity = car.GetSubPartRarity(upgradeType, slot);
        if (rarity != SubPartRarity.None
            && Array.Find(GameData.instance.subParts, part => part.rarity == rarity && part.type == partType) is { } part)
        {
            PlayerData.AddItem(part.invId, 1);
            car.RemoveSubPart(upgradeType, slot);
        }
    }

    /// <summary>What touches other managers' blocks waits until all of them have read theirs.</summary>
    private IEnumerator CheckAfterLoad()
    {
        yield return Wait.Frames(FramesUntilFirstCheck);
        ReturnHiddenSubParts();
        Deliveries.RefreshPendingCarDeliveries();
        Deliveries.RefreshPendingUpgradeDeliveries();
        // Older versions didn't count cars that were won.
        AchievementManager.Instance.CarBought();
    }

    /// <summary>The new car in its stock look; none when the player has it or the catalogue has not.</summary>
    private PlayerCar? AddCar(string id, int? colorId)
    {
        if (IsCarOwned(id))
        {
            return null;
        }

        if (GetCar(id) == null)
        {
            Log.Error($"Trying to buy a non-existent car: {id}");
            return null;
        }

        // The car's own block comes first: a garage that lists a car without a block would give it as new.
        var car = new PlayerCar(id);
        car.Save(force: true);
        playerCars.Add(id, car);
        car.SetColorId(colorId ?? car.Data.colorIds[0]);
        car.SetCurrentDecalToDefault();
        car.SetCurrentPartGroupToDefault();
        return car;
    }

    private void Complete(PlayerCar car)
    {
        if (!car.Data.upgradable)
        {
            car.SetAllUpgrades(CarUpgradeStatus.MaxLevel);
        }

        SavePlayerCars();
        GameServices.TryReportCollectedCars(GetPlayerCarCount());
        AchievementManager.Instance.CarBought();
        CarsChangedEvent.Fire();
    }

    private static bool IsInCatalogue(string id) => Array.Exists(GameData.instance.cars, car => car.id == id);
}
