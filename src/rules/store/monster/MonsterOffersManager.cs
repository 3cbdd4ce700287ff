using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Chooses the monster trucks that the player is offered, and remembers which of them are owned.</summary>
public sealed class MonsterOffersManager : MonoSingleton<MonsterOffersManager>
{
    public const string saveKey = "MonsterTruckTierBought";

    private const char saveDelimiter = ';';
    private const string AllCars = "allMonsterCars";
    private const int RacesBetweenOffers = 4;

    /// <summary>For each tier whether its truck is owned, from whichever shop.</summary>
    private readonly bool[] monsterTierBought = new bool[RaceTier.Count];

    private int ladderRaceCounter;

    /// <summary>The trucks of the catalogue, by their tiers.</summary>
    public static string[] monsterCarIds => [.. Trucks.OrderBy(car => car.tier).Select(car => car.id)];

    /// <summary>The offer that the menu shows next.</summary>
    public MonsterOfferType offerToShow { get; private set; }

    /// <summary>The tier of the truck to offer; 0 for all trucks or none.</summary>
    public int monsterTier { get; private set; }

    private static IEnumerable<CarData> Trucks => GameData.instance.cars.Where(car => car.IsMonsterTruck());

    public static string GetCarIdFromTier(int tier) => tier <= 0 ? AllCars : Trucks.FirstOrDefault(car => car.tier == tier)?.id ?? "";

    public bool IsAnyMonsterBought() => monsterTierBought.Contains(true);

    public bool IsMonsterBought(int index) => monsterTierBought[index];

    public void SetPlayerBoughtMonster(int tier)
    {
        monsterTierBought[tier - 1] = true;
        Save();
    }

    public void SetPlayerBoughtAllMonsters()
    {
        Array.Fill(monsterTierBought, true);
        Save();
    }

    /// <summary>Prepares an offer; a truck that is owned is never in it.</summary>
    public void SetOfferToShow(MonsterOfferType offerType)
    {
        // A single truck is that of the tier that the player last looked at.
        var tier = offerType == MonsterOfferType.Single ? GameSessionInfo.lastChosenTier ?? 0 : 0;
        var isForSale = offerType switch
        {
            MonsterOfferType.Single => tier > 0 && !IsMonsterBought(tier - 1),
            MonsterOfferType.Multi => !IsAnyMonsterBought(),
            _ => false,
        };
        (offerToShow, monsterTier) = isForSale ? (offerType, tier) : (MonsterOfferType.NONE, 0);
        Log.Info($"Offer to show: {offerToShow}, tier: {monsterTier}");
    }

    /// <summary>Reads the owned trucks of the saved game; the first time and after it was replaced.</summary>
    public void Load()
    {
        var flags = (SaveManager.Instance.GetString(saveKey) ?? "").Split(saveDelimiter);
        for (var i = 0; i < monsterTierBought.Length; i++)
        {
            monsterTierBought[i] = flags.ElementAtOrDefault(i) == bool.TrueString;
        }
        SetOfferToShow(MonsterOfferType.NONE);
    }

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        Load();
        RaceManager.RaceCompletedEvent.Add(RaceCompleted);
    }

    private void RaceCompleted(RaceData raceData, bool won) => SetOfferToShow(raceData.Variant switch
    {
        RaceVariant.Influence => ++ladderRaceCounter % RacesBetweenOffers == 0 ? DrawOffer() : MonsterOfferType.NONE,
        RaceVariant.Master => AreAllMastersBeaten() ? MonsterOfferType.Multi : MonsterOfferType.NONE,
        RaceVariant.Boss => GetOfferAfterBoss(RaceManager.Instance.GetTierData(raceData.Tier).bossRaceGroup),
        _ => MonsterOfferType.NONE,
    });

    private MonsterOfferType DrawOffer() =>
        IsAnyMonsterBought() || GameEngine.Random.Range(0, 2) == 0 ? MonsterOfferType.Single : MonsterOfferType.Multi;

    private static bool AreAllMastersBeaten() => RaceManager.Instance.tiers.All(tier => tier.masterRaceGroup.IsCompleted);

    /// <summary>The last race but one of a tier's bosses brings all trucks, the last one the tier's own.</summary>
    private static MonsterOfferType GetOfferAfterBoss(BossRaceGroup bosses) => (bosses.RaceCount - bosses.CurrentTotalStep) switch
    {
        1 => MonsterOfferType.Multi,
        0 => MonsterOfferType.Single,
        _ => MonsterOfferType.NONE,
    };

    private void Save() =>
        SaveManager.Instance.SetString(saveKey, string.Concat(monsterTierBought.Select(isBought => $"{isBought}{saveDelimiter}")));
}
