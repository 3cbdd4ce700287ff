using System.Collections.Frozen;
using System.Globalization;
using System.Text;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>A whole saved game, be it this device's or another, with what tells it from others.</summary>
public sealed class GameCopy(string text, Dictionary<string, string> blocks, DateTime playedAt)
{
    /// <summary>The blocks that change with the calendar, or when the player only looks around.</summary>
    private static readonly FrozenSet<string> PassingBlocks = FrozenSet.Create(
        GameAnalytics.PrefsKey,
        TutorialManager.PrefsKey,
        RaceManager.TierDemosPrefsKey,
        PromotionManager.PrefsKey,
        PromotionManager.OtherPrefsKey,
        DailyManager.PrefsKey,
        DailyRewardsManager.PrefsKey,
        DailyTasksManager.PrefsKey,
        GameEventsManager.PrefsKey,
        PerfectShiftsGoal.TotalPerfectShiftRacesPrefsKey,
        VevaroziredizController.saveKey,
        VersusManager.PrefsKey,
        VersusKillswitchFetcher.PrefsKey);

    public string Text { get; } = text;

    /// <summary>When it was last played, in local time.</summary>
    public DateTime PlayedAt { get; } = playedAt;

    public int Level => ReadNumber("playerlevel", 1);

    public int Races => ReadNumber(RaceManager.TotalRacesPrefsKey, 0);

    /// <summary>The same for all copies between which nobody has played.</summary>
    public string Mark
    {
        get
        {
            var played = blocks.Where(block => !PassingBlocks.Contains(block.Key)).OrderBy(block => block.Key, StringComparer.Ordinal);
            return PackageCache.Hash(Encoding.UTF8.GetBytes(
                string.Join('\n', played.Select(block => $"{block.Key}={GetPlayedPart(block.Key, block.Value)}"))));
        }
    }

    /// <summary>The saved game in a text; none if it is something else.</summary>
    public static GameCopy? Read(string text, DateTime playedAt) =>
        SaveManager.TryParse(text) is { } blocks ? new GameCopy(text, blocks, playedAt) : null;

    /// <summary>Whether a block has changed as it does only when somebody plays.</summary>
    internal static bool IsPlayed(string key, string? former, string next) =>
        !PassingBlocks.Contains(key) && GetPlayedPart(key, former ?? "") != GetPlayedPart(key, next);

    /// <summary>A block's text without what changes with the calendar or with the answers of services.</summary>
    private static string GetPlayedPart(string key, string text) => key switch
    {
        PlayerData.MainBlock => SavedPlayer.GetPlayedPart(text),
        AchievementManager.AchievsPrefsKey => AchievementManager.GetPlayedPart(text),
        _ when key.StartsWith(PlayerCar.BasePrefsKey, StringComparison.Ordinal) => CarSave.GetPlayedPart(text),
        _ => text,
    };

    private int ReadNumber(string key, int missing) =>
        int.TryParse(blocks.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : missing;
}
