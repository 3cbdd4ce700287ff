using VortaRun.Rules;
using VortaRun.Services;

namespace VortaRun.Game.Tests;

/// <summary>A signed-in player for whom the operators have switched races against other players on.</summary>
public abstract class LadderFixture : CareerScreensFixture
{
    private static readonly string Published = Path.Combine(AppContext.BaseDirectory, "ladder-people");

    protected LadderFixture() => Seconds(3);

    /// <summary>Asked for by every start.</summary>
    protected override string? PublishedFolder
    {
        get
        {
            var file = Path.Combine(Published, "balance/and/config/MultiplayerJson.txt");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.Delete(file);
            if (SwitchDocument != null)
            {
                File.WriteAllText(file, SwitchDocument);
            }
            return Published;
        }
    }

    /// <summary>What the operators publish at the next start.</summary>
    protected string? SwitchDocument { get; set; } = """{"multiplayer_enabled":"true"}""";

    protected static GamesServiceStandIn Service => Hosted.StandIns.Games;

    protected static string? Rival => Race.current!.opponent!.Name;

    protected static bool IsKnownPlayer(string? name) =>
        Enumerable.Range(0, MultiplayerPlayerData.RankingColumns)
            .Any(place => Find(place)?.Name == name);

    protected static Opponent? Find(int place) =>
        MultiplayerPlayerData.OpponentFromScorePosition(place, LeaderboardID.Tier_1_BestTimeQuarterMile, forRanking: true);

    protected static void SetConnected(bool isConnected)
    {
        Hosted.StandIns.Environment.Network.IsConnected = isConnected;
        Frames(3);
    }

    /// <summary>Starts the selected race of a kind as its button does.</summary>
    protected static void StartFromMap(MapItem.Type type)
    {
        Walk.SelectRace(tier: 1, type);
        Hand.Press(Map.RaceAction);
    }
}
