/*
 * Polls the social network for the player's app requests and books them as gifts or as friends'
 * wishes. A timer runs CheckRewards, which starts a call and hands its answer to Received. That
 * drops deleted requests, has DeleteDoubles thin out the gifts, and lets Book pass on the rest
 * only if this pass deleted nothing. The time of the gift that counted is stored per sender in the
 * preferences, so the daily rule also holds from one poll to the next.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>Asks the network every few seconds what friends have sent and asked for.</summary>
public sealed class SocialMediaRewardChecker : Component
{
    private const float Interval = 5;

    /// <summary>With a friend's id: when the gift was made that counted last.</summary>
    private const string LastGiftKey = "LRD";

    private ServiceCall<SocialAnswer>? running;

    public static void Init() =>
        CreationHelper.SpawnScriptInstance<SocialMediaRewardChecker>(PersistentAnchor.Get()).Object.Name = nameof(SocialMediaRewardChecker);

    /// <summary>Whether a friend's gift that counted last is of today.</summary>
    internal static bool HasGivenToday(string friendId) => FindLastGift(friendId)?.Date == GameEngine.Clock.LocalNow.Date;

    public void CheckRewards()
    {
        // What friends get anywhere in the game counts for the day on which it is sent.
        DailySends.InitDaily();
        KeyCodes.CheckFreeCar();
        // An answer may take longer than the interval; skipping this round keeps two calls from
        // running side by side.
        if (running is { IsDone: false })
        {
            return;
        }
        if (SocialMedia.FBIsLoggedIn && Device.IsConnected())
        {
            running = Hosted.SocialNetwork.Get("me/apprequests").Then(Received);
        }
        else
        {
            SocialMedia.Fuel.Restore();
            SocialMedia.PowerBoost.Restore();
        }
    }

    protected override void OnStarted() => InvokeRepeating(CheckRewards, 0, Interval);

    private static void Received(ServiceCall<SocialAnswer> call)
    {
        if (!call.IsSuccess)
        {
            Log.Info($"Error on graph request: {call.Error!.Message}");
            return;
        }
        SocialMediaDeleter.CheckRequestsToDelete();
        // An answer without a list under "data" becomes an empty one, and Book still runs with it.
        var entries = call.Value.Values.GetValueOrDefault("data") as IEnumerable<object?> ?? [];
        AppRequest[] requests = [.. entries.Select(AppRequest.TryRead).OfType<AppRequest>().Where(request => !SocialMediaDeleter.IsDeleted(request.Id))];
        // What is left counts at the next check.
        if (!DeleteDoubles(requests))
        {
            Book(requests);
        }
    }

    /// <summary>Leaves one gift for each friend and day, the one that the network lists last; true when there were more.</summary>
    private static bool DeleteDoubles(AppRequest[] requests)
    {
        var seen = new Dictionary<string, DateTime>();
        var hasDoubles = false;
        foreach (var gift in requests.Where(request => request.IsGift).Reverse())
        {
            // A sender not yet kept in this pass is checked against the stored time. With 08:00
            // stored and gifts of 08:00 and 10:00 that day, 10:00 goes because it is later, and
            // 08:00 stays. With nothing stored, 10:00 is met first and stays, and 08:00 goes.
            if (seen.TryGetValue(gift.Sender, out var other) ? other.Date == gift.CreatedAt.Date : FollowsUsedGift(gift))
            {
                SocialMediaDeleter.DeleteRequest(gift.Id);
                hasDoubles = true;
                continue;
            }
            seen[gift.Sender] = gift.CreatedAt;
            // FindLastGift parses with the same invariant culture, so the device's language can't
            // change how the date is read.
            GameEngine.Preferences.SetText(LastGiftKey + gift.Sender, gift.CreatedAt.ToString("G", CultureInfo.InvariantCulture));
        }
        return hasDoubles;
    }

    private static bool FollowsUsedGift(AppRequest gift) =>
        FindLastGift(gift.Sender) is { } last && last.Date == gift.CreatedAt.Date && gift.CreatedAt > last;

    /// <summary>
    /// Null when nothing readable is stored; HasGivenToday and FollowsUsedGift are then both false.
    /// </summary>
    private static DateTime? FindLastGift(string friendId) =>
        DateTime.TryParse(
            GameEngine.Preferences.GetText(LastGiftKey + friendId), CultureInfo.InvariantCulture, DateTimeStyles.None, out var last)
            ? last
            : null;

    private static void Book(AppRequest[] requests)
    {
        foreach (var gift in new[] { SocialMedia.Fuel, SocialMedia.PowerBoost })
        {
            // A lookup gives an empty sequence for a kind that is absent, so Update and
            // UpdateAskers are called even when nothing came in.
            var ofKind = requests.Where(request => request.Item == gift.Item).ToLookup(request => request.Kind);
            // New givers are picked out before Update is handed the same ids.
            foreach (var given in ofKind[AppRequest.Send].Where(given => !gift.IsKnown(given.Id)))
            {
                SocialMedia.Givers.Add(given.Sender);
            }
            if (gift.Update([.. ofKind[AppRequest.Send].Select(given => given.Id)]))
            {
                SocialMedia.dailyNotifCenterNotifOnce = false;
            }
            gift.UpdateAskers([.. ofKind[AppRequest.Ask]]);
        }
        foreach (var request in requests.Where(request => request.Item == AppRequest.KeyCode))
        {
            if (request.Kind == AppRequest.Send)
            {
                KeyCodes.Received(request.Id, request.Sender);
            }
            else if (request.Kind == AppRequest.Ask)
            {
                KeyCodes.Asked(request.Id, request.Sender);
            }
        }
    }
}
