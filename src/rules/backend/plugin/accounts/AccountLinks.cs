/*
 * Runs a batch of link or unlink requests as a coroutine and sorts the answers into successes and
 * failures. Link and Unlink only turn their input into pairs of a kind and a deferred request;
 * Walk, which both share, sends these in list order and waits for each answer before the next.
 * After a success, TakeLink or TakeUnlink brings the player's session into line with the backend.
 * Nothing is sent until the returned enumerator is run.
 */
using System.Collections;
using VortaRun.Services;
using static ZLT.PlayFabPhotonPlugin.PlayFabAuthentication;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>The identities that lead to the player's account.</summary>
internal static class AccountLinks
{
    /// <summary>Links one identity after the other and reports which could be linked.</summary>
    public static IEnumerator Link(IReadOnlyList<LinkData>? links, AccountTypeListResult? OnSuccess, Error? OnFail) => Walk(
        links?.Select(link => (link.Type, link.ToIdentity() is { } identity ? () => Hosted.Backend.Link(identity) : (Request?)null)),
        TakeLink,
        "None account link succeeded",
        OnSuccess,
        OnFail);

    /// <summary>Unlinks one kind of identity after the other and reports which could be unlinked.</summary>
    public static IEnumerator Unlink(IReadOnlyList<AccountType>? unlinks, AccountTypeListResult? OnSuccess, Error? OnFail) => Walk(
        unlinks?.Select(type => (type, ToUnlinkable(type) is { } kind ? () => Hosted.Backend.Unlink(kind) : (Request?)null)),
        TakeUnlink,
        "None account unlink succeeded",
        OnSuccess,
        OnFail);

    /// <summary>
    /// Null marks a kind that can't be unlinked here: CustomID, EmailAddress, PlayFab and Twitch.
    /// Asking for CustomID alone therefore sends nothing and ends in "None account unlink
    /// succeeded".
    /// </summary>
    private static BackendIdentityKind? ToUnlinkable(AccountType type) => type switch
    {
        AccountType.AndroidDeviceID => BackendIdentityKind.AndroidDevice,
        AccountType.Facebook => BackendIdentityKind.SocialNetwork,
        AccountType.GameCenter => BackendIdentityKind.GameCenter,
        AccountType.GoogleAccount => BackendIdentityKind.GoogleAccount,
        AccountType.IOSDeviceID => BackendIdentityKind.IosDevice,
        AccountType.Kongregate => BackendIdentityKind.Kongregate,
        AccountType.Steam => BackendIdentityKind.Steam,
        _ => null,
    };

    /// <summary>Makes the requests one at a time; kinds without one, and those that can't be sent, are passed over.</summary>
    private static IEnumerator Walk(
        IEnumerable<(AccountType Type, Request? Send)>? entries,
        Action<AccountType, BackendAccountInfo> take,
        string nothingDone,
        AccountTypeListResult? OnSuccess,
        Error? OnFail)
    {
        if (!HasAccess(OnFail))
        {
            yield break;
        }
        if (entries == null)
        {
            OnFail?.Invoke(ErrorType.Other, "Login priority not set");
            yield break;
        }
        List<AccountType> done = [];
        List<AccountType> failed = [];
        foreach (var (type, send) in entries)
        {
            // Access is checked again for each entry because it may be lost while an earlier
            // request is awaited. Entries passed over land in neither list: if Facebook links,
            // Twitch has no request and Steam is refused, OnSuccess gets [Facebook] and [Steam].
            if (send == null || PlayFabHelper.CheckAccess() != ErrorType.None)
            {
                continue;
            }
            var call = send();
            yield return call;
            Log($"{type}: {(call.IsSuccess ? "done" : call.Error!.Message)}");
            (call.IsSuccess ? done : failed).Add(type);
            if (call.IsSuccess)
            {
                take(type, call.Value);
            }
        }
        // One success is enough for OnSuccess. Without any, which includes an empty list, OnFail
        // gets only the general message and the failed kinds stay in the log.
        if (done.Count == 0)
        {
            OnFail?.Invoke(ErrorType.Other, nothingDone);
        }
        else
        {
            OnSuccess?.Invoke(done, failed);
        }
    }

    /// <summary>
    /// An info object without values still marks the social network as linked; TakeUnlink marks the
    /// opposite with null.
    /// </summary>
    private static void TakeLink(AccountType type, BackendAccountInfo account)
    {
        if (type == AccountType.Facebook)
        {
            PlayFabSession.Current.FacebookInfo = new FacebookInfo(null, null);
        }
        else if (type == AccountType.PlayFab)
        {
            PlayFabSession.Current.UserName = account.UserName;
        }
    }

    private static void TakeUnlink(AccountType type, BackendAccountInfo account)
    {
        if (type == AccountType.Facebook)
        {
            PlayFabSession.Current.FacebookInfo = null;
        }
    }

    /// <summary>
    /// Deferring the call lets Walk check access before anything is sent.
    /// </summary>
    private delegate ServiceCall<BackendAccountInfo> Request();
}
