/*
 * Turns delimited texts from the remote service, such as "1;500;500", into the typed properties
 * that the game reads. ParseFetchedValues runs one parser for each setting, and nearly all of them
 * go through ReadNumbers, which falls back to a built-in text. Most results are stored, so they
 * change only when ParseFetchedValues runs again, while a few properties read the service at each
 * access. CheckStartingOffer is a separate step that compares the parsed starting offer with the
 * text kept in PlayerOffers, so it has to come after the parsing.
 */
using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.Store;

namespace VortaRun.Game.Content;

// The values made of several parts. One that doesn't read is replaced whole by its built-in value.
public sealed partial class RemoteConfig
{
    private const string OfferTag = "[SpecialOfferController] - RemoteConfig.";
    /// <summary>
    /// Kept apart from BuiltInValues, which has no entry for "Lucky_race_controller". Reads as
    /// switched on, 12 hours and 3 charges.
    /// </summary>
    private const string BuiltInMinigame = "1;12;3";

    public bool IsMaxUpgradeAvailable { get; private set; }

    /// <summary>For each car tier the cash that counts as one unit of premium currency.</summary>
    public int[] UpgradeIapDiscountValues { get; private set; } = [];

    public int StartingOfferPackNo { get; private set; }

    /// <summary>All about the starting offer in one text, by which the game notices a new one.</summary>
    public string StarterPackMode => Service.GetText("starter_pack_mode");

    /// <summary>The moment of the starting offer.</summary>
    public StartOfferShowCases StartingOfferMilesoneVar { get; private set; }

    public bool IsStartingOfferRepeatOn { get; private set; }

    /// <summary>
    /// Is -1 after CheckStartingOffer finds no readable earlier offer, so that it differs from a
    /// configured pack such as 1.
    /// </summary>
    public int LastStartingOfferPackNo { get; private set; }

    public StartOfferShowCases LastStartingOfferMilesoneVar { get; private set; }

    /// <summary>
    /// Stays false until CheckStartingOffer runs; parsing new values alone doesn't bring it up to
    /// date.
    /// </summary>
    public bool CanShowStartingOffer { get; private set; }

    public bool SubscriptionEnabled { get; private set; }

    /// <summary>The set of subscription products for a player who has none yet, from 1.</summary>
    public int SubscriptionVariant { get; private set; }

    public bool SubscriptionEnabledOnStart { get; private set; }

    public bool SubscriptionEnabledOnFirstTutorialRace { get; private set; }

    public bool SubscriptionEnabledOnSecondTutorialRace { get; private set; }

    public bool SubscriptionEnabledOnFirstStreetRace { get; private set; }

    public bool SubscriptionEnabledOnFirstLadderrace { get; private set; }

    public bool SubscriptionEnabledOnFirstBossRace { get; private set; }

    public bool SubscriptionEnabledOnPostRace { get; private set; }

    public bool SingleMonsterOffer { get; private set; }

    public bool MultipleMonstersOffer { get; private set; }

    /// <summary>The fuel at or below which the map offers some for a video.</summary>
    public int FuelPopupRequirement { get; private set; }

    /// <summary>Milliseconds until that offer can be declined.</summary>
    public int FuelPopupNoThanksDelay { get; private set; }

    public int FuelPopupAllowedPerSession { get; private set; }

    /// <summary>How many race rewards can be doubled in one period.</summary>
    public int DoubleRewardsAllowedInPeriod { get; private set; }

    /// <summary>Hours after which race rewards can be doubled anew.</summary>
    public int DoubleRewardsPeriodLength { get; private set; }

    public bool MinigameSwitch { get; private set; }

    /// <summary>Hours until a charge of the minigame comes back.</summary>
    public int MinigameCooldown { get; private set; }

    public int MinigameCharges { get; private set; }

    /// <summary>The offer set of each week of the offer engine.</summary>
    public List<int> offerSetActiveByWeek { get; private set; } = [];

    /// <summary>
    /// Read from the service at each access, so it follows a new value without ParseFetchedValues.
    /// At least three numbers come back.
    /// </summary>
    public int[] LootboxPriceController => ReadNumbers("lootbox_price_controller", 3);

    public int[] VersusShopController => ReadNumbers("versus_shop_controller", 3);

    /// <summary>
    /// No step reads a property that another one sets, so their order matters only for the log.
    /// Call it again whenever the service has new values, since the stored properties don't follow
    /// by themselves.
    /// </summary>
    public void ParseFetchedValues()
    {
        ParseMaxUpgrade();
        ParseStartingOffer();
        ParseSubscription();
        ParseMonsterOffers();
        ParseFuelPopup();
        ParseAdSkipParts();
        ParseAdSkipCars();
        ParseDoubleReward();
        ParseMinigame();
        ParseSpecialOfferValues();
        ParseSpecialOfferPricePoints();
    }

    /// <summary>Compares the starting offer with the one that the player saw last.</summary>
    public void CheckStartingOffer()
    {
        Log.Info("starter IAP LAST modeString: " + PlayerOffers.StarterIapVar);
        // Two numbers are enough here, as the repeat flag isn't compared. The -1 pair lies below
        // the built-in pack 1 and moment 3, so an unreadable text counts as no offer seen.
        var last = CompositeValue.ReadNumbers(PlayerOffers.StarterIapVar, 2) ?? [-1, -1];
        LastStartingOfferPackNo = last[0];
        LastStartingOfferMilesoneVar = (StartOfferShowCases)last[1];
        // Both must hold: another pack and a later moment. After "1;3;1", the offer "2;4;1" can be
        // shown, but "2;3;1" can't because 3 is not below 3, and "1;4;1" can't because the pack is
        // the same.
        CanShowStartingOffer = StartingOfferPackNo != LastStartingOfferPackNo
            && LastStartingOfferMilesoneVar < StartingOfferMilesoneVar;
    }

    /// <summary>
    /// The lookup happens before the service is asked, so a key without an entry in BuiltInValues
    /// throws even if the service has a good text. The entry must also be a string.
    /// </summary>
    private static int[] ReadNumbers(string key, int fewest) => ReadNumbers(key, fewest, (string)BuiltInValues[key]);

    /// <summary>
    /// The built-in text must itself hold the fewest parts asked for: nothing stands behind it, and
    /// callers index the result unchecked.
    /// </summary>
    private static int[] ReadNumbers(string key, int fewest, string builtIn) =>
        CompositeValue.ReadNumbers(Service.GetText(key), fewest) ?? CompositeValue.ReadNumbers(builtIn, fewest)!;

    private void ParseMaxUpgrade()
    {
        var parts = ReadNumbers("hard_upgrade_conversion", 6);
        IsMaxUpgradeAvailable = parts[0] == 1;
        // The rest after the switch, one number for each tier. The minimum of six parts guarantees
        // five tiers; further parts lengthen the array.
        UpgradeIapDiscountValues = parts[1..];
    }

    private void ParseStartingOffer()
    {
        Log.Info("starter IAP modeString: " + Service.GetText("starter_pack_mode"));
        var parts = ReadNumbers("starter_pack_mode", 3);
        StartingOfferPackNo = parts[0];
        StartingOfferMilesoneVar = (StartOfferShowCases)parts[1];
        IsStartingOfferRepeatOn = parts[2] == 1;
    }

    private void ParseSubscription()
    {
        // Nine is the highest index used below plus one; raise it, and the built-in text, along
        // with any new part. For the flags only 1 means on, so 0 and 2 both mean off.
        var parts = ReadNumbers("subscription_controller", 9);
        SubscriptionEnabled = parts[0] == 1;
        SubscriptionVariant = parts[1];
        SubscriptionEnabledOnStart = parts[2] == 1;
        SubscriptionEnabledOnFirstTutorialRace = parts[3] == 1;
        SubscriptionEnabledOnSecondTutorialRace = parts[4] == 1;
        SubscriptionEnabledOnFirstStreetRace = parts[5] == 1;
        SubscriptionEnabledOnFirstLadderrace = parts[6] == 1;
        SubscriptionEnabledOnFirstBossRace = parts[7] == 1;
        SubscriptionEnabledOnPostRace = parts[8] == 1;
    }

    private void ParseMonsterOffers()
    {
        var parts = ReadNumbers("monster_truck_controller", 2);
        SingleMonsterOffer = parts[0] == 1;
        MultipleMonstersOffer = parts[1] == 1;
    }

    /// <summary>
    /// Unlike the other parsers, this one replaces damaged parts singly: "5;x;2" gives 5, 0 and 2
    /// and logs an error for the middle one. The replacements 3, 0 and 1 match the built-in text.
    /// </summary>
    private void ParseFuelPopup()
    {
        const string Tag = "[RemoteConfig/FuelPopupController] ";
        var text = Service.GetText("fuel_popup_controller");
        var parts = CompositeValue.Split(text);
        if (parts.Length < 3)
        {
            Log.Error($"{Tag}received malformed package: {text}");
            // The three properties keep what they held before, which is 0 if no package has been
            // parsed yet.
            return;
        }

        FuelPopupRequirement = ReadPart(parts[0], nameof(FuelPopupRequirement), missing: 3);
        FuelPopupNoThanksDelay = ReadPart(parts[1], nameof(FuelPopupNoThanksDelay), missing: 0);
        FuelPopupAllowedPerSession = ReadPart(parts[2], nameof(FuelPopupAllowedPerSession), missing: 1);

        static int ReadPart(string part, string name, int missing)
        {
            if (CompositeValue.TryNumber(part, out var number))
            {
                return number;
            }

            Log.Error($"{Tag}received malformed value for {name}: {part}");
            return missing;
        }
    }

    private void ParseDoubleReward()
    {
        var parts = ReadNumbers("Double_reward_controller", 2);
        DoubleRewardsAllowedInPeriod = parts[0];
        DoubleRewardsPeriodLength = parts[1];
    }

    private void ParseMinigame()
    {
        // Passes its own built-in text, because the shorter overload would throw for this key.
        var parts = ReadNumbers("Lucky_race_controller", 3, BuiltInMinigame);
        MinigameSwitch = parts[0] == 1;
        MinigameCooldown = parts[1];
        MinigameCharges = parts[2];
    }

    private void ParseSpecialOfferValues()
    {
        const string Key = "super_offers_controller";
        Log.Info($"{OfferTag}ParseSpecialOfferValues(), specialOfferVars: {Service.GetText(Key)}");
        // A new list replaces the old one, so a caller that holds on to the earlier list doesn't
        // see the change.
        offerSetActiveByWeek = [.. ReadNumbers(Key, 2)];
    }

    private void ParseSpecialOfferPricePoints()
    {
        const string Key = "super_offers_price_controller";
        var text = Service.GetText(Key);
        Log.Info($"{OfferTag}ParseSpecialOfferPricePointsValues(), specialOffersPricepoints: {text}");
        var parts = CompositeValue.ReadFractions(text, 2) ?? CompositeValue.ReadFractions((string)BuiltInValues[Key], 2)!;
        var pricepoints = SpecialOfferController.Pricepoints;
        // Overwrites the price points of SpecialOfferController in place, up to the shorter of the
        // two lengths. Surplus parts are dropped, and with only two parts the entries from the
        // third on keep their earlier values.
        parts.AsSpan(0, Math.Min(parts.Length, pricepoints.Length)).CopyTo(pricepoints);
    }
}
