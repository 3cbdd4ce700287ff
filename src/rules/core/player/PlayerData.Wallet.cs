/*
 * Holds the rules for the three currencies: what the player has, whether a price can be met, and
 * what is paid or given. A payment first checks the balance, which also sets LastAmount, then
 * takes the money, enters it in the boss statistics, saves and fires ChangedEvent. Gifts run the
 * same way without the check, and tell CurrencyAddedEvent as well. Saving comes before the events,
 * so listeners run when the new balance is already stored.
 */
using VortaRun.Engine;
using VortaRun.Game.Store;

namespace VortaRun.Game.Core;

public static partial class PlayerData
{
    /// <summary>The player was given an amount above zero of one currency.</summary>
    public static readonly GameEvent<CurrencyType, int> CurrencyAddedEvent = new();

    private const string UnsupportedCurrency = "[PlayerData] Currency unsupported: ";
    /// <summary>
    /// Lives outside Saved, so it isn't part of the player's saved text.
    /// </summary>
    private static readonly PerRun<int> Shortfall = new(() => 0);

    public static ref int Cash => ref Saved.Cash;

    public static ref int PremiumCurrency => ref Saved.PremiumCurrency;

    public static ref int VersusCurrency => ref Saved.VersusCurrency;

    /// <summary>What the last price looked at asked more than the player had.</summary>
    public static ref int LastAmount => ref Shortfall.Value;

    public static int GetCurrencyAmount(CurrencyType type) =>
        type.Choose(Cash, PremiumCurrency, VersusCurrency, UnsupportedCurrency);

    /// <summary>
    /// Only sets the value in memory; saving, statistics and events are left to the caller. An
    /// unsupported type is logged and changes nothing.
    /// </summary>
    public static void SetCurrencyAmount(CurrencyType type, int amount)
    {
        switch (type)
        {
            case CurrencyType.Cash:
                Cash = amount;
                break;
            case CurrencyType.Premium:
                PremiumCurrency = amount;
                break;
            case CurrencyType.Versus:
                VersusCurrency = amount;
                break;
            default:
                Log.Error(UnsupportedCurrency + type);
                break;
        }
    }

    public static void ChangeCurrencyAmount(CurrencyType type, int amountDelta)
    {
        if (amountDelta != 0)
        {
            SetCurrencyAmount(type, Saturating.Add(GetCurrencyAmount(type), amountDelta));
        }
    }

    public static bool CanSpendCurrency(CurrencyType type, int amount)
    {
        var balance = GetCurrencyAmount(type);
        // Above zero is what is missing, zero or below means enough: a price of 80 against 50
        // gives 30, a price of 30 against 50 gives -20.
        LastAmount = amount - balance;
        return balance >= amount;
    }

    /// <summary>Pays an amount; when the player has too little, nothing changes but <see cref="LastAmount"/>.</summary>
    public static bool TrySpendingCurrency(CurrencyType type, int amount)
    {
        if (!CanSpendCurrency(type, amount))
        {
            return false;
        }

        ChangeCurrencyAmount(type, -amount);
        SubBossDif(type, amount);
        Save();
        ChangedEvent.Fire();
        return true;
    }

    public static void AddCurrency(CurrencyType type, int amount, bool refresh)
    {
        ChangeCurrencyAmount(type, amount);
        // Counts as earned in every case; AddReward is the way to give money that shouldn't.
        AddBossDiff(type, amount);
        Save();
        TellAdded(type, amount);
        if (refresh)
        {
            ChangedEvent.Fire();
        }
    }

    /// <summary>Gives a reward; what was bought for money doesn't count as earned.</summary>
    public static void AddReward(Reward reward, bool isIap, bool refresh)
    {
        Log.Info($"Rewarding: {reward}");
        // Added directly and not through AddCurrency, which would save once per currency and
        // always count the amount as earned.
        Cash = Saturating.Add(Cash, reward.Cash);
        PremiumCurrency = Saturating.Add(PremiumCurrency, reward.PremiumCurrency);
        VersusCurrency = Saturating.Add(VersusCurrency, reward.VersusCurrency);
        Xp = Saturating.Add(Xp, reward.Xp);
        if (!isIap)
        {
            AddBossDiff(reward);
        }

        Save();
        TellAdded(CurrencyType.Cash, reward.Cash);
        TellAdded(CurrencyType.Premium, reward.PremiumCurrency);
        TellAdded(CurrencyType.Versus, reward.VersusCurrency);
        if (refresh)
        {
            ChangedEvent.Fire();
        }
    }

    public static bool CanSpendResources(Price price)
    {
        // LastAmount covers just the one currency that GetDistinctCurrencyType picks, while the
        // result below weighs all three. A price without any amount leaves LastAmount from the
        // earlier check.
        if (price.HasAnyPrice())
        {
            CurrencyType first = price.GetDistinctCurrencyType();
            LastAmount = price.GetCurrency(first) - GetCurrencyAmount(first);
        }

        return Cash >= price.Cash && PremiumCurrency >= price.PremiumCurrency && VersusCurrency >= price.VersusCurrency;
    }

    public static bool TrySpendingResources(Price price)
    {
        Log.Info($"Trying to spend: {price.Cash}|{price.PremiumCurrency}|{price.VersusCurrency}"
            + $"  against: {Cash}|{PremiumCurrency}|{VersusCurrency}");
        if (!CanSpendResources(price))
        {
            return false;
        }

        // Each balance was found to cover its part, so for parts of zero or more this can't go
        // below zero: 100 less 80 leaves 20.
        Cash -= price.Cash;
        PremiumCurrency -= price.PremiumCurrency;
        VersusCurrency -= price.VersusCurrency;
        SubBossDif(price);
        Save();
        ChangedEvent.Fire();
        return true;
    }

    private static void TellAdded(CurrencyType type, int amount)
    {
        // Lets AddReward call this for all three currencies: a reward of cash alone fires one
        // event, not three.
        if (amount > 0)
        {
            CurrencyAddedEvent.Fire(type, amount);
        }
    }
}
