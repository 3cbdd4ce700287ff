using VortaRun.Engine;
using VortaRun.Game.Core;
using ZLT.Json;

namespace VortaRun.Game.Versus;

// The player's state in each tier and its block of the saved game.
public sealed partial class VersusManager
{
    public const string PrefsKey = "Versus";

    private List<TierProgress> tierProgresses = [];
    private DateTime dailyStreakEnd;

    /// <summary>Makes a versus mode that is already in use follow a saved game that was replaced.</summary>
    public static void Reload()
    {
        if (HasInstance)
        {
            Instance.Load();
            Instance.Refresh();
        }
    }

    /// <summary>Reads the state anew; one that doesn't read starts afresh.</summary>
    public void Load()
    {
        (dailyStreakEnd, tierProgresses) = (default, []);
        if (SaveManager.Instance.HasValue(PrefsKey))
        {
            SaveManager.Instance.TryLoadBlock(PrefsKey, LoadFromString);
        }
        else
        {
            Log.Info("Nothing to load");
        }
    }

    public void Save() => SaveManager.Instance.SetString(
        PrefsKey, JsonMapper.ToJson(new VersusSave { streakEndDate = dailyStreakEnd, progresses = tierProgresses }));

    public TierProgress? GetProgress(int tier) => tierProgresses.Find(progress => progress.tier == tier);

    public TierProgress GetOrCreateProgress(int tier)
    {
        if (GetProgress(tier) is { } known)
        {
            return known;
        }
        var progress = new TierProgress { tier = tier };
        tierProgresses.Add(progress);
        return progress;
    }

    private void LoadFromString(string text)
    {
        var save = JsonMapper.ToObject<VersusSave>(text) ?? throw new FormatException("Empty block");
        if (save.progresses?.Exists(progress => progress?.streakRewardsToRedeem is null) == true)
        {
            throw new FormatException("Incomplete tier");
        }
        (dailyStreakEnd, tierProgresses) = (save.streakEndDate, save.progresses ?? []);
    }

    /// <summary>What the player has reached in one tier's versus races.</summary>
    public sealed class TierProgress
    {
        public int tier;

        /// <summary>The car driven here; none until one is chosen.</summary>
        public string? carId;

        /// <summary>The day's wins that led to a reward, as far as the player has seen them.</summary>
        public int streakStep;

        public int versusPoints;

        /// <summary>A won step that the versus screen has yet to show; -1 for none.</summary>
        public int streakToRedeem = -1;

        /// <summary>Won steps whose rewards wait to be claimed.</summary>
        public List<int> streakRewardsToRedeem = [];
    }

    /// <summary>The versus block of the saved game.</summary>
    public sealed class VersusSave
    {
        public DateTime streakEndDate;
        public List<TierProgress>? progresses;
    }
}
