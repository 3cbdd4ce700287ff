/*
 * Supplies the content and the shortcuts that tests of the daily features share. CreateContent
 * adds sub parts, lootboxes, reward sets, tasks and a calendar to the content of CareerFixture,
 * with small amounts that can be told apart in a test. The properties ask for the manager at each
 * use, so they follow a restart. GoTo moves the time, and WatchForReward claims from the calendar.
 */
namespace VortaRun.Rules.Tests;

/// <summary>A game with a few login rewards, tasks and calendar days, on the fourth of May at noon universal time.</summary>
public abstract class DailyFixture : CareerFixture
{
    protected static DailyRewardsManager Rewards => DailyRewardsManager.Instance;

    protected static DailyTasksManager Tasks => DailyTasksManager.Instance;

    protected static VevaroziredizController Calendar => VevaroziredizController.Instance;

    protected override GameData CreateContent()
    {
        var content = base.CreateContent();
        // One part for each valid type in each rarity from 1 to 6. The id ends in the rarity, as
        // in "sp_2_5", and CountParts relies on that ending.
        content.subParts =
        [
            .. from type in SubPartHelper.validTypes
               from rarity in Enumerable.Range(1, 6)
               select new SubPart { type = type, rarity = (SubPartRarity)rarity, invId = $"sp_{(int)type}_{rarity}" },
        ];
        // The two boxes drop different sums, 11 and 33, so the cash received tells which one was
        // opened.
        content.lootboxes =
        [
            new LootboxData { id = "0", fixedSoftCurrencyDrops = [11] },
            new LootboxData { id = "3", fixedSoftCurrencyDrops = [33] },
        ];
        // The five sets differ in the cash of their first day, 100 to 104, which shows which set
        // is in use.
        content.dailyRewardSets =
        [
            .. Enumerable.Range(0, 5).Select(month => new DailyRewardSet { id = $"month {month}", dailyRewards = [.. CreateRewards(month)] }),
        ];
        // Each task type gets a task needing 2. TasksCompleted is taken out of the list and added
        // by hand, because it needs 3 and pays differently; Invalid gets none.
        content.dailyTasks =
        [
            .. Enum.GetValues<DailyTaskType>().Except([DailyTaskType.Invalid, DailyTaskType.TasksCompleted]).Select(type => CreateTask(type, required: 2)),
            CreateTask(DailyTaskType.TasksCompleted, required: 3),
        ];
        content.vevaroziredizRewards = [.. CreateCalendar()];
        return content;
    }

    /// <summary>Turns the device's clock to a moment; the game stands still meanwhile, as while it is minimised.</summary>
    protected void GoTo(string utc)
    {
        // Give the time without a zone: the digits are then taken as they stand, while a closing
        // "Z" would make Parse convert them to the machine's local time.
        Clock.SetUtc(DateTime.Parse(utc, System.Globalization.CultureInfo.InvariantCulture));
        // The managers learn of the new time through this event; turning the clock alone would not
        // tell them.
        AppStateEventDispatcher.WillRegainFocus.Fire();
    }

    /// <summary>Takes the next reward of the calendar and watches its video.</summary>
    protected static void WatchForReward(bool isLeftEarly = false)
    {
        // The video must be on offer before the claim asks for it. The frames afterwards let it
        // end and the reward arrive.
        OfferVideo(AdSlot.FREE_REWARD, isLeftEarly);
        Calendar.ClaimCurrentReward();
        Frames(20);
    }

    /// <summary>
    /// Adds up quantities, so two copies of one part count as 2. The ending is compared with its
    /// underscore, and any item with such an id is counted, whatever its kind.
    /// </summary>
    protected static int CountParts(int rarity) => PlayerData.GetItems(item => item.id.EndsWith($"_{rarity}")).Sum(item => item.quantity);

    /// <summary>
    /// One reward of each type, a day apiece, in a fixed order. The month changes the first amount
    /// alone, and lootbox "3" is one of the two in CreateContent.
    /// </summary>
    private static IEnumerable<DailyReward> CreateRewards(int month) =>
    [
        new() { type = DailyRewardType.CurrencyCash, amount = 100 + month },
        new() { type = DailyRewardType.CurrencyPremium, amount = 2 },
        new() { type = DailyRewardType.CurrencyVersus, amount = 3 },
        new() { type = DailyRewardType.SubPart, id = "2", amount = 2 },
        new() { type = DailyRewardType.Blueprint, amount = 2 },
        new() { type = DailyRewardType.Lootbox, id = "3" },
        new() { type = DailyRewardType.Car, id = "21" },
    ];

    /// <summary>
    /// The task that counts other tasks pays 7 hard currency; the others pay 100 soft and 10 fuel.
    /// The number of the type serves as the order, so no two tasks share a place.
    /// </summary>
    private static DailyTaskData CreateTask(DailyTaskType type, int required) => new()
    {
        order = (int)type,
        type = type,
        requiredCounter = required,
        rewardLevelMult = 0.1f,
        softPerFuel = 50,
        rewards = type == DailyTaskType.TasksCompleted
            ? [new() { type = DailyTaskReward.Hard, quantity = 7 }]
            : [new() { type = DailyTaskReward.Soft, quantity = 100 }, new() { type = DailyTaskReward.Fuel, quantity = 10 }],
    };

    /// <summary>
    /// The order is part of the contract: ReplacedGameTests casts the second entry to
    /// FreeRewardSubPart. Put new rewards behind it, or change that cast as well.
    /// </summary>
    private static IEnumerable<FreeReward> CreateCalendar() =>
    [
        new FreeRewardCurrency(500, (int)CurrencyType.Cash),
        new FreeRewardSubPart(1, 1),
        new FreeRewardTankExpansion(5) { alternativeReward = new(FreeRewardType.CURRENCY, 70, (int)CurrencyType.Versus) },
        new FreeRewardChest(1, 3),
        new FreeRewardCurrency(4, (int)CurrencyType.Premium),
        new FreeRewardBlueprint(3, 52) { alternativeReward = new(FreeRewardType.CURRENCY, 900, (int)CurrencyType.Cash) },
        new FreeRewardCurrency(9, (int)CurrencyType.Versus),
        new FreeRewardChest(1, 0),
        new FreeRewardCurrency(1, (int)CurrencyType.Cash),
    ];
}
