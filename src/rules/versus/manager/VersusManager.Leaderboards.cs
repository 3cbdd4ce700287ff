using VortaRun.Game.Backend;
using VortaRun.Game.Content;

namespace VortaRun.Game.Versus;

// The leaderboards of versus points.
public sealed partial class VersusManager
{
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
}
