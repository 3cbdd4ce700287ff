using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.Core;

namespace VortaRun.Game.RaceSim;

/// <summary>The player's garage: the owned cars, the one in use, and what becomes of purchases.</summary>
public sealed partial class CarManager : MonoSingleton<CarManager>
{
    public const string PrefsKey = "PlayerCars";
    public const string CurrentCarPrefsKey = "CurrentPlayerCar";
    public const char SaveSeparator = '.';

    public static readonly GameEvent PlayerCarCustomizedEvent = new();
    public static readonly GameEvent PlayerCarUpgradePurchasedEvent = new();
    public static readonly GameEvent BlueprintReceivedEvent = new();
    public static readonly GameEvent<CarData> CarBoughtEvent = new();
    public static readonly GameEvent<CarData> CarDeliveredEvent = new();

    /// <summary>In the order in which the cars came; the save and every tie follow it.</summary>
    private readonly OrderedDictionary<string, PlayerCar> playerCars = [];

    /// <summary>The car in use; it need not be owned.</summary>
    public string? currentPlayerCarId { get; private set; }

    public string? CurrentPlayerCarId
    {
        get => currentPlayerCarId;
        set
        {
            currentPlayerCarId = value;
            SaveManager.Instance.SetString(CurrentCarPrefsKey, value ?? "");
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

    /// <summary>Whether a car has arrived by itself since the game started.</summary>
    public bool AnyNewCars => playerCars.Values.Any(car => car.isNew);

    /// <summary>Reads the garage anew; the first time and after the saved game was replaced.</summary>
    public void Load()
    {
        currentPlayerCarId = SaveManager.Instance.GetString(CurrentCarPrefsKey);
        LoadPlayerCars();
        FitNewUpgrades();
        RestorePreRaceUpgrades();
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

        var ids = string.Join(SaveSeparator, playerCars.Keys);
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

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
    }

    private void LoadPlayerCars()
    {
        playerCars.Clear();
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

    /// <summary>A car in use that the player doesn't own would leave every screen without one.</summary>
    private void ReplaceMissingCurrentCar()
    {
        if (!string.IsNullOrEmpty(currentPlayerCarId) && !IsCarOwned(currentPlayerCarId))
        {
            CurrentPlayerCar = GetBestCar(car => !car.IsBeingDelivered) ?? GetBestCar(_ => true);
        }
    }

    /// <summary>The car with the highest rating; of equal ones the first owned.</summary>
    private PlayerCar? GetBestCar(Func<PlayerCar, bool> isEligible) =>
        playerCars.Values.Where(car => isEligible(car) && car.GetRating() > 0).MaxBy(car => car.GetRating());
}
