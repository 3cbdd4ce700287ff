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

    /// <summary>Reads a tier's board of the running week.</summary>
    public void GetResettableLeaderboardPlayers(int tier, Action<bool, List<VersusLeaderboardPlayer>> callback) =>
        PlayFabManager.Instance.GetLeaderboard(tier, resettable: true, callback);
}
