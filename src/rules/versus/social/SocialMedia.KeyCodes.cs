using VortaRun.Game.Career;
using VortaRun.Game.Core;
using VortaRun.Game.UI;
using ZLT.Localization;

namespace VortaRun.Game.Versus;

// Key codes for the free car, which friends send and ask for.
public static partial class SocialMedia
{
    private static readonly IdList KeySentTo = new("EXCLUDED_SEND_KC_IDS");
    private static readonly IdList KeyAskedOf = new("EXCLUDED_ASK_KC_IDS");

    /// <summary>Friends who wait for a key because the player has put them off.</summary>
    private static readonly IdList AskedLater = new("ASK_KC_LATER");

    /// <summary>Whether the player has seen what there is about the free car.</summary>
    public static bool dailyFreeCarNotifOnce
    {
        get => Current.Value.HasSeenKeys ?? !HasPendingKeyCodesRequests();
        set => Current.Value.HasSeenKeys = value;
    }

    private static SocialPromotionWindow? Promotion => (MenuControl.instance?.mainPane as MainPane)?.socialPromotionWindow;

    public static bool HasPendingKeyCodesRequests() => AskedLater.Ids.Count > 0;

    /// <summary>Whether there is something new about the free car.</summary>
    public static bool IsNewFreeCarNotif() => Device.IsConnected() && !dailyFreeCarNotifOnce && TutorialManager.Instance.IsDone;

    /// <summary>Asks again, once in a run, about the friends whom the player has put off earlier.</summary>
    public static void CheckAskPopups()
    {
        Current.Value.OldAsks ??= new Queue<string>(AskedLater.Ids);
        if (Current.Value.OldAsks.TryDequeue(out var friendId))
        {
            CreatePopupAskForKeyCode(friendId, requestId: null);
        }
    }

    /// <summary>Takes a key code from a friend.</summary>
    internal static void KeyCodeReceived(string requestId, string friendId)
    {
        if (SocialPromotion.CheckIfRewardAlreadyOwned())
        {
            SocialMediaDeleter.DeleteRequest(requestId);
        }
        else if (TutorialManager.Instance.IsDone && SocialPromotion.Keys.Add(friendId))
        {
            dailyFreeCarNotifOnce = false;
            FindFriends([friendId], friends =>
            {
                if (friends.Count > 0 && CanOfferPromotion())
                {
                    var news = LocalizationManager.GetText("fc_face_ppup_key_received_1", friends[0].Name, "");
                    OfferPromotion(SocialPromotion.IsLastKey ? $"{news}\n{LocalizationManager.GetText("fc_ppup_succ_6")}" : news);
                }
            });
        }
    }

    /// <summary>Lets the player answer a friend who asks for a key code; who has got one does not get another.</summary>
    internal static void KeyCodeAsked(string requestId, string friendId)
    {
        if (KeySentTo.Contains(friendId))
        {
            SocialMediaDeleter.DeleteRequest(requestId);
        }
        else if (CanInterrupt())
        {
            CreatePopupAskForKeyCode(friendId, requestId);
        }
    }

    /// <summary>Reminds the player of a car that is won but not taken.</summary>
    internal static void CheckFreeCar()
    {
        if (SocialPromotion.CanClaimPrize && CanOfferPromotion())
        {
            OfferPromotion(LocalizationManager.GetText("fc_ppup_succ_6"));
        }
    }

    private static bool CanOfferPromotion() =>
        CanInterrupt()
        && MenuControl.instance!.GetCurrentPaneType() is PaneType.Main or PaneType.SocialRewards
        && Promotion?.IsActive() == false;

    private static void OfferPromotion(string news)
    {
        var popup = PopupManager.GetCleanPopup();
        popup.Init(ShowPromotion);
        popup.HideLabel();
        popup.SetBodyExplicit(news);
        popup.SetButtons(new PopupButtonParams(
            PopupButtonVariant.Green, ShowPromotion, true, SocialPromotion.IsLastKey ? "fc_face_btn_3" : "fc_face_ppup_key_received_2"));
    }

    private static void ShowPromotion()
    {
        Promotion?.Show();
        Promotion?.UnlockKeyAnimated();
    }

    private static void CreatePopupAskForKeyCode(string friendId, string? requestId) => FindFriends([friendId], friends =>
    {
        if (friends.Count == 0 || !CanInterrupt())
        {
            return;
        }
        var popup = PopupManager.GetCleanPopup();
        popup.Init(NotNow);
        popup.HideLabel();
        popup.SetBody("fc_face_ppup_request_received_1", friends[0].Name, "");
        popup.SetButtons(
            new PopupButtonParams(PopupButtonVariant.Green, NotNow, true, "fc_face_ppup_request_received_btn_2"),
            new PopupButtonParams(PopupButtonVariant.Green, SendNow, true, "fc_face_ppup_request_received_btn_1"));

        void NotNow()
        {
            PutOff();
            dailyFreeCarNotifOnce = false;
        }

        // The ask stays noted until the key is really sent.
        void SendNow()
        {
            PutOff();
            CreateRequest(RequestType.Send, RewardType.RewardKeyCode, [friendId]);
        }

        void PutOff()
        {
            AskedLater.Add(friendId);
            if (requestId != null)
            {
                SocialMediaDeleter.DeleteRequest(requestId);
            }
        }
    });
}
