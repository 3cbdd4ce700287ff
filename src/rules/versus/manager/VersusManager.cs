using VortaRun.Engine;
using VortaRun.Game.Backend;
using VortaRun.Game.Career;
using VortaRun.Game.Content;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.Versus;

/// <summary>Races against other players' recorded drives: the player's car, points and streak in each tier, and who there is to race.</summary>
public sealed partial class VersusManager : MonoSingleton<VersusManager>
{
    /// <summary>Whether the mode is offered at all.</summary>
    public bool modeEnabled = true;

    /// <summary>Whether the leaderboards offer last week's board.</summary>
    public bool previousWeekLeaderboardEnabled;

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

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        replayRequester = CreationHelper.SpawnScriptInstance<VersusReplayRequester>(Transform);
        avatarKeeper = CreationHelper.SpawnScriptInstance<VersusAvatarKeeper>(Transform);
        playerAvatarFetcher = CreationHelper.SpawnScriptInstance<AvatarHolder>(Transform);
        opponentAvatarFetcher = CreationHelper.SpawnScriptInstance<AvatarHolder>(Transform);
        AppStateEventDispatcher.WillResume.Add(WillAppResume);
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
}
