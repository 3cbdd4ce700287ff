using System.Collections;
using VortaRun.Services;

namespace ZLT.PlayFabPhotonPlugin;

// Smaller services round the player's account.
public static partial class PlayFabAuthentication
{
    /// <summary>Has the backend send a mail by which a forgotten password can be replaced; no login is needed.</summary>
    public static void ResetUserPassword(string email, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (CanReach(OnFail))
        {
            Ask(Hosted.Backend.SendRecoveryMail(email), _ => OnSuccess?.Invoke(), OnFail);
        }
    }

    /// <summary>Gives the player another name at the backend.</summary>
    public static void SetDisplayName(string? newName, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (!HasAccess(OnFail))
        {
            return;
        }
        if (string.IsNullOrEmpty(newName))
        {
            OnFail?.Invoke(ErrorType.InvalidParams, "");
            return;
        }
        CheckSessionTicket(
            () => Hosted.Backend.SetDisplayName(newName).Then(call =>
            {
                if (call.IsSuccess)
                {
                    Live.Value.DisplayName = call.Value;
                    OnSuccess?.Invoke();
                }
                else if (call.Error!.Code == BackendErrors.NameNotAvailable)
                {
                    OnFail?.Invoke(ErrorType.NameNotAvailable, "");
                }
                else
                {
                    OnFail?.Invoke(ErrorType.PlayFab, call.Error.Message);
                }
            }),
            OnFail);
    }

    /// <summary>Reads the player's friends on the social network with their records in the sibling game.</summary>
    public static void GetFacebookFriends(FacebookUserSiblingDataListResult? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            Start(CollectFriends(OnSuccess, OnFail));
        }
    }

    public static void GetUserInventory(Action<BackendInventory>? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            Ask(Hosted.Backend.GetInventory(), inventory => OnSuccess?.Invoke(inventory), OnFail);
        }
    }

    /// <summary>Adds to a currency that the backend keeps; the result is the new balance.</summary>
    public static void AddUserVirtualCurrencyRequest(string virtualCurrency, int amount, IntResult? OnSuccess, Error? OnFail)
    {
        if (HasAccess(OnFail))
        {
            Ask(Hosted.Backend.ChangeCurrency(virtualCurrency, amount), balance => OnSuccess?.Invoke(balance), OnFail);
        }
    }

    /// <summary>Takes from a currency that the backend keeps; the result is the new balance.</summary>
    public static void SubtractUserVirtualCurrency(string virtualCurrency, int amount, IntResult? OnSuccess, Error? OnFail) =>
        AddUserVirtualCurrencyRequest(virtualCurrency, -amount, OnSuccess, OnFail);

    /// <summary>Gives a record in which no text that is shown is missing.</summary>
    public static FacebookUserSiblingData CheckFacebookUserSiblingData(FacebookUserSiblingData data) =>
        data with { soft = data.soft ?? "", avatarId = data.avatarId ?? "", bestTrophie = data.bestTrophie ?? "" };

    private static IEnumerator CollectFriends(FacebookUserSiblingDataListResult? OnSuccess, Error? OnFail)
    {
        var run = new ScriptRun("GetFacebookFriends", [], ScriptType.PlayFabAuthentication);
        yield return run;
        if (run.HasFailed)
        {
            OnFail?.Invoke(run.Error, run.Message);
            yield break;
        }
        var reply = ReadRecord<FacebookUserSiblingDataList>(run.Value);
        var friends = reply.userList.ConvertAll(CheckFacebookUserSiblingData);
        while (reply.userWithoutDataList.Count > 0)
        {
            run = new ScriptRun(
                "GetFacebookFriendsUserData", new() { ["Users"] = reply.userWithoutDataList }, ScriptType.PlayFabAuthentication);
            yield return run;
            if (run.HasFailed)
            {
                OnFail?.Invoke(run.Error, "GetFacebookFriendsUserDataFail fail: " + run.Message);
                yield break;
            }
            reply = ReadRecord<FacebookUserSiblingDataList>(run.Value);
            foreach (var found in reply.userList.Select(CheckFacebookUserSiblingData))
            {
                if (friends.Find(friend => friend.playfabID == found.playfabID) is { } friend)
                {
                    (friend.soft, friend.avatarId, friend.bestTrophie, friend.lv) = (found.soft, found.avatarId, found.bestTrophie, found.lv);
                }
            }
        }
        OnSuccess?.Invoke(friends);
    }
}
