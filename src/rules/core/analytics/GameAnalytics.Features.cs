/*
 * Reports what players do in the garage and with lootboxes, videos, daily tasks and live events,
 * and keeps the counters behind some of these events. Lasting counters are in Counts and are
 * stored by Save, while the session's video total is in Current.Value until AppWillQuit reports
 * it. ReportFirst uses a counter to send an event once, and GetChestName supplies the first word
 * of the chest events.
 */
using VortaRun.Game.LiveOps;
using VortaRun.Game.RaceSim;
using static VortaRun.Game.Core.Analytics;

namespace VortaRun.Game.Core;

// The garage, lootboxes, videos, daily tasks and live events.
public static partial class GameAnalytics
{
    public static void ReportAbTestVariant(string variantName) => ReportEvent("ab_test_variant", "ab_test_var", variantName);

    public static void ReportSubPartInstall(string carId, SubPart subPart)
    {
        // The range relies on the enum's order from Common to Epic; a rarity outside it is
        // reported as none. Epic gives the event equip_epic_subpart.
        var rarity = subPart.rarity is >= SubPartRarity.Common and <= SubPartRarity.Epic
            ? subPart.rarity.ToString().ToLowerInvariant()
            : "none";
        // The event itself is for both services, but the car's id is marked for the engine's
        // service alone.
        ReportEvent($"equip_{rarity}_subpart", new EventParam(Target.EngineService, "car_id", carId + "_s"));
    }

    public static void ReportDecalBuy(string carId, string decalId, bool isPremium)
    {
        ReportEvent("decal_buy", new EventParam(Target.EngineService, "decal_id_buy", decalId + "_s"));
        if (isPremium)
        {
            ReportEvent("hard_decal", "decal_id", decalId + "_s");
        }

        // The count must be sent before it is cleared: after three visits without buying this
        // reports 3, and the next purchase starts from 0.
        ReportEvent("entry_customize_buy", "entry_customize_buy", Counts.customizeEntryCount);
        Counts.customizeEntryCount = 0;
        Save();
    }

    public static void PlayerLeftCustomizationWithoutBuying()
    {
        Counts.customizeEntryCount++;
        Save();
    }

    public static void ReportDeliverySkip(string carId) => ReportEvent("hard_instat_car", "car_id", carId + "_s");

    public static void ReportUpgradeBuy(UpgradeType type, int upgradeStage)
    {
        // Three types are reported under words of their own, the others under their lower-cased
        // names. Nitro at stage 2 becomes upgrade_2_nitrous.
        var part = type switch
        {
            UpgradeType.Intake => "exhaust",
            UpgradeType.Nitro => "nitrous",
            UpgradeType.Gearbox => "gear",
            _ => type.ToString().ToLowerInvariant(),
        };
        ReportEvent($"upgrade_{upgradeStage}_{part}");
    }

    public static void LootboxOpened(string lootboxId)
    {
        if (GetChestName(lootboxId) is { } chest)
        {
            ReportEvent(chest + "_chest_open");
        }
    }

    /// <summary>The player has seen everything that a lootbox held.</summary>
    public static void LootboxOpeningFinished(string lootboxId, bool hasEpicPart)
    {
        // Box 3 with an epic part sends premium_chest_epic_drop; free and blueprints boxes and
        // unknown ids send nothing.
        if (hasEpicPart && GetChestName(lootboxId) is { } chest and not ("free" or "blueprints"))
        {
            ReportEvent(chest + "_chest_epic_drop");
        }
    }

    public static void ReportGPGSLogin(bool success) =>
        ReportEvent("log_GPS", new EventParam(Target.EngineService, "log_success", success.ToBit()));

    public static void ClaimEventCompletionReward() => ReportEvent("event_liveops_claim_car");

    public static void ReportLiveOpsEnter() => ReportEvent("event_open");

    public static void ReportFirstLiveOpsEnter() => ReportFirst("event_first_open", ref Counts.liveOpsScreenEnterCount);

    public static void ReportFirstLiveOpsFinish() => ReportFirst("event_first_race", ref Counts.liveOpsFinishedCount);

    /// <summary>A video was watched to its end.</summary>
    public static void VideoWatched()
    {
        Current.Value.VidsWatched++;
        ReportEvent("show_rewarded");
        if (isOnLootboxWindow)
        {
            ReportEvent("ad_after_lootbox");
        }
    }

    /// <summary>
    /// The D format writes the enum's number, so a type numbered 4 is sent as 4_s. Renumbering the
    /// enum would change the ids reported.
    /// </summary>
    public static void DailyTaskCompleted(DailyTaskType type) => ReportEvent("daily_task_complete", "daily_task_id", $"{type:D}_s");

    public static void DailyTaskRewardCollected(DailyTaskType type) =>
        ReportEvent("daily_task_get_reward", "daily_task_id", $"{type:D}_s");

    private static void InterstitialClosed() => ReportEvent("show_interstitial");

    private static void ReportFirst(string eventName, ref int count)
    {
        // The counter serves as a flag: it goes from 0 to 1 and is saved, so a later session does
        // not report the event again.
        if (count == 0)
        {
            ReportEvent(eventName);
            count++;
            Save();
        }
    }

    /// <summary>
    /// Ids not listed give null, which makes the callers skip their event.
    /// </summary>
    private static string? GetChestName(string lootboxId) => lootboxId switch
    {
        "0" => "free",
        "1" => "silver",
        "3" => "premium",
        "5" => "subparts",
        "8" => "blueprints",
        "11" => "versus",
        _ => null,
    };
}
