using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Removes requests that are done with from the network, and tries again until they are gone.</summary>
public static class SocialMediaDeleter
{
    private const string Gone = "404";

    private static readonly IdList Waiting = new("ReqsToDel");
    private static readonly PerRun<HashSet<string>> UnderWay = new(() => []);

    /// <summary>An answer of the network may be older than a deletion, so what was deleted in this run stays remembered.</summary>
    private static readonly PerRun<HashSet<string>> Deleted = new(() => []);

    /// <summary>Whether a request is done with, though the network may still list it.</summary>
    public static bool IsDeleted(string requestId) => Deleted.Value.Contains(requestId) || Waiting.Contains(requestId);

    public static void DeleteRequest(string requestId)
    {
        Waiting.Add(requestId);
        // The network may forget a gift only when the disk knows what became of it.
        GameEngine.Answers.Post(() => GameEngine.Preferences.FlushBefore(isWritten =>
        {
            if (isWritten)
            {
                Delete(requestId);
            }
        }));
    }

    /// <summary>Tries again what has failed before.</summary>
    public static void CheckRequestsToDelete()
    {
        foreach (var id in Waiting.Ids)
        {
            Delete(id);
        }
    }

    private static void Delete(string requestId)
    {
        if (!UnderWay.Value.Add(requestId))
        {
            return;
        }
        Hosted.SocialNetwork.Delete(requestId).Then(call =>
        {
            UnderWay.Value.Remove(requestId);
            if (call.IsSuccess || call.Error!.Message.Contains(Gone, StringComparison.Ordinal))
            {
                Deleted.Value.Add(requestId);
                Waiting.Remove(requestId);
            }
            else
            {
                Log.Info($"Request {requestId} is not deleted: {call.Error.Message}");
            }
        });
    }
}
