using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A reward calendar that the player bought, and which of its days were taken.</summary>
public sealed class IapRetStat
{
    public bool boughtOrPending;

    /// <summary>When the first day was taken, in ticks of universal time.</summary>
    public long firstUseDateTicks;

    public List<IapRetReward>? rewards;

    /// <summary>Further dates from which the days count: when they were noted, all others lay far ahead, so one of them is wrong.</summary>
    public List<long>? otherStarts;

    /// <summary>The days as they were sold, whatever the content says by now; packs of older saved games don't know.</summary>
    public ShopData.IapRetData[]? days;

    private static DateTime Now => GameEngine.Clock.UtcNow;

    private IEnumerable<DateTime> Starts => new[] { firstUseDateTicks }.Concat(otherStarts ?? []).Select(ticks => new DateTime(ticks));

    private int LastTakenDay => (rewards ?? []).Select(reward => reward.day).DefaultIfEmpty().Max();

    /// <summary>The date from which the present day is counted; none while all lie ahead.</summary>
    private DateTime? Start => Starts.Where(start => start <= Now).Max(start => (DateTime?)start);

    public ShopData.IapRetData[] GetDays() => days ?? GameData.instance.shopData.iapsRet;

    /// <summary>Whole days since the first reward was taken; until then the first one waits.</summary>
    public int GetDay() => firstUseDateTicks == 0 ? 0 : Start is { } start ? (Now - start).Days : LastTakenDay;

    /// <summary>When the day after the present one begins.</summary>
    public DateTime GetNextDayStart()
    {
        var next = GetDay() + 1;
        return Starts.Select(start => start.AddDays(next)).Where(date => date > Now).Min();
    }

    /// <summary>Whether there is still something to pay.</summary>
    public bool IsRunning()
    {
        var left = Enumerable.Range(0, GetDays().Length).Skip(GetDay());
        return boughtOrPending && left.Any(day => rewards?.Exists(reward => reward.day == day) != true);
    }

    /// <summary>Lets the days go on tomorrow from where they are if all dates from which they count lie far ahead.</summary>
    public void GoOn()
    {
        if (firstUseDateTicks > 0 && Starts.All(start => DateTimeStore.IsTooFar(start, Now)))
        {
            (otherStarts ??= []).Add(Now.AddDays(-LastTakenDay).Ticks);
            PlayerData.Save();
        }
    }

    /// <summary>Forgets all dates but the one from which the present day is counted; another would start the pack anew when it comes.</summary>
    public void KeepPresentStart()
    {
        if (Start is { } start)
        {
            (firstUseDateTicks, otherStarts) = (start.Ticks, null);
        }
    }

    /// <summary>What became of one day's reward.</summary>
    public sealed class IapRetReward
    {
        public int day;
        public RewardState rewardState;
    }
}
