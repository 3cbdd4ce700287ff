/*
 * Runs the coroutines that tie the player's account to the social network and that gather the
 * friends found there. Link tries the tie and, if another account holds it, logs in to that
 * account, reads its data and returns. Override takes the tie away from the other account and
 * gives it to the player's own. Both change which account the backend client is logged in to, so
 * after a successful visit each path must end in ComeBack or LogOut. CollectFriends stays in the
 * current account and merges several script replies into one list.
 */
using System.Collections;
using VortaRun.Services;
using ZLT.Json;
using static ZLT.PlayFabPhotonPlugin.PlayFabAuthentication;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Ties the player's account to the social network, also when another account holds that tie.</summary>
internal static class SocialTies
{
    /// <summary>
    /// Ends in either succeeded or failed. If another account holds the tie and could be read,
    /// complete first gets its data and id to fill in what is missing, then failed gets
    /// AccountAlreadyLinked with the same data. In the other failures the data is null.
    /// </summary>
    public static IEnumerator Link<T>(
        string facebookToken,
        bool replacesOwnLink,
        Func<string, ScriptRun> readOther,
        Action<T, string> complete,
        Action succeeded,
        Action<ErrorType, string, T?> failed)
        where T : class, new()
    {
        var access = PlayFabHelper.CheckAccess();
        if (access != ErrorType.None)
        {
            failed(access, "", null);
            yield break;
        }
        if (string.IsNullOrEmpty(facebookToken))
        {
            failed(ErrorType.InvalidParams, "Facebook token is epmty", null);
            yield break;
        }
        var identity = new BackendIdentity(BackendIdentityKind.SocialNetwork, facebookToken);
        var link = Hosted.Backend.Link(identity);
        yield return link;
        // This code means that the player's own account already has a tie, so that one is removed
        // and the link tried again. Without replacesOwnLink the error falls through and is
        // reported as ErrorType.PlayFab.
        while (replacesOwnLink && link.Error?.Code == BackendErrors.AccountAlreadyLinked)
        {
            var unlink = Hosted.Backend.Unlink(BackendIdentityKind.SocialNetwork);
            yield return unlink;
            if (!unlink.IsSuccess)
            {
                failed(ErrorType.Other, "Unlink facebook fail", null);
                yield break;
            }
            link = Hosted.Backend.Link(identity);
            yield return link;
        }
        if (link.IsSuccess)
        {
            succeeded();
            yield break;
        }
        // Only a tie held by another account leads on to the visit; other errors end here, with
        // the player still in the own account.
        if (link.Error!.Code != BackendErrors.LinkedAccountAlreadyClaimed)
        {
            failed(ErrorType.PlayFab, link.Error.Message, null);
            yield break;
        }

        var visit = Hosted.Backend.LogIn(identity);
        yield return visit;
        if (!visit.IsSuccess)
        {
            failed(ErrorType.Other, "Login with facebook fail", null);
            yield break;
        }
        // Empty when the login brought no account info; readOther and complete then get the empty
        // id.
        var other = visit.Value.Info?.Account.PlayerId ?? "";
        var reading = readOther(other);
        yield return reading;
        if (reading.HasFailed)
        {
            // The client is still in the other account here, so the player is logged out rather
            // than left there.
            LogOut();
            failed(ErrorType.LogOut, "Get user data fail", null);
            yield break;
        }
        var data = ReadRecord<T>(reading.Value);
        complete(data, other);
        // An iterator can't return a value or take an out parameter, so ComeBack reports through a
        // callback that sets this variable. Null afterwards means that the return succeeded.
        string? problem = null;
        yield return ComeBack("Get user data fail", message => problem = message);
        if (problem == null)
        {
            // A failure although all steps went well: the tie wasn't made, and the caller gets the
            // other account's data to decide whether to call Override.
            failed(ErrorType.AccountAlreadyLinked, "", data);
        }
        else
        {
            failed(ErrorType.LogOut, problem, null);
        }
    }

    /// <summary>
    /// The order matters: free the own account, log in to the other, unlink there, come back, then
    /// link. Adds "PlayFabId" to the caller's dictionary on the way.
    /// </summary>
    public static IEnumerator Override(
        string facebookToken, bool replacesOwnLink, Dictionary<string, object?> copied, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (!HasAccess(OnFail))
        {
            yield break;
        }
        if (replacesOwnLink)
        {
            var ownUnlink = Hosted.Backend.Unlink(BackendIdentityKind.SocialNetwork);
            yield return ownUnlink;
            if (!ownUnlink.IsSuccess)
            {
                OnFail?.Invoke(ErrorType.Other, "Unlink facebook fail");
                yield break;
            }
        }
        var identity = new BackendIdentity(BackendIdentityKind.SocialNetwork, facebookToken);
        var visit = Hosted.Backend.LogIn(identity);
        yield return visit;
        if (!visit.IsSuccess)
        {
            var reason = visit.Error!.Message;
            OnFail?.Invoke(ErrorType.Other, "Login with facebook fail - " + (reason.Length > 0 ? ", " + reason : ""));
            yield break;
        }
        // Unlink takes just the kind of identity and acts on the account that is logged in, so it
        // has to run before ComeBack.
        var unlink = Hosted.Backend.Unlink(BackendIdentityKind.SocialNetwork);
        yield return unlink;
        if (!unlink.IsSuccess)
        {
            LogOut();
            OnFail?.Invoke(ErrorType.LogOut, "Unlink with facebook fail");
            yield break;
        }
        string? problem = null;
        yield return ComeBack("Login with custom id fail", message => problem = message);
        if (problem != null)
        {
            OnFail?.Invoke(ErrorType.LogOut, problem);
            yield break;
        }
        var link = Hosted.Backend.Link(identity);
        yield return link;
        if (!link.IsSuccess)
        {
            // Reported as Other, not LogOut, because the player is back in the own account. The
            // other account has already given up the tie by now.
            OnFail?.Invoke(ErrorType.Other, "Link facebook fail");
            yield break;
        }
        // The id comes from the earlier visit and tells the script which account to copy from; it
        // is null if that login brought no info.
        copied["PlayFabId"] = visit.Value.Info?.Account.PlayerId;
        // The link stands, whether or not the values could be copied.
        yield return new ScriptRun("OverrideFacebook", copied, ScriptType.PlayFabAuthentication);
        OnSuccess?.Invoke();
    }

    /// <summary>Reads the friends with their records in the sibling game; some records take further questions.</summary>
    public static IEnumerator CollectFriends(FacebookUserSiblingDataListResult? OnSuccess, Error? OnFail)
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
        // Each reply replaces the last one, and the loop ends when a reply names nobody without
        // data. If one question fails, OnFail is told and the friends gathered so far are not
        // delivered.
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
                // Just these four values are taken over; the rest of the friend stays as first
                // read. With friends A and B, a reply for B and C updates B and drops C.
                if (friends.Find(friend => friend.playfabID == found.playfabID) is { } friend)
                {
                    (friend.soft, friend.avatarId, friend.bestTrophie, friend.lv) = (found.soft, found.avatarId, found.bestTrophie, found.lv);
                }
            }
        }
        OnSuccess?.Invoke(friends);
    }

    /// <summary>Returns from another account to the player's own; whoever can't is logged out.</summary>
    private static IEnumerator ComeBack(string loginFailure, Action<string> failed)
    {
        // Reads the stored id, which the visit to the other account doesn't change here. Each
        // failure below logs out before it reports, which is why the callers can pass on
        // ErrorType.LogOut. On success the callback isn't called.
        var id = PlayFabSession.StoredCustomId;
        if (id.Length == 0)
        {
            LogOut();
            failed("Custom id is epmty");
            yield break;
        }
        var login = Hosted.Backend.LogIn(new BackendIdentity(BackendIdentityKind.CustomId, id));
        yield return login;
        if (!login.IsSuccess)
        {
            LogOut();
            failed(loginFailure);
            yield break;
        }
        // Takes over the ticket alone, not the whole login through Take, so the account fields and
        // title data stay as they were. It must be in place before the script announces the new
        // session.
        PlayFabSession.Current.SessionTicket = login.Value.SessionTicket;
        var announcement = new ScriptRun("SetSessionTicket", [], ScriptType.PlayFabAuthentication);
        yield return announcement;
        if (announcement.HasFailed)
        {
            LogOut();
            failed("Set session ticket fail");
        }
    }

    /// <summary>
    /// Gives a record in every case that it handles: no text, a JSON null and unreadable JSON all
    /// lead to a new T. Callers therefore can't tell a missing record from an empty one, except by
    /// the log.
    /// </summary>
    private static T ReadRecord<T>(string? text)
        where T : class, new()
    {
        try
        {
            return (string.IsNullOrEmpty(text) ? null : JsonMapper.ToObject<T>(text)) ?? new T();
        }
        catch (JsonException error)
        {
            Log($"{typeof(T).Name} is unreadable: {error.Message}");
            return new T();
        }
    }
}
