/*
 * Plays the game's backend locally: it keeps accounts in a ServiceStore, answers account and
 * currency calls, and runs scripts through BackendScripts. LogIn sets the current player and a
 * fresh session ticket; a SetSessionTicket script call must then announce that ticket before other
 * scripts accept it. A script call passes from ExecuteCloudScript to Run, which applies the
 * overrides ScriptError and ScriptReply, lets FindCaller resolve the ticket and check the token,
 * and wraps the outcome with a ResultType. Accounts and the generated secret are saved, while the
 * current player and the announced tickets live only in memory.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace VortaRun.Services;

/// <summary>A backend on this machine, with accounts, about two hundred other players and the scripts of the versus races.</summary>
public sealed class BackendStandIn : StandIn, IBackend
{
    /// <summary>
    /// Applies only to a secret generated by MakeSecret; one found in the settings may have any
    /// length.
    /// </summary>
    private const int SecretLength = 24;
    private const string SecretName = "backend_signing_secret";
    private const int TicketLength = 48;
    /// <summary>
    /// Part of how stored passwords are derived, together with SecretBytes; changing either makes
    /// existing ones fail to match at login.
    /// </summary>
    private const int SecretRounds = 100_000;
    private const int SecretBytes = 32;

    /// <summary>
    /// Lets parameter objects with public fields be written in full; by default the serializer
    /// skips fields.
    /// </summary>
    private static readonly JsonSerializerOptions ScriptFormat = new() { IncludeFields = true };

    private readonly ServiceStore<BackendState> store;
    private readonly BackendScripts scripts;
    /// <summary>
    /// Script sessions by ticket. Announce keeps at most one ticket per account, and a restart
    /// empties the list.
    /// </summary>
    private readonly Dictionary<string, BackendAccount> announcedTickets = [];
    /// <summary>
    /// Null until the first login, then the account that logged in last. A script may still run for
    /// another account, chosen by its ticket.
    /// </summary>
    private BackendAccount? player;
    /// <summary>
    /// The ticket of the latest login, which is the only one that SetSessionTicket can announce.
    /// </summary>
    private string sessionTicket = "";

    public BackendStandIn(ServiceEnvironment environment, StaticFilesStandIn files)
        : base(environment)
    {
        // Has to come before the secret, because MakeSecret reads and writes the store.
        store = new ServiceStore<BackendState>(environment, "backend");
        // A secret from the settings wins; otherwise the generated one is used.
        SigningSecret = PrivateSettings.Find(SecretName) ?? MakeSecret();
        // Passed on as a function so that scripts and pages read the clock at each use, not once
        // at construction.
        DateTime Now() => Environment.Clock.UtcNow;
        var population = new BackendPopulation(environment);
        var boards = new BackendBoards(population, environment.Seed);
        // The state object is handed over once, so the save in Run covers the scripts' changes
        // only as long as the store keeps this same object.
        scripts = new BackendScripts(store.Content, population, boards, Now);
        // The lambda lets the pages see whoever is logged in when they are asked; nobody is at
        // this point.
        new BackendPages(boards, () => player, Now).Serve(files);
    }

    public string TitleId { get; set; } = "";

    /// <summary>
    /// Keys the token check together with the session ticket, so whoever signs script calls needs
    /// this same value.
    /// </summary>
    public string SigningSecret { get; }

    /// <summary>Values that the operators have published for the whole game.</summary>
    public Dictionary<string, string> TitleData { get; } = [];

    /// <summary>Stops every script with this error code of the backend; none lets them run.</summary>
    public int? ScriptError { get; set; }

    /// <summary>Gives a script's whole reply in place of the script; none lets the script run.</summary>
    public Func<string, object?>? ScriptReply { get; set; }

    private List<BackendAccount> Accounts => store.Content.Accounts;

    public ServiceCall<IReadOnlyDictionary<string, string>> GetTitleData(IReadOnlyList<string> keys) =>
        Answer<IReadOnlyDictionary<string, string>>(
            "get title data",
            () => TitleData.Where(entry => keys.Contains(entry.Key)).ToDictionary());

    public ServiceCall<DateTime> GetTime() => Answer("get time", () => Environment.Clock.UtcNow);

    public ServiceCall<ExecuteCloudScriptResult> ExecuteCloudScript(
        string name, IReadOnlyDictionary<string, object?> parameters, int? revision = null)
    {
        // Written at once, as a request would be: what the caller changes later must not travel with it.
        var sent = JsonSerializer.SerializeToElement(parameters, ScriptFormat)
            .EnumerateObject()
            .ToDictionary(parameter => parameter.Name, parameter => parameter.Value);
        return Answer($"run {name}", () => Run(name, sent));
    }

    public ServiceCall<BackendLogin> LogIn(BackendIdentity identity, bool createAccount = false) => Answer($"log in by {identity.Kind}", () =>
    {
        // Derived just as it was when linked; the raw secret would never equal what is stored.
        var proof = WithoutSecret(identity);
        // A wrong password makes the records differ and ends as AccountNotFound, just like an
        // unknown id.
        var account = Accounts.Find(account => account.Links.GetValueOrDefault(identity.Kind) == proof);
        var isNew = account is null;
        if (account is null)
        {
            // Creation takes both the caller's request and a custom id; an unknown identity of any
            // other kind is refused.
            account = createAccount && identity.Kind == BackendIdentityKind.CustomId
                ? CreateAccount(proof)
                : throw new ServiceException(BackendErrors.AccountNotFound, "User not found");
        }
        player = account;
        // The earlier ticket stops being announceable here, but one already announced stays usable
        // until its account announces another.
        sessionTicket = RandomText(TicketLength);
        return new BackendLogin(sessionTicket, isNew, new BackendLoginInfo(account.ToInfo(), new Dictionary<string, string>(TitleData)));
    });

    public ServiceCall<BackendAccountInfo> GetAccountInfo() => Answer("get account info", () => RequireLogin().ToInfo());

    public ServiceCall<BackendAccountInfo> Link(BackendIdentity identity) => Answer($"link {identity.Kind}", () =>
    {
        var account = RequireLogin();
        // Refuses even an identical identity: a kind must be unlinked before it can be linked
        // again.
        if (account.Links.ContainsKey(identity.Kind))
        {
            throw new ServiceException(BackendErrors.AccountAlreadyLinked, "This account already has such a link");
        }
        var proof = WithoutSecret(identity);
        // Looks at the id alone, so a different password does not free an id that another account
        // holds.
        if (Accounts.Exists(other => other.Links.GetValueOrDefault(identity.Kind)?.Id == proof.Id))
        {
            throw new ServiceException(BackendErrors.LinkedAccountAlreadyClaimed, "Another account holds this link");
        }
        account.Links[identity.Kind] = proof;
        if (identity.Email is { } email)
        {
            // The address gets a proof of its own, salted with the address, since that is what a
            // later login by address will compute.
            account.Links[BackendIdentityKind.EmailAddress] =
                WithoutSecret(new BackendIdentity(BackendIdentityKind.EmailAddress, email, identity.Secret));
        }
        return Saved(account);
    });

    public ServiceCall<BackendAccountInfo> Unlink(BackendIdentityKind kind) => Answer($"unlink {kind}", () =>
    {
        var account = RequireLogin();
        // False means the kind was not linked; the call then fails without saving.
        if (!account.Links.Remove(kind))
        {
            throw new ServiceException(BackendErrors.InvalidParams, "There is no such link");
        }
        return Saved(account);
    });

    public ServiceCall<string> UpdateUserTitleDisplayName(string name) => Answer("set display name", () =>
    {
        var account = RequireLogin();
        // Skips the player's own account, so repeating the current name is allowed; names
        // differing only in case count as different.
        if (Accounts.Exists(other => other != account && other.DisplayName == name))
        {
            throw new ServiceException(BackendErrors.UsernameNotAvailable, "The name is taken");
        }
        account.DisplayName = name;
        store.Save();
        return name;
    });

    public ServiceCall<bool> SendAccountRecoveryEmail(string email) => Answer("send recovery mail", () =>
        Accounts.Exists(account => account.Links.GetValueOrDefault(BackendIdentityKind.EmailAddress)?.Id == email)
            ? true
            : throw new ServiceException(BackendErrors.AccountNotFound, "User not found"));

    public ServiceCall<GetUserInventoryResult> GetUserInventory() => Answer(
        "get inventory",
        () => new GetUserInventoryResult([], new Dictionary<string, int>(RequireLogin().Currencies)));

    public ServiceCall<int> ChangeCurrency(string currency, int amount) => Answer($"change {currency} by {amount}", () =>
    {
        var currencies = RequireLogin().Currencies;
        // The cast to long keeps the sum from overflowing before the range check: 2147483647 plus
        // 1 is refused instead of turning negative. An unknown currency counts as 0.
        var balance = (long)currencies.GetValueOrDefault(currency) + amount;
        if (balance is < 0 or > int.MaxValue)
        {
            throw new ServiceException(BackendErrors.InsufficientFunds, "Insufficient funds");
        }
        // Written only after the check, so a refused change leaves the balance as it was.
        currencies[currency] = (int)balance;
        store.Save();
        return (int)balance;
    });

    /// <summary>
    /// Picks each character from 62 letters and digits with the cryptographic generator; serves
    /// both tickets and the signing secret.
    /// </summary>
    private static string RandomText(int length) =>
        RandomNumberGenerator.GetString("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789", length);

    private string MakeSecret()
    {
        // Generated only while the state holds none and saved at once, so later starts with the
        // same store keep the same secret.
        if (store.Content.SigningSecret.Length == 0)
        {
            store.Content.SigningSecret = RandomText(SecretLength);
            store.Save();
        }
        return store.Content.SigningSecret;
    }

    /// <summary>
    /// The order of the steps matters: a login is required even for forced outcomes, ScriptError
    /// goes before ScriptReply, and only without either does the real script run.
    /// </summary>
    private ExecuteCloudScriptResult Run(string name, Dictionary<string, JsonElement> parameters)
    {
        // Only the check counts here, as the account to run for comes from the ticket below. Its
        // exception is not caught, so the call itself fails.
        RequireLogin();
        if (ScriptError is { } code)
        {
            return Stopped(name, code);
        }
        // A null from the function lets the real script run, so single scripts can be replaced by
        // name. The reply is sent as it is, without a ResultType being added.
        if (ScriptReply?.Invoke(name) is { } reply)
        {
            return new ExecuteCloudScriptResult(name, JsonSerializer.SerializeToElement(reply));
        }
        object result;
        try
        {
            // FindCaller runs inside the try so that a wrong ticket or token becomes a reply with
            // result 7 or 28, not a failed call.
            var value = scripts.Run(name, FindCaller(name, parameters), parameters);
            // Value is left out when a script returns nothing: UpdatePower gives only ResultType
            // 0, while GetPreviousScore without points gives ResultType 0 and Value 0.
            result = value is null ? new { ResultType = 0 } : new { ResultType = 0, Value = value };
            // The one save for what the scripts change, since they do not save themselves; a
            // script that throws does not get here.
            store.Save();
        }
        catch (ScriptResultException ending)
        {
            result = new { ending.ResultType, Value = ending.Message };
        }
        // Serializing also walks the lazy sequences that some scripts return, so an exception from
        // them arises here, outside the try.
        return new ExecuteCloudScriptResult(name, JsonSerializer.SerializeToElement(result)) { ApiRequestsIssued = 1 };
    }

    private static ExecuteCloudScriptResult Stopped(string name, int code)
    {
        // Imitates a script halted by a failed request: there is no function result, and the
        // numeric code is found only in the log's apiError data, though the error message repeats
        // it as text.
        var data = JsonSerializer.SerializeToElement(new { apiError = new { errorCode = code, errorMessage = $"Error {code}" } });
        return new ExecuteCloudScriptResult(name, null)
        {
            Logs = [new BackendScriptLog("Error", "API request failed", data)],
            Error = new BackendScriptError("CloudScriptAPIRequestError", $"Error {code}", ""),
        };
    }

    /// <summary>The account whose session the call names, which need not be the one that has logged in since.</summary>
    private BackendAccount FindCaller(string name, Dictionary<string, JsonElement> parameters)
    {
        var ticket = parameters.TryGetValue("SessionTicket", out var given) && given.ValueKind == JsonValueKind.String
            ? given.GetString()!
            : "";
        // Has to precede the lookup, because the announcing call itself must then find its ticket.
        // An older ticket is not announced again and passes only if it is still listed.
        if (name == "SetSessionTicket" && ticket == sessionTicket)
        {
            Announce(ticket, RequireLogin());
        }
        // If one account announces its ticket and a second then logs in, the first ticket still
        // leads to the first account.
        if (!announcedTickets.TryGetValue(ticket, out var caller))
        {
            throw new ScriptResultException(BackendScripts.WrongSessionTicket);
        }
        // A missing token becomes null, which IsValid answers with false instead of throwing.
        JsonElement? token = parameters.TryGetValue("Token", out var signed) ? signed : null;
        // The ticket is part of the key, so a token signed for one session fails in another. The
        // signed time may lie up to 600 seconds back or 5 ahead of this clock.
        if (!BackendToken.IsValid(token, SigningSecret, ticket, Environment.Clock.UtcNow))
        {
            throw new ScriptResultException(BackendScripts.InvalidToken);
        }
        return caller;
    }

    /// <summary>Takes a session's ticket; the one before it has expired.</summary>
    private void Announce(string ticket, BackendAccount account)
    {
        // ToList finishes the search first, so that entries are not removed from the dictionary
        // while it is being read.
        foreach (var (expired, _) in announcedTickets.Where(entry => entry.Value == account).ToList())
        {
            announcedTickets.Remove(expired);
        }
        announcedTickets[ticket] = account;
    }

    /// <summary>Keeps of a token, password or ticket only what can recognise it.</summary>
    private static BackendIdentity WithoutSecret(BackendIdentity identity) => identity.Secret is null
        ? identity.Kind is BackendIdentityKind.SocialNetwork or BackendIdentityKind.GoogleAccount or BackendIdentityKind.Steam
            ? identity with { Id = Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(identity.Id))) }
            : identity
        : identity with
        {
            Secret = Convert.ToBase64String(Rfc2898DeriveBytes.Pbkdf2(
                identity.Secret, Encoding.UTF8.GetBytes(identity.Id), SecretRounds, HashAlgorithmName.SHA256, SecretBytes)),
        };

    private BackendAccount CreateAccount(BackendIdentity identity)
    {
        // Numbered by the count plus one in seven digits, so the first account is A0000001;
        // removing accounts from the list could make an id appear twice.
        var account = new BackendAccount { Id = $"A{Accounts.Count + 1:D7}", Links = { [identity.Kind] = identity } };
        Accounts.Add(account);
        store.Save();
        return account;
    }

    /// <summary>
    /// Used by Link and Unlink, so that the information they return describes links that have
    /// already been saved.
    /// </summary>
    private BackendAccountInfo Saved(BackendAccount account)
    {
        store.Save();
        return account.ToInfo();
    }

    /// <summary>
    /// Guards the operations on a player's own account, turning a missing login into
    /// NotAuthenticated.
    /// </summary>
    private BackendAccount RequireLogin() =>
        player ?? throw new ServiceException(BackendErrors.NotAuthenticated, "Not logged in");
}
