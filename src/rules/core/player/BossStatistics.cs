namespace VortaRun.Game.Core;

/// <summary>How much the player has earned and spent and how often raced, as reported after each beaten boss.</summary>
internal sealed class BossStatistics
{
    private const int FieldCount = 8;

    /// <summary>Whether the next beaten boss is reported.</summary>
    public bool CanSend;

    public Reward Earned;
    public Reward Spent;
    public int Races;

    /// <summary>Reads the saved text; nothing when it is too short.</summary>
    public static BossStatistics? Parse(string text)
    {
        var fields = Helper.ParseStringToIntArray(text, '.');
        return fields.Length < FieldCount ? null : new BossStatistics
        {
            CanSend = fields[0] == 1,
            Earned = new Reward(fields[1], fields[3], fields[5], 0),
            Spent = new Reward(fields[2], fields[4], fields[6], 0),
            Races = fields[7],
        };
    }

    public override string ToString()
    {
        int[] fields =
        [
            CanSend.ToBit(),
            Earned.Cash, Spent.Cash,
            Earned.PremiumCurrency, Spent.PremiumCurrency,
            Earned.VersusCurrency, Spent.VersusCurrency,
            Races,
        ];
        return Helper.IntArrayToString(fields, '.');
    }
}
