using VortaRun.Engine;
using ZLT.Localization;

namespace VortaRun.Rules;

/// <summary>Key codes for the free car that friends send and ask for, and which of that the player has yet to hear.</summary>
public static class KeyCodes
{
    /// <summary>Friends who wait for a key because the player has put them off.</summary>
    private static readonly IdList AskedLater = new("ASK_KC_LATER");

    private static readonly PerRun<bool?> HasSeen = new(() => null);
    private static readonly PerRun<Queue<string>?> OldAsks = new(() => null);

    /// <summary>Raised with what there is to say about the free car, for whoever finds the moment right.</summary>
    public static GameEvent<string> NewsEvent { get; } = new();

    /// <summary>Whether the player has seen what there is about the free car.</summary>
    public static bool dailyFreeCarNotifOnce
    {
        get => HasSeen.Value ?? !HasPendingKeyCodesRequests;
        set => HasSeen.Value = value;
    }

    /// <summary>Whether friends wait for a key.</summary>
    public static bool HasPendingKeyCodesRequests => AskedLater.Ids.Count > 0;

    /// <summary>Asks again, once in a run, about the friends whom the player has put off earlier.</summary>
    public static void CheckAskPopups()
    {
        OldAsks.Value ??= new Queue<string>(AskedLater.Ids);
        if (OldAsks.Value.TryDequeue(out var friendId))
        {
            CreatePopupAskForKeyCode(friendId, requestId: null);
        }
    }

    /// <summary>A friend who got a key waits no longer.</summary>
    internal static void DeleteAskUserId(string friendId) => AskedLater.Remove(friendId);

    /// <summary>Takes a key code from a friend, once the player can be told of it; until then it waits on the network.</summary>
    internal static void Received(string requestId, string friendId)
    {
        if (SocialPromotion.CheckIfRewardAlreadyOwned())
        {
            SocialMediaDeleter.DeleteRequest(requestId);
        }
        else if (SocialMedia.CanBringNews && !SocialPromotion.Keys.Contains(friendId))
        {
            SocialMedia.FindFriends([friendId], friends =>
            {
                if (!SocialMedia.CanBringNews || !SocialPromotion.Keys.Add(friendId))
                {
                    return;
                }
                dailyFreeCarNotifOnce = false;
                if (friends.Count > 0)
                {
                    var news = LocalizationManager.GetText("fc_face_ppup_key_received_1", friends[0].Name, "");
                    NewsEvent.Fire(SocialPromotion.IsLastKey ? $"{news}\n{LocalizationManager.GetText("fc_ppup_succ_6")}" : news);
                }
            });
        }
    }

    /// <summary>Lets the player answer a friend who asks for a key code; who has got one or was put off asks in vain.</summary>
    internal static void Asked(string requestId, string friendId)
    {
        if (FriendRequests.WasKeySent(friendId) || AskedLater.Contains(friendId))
        {
            SocialMediaDeleter.DeleteRequest(requestId);
        }
        else if (SocialMedia.CanBringNews)
        {
            CreatePopupAskForKeyCode(friendId, requestId);
        }
    }

    /// <summary>Reminds the player of a car that is won but not taken.</summary>
    internal static void CheckFreeCar()
    {
        if (SocialPromotion.CanClaimPrize)
        {
            NewsEvent.Fire(LocalizationManager.GetText("fc_ppup_succ_6"));
        }
    }

    private static void CreatePopupAskForKeyCode(string friendId, string? requestId) => SocialMedia.FindFriends([friendId], friends =>
    {
        if (friends.Count == 0 || !(requestId == null ? SocialMedia.CanInterrupt : SocialMedia.CanBringNews))
        {
            return;
        }
        IMenu.Current.Ask(new Question(
            "",
            "fc_face_ppup_request_received_1",
            PopupButtonParams.Grey("fc_face_ppup_request_received_btn_2", AskNotNow),
            PopupButtonParams.Green("fc_face_ppup_request_received_btn_1", AskResend))
        {
            BodyParameters = [friends[0].Name, ""],
            OnClose = AskNotNow,
        });

        void AskNotNow()
        {
            PutOff();
            dailyFreeCarNotifOnce = false;
        }

        // The ask stays noted until the key is really sent.
        void AskResend()
        {
            PutOff();
            FriendRequests.CreateRequest(SocialMedia.RequestType.Send, SocialMedia.RewardType.RewardKeyCode, [friendId]);
        }

        void PutOff()
        {
            // Whoever is put off now is not asked about before the next run.
            OldAsks.Value ??= new Queue<string>(AskedLater.Ids);
            AskedLater.Add(friendId);
            if (requestId != null)
            {
                SocialMediaDeleter.DeleteRequest(requestId);
            }
        }
    });
}
