using Extensions.Printables;
using ZLT.PlayFabPhotonPlugin;

namespace VortaRun.Rules;

/// <summary>One request to the backend for opponents: how far it has come, and what it has brought.</summary>
public sealed class VersusReplayResult
{
    public VersusSearchData? searchCondition;

    /// <summary>Set when the backend has answered in any way.</summary>
    public bool hasReceivedPlayers;

    /// <summary>Players whose stored drive is missing or can't be raced against.</summary>
    public readonly List<string> invalidReplayPlayerIds = [];

    public readonly List<VersusReplay> replays = [];

    /// <summary>Why there are no opponents; none as long as nothing went wrong.</summary>
    public string? error;

    public int receivedReplayCount;
    public int expectedReplayCount;

    public bool HasError => !string.IsNullOrEmpty(error);

    public bool IsFinished => HasError || (hasReceivedPlayers && receivedReplayCount == expectedReplayCount);

    /// <summary>Takes the backend's answer; one that comes after the request was given up changes nothing.</summary>
    public void SetPlayers(List<PlayerGameData>? players)
    {
        if (HasError)
        {
            return;
        }
        hasReceivedPlayers = true;
        if (players == null)
        {
            error = "Error at receiving players";
            return;
        }
        expectedReplayCount = players.Count;
        players.ForEach(AddReplay);
    }

    public void AddReplay(PlayerGameData player)
    {
        var id = player.playerData?.playfabId ?? "";
        if (!string.IsNullOrEmpty(player.game) && SimCarReplay.FromJson(player.game) is { } replay)
        {
            var social = player.playerData?.facebookInfo;
            replay.playerName = social == null ? replay.playerName : PlayerName.Clean(social.FullName);
            replays.Add(new VersusReplay { replay = replay, facebookId = social?.FacebookId, playfabId = id });
        }
        else
        {
            invalidReplayPlayerIds.Add(id);
        }
        receivedReplayCount++;
    }

    public void ForceTimeout() => error = "timed out";

    public override string ToString() =>
        $"[VersusReplayRequest: hasReceivedPlayers={hasReceivedPlayers},\n"
        + $"playerIds={replays.ToPrintableString(replay => replay.playfabId)},\n"
        + $"invalidReplayPlayerIds={invalidReplayPlayerIds.ToPrintableString()},\n"
        + $"replays={replays.ToPrintableString(Describe, PrintDir.Vertical)},\n"
        + $"replayCount={expectedReplayCount}/{receivedReplayCount},\nerror={error}";

    private static string Describe(VersusReplay versusReplay) =>
        $"{versusReplay.replay.playerName} | {versusReplay.replay.rating} | {versusReplay.replay.time}";
}
