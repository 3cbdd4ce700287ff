using VortaRun.Engine;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>What the player has been offered: the points towards the next offers and the reward calendar.</summary>
public static class PlayerOffers
{
    private const int LastVipPointStage = 3;

    /// <summary>How many calendar packs are remembered once the first of them is over.</summary>
    private const int MostCalendars = 20;

    /// <summary>The special starting offer's set that the player was shown.</summary>
    public static ref string StarterIapVar => ref PlayerData.Saved.StarterIapVar;

    /// <summary>The decal that the special starting offer owes until a car wears it.</summary>
    public static ref string StarterIapDecal => ref PlayerData.Saved.StarterIapDecal;

    public static ref bool IsStarterIapBought => ref PlayerData.Saved.IsStarterIapBought;

    public static ref int StarterIapPoints => ref PlayerData.Device.StarterIapPoints;

    public static ref int VipPoints => ref PlayerData.Device.VipPoints;

    /// <summary>Which of the four point thresholds calls for the next subscription offer.</summary>
    public static ref int CurrentVipPointStage => ref PlayerData.Device.VipPointStage;

    public static ref bool InitialVipOffered => ref PlayerData.Device.InitialVipOffered;

    /// <summary>The calendar packs, the first bought one first.</summary>
    public static List<IapRetStat> Calendars => [PlayerData.Saved.IapRetStats, .. PlayerData.Saved.LaterIapRetStats];

    /// <summary>The calendar pack that pays, or else the last one.</summary>
    public static IapRetStat IapRetStats => Calendars is var all && all.Find(calendar => calendar.IsRunning()) is { } running ? running : all[^1];

    /// <summary>The present day of the calendar pack.</summary>
    public static int IapRetDay => IapRetStats.GetDay();

    /// <summary>Whether the calendar pack still has something to pay. What the player has of it stays known, for the date may be wrong.</summary>
    public static bool IsIapRetRunning => IapRetStats.IsRunning();

    /// <summary>Whether the present day of the calendar pack waits to be taken. The main screen asks all the time, mostly for players who have none.</summary>
    public static bool IsIapRetDue => PlayerData.Saved.IapRetStats.boughtOrPending && IsIapRetRunning && GetIapRetState(IapRetDay, IapRetDay) == RewardState.ACTIVE;

    /// <summary>Whether there are ways to the calendar pack: it is for sale, or pays.</summary>
    public static bool IsIapRetOpen => RemoteConfig.Instance.IsIapRetEnabled || IsIapRetRunning;

    /// <summary>The test variant that the player was put in.</summary>
    public static ref string AbTestVar => ref PlayerData.Saved.AbTestVar;

    public static void SetStarterIapVar(string setString)
    {
        Log.Info("starter IAP: " + setString);
        StarterIapVar = setString;
        PlayerData.Save();
    }

    public static void AddPointsToStarterIap(int points)
    {
        StarterIapPoints += points;
        Log.Info($"starter IAP points added: {points}, current points: {StarterIapPoints}");
    }

    public static void ResetStarterIapPoints()
    {
        Log.Info("starter IAP points reset");
        StarterIapPoints = 0;
    }

    public static void BoughtStarterIap()
    {
        IsStarterIapBought = true;
        PlayerData.Save();
    }

    public static void SetStarterIapDecalVar(string decalNo)
    {
        StarterIapDecal = decalNo;
        PlayerData.Save();
    }

    public static void AddPointsToVip(int points)
    {
        VipPoints += points;
        Log.Info($"VIP points added: {points}, current points: {VipPoints}");
    }

    public static void ResetVipPoints()
    {
        Log.Info("VIP points reset");
        VipPoints = 0;
    }

    public static void IncrementVipPointStage()
    {
        if (CurrentVipPointStage >= LastVipPointStage)
        {
            return;
        }

        CurrentVipPointStage++;
        Log.Info($"VIP point stage: {CurrentVipPointStage}");
        PlayerData.Save();
    }

    public static void SetStartingVipOffer(bool alreadyOffered)
    {
        InitialVipOffered = alreadyOffered;
        PlayerData.Save();
    }

    public static void SetIapRetStats(IapRetStat stats)
    {
        Log.Info($"Reward calendar: {JsonMapper.ToJson(stats)}");
        PlayerData.Saved.IapRetStats = stats;
        PlayerData.Save();
    }

    /// <summary>Gives the player a calendar pack, which waits for the days of the one before: under a wrong date that only seemed over.</summary>
    public static void AddIapRet(ShopData.IapRetData[] days)
    {
        var all = Calendars.FindAll(calendar => calendar.boughtOrPending);
        all.Add(new IapRetStat { boughtOrPending = true, rewards = [], days = days });
        while (all.Count > MostCalendars && !all[0].IsRunning())
        {
            all.RemoveAt(0);
        }
        PlayerData.Saved.LaterIapRetStats = all[1..];
        SetIapRetStats(all[0]);
    }

    public static void SetIapRetDate(long ticks) => IapRetStats.firstUseDateTicks = ticks;

    /// <summary>Pays a day of the calendar pack.</summary>
    public static void PayIapRet(int day, ShopData.IapRetData reward)
    {
        IapRetStats.KeepPresentStart();
        // Taken first: a game that ends in between must not pay the day twice.
        SetIapRetReward(day, RewardState.RECEIVED);
        new BoostPrize(reward.boosts).Give();
        MoneyPrize.Bought(Reward.WithPremium(reward.hard)).Give();
        if (reward.hasTankRefil)
        {
            FuelTank.RefillFuel();
        }
    }

    public static void SetIapRetReward(int day, RewardState state)
    {
        IapRetStats.rewards ??= [];
        IapRetStats.rewards.Add(new IapRetStat.IapRetReward { day = day, rewardState = state });
        PlayerData.Save();
    }

    public static RewardState GetIapRetState(int iapDay, int currentDay)
    {
        if (!IapRetStats.boughtOrPending)
        {
            return RewardState.NORMAL;
        }

        return IapRetStats.rewards?.Find(reward => reward.day == iapDay)?.rewardState
            ?? (iapDay == currentDay ? RewardState.ACTIVE
                : iapDay < currentDay ? RewardState.MISSED
                : RewardState.NORMAL);
    }

    public static void TrySetAbTestVariant(string variantName)
    {
        if (variantName.Length == 0 || variantName == AbTestVar)
        {
            return;
        }

        AbTestVar = variantName;
        PlayerData.Save();
        GameAnalytics.ReportAbTestVariant(variantName);
    }
}
