/*
 * Turns a currency cell into a Reward, a lootbox id or a monster pack price. Split cuts the cell
 * into a dictionary from letter to amount text, and the other methods pick the letters they know
 * from it, so one split cell can serve several of them.
 */
using Data.Utils;
using VortaRun.Rules;

namespace VortaRun.Authoring.Import;

/// <summary>Reads cells such as "C:5000 G:20 L:3": cash, premium and versus currency and a lootbox.</summary>
internal static class CurrencyField
{
    public static Dictionary<string, string> Split(string cell) => DataLoaderUtils.SplitField(cell, ' ', ':');

    public static Reward GetShopCurrencyReward(string cell) => GetRewardFromField(Split(cell));

    public static Reward GetRewardFromField(Dictionary<string, string> field)
    {
        var reward = new Reward();
        foreach (var (key, value) in field)
        {
            // The amount is converted before the letter is looked at, so the text after L has to
            // pass ToInt as well.
            var amount = DataLoaderUtils.ToInt(value);
            switch (key)
            {
                case "C":
                    reward.Cash = amount;
                    break;
                case "G":
                    reward.PremiumCurrency = amount;
                    break;
                case "V":
                    reward.VersusCurrency = amount;
                    break;
                // The lootbox is read by GetLootboxIdFromField from the same dictionary; this case
                // only keeps L from the warning below.
                case "L":
                    break;
                default:
                    // An unknown letter is reported and skipped, and the other amounts still reach
                    // the reward.
                    ImportContext.Warn($"Unsupported currency type: {key}");
                    break;
            }
        }
        return reward;
    }

    /// <summary>The id of the lootbox in the field, or an empty text.</summary>
    public static string GetLootboxIdFromField(Dictionary<string, string> field) => field.GetValueOrDefault("L", "");

    /// <summary>Trucks only come with premium currency.</summary>
    public static MonsterPackData.CurrencyPack GetMonsterPackCurrency(Dictionary<string, string> field) =>
        field.TryGetValue("G", out var amount)
            ? new MonsterPackData.CurrencyPack { type = CurrencyType.Premium, amount = DataLoaderUtils.ToInt(amount) }
            : new MonsterPackData.CurrencyPack();
}
