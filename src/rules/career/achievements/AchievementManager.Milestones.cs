/*
 * Translates milestones reported by tier, upgrade type or occasion into achievement numbers and
 * passes them to Unlock, which acts only on those still locked. Reports for a tier go through
 * UnlockForTier, which picks from one of three tables. The other methods name their achievement
 * directly, so nothing here counts or keeps any state.
 */
using VortaRun.Engine;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Career;

/// <summary>Milestones that other parts of the game report.</summary>
public sealed partial class AchievementManager
{
    /// <summary>
    /// The position is the tier number less one, here and in the two tables below; changing the
    /// order would reward the wrong tier.
    /// </summary>
    private static readonly AchievID[] BossesOfTier =
    [
        AchievID.DocksBossBattlesCompleted,
        AchievID.SuburbsBossBattlesCompleted,
        AchievID.HighwayBossBattlesCompleted,
        AchievID.LittleAsiaBossBattlesCompleted,
        AchievID.DowntownBossBattlesCompleted,
    ];

    private static readonly AchievID[] AllRacesOfTier =
    [
        AchievID.DocksAllRacesCompleted,
        AchievID.SuburbsAllRacesCompleted,
        AchievID.HighwayAllRacesCompleted,
        AchievID.LittleAsiaAllRacesCompleted,
        AchievID.DowntownAllRacesCompleted,
    ];

    private static readonly AchievID[] KingOfTier =
    [
        AchievID.DocksKing,
        AchievID.SuburbsKing,
        AchievID.HighwayKing,
        AchievID.LittleAsiaKing,
        AchievID.DowntownKing,
    ];

    /// <summary>
    /// The switch is evaluated before Unlock is called, so an unlisted type throws and unlocks
    /// nothing.
    /// </summary>
    public void MaxLevelUpgradeBought(UpgradeType type) => Unlock(type switch
    {
        UpgradeType.Engine => AchievID.EngineTweaker,
        UpgradeType.Turbo => AchievID.TurboTweaker,
        UpgradeType.Intake => AchievID.IntakeTweaker,
        UpgradeType.Nitro => AchievID.NitrousTweaker,
        UpgradeType.Body => AchievID.BodyTweaker,
        UpgradeType.Tires => AchievID.TiresTweaker,
        UpgradeType.Gearbox => AchievID.GearboxTweaker,
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    });

    public void BossBattleCompleted(int tier) => UnlockForTier(BossesOfTier, tier);

    public void AllRacesCompleted(int tier) => UnlockForTier(AllRacesOfTier, tier);

    public void InfluenceRaceCompleted(int tier) => UnlockForTier(KingOfTier, tier);

    /// <summary>A race was won with the dream car.</summary>
    public void RizudureRaceWon() => Unlock(AchievID.CarOfYourDreams);

    public void AllMasterRacesWon() => Unlock(AchievID.Master);

    public void AllDailyRacesWon() => Unlock(AchievID.LoyalPlayer);

    public void AllModifiedRacesWon() => Unlock(AchievID.ModifiedRacer);

    /// <summary>
    /// Tier 1 takes entry 0 and tier 5 the last one; 0 or 6 only leaves a warning in the log.
    /// </summary>
    private void UnlockForTier(AchievID[] achievementOfTier, int tier)
    {
        if (tier >= 1 && tier <= achievementOfTier.Length)
        {
            Unlock(achievementOfTier[tier - 1]);
        }
        else
        {
            Log.Warning("Default case");
        }
    }
}
