using VortaRun.Engine;
using VortaRun.Services;
using static VortaRun.Rules.SocialMedia;

namespace VortaRun.Rules;

/// <summary>Gifts that the player sends to friends, and asks to them.</summary>
internal static class FriendRequests
{
    private static readonly IdList SentToday = new("EXCLUDED_SEND_IDS");
    private static readonly IdList AskedToday = new("EXCLUDED_ASK_IDS");
    private static readonly IdList KeySentTo = new("EXCLUDED_SEND_KC_IDS");
    private static readonly IdList KeyAskedOf = new("EXCLUDED_ASK_KC_IDS");

    /// <summary>Whether a friend has got a gift since the last daily reset.</summary>
    public static bool WasSentToday(string friendId) => SentToday.Contains(friendId);

    /// <summary>Whether a friend has ever got a key code.</summary>
    public static bool WasKeySent(string friendId) => KeySentTo.Contains(friendId);

    /// <summary>Lets all friends be sent to and asked again.</summary>
    public static void ForgetDay()
    {
        SentToday.Clear();
        AskedToday.Clear();
    }

    /// <summary>
    /// Opens the network's dialog for a gift or an ask; without recipients the player picks them there. Once it is sent, the
    /// action learns who gets it: a second one on the same day doesn't count at the other end.
    /// </summary>
    public static void CreateRequest(
        RequestType requestType, RewardType rewardType, IReadOnlyList<string>? recipients = null, Action<IReadOnlyList<string>>? sent = null)
    {
        var (kind, title) = requestType == RequestType.AskFor ? (AppRequest.Ask, "service_ask_whom") : (AppRequest.Send, "service_send_whom");
        var item = rewardType == RewardType.RewardKeyCode ? AppRequest.KeyCode : GetGift(rewardType).Item;
        Hosted.SocialNetwork.SendAppRequest(title, "Vorta Run", $"{kind}|{item}", recipients).Then(call =>
        {
            if (!call.IsSuccess)
            {
                Log.Info($"App request failed: {call.Error!.Message}");
                return;
            }
            string[] reached = call.Value.GetText("to")?.Split(',', StringSplitOptions.RemoveEmptyEntries) ?? [];
            var repeated = Note(reached, requestType, rewardType);
            sent?.Invoke([.. reached.Except(repeated)]);
            TellRepeated(reached, repeated, requestType, rewardType);
        });
    }

    /// <summary>Notes who was reached; the answer is who had been reached before.</summary>
    private static List<string> Note(string[] reached, RequestType requestType, RewardType rewardType)
    {
        var list = (requestType, rewardType) switch
        {
            (RequestType.Send, RewardType.RewardKeyCode) => KeySentTo,
            (_, RewardType.RewardKeyCode) => KeyAskedOf,
            (RequestType.Send, _) => SentToday,
            _ => AskedToday,
        };
        var repeated = new List<string>();
        foreach (var id in reached)
        {
            if (!list.Add(id))
            {
                repeated.Add(id);
            }
            else if (requestType == RequestType.Send)
            {
                DailySends.DailySenderAdd();
            }
        }
        return repeated;
    }

    private static void TellRepeated(string[] reached, List<string> repeated, RequestType requestType, RewardType rewardType)
    {
        if (rewardType == RewardType.RewardKeyCode)
        {
            FinishKeyRequest(reached, repeated, requestType);
            return;
        }
        if (requestType == RequestType.Send)
        {
            CreatePopupAlreadySentToday("limit_reach_send", repeated);
            return;
        }
        // Asking again is fine, unless the friend has already given.
        var donors = reached.Where(id => Givers.Contains(id) && SocialMediaRewardChecker.HasGivenToday(id)).ToArray();
        if (donors.Intersect(repeated).Any())
        {
            CreatePopupAlreadySentToday("limit_reach_request", [.. donors.Intersect(repeated)]);
        }
        else
        {
            CreatePopupAlreadySentToday(rewardType == RewardType.Fuel ? "already_received_fuel" : "already_received_boost", donors);
        }
    }

    private static void FinishKeyRequest(string[] reached, List<string> repeated, RequestType requestType)
    {
        if (requestType == RequestType.AskFor)
        {
            CreatePopupAlreadySentToday("already_received_key", [.. reached.Where(SocialPromotion.Keys.Contains)]);
            return;
        }
        foreach (var id in reached)
        {
            KeyCodes.DeleteAskUserId(id);
        }
        CreatePopupAlreadySentToday("key_already_sent", repeated);
    }

    private static void CreatePopupAlreadySentToday(string textId, IReadOnlyList<string> friendIds) => FindFriends(friendIds, friends =>
    {
        if (friends.Count == 0 || !CanInterrupt)
        {
            return;
        }
        var left = TimeSpan.FromSeconds(DailySends.SecondsUntilDayEnd);
        IMenu.Current.Ask(new Question("", textId, PopupButtonParams.Green("popup_ok"))
        {
            BodyParameters = [string.Join(", ", friends.Select(friend => friend.Name)), $"{left.Hours}", $"{left.Minutes}"],
        });
    });
}
