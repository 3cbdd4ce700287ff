using System.Globalization;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>News that the player posts to the friends, and what the post pays.</summary>
public sealed record Share(string Title, string Description, int PremiumReward, int CashReward)
{
    /// <summary>Writes news in the player's language. The reward texts decide what becomes of the offered amounts.</summary>
    public static Share Create(string news, string description, string[] details, int premium, int cash)
    {
        return new Share(
            LocalizationManager.GetText($"{news}_caption"),
            LocalizationManager.GetText(description, details),
            Amount("fuelReward", premium),
            Amount("silverReward", cash));

        int Amount(string reward, int offered) => int.Parse(
            LocalizationManager.GetText($"{news}_{reward}", offered.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture);
    }
}
