using System.Globalization;
using VortaRun.Game.Core;
using VortaRun.Game.Store;
using VortaRun.Services;

namespace VortaRun.Game.Content;

/// <summary>Switches and numbers that can change without a new version of the game.</summary>
public static class RemoteConfig
{
    /// <summary>The set of subscription products for a player who has none yet, from 1.</summary>
    public static int SubscriptionVariant => 1;

    /// <summary>Hours after which race rewards can be doubled anew.</summary>
    public static int DoubleRewardsPeriodLength => 24;

    /// <summary>Whether a player who lacks money is offered the pack that covers it.</summary>
    public static bool MissingCurrency => Hosted.RemoteConfiguration.GetNumber("missing_currency_IAP") == 1;

    public static int StartingOfferPackNo => GetStartingOfferPart(0);

    /// <summary>The moment at which the starting pack is offered.</summary>
    public static StartOfferShowCases StartingOfferMilesoneVar => (StartOfferShowCases)GetStartingOfferPart(1);

    /// <summary>Whether the starting pack in force differs from the one the player has seen, at a later moment than then.</summary>
    public static bool CanShowStartingOffer
    {
        get
        {
            string[] seen = PlayerData.StarterIapVar.Split(';');
            return seen.Length < 2
                || (seen[0] != $"{StartingOfferPackNo}" && ParseNumber(seen[1]) < (int)StartingOfferMilesoneVar);
        }
    }

    private static int GetStartingOfferPart(int part)
    {
        const string InApp = "1;3;1";
        string[] parts = Hosted.RemoteConfiguration.GetText("starter_pack_mode").Split(';');
        return ParseNumber((parts.Length < 3 ? InApp.Split(';') : parts)[part]);
    }

    private static int ParseNumber(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
