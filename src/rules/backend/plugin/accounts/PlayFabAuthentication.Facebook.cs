/*
 * Links the player's account to the social network and settles the case in which another account
 * holds that link. The public methods start one of two coroutines: Link, which reads what the
 * other account has saved, or Override, which takes the link away from it. Both may log in to the
 * other account for a while, and during this visit backend requests act on that account. ComeBack
 * then returns by the stored custom id, so a visit needs that id to end well. If the way back
 * fails, the player is logged out and hears ErrorType.LogOut.
 */
using System.Collections;
using VortaRun.Services;
using ZLT.Json;

namespace ZLT.PlayFabPhotonPlugin;

// Ties the player's account to the social network, also when another account holds that tie.
public static partial class PlayFabAuthentication
{
    /// <summary>
    /// Links the social network. When another account holds it, the player stays with the own account and hears what
    /// the other one has saved.
    /// </summary>
    public static void LinkFacebook(
        string facebookToken, List<string>? playerPrefsToShow, EmptyResult? OnSuccess, LinkFacebookError? OnFail) =>
        Start(Link<FacebookUserData>(
            facebookToken,
            replacesOwnLink: true,
            other => new ScriptRun(
                "GetUserData", new() { ["User"] = other, ["Keys"] = playerPrefsToShow ?? [] }, ScriptType.PlayFabAuthentication),
            (data, _) => data.data ??= [],
            () =>
            {
                // The next login brings id and name.
                Live.Value.FacebookInfo = new FacebookInfo(null, null);
                OnSuccess?.Invoke();
            },
            (error, message, user) => OnFail?.Invoke(error, message, user)));

    /// <summary>As <see cref="LinkFacebook"/> for the sibling game, whose record of the other account is reported.</summary>
    public static void LinkFacebookAccountForSiblingTitle(string facebookToken, EmptyResult? OnSuccess, LinkFacebookSiblingError? OnFail) =>
        Start(Link<FacebookUserSiblingData>(
            facebookToken,
            replacesOwnLink: false,
            other => new ScriptRun("GetSiblingUserData", new() { ["User"] = other }, ScriptType.PlayFabAuthentication),
            (data, other) => (data.playfabID, data.facebookID, data.avatarId, data.bestTrophie) = (other, "", "", ""),
            () => OnSuccess?.Invoke(),
            (error, message, user) => OnFail?.Invoke(error, message, user)));

    /// <summary>Moves the social network's link, with chosen values, from the account that holds it to the player's.</summary>
    public static void OverrideFacebook(string facebookToken, List<string> prefsToCopy, EmptyResult? OnSuccess, Error? OnFail) =>
        Start(Override(facebookToken, replacesOwnLink: FacebookInfo != null, new() { ["Keys"] = prefsToCopy }, OnSuccess, OnFail));

    /// <summary>As <see cref="OverrideFacebook"/> for the sibling game, which copies what it wants.</summary>
    public static void OverrideFacebookAccountInSiblingTitle(string facebookToken, EmptyResult? OnSuccess, Error? OnFail) =>
        Start(Override(facebookToken, replacesOwnLink: false, [], OnSuccess, OnFail));

    /// <summary>
    /// The controller persists across scenes, so a scene change does not cut a flow off in the
    /// middle of a visit.
    /// </summary>
    private static void Start(IEnumerator flow) => PlayFabHelper.PlayFabController.StartCoroutine(flow);

    /// <summary>
    /// Each path ends in one call of either succeeded or failed. The script that readOther builds
    /// runs inside the other account, and complete then fills in what its answer leaves open. T
    /// must be a class with a plain constructor, so that failed can pass null and ReadRecord can
    /// fall back to an empty record.
    /// </summary>
    private static IEnumerator Link<T>(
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
        // AccountAlreadyLinked means that the player's own account has a social link already, so
        // that link is removed and the request repeated. Callers that don't replace it skip the
        // loop and get this error as a PlayFab failure further down.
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
        // Only LinkedAccountAlreadyClaimed, where another account holds the social identity, leads
        // on to the visit.
        if (link.Error!.Code != BackendErrors.LinkedAccountAlreadyClaimed)
        {
            failed(ErrorType.PlayFab, link.Error.Message, null);
            yield break;
        }

        // From a successful login here on, the backend is in the other account, so each later exit
        // has to pass through ComeBack or LogOut. If the login itself fails, neither is needed.
        var visit = Hosted.Backend.LogIn(identity);
        yield return visit;
        if (!visit.IsSuccess)
        {
            failed(ErrorType.Other, "Login with facebook fail", null);
            yield break;
        }
        var other = visit.Value.Info?.Account.PlayerId ?? "";
        var reading = readOther(other);
        yield return reading;
        if (reading.HasFailed)
        {
            LogOut();
            failed(ErrorType.LogOut, "Get user data fail", null);
            yield break;
        }
        var data = ReadRecord<T>(reading.Value);
        complete(data, other);
        string? problem = null;
        // An iterator can't return a result, so ComeBack reports trouble through the callback;
        // problem still being null means that the player is back.
        yield return ComeBack("Get user data fail", message => problem = message);
        if (problem == null)
        {
            // This is the regular end of a visit and the only failure that carries a record. The
            // player is in the own account again and can choose whether to override.
            failed(ErrorType.AccountAlreadyLinked, "", data);
        }
        else
        {
            failed(ErrorType.LogOut, problem, null);
        }
    }

    private static IEnumerator Override(
        string facebookToken, bool replacesOwnLink, Dictionary<string, object?> copied, EmptyResult? OnSuccess, Error? OnFail)
    {
        if (!HasAccess(OnFail))
        {
            yield break;
        }
        // The own link has to go while the player is still in the own account, because after the
        // login below Unlink acts on the other one.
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
        // Removes the link from the account that holds it, which frees the identity for the
        // player's account.
        var unlink = Hosted.Backend.Unlink(BackendIdentityKind.SocialNetwork);
        yield return unlink;
        if (!unlink.IsSuccess)
        {
            LogOut();
            OnFail?.Invoke(ErrorType.LogOut, "Unlink with facebook fail");
            yield break;
        }
        string? problem = null;
        // The return must come before the new link, or the identity would be tied again to the
        // account it was just taken from.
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
            // The error is Other and not LogOut, since the player is back in the own account and
            // stays logged in.
            OnFail?.Invoke(ErrorType.Other, "Link facebook fail");
            yield break;
        }
        // The other account's id is known only since the visit. The dictionary is made anew by
        // each public method, so adding to it changes nothing that the caller holds.
        copied["PlayFabId"] = visit.Value.Info?.Account.PlayerId;
        // The link stands, whether or not the values could be copied.
        yield return new ScriptRun("OverrideFacebook", copied, ScriptType.PlayFabAuthentication);
        OnSuccess?.Invoke();
    }

    /// <summary>Returns from another account to the player's own; whoever can't is logged out.</summary>
    private static IEnumerator ComeBack(string loginFailure, Action<string> failed)
    {
        // Without a stored id there is no way back, and staying would leave the player in the
        // other account; hence the logout. As in the other failures here, it comes before the
        // callback. Success is silent: failed is simply not called.
        var id = StoredCustomId;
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
        // The own login brings a new ticket, which replaces the one from before the visit; the
        // ticket of the visit itself is not stored.
        Live.Value.SessionTicket = login.Value.SessionTicket;
        var announcement = new ScriptRun("SetSessionTicket", [], ScriptType.PlayFabAuthentication);
        yield return announcement;
        // A failed announcement counts as a failed return, although the login itself went through.
        if (announcement.HasFailed)
        {
            LogOut();
            failed("Set session ticket fail");
        }
    }

    /// <summary>
    /// Gives a record in every case: empty text, a JSON null and unreadable JSON all lead to a new
    /// T. Link calls this during a visit, where an exception would end the flow before ComeBack.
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
