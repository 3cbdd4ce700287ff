using VortaRun.Engine;
using VortaRun.Game.Career;

namespace VortaRun.Game.GamesService;

/// <summary>What is known of the players on the ladders.</summary>
public static class MultiplayerPlayerData
{
    private static readonly PerRun<HashSet<Opponent>> Used = new(() => []);

    /// <summary>Whoever was raced against is not offered again.</summary>
    public static void MarkOpponentAsUsed(Opponent opponent) => Used.Value.Add(opponent);
}
