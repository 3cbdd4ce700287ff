using VortaRun.Engine;
using VortaRun.Services;
using VortaRun.Simulation;
using ZLT.Json;

namespace VortaRun.Rules;

/// <summary>The best times of the player's friends on one leaderboard; those seen before stay known.</summary>
public sealed class LeaderboardsUsers
{
    private const string PrefsKey = "_LeaderboardsUsers";

    public List<LeaderboardsUser> users = [];

    /// <summary>The rows that the device has kept of a leaderboard, with the player's own best time as it is now.</summary>
    public static LeaderboardsUsers Load(int tier, RaceDistance distance)
    {
        var known = Read();
        var profile = GameServices.GetLocalPlayerProfile();
        known.users.RemoveAll(user => user.isLocal || !user.IsOn(tier, distance));
        known.users.Add(new LeaderboardsUser
        {
            userID = profile?.Id ?? "",
            name = profile?.UserName ?? PlayerData.Name,
            score = GetLocalBestTime(tier, distance),
            isLocal = true,
            rank = 1,
            tier = tier,
            raceDistance = distance,
            profile = profile,
        });
        return known;
    }

    /// <summary>Takes in who the friends are now and what they have driven this week, and keeps that beside the other leaderboards.</summary>
    public void Update(IReadOnlyList<GameServicesUserProfile> friends, IReadOnlyList<BoardScore> scores)
    {
        var own = users.Find(user => user.isLocal)!;
        var known = users.ToLookup(user => user.userID);
        users = [own, .. friends.Select(friend => known[friend.Id].FirstOrDefault() ?? new LeaderboardsUser
        {
            userID = friend.Id,
            tier = own.tier,
            raceDistance = own.raceDistance,
        })];
        foreach (var (user, friend) in users.Skip(1).Zip(friends))
        {
            (user.name, user.profile) = (friend.UserName, friend);
        }
        if (scores.Any(score => !users.Exists(user => user.userID == score.UserId)))
        {
            Analytics.ReportEvent("leaderboards_unknown_player");
        }
        foreach (var score in scores)
        {
            if (users.Find(user => user.userID == score.UserId) is { } user)
            {
                user.score = user.HasTime ? Math.Min(user.score, score.Value) : score.Value;
            }
        }
        var all = Read();
        all.users.RemoveAll(user => user.IsOn(own.tier, own.raceDistance));
        all.users.AddRange(users);
        GameEngine.Preferences.SetText(PrefsKey, JsonMapper.ToJson(all));
    }

    /// <summary>The player's best time in milliseconds; 0 without one.</summary>
    private static int GetLocalBestTime(int tier, RaceDistance distance)
    {
        var best = ProfileData.tierBestTimes[tier - 1];
        return distance == RaceDistance.Half ? best.BestHalfTime : best.BestQuarterTime;
    }

    private static LeaderboardsUsers Read()
    {
        try
        {
            return JsonMapper.ToObject<LeaderboardsUsers>(GameEngine.Preferences.GetText(PrefsKey, "{}")) ?? new LeaderboardsUsers();
        }
        catch (JsonException error)
        {
            Log.Warning($"[LeaderboardsPane] {error.Message}");
            return new LeaderboardsUsers();
        }
    }
}
