/*
 * Handles accounts for the backend: logging in, linking identities, display names, recovery
 * requests and currency balances. LogIn sets the current player, and the operations on a player's
 * own account get it through RequireLogin, which refuses them before a login. Public methods hand
 * their work to Answer and report refusals as ServiceException with a backend error code.
 * Identities pass through WithoutSecret before they are compared or stored, so both sides of a
 * comparison must be derived in the same way. Changes are made to the store's content and then
 * saved.
 */
using System.Security.Cryptography;
using System.Text;

namespace VortaRun.Services;

public sealed partial class BackendStandIn
{
    private const int TicketLength = 48;
    /// <summary>
    /// Stored secrets were derived with this count and the length below; changing either stops
    /// existing passwords from matching.
    /// </summary>
    private const int SecretRounds = 100_000;
    private const int SecretBytes = 32;

    private string sessionTicket = "";

    private List<BackendAccount> Accounts => store.Content.Accounts;

    public ServiceCall<BackendLogin> LogIn(BackendIdentity identity, bool createAccount = false) => Answer($"log in by {identity.Kind}", () =>
    {
        var proof = WithoutSecret(identity);
        // Record equality compares the derived secret too, so a wrong password looks the same as
        // an unknown user. An account without this kind yields null, which never equals the proof.
        var account = Accounts.Find(account => account.Links.GetValueOrDefault(identity.Kind) == proof);
        var isNew = account is null;
        if (account is null)
        {
            // Only a custom id can open a new account, and only on request; other kinds have to be
            // linked to an existing account first.
            account = createAccount && identity.Kind == BackendIdentityKind.CustomId
                ? CreateAccount(proof)
                : throw new ServiceException(BackendErrors.AccountNotFound, "User not found");
        }
        player = account;
        // Drawn anew at each login, also when the same account returns.
        sessionTicket = RandomText(TicketLength);
        // The title data is copied, so later changes to the published values do not alter a login
        // already given out.
        return new BackendLogin(sessionTicket, isNew, new BackendLoginInfo(account.ToInfo(), new Dictionary<string, string>(TitleData)));
    });

    public ServiceCall<BackendAccountInfo> GetAccountInfo() => Answer("get account info", () => RequireLogin().ToInfo());

    public ServiceCall<BackendAccountInfo> Link(BackendIdentity identity) => Answer($"link {identity.Kind}", () =>
    {
        var account = RequireLogin();
        // A kind can be held once per account and must be unlinked before it is replaced. After
        // this check, a match in the search below can only be another account.
        if (account.Links.ContainsKey(identity.Kind))
        {
            throw new ServiceException(BackendErrors.AccountAlreadyLinked, "This account already has such a link");
        }
        var proof = WithoutSecret(identity);
        // Compares ids without the secret: the same id with a different password is still claimed.
        if (Accounts.Exists(other => other.Links.GetValueOrDefault(identity.Kind)?.Id == proof.Id))
        {
            throw new ServiceException(BackendErrors.LinkedAccountAlreadyClaimed, "Another account holds this link");
        }
        account.Links[identity.Kind] = proof;
        if (identity.Email is { } email)
        {
            // Derived separately because the id serves as the salt: a login by address computes
            // its proof from the address, which the user name's proof would not match.
            account.Links[BackendIdentityKind.EmailAddress] =
                WithoutSecret(new BackendIdentity(BackendIdentityKind.EmailAddress, email, identity.Secret));
        }
        return Saved(account);
    });

    public ServiceCall<BackendAccountInfo> Unlink(BackendIdentityKind kind) => Answer($"unlink {kind}", () =>
    {
        var account = RequireLogin();
        // Remove returns false when the kind was not linked, so the store is saved only after a
        // real change.
        if (!account.Links.Remove(kind))
        {
            throw new ServiceException(BackendErrors.InvalidParameters, "There is no such link");
        }
        return Saved(account);
    });

    public ServiceCall<string> SetDisplayName(string name) => Answer("set display name", () =>
    {
        var account = RequireLogin();
        // The player's own account is left out, so setting the current name again succeeds. The
        // comparison is case-sensitive.
        if (Accounts.Exists(other => other != account && other.DisplayName == name))
        {
            throw new ServiceException(BackendErrors.NameNotAvailable, "The name is taken");
        }
        account.DisplayName = name;
        store.Save();
        return name;
    });

    /// <summary>
    /// Sends nothing and needs no login; it only answers whether an account holds exactly this
    /// address.
    /// </summary>
    public ServiceCall<bool> SendRecoveryMail(string email) => Answer("send recovery mail", () =>
        Accounts.Exists(account => account.Links.GetValueOrDefault(BackendIdentityKind.EmailAddress)?.Id == email)
            ? true
            : throw new ServiceException(BackendErrors.AccountNotFound, "User not found"));

    public ServiceCall<BackendInventory> GetInventory() => Answer(
        "get inventory",
        () => new BackendInventory([], new Dictionary<string, int>(RequireLogin().Currencies)));

    public ServiceCall<int> ChangeCurrency(string currency, int amount) => Answer($"change {currency} by {amount}", () =>
    {
        var currencies = RequireLogin().Currencies;
        // Added as long so that the sum cannot wrap: 2147483647 plus 1 becomes 2147483648 and is
        // refused, as is 30 minus 50. A currency not held yet starts at 0.
        var balance = (long)currencies.GetValueOrDefault(currency) + amount;
        if (balance is < 0 or > int.MaxValue)
        {
            throw new ServiceException(BackendErrors.InsufficientFunds, "Insufficient funds");
        }
        currencies[currency] = (int)balance;
        store.Save();
        return (int)balance;
    });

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
        // The number is the count plus one, padded to seven digits: the third account becomes
        // A0000003. Ids stay distinct only while accounts are not removed from the list.
        var account = new BackendAccount { Id = $"A{Accounts.Count + 1:D7}", Links = { [identity.Kind] = identity } };
        Accounts.Add(account);
        store.Save();
        return account;
    }

    private BackendAccountInfo Saved(BackendAccount account)
    {
        store.Save();
        return account.ToInfo();
    }

    /// <summary>
    /// Throws instead of returning null, so callers can use the account without a check of their
    /// own.
    /// </summary>
    private BackendAccount RequireLogin() =>
        player ?? throw new ServiceException(BackendErrors.NotAuthenticated, "Not logged in");
}
