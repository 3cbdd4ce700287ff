/*
 * Logs the player in by identity and turns the backend's answers into the callbacks of the plugin.
 * TryAll walks a list of proofs through the LogIn that takes LoginData, which checks the proof and
 * passes it to the LogIn that takes an identity. That one and Create both finish in Enter, so a
 * login counts only once SetUserData has succeeded as well. Create differs in that it makes its
 * own id and insists on a new account.
 */
using System.Globalization;
using System.Security.Cryptography;
using VortaRun.Engine;
using VortaRun.Services;
using static ZLT.PlayFabPhotonPlugin.PlayFabAuthentication;

namespace ZLT.PlayFabPhotonPlugin;

/// <summary>Brings the player into an account, by any proof that leads there, or makes a new one.</summary>
internal static class AccountLogin
{
    private const string IdLetters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    /// <summary>
    /// Both bounds can occur, since MakeCustomId adds 1 to the upper one, which GetInt32 excludes.
    /// With the 17 digits of the time in front, an id has 27 to 37 characters.
    /// </summary>
    private const int ShortestIdEnd = 10;
    private const int LongestIdEnd = 20;
    private const string NotAnnounced = "Set session ticket fail.";

    /// <summary>Makes a new account and gives the id that leads to it.</summary>
    public static void Create(StringResult? OnSuccess, Error? OnFail)
    {
        Log("Create Account");
        if (!CanReach(OnFail))
        {
            return;
        }
        var id = MakeCustomId();
        // The digest is logged in place of the id, because the id is all that a login needs.
        Log($"Custom ID - {PlayFabHelper.Digest(id)}");
        Hosted.Backend.LogIn(new BackendIdentity(BackendIdentityKind.CustomId, id), createAccount: true).Then(call =>
        {
            if (!call.IsSuccess)
            {
                OnFail?.Invoke(ErrorType.PlayFab, call.Error!.Message);
                return;
            }
            Log($"CreateAccountSuccess, NewlyCreated - {call.Value.IsNewlyCreated}");
            // With createAccount set, the backend also accepts an id that exists already. Such a
            // login is refused before Enter, so the session does not take over that account.
            if (!call.Value.IsNewlyCreated)
            {
                OnFail?.Invoke(ErrorType.Other, "Account already created");
                return;
            }
            Enter(
                call.Value,
                () =>
                {
                    // The id is stored only after Enter has succeeded, and before the caller hears
                    // of it; a failed attempt leaves the former CustomId in place.
                    CustomId = id;
                    OnSuccess?.Invoke(id);
                },
                OnFail);
        });
    }

    /// <summary>Tries one proof after the other until one leads to an account.</summary>
    public static void TryAll(IReadOnlyList<LoginData>? loginPriority, AccountTypeResult? OnSuccess, Error? OnFail)
    {
        Log("LoginWithCustomData");
        if (!CanReach(OnFail))
        {
            return;
        }
        if (loginPriority == null)
        {
            OnFail?.Invoke(ErrorType.Other, "Login priority not set");
            return;
        }
        Try(0);

        // Each failure starts the next attempt from its callback, as the answer comes later and a
        // plain loop would not wait for it. With two proofs that both fail, Try(2) meets Count 2
        // and reports the end; an empty list gets there at Try(0). The single reasons reach only
        // the log.
        void Try(int position)
        {
            if (position >= loginPriority.Count)
            {
                OnFail?.Invoke(ErrorType.Other, "Non custom data succeeded");
                return;
            }
            LogIn(
                loginPriority[position],
                (type, _) => OnSuccess?.Invoke(type),
                (type, error, message, _) =>
                {
                    Log($"OnLoginCustomDataFail - {type}, {error}, {message}");
                    Try(position + 1);
                },
                null);
        }
    }

    public static void LogIn(LoginData data, AuthenticationSuccess? OnSuccess, AuthenticationFail? OnFail, object? customData)
    {
        Log($"LoginWith{data.Type}");
        if (data.ToIdentity() is not { } identity)
        {
            OnFail?.Invoke(data.Type, ErrorType.Other, $"A login by {data.Type} needs a later version of the backend", customData);
        }
        else if (string.IsNullOrEmpty(identity.Id) || identity.Secret == "")
        {
            // Only an empty secret is refused, while null passes. ToIdentity turns a missing
            // password into "", so an e-mail login without one stops here and sends no request.
            OnFail?.Invoke(data.Type, ErrorType.InvalidParams, "", customData);
        }
        else
        {
            LogIn(
                identity,
                createAccount: false,
                () => OnSuccess?.Invoke(data.Type, customData),
                (error, message) => OnFail?.Invoke(data.Type, error, message, customData));
        }
    }

    public static void LogIn(BackendIdentity identity, bool createAccount, EmptyResult succeeded, Error? failed) =>
        Hosted.Backend.LogIn(identity, createAccount).Then(call =>
        {
            if (call.IsSuccess)
            {
                Enter(call.Value, succeeded, failed);
                return;
            }
            // Only an account that does not exist may be replaced by a new one, so callers must be able to tell.
            var isUnknown = call.Error!.Code == BackendErrors.AccountNotFound;
            failed?.Invoke(isUnknown ? ErrorType.NoAccountSaved : ErrorType.PlayFab, call.Error.Message);
        });

    /// <summary>
    /// LoggedIn is set before the success callback and LogOut runs before the failure callback, so
    /// either one already finds the session in its final state.
    /// </summary>
    private static void Enter(BackendLogin login, EmptyResult succeeded, Error? failed) => SetUserData(
        login,
        () =>
        {
            PlayFabSession.Current.LoggedIn = true;
            succeeded();
        },
        () =>
        {
            LogOut();
            failed?.Invoke(ErrorType.PlayFab, NotAnnounced);
        });

    // The id alone opens the account: nobody may guess it.
    private static string MakeCustomId() =>
        GameEngine.Clock.LocalNow.ToString("yyyyMMddHHmmssfff", CultureInfo.InvariantCulture)
        + RandomNumberGenerator.GetString(IdLetters, RandomNumberGenerator.GetInt32(ShortestIdEnd, LongestIdEnd + 1));
}
