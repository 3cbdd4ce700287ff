using VortaRun.Engine;
using ZLT.Json;
using static ZLT.PlayFabPhotonPlugin.PlayFabMultiplayer_v1;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Versus points that the backend has not confirmed.</summary>
public sealed record ScoreData
{
    public int score;
    public int tier;
}

/// <summary>The player's latest replay, as long as the backend has not confirmed it.</summary>
public sealed record GameData
{
    /// <summary>The replay's rating.</summary>
    public int power;

    public string game = "";
}

/// <summary>What must reach the backend, whatever happens: it is stored before it is sent, and for each player apart.</summary>
internal static class VersusUploads
{
    private const string gameDataToSendKey = "gameDataToSend";
    private const string scoreDataToSendKey = "scoreDataToSend";

    private static readonly PerRun<Queues> Live = new(() => new Queues());

    private static string PlayerId => PlayFabAuthentication.PlayFabId ?? "";

    /// <summary>Adds to the player's points in a tier.</summary>
    public static void UpdateScore(int score, int tier)
    {
        Log($"UpdateScore: score - {score}, tier - {tier}");
        var record = new ScoreData { score = score, tier = tier };
        if (!Live.Value.scoreDataToSend.TryGetValue(PlayerId, out var scores))
        {
            Live.Value.scoreDataToSend[PlayerId] = scores = [];
        }
        scores.Add(record);
        SaveScores();
        Send(record);
    }

    /// <summary>Replaces the player's replay and its rating.</summary>
    public static void UpdatePower(int power, string game)
    {
        Log($"UpdatePower: power - {power}, game - {game}");
        var record = new GameData { power = power, game = game };
        Live.Value.gameDataToSend[PlayerId] = record;
        SaveGames();
        Send(record);
    }

    /// <summary>Sends what an earlier session of the player's has left unconfirmed, points as one sum for each tier.</summary>
    public static void Restore()
    {
        Log("Restore");
        var queues = Live.Value;
        queues.gameDataToSend = Load<Dictionary<string, GameData>>(gameDataToSendKey);
        queues.scoreDataToSend = Load<Dictionary<string, List<ScoreData>>>(scoreDataToSendKey);
        if (queues.gameDataToSend.TryGetValue(PlayerId, out var game))
        {
            Send(game);
        }
        if (queues.scoreDataToSend.TryGetValue(PlayerId, out var scores) && scores.Count > 0)
        {
            SendSums(scores);
        }
    }

    private static void SendSums(List<ScoreData> scores)
    {
        // The backend may be adding these up already.
        var underWay = Live.Value.ScoreUploads
            .Where(upload => upload.PlayerId == PlayerId && upload.Upload.IsUnderWay && scores.Remove(upload.Record))
            .Select(upload => upload.Record)
            .ToList();
        Live.Value.ScoreUploads.RemoveAll(upload =>
        {
            if (!upload.Upload.IsUnderWay)
            {
                upload.Upload.GiveUp();
            }
            return !upload.Upload.IsUnderWay;
        });
        List<ScoreData> sums =
        [
            .. scores.GroupBy(entry => entry.tier)
                .Select(tier => new ScoreData { tier = tier.Key, score = tier.Aggregate(0, (sum, entry) => unchecked(sum + entry.score)) }),
        ];
        Live.Value.scoreDataToSend[PlayerId] = [.. underWay, .. sums];
        SaveScores();
        sums.ForEach(Send);
    }

    private static void Send(ScoreData record)
    {
        var player = PlayerId;
        var upload = new Upload(player, upload => Run(
            "UpdateScore",
            new() { ["Score"] = record.score, ["Tier"] = record.tier },
            _ =>
            {
                upload.Confirm();
                Live.Value.ScoreUploads.RemoveAll(entry => entry.Upload == upload);
                // Equal entries are worth the same: it does not matter which of them is taken out.
                if (Live.Value.scoreDataToSend.TryGetValue(player, out var scores) && scores.Remove(record))
                {
                    // After a kill the next start would send them again.
                    SaveScores();
                    GameEngine.Preferences.FlushBefore(static _ => { });
                }
            },
            (_, _) => upload.Fail()));
        Live.Value.ScoreUploads.Add(new ScoreUpload(player, record, upload));
        upload.Start();
    }

    private static void Send(GameData record)
    {
        var player = PlayerId;
        Live.Value.GameUpload?.GiveUp();
        Live.Value.GameUpload = new Upload(player, upload => Run(
            "UpdatePowerAndGame",
            new() { ["Power"] = record.power, ["Game"] = record.game },
            _ =>
            {
                upload.Confirm();
                if (Live.Value.gameDataToSend.GetValueOrDefault(player) == record)
                {
                    Live.Value.gameDataToSend.Remove(player);
                    SaveGames();
                }
            },
            (_, _) => upload.Fail()));
        Live.Value.GameUpload.Start();
    }

    private static void SaveScores() => Save(scoreDataToSendKey, Live.Value.scoreDataToSend);

    private static void SaveGames() => Save(gameDataToSendKey, Live.Value.gameDataToSend);

    private static void Save(string key, object queue) => GameEngine.Preferences.SetText(key, JsonMapper.ToJson(queue));

    private static T Load<T>(string key)
        where T : class, new() => Parse<T>(GameEngine.Preferences.GetText(key)) ?? new T();

    private sealed record ScoreUpload(string PlayerId, ScoreData Record, Upload Upload);

    private sealed class Queues
    {
        public Dictionary<string, GameData> gameDataToSend = [];
        public Dictionary<string, List<ScoreData>> scoreDataToSend = [];
        public List<ScoreUpload> ScoreUploads = [];
        public Upload? GameUpload;
    }
}
