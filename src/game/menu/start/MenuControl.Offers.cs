/*
 * Decides after a race whether to show the starting pack or the subscription. WillCompleteRace
 * handles the pack and WillCompleteRaceVipCheck the subscription; both combine remote settings
 * with the variant of the last race, the tutorial step and points kept in the player's data.
 * During the tutorial, offers hang on particular races, and after it on points, while only the
 * first tier is unlocked. Both can raise the shared canOverride flag, and neither clears it.
 */
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.Store;

namespace VortaRun.Game.UI;

// What the menu offers for money after races.
public sealed partial class MenuControl
{
    private const int PointsForRepeatedOffer = 5;

    /// <summary>The points that call for the subscription offer at each stage.</summary>
    private static readonly int[] VIP_SHOW_POINTS = [5, 10, 15, 20];

    /// <summary>Offers the starting pack at the moment that the operators have chosen.</summary>
    private void WillCompleteRace()
    {
        if (PlayerData.IsStarterIapBought)
        {
            return;
        }
        var config = RemoteConfig.Instance;
        Log.Info($"{GetTag()}{config.StartingOfferMilesoneVar}");
        // The configured milestone comes first; the repeated offer is considered only when this
        // one is not due.
        if (IsStartingOfferDue(config.StartingOfferMilesoneVar))
        {
            // With |= a flag that is already true stays true; the other milestones leave it as it
            // was.
            canOverride |= config.StartingOfferMilesoneVar == StartOfferShowCases.FIRST_NITRO_RACE;
            ShowStartingOffer();
        }
        else if (config.IsStartingOfferRepeatOn
            && TutorialManager.Instance.IsDone
            && PlayerData.StarterIapPoints >= PointsForRepeatedOffer
            && RaceManager.Instance.UnlockedTier == 1)
        {
            // Reached only after the tutorial, with at least 5 starter points and tier 1 as the
            // unlocked tier. A player with 4 points sees nothing.
            specialStartingOffer?.Show(config.StartingOfferPackNo, StartOfferShowCases.REPEAT_MODE, forceShow: true);
        }
    }

    /// <summary>
    /// The first two milestones need a tutorial race and an exact step, while the next three look
    /// only at the last race's variant. Any other value is never due, which leaves the repeated
    /// offer as the only chance.
    /// </summary>
    private static bool IsStartingOfferDue(StartOfferShowCases milestone) => milestone switch
    {
        StartOfferShowCases.SOLO_RACE => IsAfterTutorialRace(TutorialStep.InitialOpponentRace),
        StartOfferShowCases.FIRST_NITRO_RACE => IsAfterTutorialRace(TutorialStep.BuyCar),
        StartOfferShowCases.STREET_RACE => lastRaceVariant == RaceVariant.Zone,
        StartOfferShowCases.LADDER_RACE => lastRaceVariant == RaceVariant.Influence,
        StartOfferShowCases.BOSS_RACE => lastRaceVariant == RaceVariant.Boss,
        _ => false,
    };

    /// <summary>
    /// The step alone is not enough: a zone race finished while the step is BuyCar does not count.
    /// </summary>
    private static bool IsAfterTutorialRace(TutorialStep step) =>
        lastRaceVariant == RaceVariant.Tutorial && TutorialManager.Instance.Step == step;

    /// <summary>Offers the subscription.</summary>
    private void WillCompleteRaceVipCheck()
    {
        var config = RemoteConfig.Instance;
        if (!config.SubscriptionEnabled || PlayerData.isSubscriptionActive)
        {
            return;
        }
        if (config.SubscriptionEnabledOnStart && !PlayerData.InitialVipOffered)
        {
            ShowVipOfferWindow();
            PlayerData.SetStartingVipOffer(true);
        }
        // The two branches exclude each other: until the tutorial is done points are ignored, and
        // afterwards the step no longer matters.
        if (!TutorialManager.Instance.IsDone)
        {
            if (IsVipOfferDue(config, TutorialManager.Instance.Step))
            {
                // A boss race does not raise the flag, though the offer is still shown after it.
                canOverride |= lastRaceVariant != RaceVariant.Boss;
                ShowVipOfferWindow();
            }
        }
        else if (config.SubscriptionEnabledOnPostRace
            && PlayerData.VipPoints >= VIP_SHOW_POINTS[PlayerData.CurrentVipPointStage]
            && RaceManager.Instance.UnlockedTier == 1)
        {
            // The stage picks the threshold: at stage 0 the offer comes at 5 points, then the
            // points are reset and the stage moves on, so that stage 1 asks for 10. The stage must
            // stay between 0 and 3 to index the table.
            ShowVipOfferWindow();
            PlayerData.ResetVipPoints();
            PlayerData.IncrementVipPointStage();
        }
    }

    /// <summary>
    /// Variant and step must match as a pair, and the remote switch of that pair then decides. A
    /// zone race at ZoneRaceLost follows the first street race switch, whereas a zone race at
    /// BuyCar matches no pair and gives false.
    /// </summary>
    private static bool IsVipOfferDue(RemoteConfig config, TutorialStep step) => (lastRaceVariant, step) switch
    {
        (RaceVariant.Influence, TutorialStep.InfluenceRaceWon) => config.SubscriptionEnabledOnFirstLadderrace,
        (RaceVariant.Zone, TutorialStep.ZoneRaceWon or TutorialStep.ZoneRaceLost) => config.SubscriptionEnabledOnFirstStreetRace,
        (RaceVariant.Boss, TutorialStep.BossRaceWon or TutorialStep.BossRaceLost) => config.SubscriptionEnabledOnFirstBossRace,
        (RaceVariant.Tutorial, TutorialStep.InitialOpponentRace) => config.SubscriptionEnabledOnFirstTutorialRace,
        (RaceVariant.Tutorial, TutorialStep.BuyCar) => config.SubscriptionEnabledOnSecondTutorialRace,
        _ => false,
    };
}
