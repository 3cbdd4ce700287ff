using VortaRun.Engine;
using VortaRun.Simulation;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>Races against other players' recorded drives: the player's car, points and streak in each tier, and who there is to race.</summary>
public sealed class VersusManager : MonoSingleton<VersusManager>
{
    /// <summary>How many opponents a search aims to offer.</summary>
    public const int MinReplayCount = 5;

    public const string PrefsKey = "Versus";

    private const string NameId = "versus_battle_vs";
    private const string LocalPlayerId = "Local_Player";
    private const int DebugPlayerCount = 20;
    private const float AvatarSize = 128;

    private VersusOpponents opponents = null!;
    private AvatarHolder playerAvatarFetcher = null!;
    private AvatarHolder opponentAvatarFetcher = null!;
    private List<TierProgress> tierProgresses = [];
    private DateTime dailyStreakEnd;

    /// <summary>Whether the mode is offered at all.</summary>
    public bool modeEnabled = true;

    /// <summary>Whether the leaderboards offer last week's board.</summary>
    public bool previousWeekLeaderboardEnabled;

    /// <summary>The opponents of the last search.</summary>
    public IReadOnlyList<VersusReplay> foundReplays => opponents.Found;

    /// <summary>Those of them who have been raced, or bargained with.</summary>
    public IReadOnlyList<VersusReplay> disabledReplays => opponents.Used;

    public bool searchingForReplays => opponents.IsSearching;

    /// <summary>Pictures of the people on the social network.</summary>
    public VersusAvatarKeeper avatarKeeper { get; private set; } = null!;

    /// <summary>Whose picture in the social network is the player's.</summary>
    public static string? PlayerSocialId => PlayFabManager.Instance is { HasFBDataSaved: true } backend ? backend.SavedFBId : SocialMedia.fbId;

    /// <summary>Whole seconds until the day of the streak ends; negative when it is over.</summary>
    public int DailyStreakRemainingSeconds
    {
        get => DateTimeUtils.GetSecondsBetweenDates(DateTimeStore.Now, dailyStreakEnd);
        set => dailyStreakEnd = DateTimeStore.Now.AddSeconds(value);
    }

    /// <summary>Whether the player has beaten the boss who keeps the mode closed in a tier.</summary>
    public bool IsModeUnlocked(int tier)
    {
        var bosses = RaceManager.Instance.GetTierData(tier).bossRaceGroup;
        return FindRequirement(tier) is { } requirement && bosses.isUnlocked && bosses.CurrentTotalStep >= requirement.reqRace;
    }

    /// <summary>The race to win before the mode opens in a tier.</summary>
    public BossRaceData? GetRequiredBossRace(int tier)
    {
        var races = RaceManager.Instance.GetTierData(tier).bossRaceGroup.races;
        return FindRequirement(tier) is { } requirement ? races[Math.Clamp(requirement.reqRace - 1, 0, races.Length - 1)] : null;
    }

    public void SetCarId(int tier, string carId)
    {
        GetOrCreateProgress(tier).carId = carId;
        Save();
    }

    /// <summary>The car that the player drives in a tier's versus races.</summary>
    public string? GetCarId(int tier) => GetProgress(tier)?.carId;

    public bool HasCarForTier(int tier) => !string.IsNullOrEmpty(GetCarId(tier));

    public CarParams? GetCarParams(int tier) => HasCarForTier(tier)
        ? CarManager.Instance.GetPlayerCar(GetCarId(tier))?.GetParams(withSubParts: true, isBoss: false)
        : null;

    /// <summary>The bounds of the bet for the player's car in a tier.</summary>
    public VersusBetData? GetBetData(int tier)
    {
        var rating = GetRating(tier);
        return Array.Find(GameData.instance.versusBetConditions, row => row.ratingRange.ContainsValue(rating, inclusive: true));
    }

    public int GetVersusPoints(int tier) => GetProgress(tier)?.versusPoints ?? 0;

    public void ChangeVersusPoints(int tier, int delta)
    {
        var progress = GetOrCreateProgress(tier);
        progress.versusPoints = Math.Max(0, Saturating.Add(progress.versusPoints, delta));
        if (PlayFabManager.Instance.IsLoggedIn)
        {
            PlayFabManager.Instance.UpdateLeaderboardScore(tier, delta);
        }
        Save();
    }

    /// <summary>Looks for opponents of the player's car in a tier; a search that is still running is given up.</summary>
    public void SearchForReplays(int tier, Action? completionCallback) => opponents.StartSearch(GetRating(tier), completionCallback);

    public void StopSearchingForReplays() => opponents.StopSearch();

    /// <summary>Fills the list with people who can't be raced, for a player who can't search yet.</summary>
    public void GetDummyReplays(int tier, Action? completionCallback) => opponents.ShowPlaceholders(tier, completionCallback);

    /// <summary>Offers opponents of the developers' own, chosen as a search would choose players.</summary>
    public void GetDebugReplays(int tier, Action? completionCallback) => opponents.ShowDebugReplays(GetRating(tier), completionCallback);

    public void MarkReplayUsed(VersusReplay replay) => opponents.MarkUsed(replay);

    public void ClearReplays() => opponents.Clear();

    /// <summary>Makes the race against another player's drive for an agreed stake.</summary>
    public VersusRaceData GenerateRaceData(int tier, VersusReplay versusReplay, int betValue)
    {
        var replay = versusReplay.replay;
        replay.RefreshInputTimes(GameUtils.SimRaceTimestep);
        opponentAvatarFetcher.FetchAvatar(versusReplay.facebookId);
        var race = new VersusRaceData
        {
            distance = replay.raceDistance,
            targetTime = replay.time,
            Tier = tier,
            replay = versusReplay,
            betValue = betValue,
            playerAvatarSprite = GetRacerAvatarSprite(playerAvatarFetcher.avatarTexture),
            opponentAvatarSprite = GetRacerAvatarSprite(opponentAvatarFetcher.avatarTexture),
            opponent = new()
            {
                carParams = CarParams.FromDescriptor(replay.carDescriptor!),
                rating = replay.rating,
                name = replay.playerName ?? "",
                ReplayInputFrames = replay.inputs,
                UseReplay = true,
            },
        };
        race.SetDefaultStrings(NameId, "");
        SetRewards(race);
        return race;
    }

    /// <summary>A picture brought to the size that all racers' pictures have.</summary>
    public static Sprite? GetRacerAvatarSprite(Texture? tex) => tex == null ? null : new Sprite(tex, tex.Width / AvatarSize);

    /// <summary>Takes a versus race that was driven to its end; a win brings the next reward of the day's streak.</summary>
    public void RaceFinished(VersusRaceData race, bool hasWon)
    {
        if (!hasWon)
        {
            return;
        }
        MarkReplayUsed(race.replay);
        var progress = GetOrCreateProgress(race.Tier);
        if (progress.streakStep < GetStreakMax(race.Tier))
        {
            progress.streakToRedeem = progress.streakStep;
            progress.streakRewardsToRedeem.Add(progress.streakStep);
        }
        Save();
    }

    /// <summary>Lets other players race against the player's latest drive.</summary>
    public void SaveLocalPlayerReplay(SimCarReplay replay)
    {
        if (PlayFabManager.Instance.IsLoggedIn)
        {
            PlayFabManager.Instance.UpdateReplay(replay.rating, replay.ToJson());
        }
    }

    /// <summary>Gets the player's own picture, so that a race can show it.</summary>
    public void RefreshPlayerAvatar()
    {
        playerAvatarFetcher.FetchAvatar(PlayerSocialId);
    }

    /// <summary>Starts a new day of the streak when the last one is over, and comes back when the present one ends.</summary>
    public void Refresh()
    {
        var isOver = DailyStreakRemainingSeconds < 0;
        if (isOver || DateTimeStore.IsTooFar(dailyStreakEnd, DateTimeStore.Now.AddDays(1)))
        {
            DailyStreakRemainingSeconds = DateTimeUtils.GetSecondsUntilMidnight(GameEngine.Clock.LocalNow);
            Save();
        }
        if (isOver)
        {
            foreach (var progress in tierProgresses)
            {
                progress.streakStep = 0;
                progress.streakToRedeem = -1;
                progress.streakRewardsToRedeem.Clear();
            }
            Save();
        }
        Reinvoke(Refresh, DailyStreakRemainingSeconds);
    }

    public int GetStreakStep(int tier) => GetProgress(tier)?.streakStep ?? 0;

    public VersusStreakData? GetStreakData(int tier) => Array.Find(GameData.instance.versusStreaks, streak => streak.tier == tier);

    public int GetStreakMax(int tier) => GetStreakData(tier)?.rewards.Length ?? 1;

    /// <summary>Puts the day's streak at a step; it isn't saved.</summary>
    public void DebugSetStreak(int tier, int step) => GetOrCreateProgress(tier).streakStep = Math.Clamp(step, 0, GetStreakMax(tier));

    /// <summary>Whether a step was won that the player has not seen on the versus screen.</summary>
    public bool HasPendingStreak(int tier) => GetPendingStreak(tier) != -1;

    public int GetPendingStreak(int tier) => GetProgress(tier)?.streakToRedeem ?? -1;

    public void MarkPendingStreakAsShown(int tier)
    {
        if (GetProgress(tier) is { } progress)
        {
            (progress.streakStep, progress.streakToRedeem) = (progress.streakToRedeem + 1, -1);
            Save();
        }
    }

    /// <summary>The steps whose rewards wait to be claimed.</summary>
    public IReadOnlyList<int> GetRewardsToClaim(int tier) => GetProgress(tier)?.streakRewardsToRedeem ?? [];

    public void MarkRewardClaimed(int tier, int index)
    {
        if (GetProgress(tier) is { } progress)
        {
            progress.streakRewardsToRedeem.Remove(index);
            Save();
        }
    }

    public VersusLeaderboardData? GetLeaderboardData(int tier) =>
        Array.Find(GameData.instance.versusLeaderboards, board => board.tier == tier);

    /// <summary>Reads a tier's board of all time.</summary>
    public void GetGlobalLeaderboardPlayers(int tier, Action<bool, List<VersusLeaderboardPlayer>> callback) =>
        PlayFabManager.Instance.GetLeaderboard(tier, resettable: false, callback);

    /// <summary>Reads a tier's board of the running week, or that of the week before.</summary>
    public void GetResettableLeaderboardPlayers(int tier, bool currentWeek, Action<bool, List<VersusLeaderboardPlayer>> callback)
    {
        if (currentWeek)
        {
            PlayFabManager.Instance.GetLeaderboard(tier, resettable: true, callback);
        }
        else
        {
            PlayFabManager.Instance.GetPreviousLeaderboard(tier, callback);
        }
    }

    /// <summary>Makes up a board of the player and others, for developers.</summary>
    public void GenerateDebugLeaderboardPlayers(int tier, Action<List<VersusLeaderboardPlayer>> callback)
    {
        if (GetLeaderboardData(tier) is not { } board)
        {
            Log.Warning($"There's no leaderboard data for tier: {tier}");
            callback([]);
            return;
        }

        var others = Enumerable.Range(0, DebugPlayerCount)
            .Select(number => new VersusLeaderboardPlayer { id = $"Player{number}", name = $"Player{number}", points = GameEngine.Random.Range(1, 1000) });
        var player = new VersusLeaderboardPlayer { id = LocalPlayerId, name = PlayerData.Name, points = GetVersusPoints(tier), isLocal = true };
        VersusLeaderboardPlayer[] all = [.. others.Append(player).OrderByDescending(row => row.points)];
        for (var place = 0; place < all.Length; place++)
        {
            all[place].pos = place;
        }

        callback([.. all.Where(row => row.pos < board.displayPlayersTopCount
            || (row.pos >= player.pos - board.displayPlayersAboveCount && row.pos <= player.pos + board.displayPlayersBelowCount))]);
    }

    /// <summary>Makes a versus mode that is already in use follow a saved game that was replaced.</summary>
    public static void Reload()
    {
        if (HasInstance)
        {
            Instance.modeEnabled = VersusKillswitchFetcher.SavedDecision ?? Instance.modeEnabled;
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

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        opponents = CreationHelper.SpawnScriptInstance<VersusOpponents>(Transform);
        avatarKeeper = CreationHelper.SpawnScriptInstance<VersusAvatarKeeper>(Transform);
        playerAvatarFetcher = CreationHelper.SpawnScriptInstance<AvatarHolder>(Transform);
        opponentAvatarFetcher = CreationHelper.SpawnScriptInstance<AvatarHolder>(Transform);
        AppStateEventDispatcher.WillResume.Add(WillAppResume);
        AppStateEventDispatcher.WillRegainFocus.Add(Refresh);
        Load();
        Refresh();
    }

    private int GetRating(int tier) => GetCarParams(tier)?.Rating ?? 0;

    private VersusVisibilityData? FindRequirement(int tier)
    {
        var requirement = Array.Find(GameData.instance.versusRequirements, entry => entry.tier == tier);
        if (requirement == null)
        {
            Log.Error($"No requirement for tier {tier}");
        }
        return requirement;
    }

    private static void SetRewards(VersusRaceData race)
    {
        if (Array.Find(GameData.instance.versusRaceRewards, row => row.tier == race.Tier) is not { } rewards)
        {
            Log.Warning($"No rewards setup for tier: {race.Tier}");
            return;
        }
        race.idealStartCashBonus = rewards.versusForIdealStart;
        race.idealShiftCashBonus = rewards.versusForIdealShift;
        race.winReward = Reward.WithCurrency(CurrencyType.Versus, rewards.versusForWin);
        race.loseReward = Reward.WithCurrency(CurrencyType.Versus, rewards.versusForLoss);
    }

    private void WillAppResume() => Refresh();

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
