namespace VortaRun.Rules;

/// <summary>A street race of one rank against an opponent drawn from a pool.</summary>
public sealed class ZoneRaceData : RaceData
{
    /// <summary>How many percent more subscribers earn.</summary>
    public const int SubscriberBonus = 30;

    public int targetTimeModMinus;
    public int targetTimeModPlus;
    public Rank rank;
    public Opponent[] opponents = [new()];

    public override RaceVariant Variant => RaceVariant.Zone;

    /// <summary>The average of the pool.</summary>
    public override int DifficultyRating =>
        opponents.Length == 0 ? 0 : opponents.Sum(opponent => opponent.rating) / opponents.Length;

    public override Reward GetWinReward() => GetWinReward(PlayerData.isSubscriptionActive);

    /// <summary>Subscribers earn more in the street.</summary>
    public Reward GetWinReward(bool isSubscribed)
    {
        var reward = base.GetWinReward();
        if (isSubscribed)
        {
            reward.MultiplyReward((100 + SubscriberBonus) / 100f);
        }

        return reward;
    }

    /// <summary>Draws from the pool anew at each call.</summary>
    public override Opponent? GetOpponent() => opponents.GetRandom();

    public override Opponent[] GetRivals() => opponents;

    public override string ToString() =>
        $"{base.ToString()} | [ZoneRaceData: rank={rank}, DifficultyRating={DifficultyRating}]";

    /// <summary>How hard a street race is.</summary>
    public enum Rank
    {
        Rookie = 0,
        Amateur = 1,
        Pro = 2,
    }
}
