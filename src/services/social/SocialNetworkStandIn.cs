/*
 * Plays a social network with made-up friends, a login, dialogs and requests. Initialize and a
 * login must come before the calls that read, delete, send or share, and RequireLogin guards
 * those. The login and the requests live in one state object that this class shares with
 * SocialFriends, which changes it but can't save it, so the methods here save afterwards. A
 * request from the player goes through SendTo to the friends, and what they grant turns up later
 * under "me/apprequests".
 */
using System.Globalization;
using System.Text.Json;

namespace VortaRun.Services;

/// <summary>A social network with about forty friends, all of them on this machine.</summary>
public sealed class SocialNetworkStandIn : StandIn, ISocialNetwork
{
    private const int NotLoggedIn = 190;
    private const int NotFound = 404;

    private readonly ServiceStore<SocialState> store;
    private readonly SocialFriends friends;

    public SocialNetworkStandIn(ServiceEnvironment environment)
        : base(environment)
    {
        store = new ServiceStore<SocialState>(environment, "social");
        // The friends work on the very object that the store saves, so the code counts on
        // store.Content staying the same object.
        friends = new SocialFriends(store.Content, environment.Seed);
    }

    public string Name => "service_friends";

    public bool IsInitialized { get; private set; }

    /// <summary>
    /// The login is stored but IsInitialized is not, so a player who logged in earlier counts as
    /// logged in only after Initialize has run again.
    /// </summary>
    public bool IsLoggedIn => IsInitialized && store.Content.IsLoggedIn;

    public IReadOnlyList<InventedPlayer> Friends => friends.All;

    public ServiceCall<bool> Initialize() => AnswerLocally("initialize", () => IsInitialized = true);

    public void ActivateApp() => Note("activate");

    public ServiceCall<SocialAnswer> LogIn(IReadOnlyList<string> readPermissions) => AskPlayer(
        $"log in for {string.Join(", ", readPermissions)}",
        () => new ServiceScreen(Name, "service_login_ask")
        {
            Accept = "service_login",
            Close = "ui_cancel",
        },
        answer =>
        {
            // Throws on a refusal, so the stored login stays untouched.
            RequireAgreement(answer);
            store.Content.IsLoggedIn = true;
            store.Save();
            return Reply(new() { ["granted"] = string.Join(',', readPermissions) });
        });

    /// <summary>Ends the login from outside the game, as on the network's own pages.</summary>
    public void LogOut()
    {
        store.Content.IsLoggedIn = false;
        store.Save();
    }

    /// <summary>Lets a friend send the player a request, now or some time ago.</summary>
    public void SendFrom(InventedPlayer friend, string data, TimeSpan ago = default)
    {
        // A request dated now or earlier has arrived at once; at 12:00, two hours ago gives 10:00.
        // A negative span would make it arrive later.
        friends.Add(friend.Id, data, Environment.Clock.UtcNow - ago);
        store.Save();
    }

    public ServiceCall<SocialAnswer> RefreshToken() => Answer("refresh token", () =>
    {
        RequireLogin();
        return Reply([]);
    });

    public ServiceCall<SocialAnswer> Get(string path) => Answer($"get {path}", () =>
    {
        RequireLogin();
        // Trimming makes "/me" and "me" the same. The fixed names are tried before the friends'
        // ids, and whatever matches neither ends in the 404.
        return path.Trim('/') switch
        {
            "me" => Reply(User("me", Environment.OwnName)),
            "me/apprequests" => Requests(),
            var id when friends.Find(id) is { } friend => Reply(User(friend.Id, friend.Name)),
            _ => throw new ServiceException(NotFound, "404 Not Found"),
        };
    });

    public ServiceCall<SocialAnswer> Delete(string path) => Answer($"delete {path}", () =>
    {
        RequireLogin();
        if (store.Content.Requests.RemoveAll(request => request.Id == path.Trim('/')) == 0)
        {
            // ISocialNetwork promises "404" in the error text, so the wording matters as well as
            // the code. Deleting the same request twice ends here.
            throw new ServiceException(NotFound, "404 Not Found");
        }
        store.Save();
        return Reply(new() { ["success"] = true });
    });

    public ServiceCall<SocialAnswer> SendAppRequest(
        string title, string message, string data, IReadOnlyList<string>? recipients = null)
    {
        // Ids that belong to no friend drop out, since Find gives null for them and OfType skips
        // nulls. If none are left, the dialog has no lines and SendTo refuses after the player
        // accepts.
        List<InventedPlayer> offered = recipients is null ? [.. friends.All] : [.. recipients.Select(friends.Find).OfType<InventedPlayer>()];
        return AskPlayer(
            $"request {data}",
            () => LoggedIn(new ServiceScreen(title, message)
            {
                Lines = [.. offered.Select(friend => new ServiceLine(friend.Name, Picture: friend.Picture))],
                Choice = recipients is null ? ServiceChoice.Many : ServiceChoice.None,
                Accept = "ui_send",
                Close = "ui_cancel",
            }),
            answer =>
            {
                RequireAgreement(answer);
                // Picked holds positions in the screen's lines, which were made from offered in
                // the same order: 0 and 2 mean its first and third friend. Sorting or filtering
                // only one of the two would send to the wrong people.
                return SendTo(recipients is null ? [.. answer.Picked.Select(index => offered[index])] : offered, data);
            });
    }

    public ServiceCall<SocialAnswer> ShareLink(Uri? content, string? title, string? description, Uri? picture) => AskPlayer(
        $"share {title}",
        () => LoggedIn(new ServiceScreen(title ?? "ui_share", description ?? "") { Accept = "service_post", Close = "ui_cancel" }),
        answer =>
        {
            // Agreement changes no state, so there is nothing to save here.
            RequireAgreement(answer);
            return Reply([]);
        });

    public void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters = null) => Note($"event {name}");

    public void LogPurchase(float value, string currency, IReadOnlyDictionary<string, object>? parameters = null) =>
        Note(string.Create(CultureInfo.InvariantCulture, $"purchase {value} {currency}"));

    private static Dictionary<string, object?> User(string id, string name) => new() { ["id"] = id, ["name"] = name };

    /// <summary>
    /// The text is made from the same values, so both forms of the answer agree.
    /// </summary>
    private static SocialAnswer Reply(Dictionary<string, object?> values) => new(values, JsonSerializer.Serialize(values));

    private static void RequireAgreement(ServiceScreenAnswer answer)
    {
        if (!answer.Accepted)
        {
            throw new ServiceException(ServiceError.Refused);
        }
    }

    private SocialAnswer Requests()
    {
        var arrived = friends.Arrived(Environment.Clock.UtcNow);
        // Reading needs a save too, because the first look on a new day makes Arrived plan that
        // day's requests and add them to the state.
        store.Save();
        var data = arrived.Select(request => (object?)new Dictionary<string, object?>
        {
            ["id"] = request.Id,
            ["data"] = request.Data,
            ["from"] = User(request.From, friends.Find(request.From)?.Name ?? ""),
            ["created_time"] = request.CreatedAt.ToString("yyyy-MM-dd'T'HH:mm:ss'+0000'", CultureInfo.InvariantCulture),
        });
        // The list fixes the result of the query, which would otherwise run again each time
        // someone goes through the answer.
        return Reply(new() { ["data"] = data.ToList() });
    }

    private SocialAnswer SendTo(List<InventedPlayer> recipients, string data)
    {
        // Accepting the dialog without picking anybody counts as a refusal.
        if (recipients.Count == 0)
        {
            throw new ServiceException(ServiceError.Refused);
        }
        foreach (var friend in recipients)
        {
            // A granted request raises RequestCount, which goes into the next friend's chance, so
            // the order of the recipients affects the outcome. For "ASK|FUEL", a chance of 0.4
            // brings "SEND|FUEL" after 1 + 0.4 * 75 = 31 minutes, while 0.8 or more brings
            // nothing.
            friends.Receive(friend.Id, data, Environment.Clock.UtcNow);
        }
        store.Save();
        return Reply(new() { ["to"] = string.Join(',', recipients.Select(friend => friend.Id)) });
    }

    /// <summary>
    /// Hands the screen through so that the login check fits into the expression that builds it;
    /// without a login it throws and there is no screen to show.
    /// </summary>
    private ServiceScreen LoggedIn(ServiceScreen screen)
    {
        RequireLogin();
        return screen;
    }

    private void RequireLogin()
    {
        // A network that isn't initialized gives the same error as a player who is logged out,
        // since IsLoggedIn covers both.
        if (!IsLoggedIn)
        {
            throw new ServiceException(NotLoggedIn, "Not logged in");
        }
    }
}
