using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Which offer is due when the player comes into the menu, by the race that was run last.</summary>
public static class OfferMoments
{
    private const int PointsForRepeatedOffer = 5;
    private const int LargestPack = 2;

    /// <summary>The points that call for the subscription offer at each stage.</summary>
    private static readonly int[] VIP_SHOW_POINTS = [5, 10, 15, 20];

    private static readonly PerRun<bool> HasOfferedAfterBoss = new(() => false);

    public static bool CanSubscribe => Config.SubscriptionEnabled && !PlayerData.isSubscriptionActive;

    private static RaceVariant LastRace => RaceManager.Instance.lastRaceVariant;

    private static RemoteConfig Config => RemoteConfig.Instance;

    private static TutorialManager Tutorial => TutorialManager.Instance;

    /// <summary>The moment for which the starting pack is offered now: the one that the operators have chosen, or a repetition.</summary>
    public static StartOfferShowCases? GetStartingPackMoment()
    {
        if (PlayerOffers.IsStarterIapBought)
        {
            return null;
        }
        Log.Info($"{Config.StartingOfferMilesoneVar}");
        if (Config.CanShowStartingOffer && IsStartingPackDue(Config.StartingOfferMilesoneVar))
        {
            return Config.StartingOfferMilesoneVar;
        }
        return Config.IsStartingOfferRepeatOn
            && Tutorial.IsDone
            && PlayerOffers.StarterIapPoints >= PointsForRepeatedOffer
            && RaceManager.Instance.UnlockedTier == 1
            ? StartOfferShowCases.REPEAT_MODE
            : null;
    }

    /// <summary>Whether the subscription is offered for the first time; that is then done.</summary>
    public static bool TakeFirstSubscriptionOffer()
    {
        if (!CanSubscribe || !Config.SubscriptionEnabledOnStart || PlayerOffers.InitialVipOffered)
        {
            return false;
        }
        PlayerOffers.SetStartingVipOffer(true);
        return true;
    }

    /// <summary>Whether a race of the tutorial calls for the subscription offer; the boss may take many races, of which only the first does.</summary>
    public static bool TakeSubscriptionOfferInTutorial()
    {
        if (!IsSubscriptionDueInTutorial() || (LastRace == RaceVariant.Boss && HasOfferedAfterBoss.Value))
        {
            return false;
        }
        HasOfferedAfterBoss.Value |= LastRace == RaceVariant.Boss;
        return true;
    }

    private static bool IsSubscriptionDueInTutorial() =>
        CanSubscribe && !Tutorial.IsDone && (LastRace, Tutorial.Step) switch
        {
            (RaceVariant.Influence, TutorialStep.InfluenceRaceWon) => Config.SubscriptionEnabledOnFirstLadderrace,
            (RaceVariant.Zone, TutorialStep.ZoneRaceWon or TutorialStep.ZoneRaceLost) => Config.SubscriptionEnabledOnFirstStreetRace,
            (RaceVariant.Boss, TutorialStep.BossRaceWon or TutorialStep.BossRaceLost) => Config.SubscriptionEnabledOnFirstBossRace,
            (RaceVariant.Tutorial, TutorialStep.InitialOpponentRace) => Config.SubscriptionEnabledOnFirstTutorialRace,
            (RaceVariant.Tutorial, TutorialStep.BuyCar) => Config.SubscriptionEnabledOnSecondTutorialRace,
            _ => false,
        };

    /// <summary>Whether enough races call for the subscription offer; the next one then takes more of them.</summary>
    public static bool TakeRepeatedSubscriptionOffer()
    {
        if (!CanSubscribe
            || !Tutorial.IsDone
            || !Config.SubscriptionEnabledOnPostRace
            || PlayerOffers.VipPoints < VIP_SHOW_POINTS[PlayerOffers.CurrentVipPointStage]
            || RaceManager.Instance.UnlockedTier != 1)
        {
            return false;
        }
        PlayerOffers.ResetVipPoints();
        PlayerOffers.IncrementVipPointStage();
        return true;
    }

    /// <summary>Whether a race makes the player curious about the weekend's packs.</summary>
    public static bool LeadsToWeekendPacks(Race race) =>
        race.HasPlayerWon() && !SpecialOfferController.specialOffersSeen && SpecialOfferController.offerPrefs.OfferBought[LargestPack] <= 0;

    /// <summary>Whether there are packs this weekend that the player hasn't looked at.</summary>
    public static bool HasNewWeekendPacks() =>
        !SpecialOfferController.specialOffersSeen
        && SpecialOfferController.specialOffersEnabled
        && SpecialOfferController.offerPrefs.OfferSet >= 1;

    private static bool IsStartingPackDue(StartOfferShowCases milestone) => milestone switch
    {
        StartOfferShowCases.SOLO_RACE => IsAfterTutorialRace(TutorialStep.InitialOpponentRace),
        StartOfferShowCases.FIRST_NITRO_RACE => IsAfterTutorialRace(TutorialStep.BuyCar),
        StartOfferShowCases.STREET_RACE => LastRace == RaceVariant.Zone,
        StartOfferShowCases.LADDER_RACE => LastRace == RaceVariant.Influence,
        StartOfferShowCases.BOSS_RACE => LastRace == RaceVariant.Boss,
        _ => false,
    };

    private static bool IsAfterTutorialRace(TutorialStep step) => LastRace == RaceVariant.Tutorial && Tutorial.Step == step;
}
