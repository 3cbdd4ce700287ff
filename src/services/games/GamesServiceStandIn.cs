namespace VortaRun.Services;

/// <summary>A games service with its own people, boards and saved games on this machine.</summary>
public sealed partial class GamesServiceStandIn : StandIn, IGamesService
{
    private const int NotSignedIn = 4;
    private const int PeopleCount = 90;
    private const int FriendCount = 15;

    private readonly ServiceStore<GamesState> store;
    private readonly IReadOnlyList<InventedPlayer> people;
    private readonly IReadOnlyList<InventedPlayer> friends;
    private readonly GamesBoards boards;

    public GamesServiceStandIn(ServiceEnvironment environment)
        : base(environment)
    {
        store = new ServiceStore<GamesState>(environment, "games");
        people = InventedPlayers.Make(environment.Seed, "g", PeopleCount);
        friends = [.. people.Where((_, index) => index % (PeopleCount / FriendCount) == 0)];
        boards = new GamesBoards(store.Content, people, friends, environment.Seed);
    }

    public bool IsSignedIn => Player is not null;

    public GamesProfile? Player { get; private set; }

    /// <summary>The achievements that the player has unlocked.</summary>
    public IReadOnlyCollection<string> Achievements => store.Content.Achievements;

    public ServiceCall<GamesProfile> SignIn(bool silent) => silent
        ? Answer("sign in silently", () =>
            store.Content.HasSignedOut || Control.Mode == ServiceMode.Refuse
                ? throw new ServiceException(NotSignedIn, "Sign-in required")
                : Admit())
        : AskPlayer(
            "sign in",
            () => new ServiceScreen("Test games service", "Sign in to collect achievements and compare times?")
            {
                Accept = "Sign in",
                Close = "Not now",
            },
            answer => answer.Accepted ? Admit() : throw new ServiceException(ServiceError.Refused));

    public void SignOut()
    {
        Note("sign out");
        Player = null;
        store.Content.HasSignedOut = true;
        store.Save();
    }

    public ServiceCall<IReadOnlyList<GamesProfile>> LoadProfiles(IReadOnlyList<string> ids) => AnswerSignedIn<IReadOnlyList<GamesProfile>>(
        $"load {ids.Count} profiles",
        () => [.. ids.Select(Profile).OfType<GamesProfile>()]);

    public ServiceCall<IReadOnlyList<GamesProfile>> LoadFriends() => AnswerSignedIn<IReadOnlyList<GamesProfile>>(
        "load friends",
        () => [.. friends.Select(Profile)]);

    public ServiceCall<bool> UnlockAchievement(string id) => AnswerSignedIn($"unlock {id}", () =>
    {
        if (!store.Content.Achievements.Contains(id))
        {
            store.Content.Achievements.Add(id);
            store.Save();
        }
        return true;
    });

    public ServiceCall<bool> PostScore(string boardId, long score) => AnswerSignedIn($"post {boardId} {score}", () =>
    {
        boards.Post(boardId, score, Environment.Clock.UtcNow);
        store.Save();
        return true;
    });

    public ServiceCall<BoardPage> LoadScores(BoardQuery query) =>
        AnswerSignedIn($"load {query.BoardId}", () => boards.FirstPage(query, Environment.Clock.UtcNow));

    public ServiceCall<BoardPage> LoadMoreScores(BoardPageToken page) =>
        AnswerSignedIn($"load more of {page.Query.BoardId}", () => boards.Page(page, Environment.Clock.UtcNow));

    private static GamesProfile Profile(InventedPlayer person) => new(person.Name, person.Id, person.Picture);

    private GamesProfile? Profile(string id) =>
        id == Player?.Id ? Player : people.FirstOrDefault(person => person.Id == id) is { } person ? Profile(person) : null;

    private GamesProfile Admit()
    {
        store.Content.HasSignedOut = false;
        store.Save();
        return Player = Profile(new InventedPlayer(GamesBoards.PlayerId, InventedPlayers.OwnName(Environment.Seed)));
    }

    private ServiceCall<T> AnswerSignedIn<T>(string call, Func<T> work) =>
        Answer(call, () => IsSignedIn ? work() : throw new ServiceException(NotSignedIn, "Sign-in required"));
}
