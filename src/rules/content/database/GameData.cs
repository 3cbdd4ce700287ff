using Extensions.Printables;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The content database: every table of the game, read from a content package and then only looked at.</summary>
public sealed class GameData
{
    /// <summary>The resource path of the content that ships with the game.</summary>
    public const string BuiltInPath = "gamedata";

    private static readonly PerRun<GameData?> Loaded = new(() => null);

    /// <summary>When the content was packed, in seconds since 1970; of two contents the newer one holds.</summary>
    public long packedAt;

    public CarData[] cars = [new(), new()];
    public DecalData[] decals = [new()];
    public CarColorPreset[] carColors = [new(Color.White, new Color(0.5f, 0.5f, 0.5f))];
    public Color[] carDecalColors = [Color.White];
    public SubPartTemplate[] carSubPartTemplates = [];
    public SubPart[] subParts = [];
    public SubpartsRemovalCost[] subpartsRemovalCosts = [];
    public RaceTier[] raceTiers = [new()];
    public MinigameRaceGroup minigameRaces = new();
    public MechanicData mechanic = new();
    public int fuelRefillSeconds = 360;
    public int fuelRefillFastSeconds = 300;

    /// <summary>Premium currency for the first login to the social network.</summary>
    public int facebookLoginReward = 50;

    public ShopData shopData = new();
    public OpponentNames opponentNames = new();
    public PlayerLevelData[] levels = [new(200, 3, true), new(500, 3, true), new(800, 3, true)];
    public DailyRewardSet[] dailyRewardSets = [];

    /// <summary>The ad-reward calendar, day after day.</summary>
    public FreeReward[] vevaroziredizRewards = [];

    public DailyTaskData[] dailyTasks = [];
    public LootboxesRewardsData[] lootboxesRewards = [];
    public LootboxData[] lootboxes = [];
    public LootboxCurrencyDropData[] lootboxCurrencyDrops = [];
    public LootboxSubPartTierDropData[] lootboxSubPartDropsByTier = [];
    public LootboxSubPartTypeDropData[] lootboxSubPartDropsByType = [];
    public LootboxBlueprintDropData[] lootboxBlueprintDrops = [];
    public MinigameRewardsSerialized[] minigameRewards = [];
    public SpecialOfferDataSet[] specialOfferDataSets = [];
    public BlueprintData[] blueprints = [];
    public BlankBlueprintLootboxData[] blankBlueprintLootboxes = [];
    public VersusLeaderboardData[] versusLeaderboards = [];
    public VersusSearchData[] versusSearchConditions = [];
    public VersusBetData[] versusBetConditions = [];
    public VersusStreakData[] versusStreaks = [];
    public VersusVisibilityData[] versusRequirements = [];
    public VersusRaceRewardData[] versusRaceRewards = [];
    public VersusReplayGroup[] versusReplayGroups = [];
    public GameEventsNotificationData eventsNotificationTimeline = new();
    public MockReplaysHolder mockReplayHolder = new();
    public DifficultyThresholdGroup[] difficultyThresholds =
        [.. Enumerable.Range(1, RaceTier.Count).Select(tier => new DifficultyThresholdGroup(tier, 1000, 500, 250))];

    public StartingCurrencyData startingCurrency = new();
    public string creditsJoined = "";
    public StatDisplayBounds[] statDisplayBounds = [];

    /// <summary>The loaded database; there is none before the start-up chain has come to it.</summary>
    public static GameData instance
    {
        get => Loaded.Value!;
        set => Loaded.Value = value;
    }

    /// <summary>The database that ships with the game.</summary>
    public static GameData? BuiltIn => GameEngine.Resources.Load<GameData>(BuiltInPath);

    /// <summary>Loads the database unless that has been done.</summary>
    public static void Init(bool force)
    {
        if (instance == null || force)
        {
            instance = ContentBundleController.Instance.LoadContent();
            GameDataViewer.Show(instance);
        }
    }

    /// <summary>Looks up what was sold once; what the operators have withdrawn since, the game's own content may still know.</summary>
    public static T? FindSold<T>(Func<GameData, T?> find)
        where T : class => find(instance) ?? (BuiltIn is { } builtIn ? find(builtIn) : null);

    /// <summary>Builds what the tables leave to be worked out: the races' tiers and the cars' look-ups.</summary>
    public void Setup()
    {
        for (var i = 0; i < raceTiers.Length; i++)
        {
            raceTiers[i].Setup(i + 1);
        }
        SetupCars();
    }

    public void SetupCars()
    {
        foreach (var car in cars)
        {
            car.Init();
        }
    }

    /// <summary>The data of a level; one beyond the table gives its first or last row.</summary>
    public PlayerLevelData GetLevelData(int level) => levels[Math.Clamp(level, 0, levels.Length - 1)];

    public override string ToString() => $"[GameStats: cars={cars.ToPrintableString()}]";
}
