/*
 * Plays the part of an online games service with invented people and a local store for
 * achievements, scores and saved games. Most calls pass through AnswerSignedIn, which needs the
 * Player that Admit sets, so a sign-in has to come first. Work that changes the stored content
 * saves the store before it returns. Saved games are a list of numbered versions: opening settles
 * conflicts, writing replaces an entry with a new number, and Find leads from a caller's value
 * back to an entry. The service's own screens report picks as indices into the lines they were
 * given.
 */
using System.Globalization;

namespace VortaRun.Services;

/// <summary>A games service with its own people, boards and saved games on this machine.</summary>
public sealed class GamesServiceStandIn : StandIn, IGamesService
{
    private const int NotSignedIn = 4;
    private const int PeopleCount = 90;
    private const int FriendCount = 15;
    private const int NoSuchGame = 26;

    private readonly ServiceStore<GamesState> store;
    private readonly IReadOnlyList<InventedPlayer> people;
    private readonly IReadOnlyList<InventedPlayer> friends;
    private readonly GamesBoards boards;

    public GamesServiceStandIn(ServiceEnvironment environment)
        : base(environment)
    {
        store = new ServiceStore<GamesState>(environment, "games");
        people = InventedPlayers.Make(environment.Seed, "g", PeopleCount);
        // 90 / 15 gives a step of 6, so the people at 0, 6, 12 and so on up to 84 become the 15
        // friends. FriendCount has to divide PeopleCount evenly, or the whole-number step yields a
        // different count.
        friends = [.. people.Where((_, index) => index % (PeopleCount / FriendCount) == 0)];
        // The boards work on the store's own content, which is why PostScore saves the store after
        // boards.Post.
        boards = new GamesBoards(store.Content, people, friends, environment.Seed);
    }

    public string Name => "service_games";

    public bool IsSignedIn => Player is not null;

    /// <summary>
    /// Held in memory only: a new instance starts signed out, even if the stored state would allow
    /// a silent sign-in.
    /// </summary>
    public GameServicesUserProfile? Player { get; private set; }

    /// <summary>Says what players read about an achievement.</summary>
    public Func<string, ServiceLine> DescribeAchievement { get; set; } = static id => new ServiceLine(id);

    /// <summary>Says what players call a leaderboard.</summary>
    public Func<string, string> NameBoard { get; set; } = static id => id;

    /// <summary>Writes a leaderboard's score as the game writes such amounts.</summary>
    public Func<string, long, string> FormatPoints { get; set; } = static (_, points) => points.ToString(CultureInfo.InvariantCulture);

    /// <summary>The achievements that the player has unlocked.</summary>
    public IReadOnlyCollection<string> Achievements => store.Content.Achievements;

    private List<StoredGame> SavedGames => store.Content.SavedGames;

    /// <summary>
    /// The silent way fails once the player has signed out, or while the mode is Refuse. The screen
    /// doesn't look at HasSignedOut, so accepting it is the way back: Admit clears the flag, and
    /// silent sign-ins work again.
    /// </summary>
    public ServiceCall<GameServicesUserProfile> SignIn(bool silent) => silent
        ? Answer("sign in silently", () =>
            store.Content.HasSignedOut || Control.Mode == ServiceMode.Refuse
                ? throw new ServiceException(NotSignedIn, "Sign-in required")
                : Admit())
        : AskPlayer(
            "sign in",
            () => new ServiceScreen(Name, "service_games_ask")
            {
                Accept = "service_sign_in",
                Close = "service_not_now",
            },
            answer => answer.Accepted ? Admit() : throw new ServiceException(ServiceError.Refused));

    public void SignOut()
    {
        Note("sign out");
        Player = null;
        // Stored, so that a silent sign-in is still refused after a restart.
        store.Content.HasSignedOut = true;
        store.Save();
    }

    /// <summary>
    /// Ids that belong to nobody are dropped, so the result can be shorter than the request; match
    /// profiles by id and not by position.
    /// </summary>
    public ServiceCall<IReadOnlyList<GameServicesUserProfile>> LoadProfiles(IReadOnlyList<string> ids) =>
        AnswerSignedIn<IReadOnlyList<GameServicesUserProfile>>(
            $"load {ids.Count} profiles",
            () => [.. ids.Select(Profile).OfType<GameServicesUserProfile>()]);

    public ServiceCall<IReadOnlyList<GameServicesUserProfile>> LoadFriends() => AnswerSignedIn<IReadOnlyList<GameServicesUserProfile>>(
        "load friends",
        () => [.. friends.Select(Profile)]);

    public ServiceCall<bool> UnlockAchievement(string id) => AnswerSignedIn($"unlock {id}", () =>
    {
        // Achievements is a plain list, so this check keeps an id from entering twice and spares a
        // save. Unlocking again still answers true.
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

    public ServiceCall<IReadOnlyList<SavedGame>> ListSavedGames() => AnswerSignedIn("list saved games", List);

    public ServiceCall<SavedGame> OpenSavedGame(string name, ChooseSavedGame? choose = null) => AnswerSignedIn($"open {name}", () =>
    {
        var versions = SavedGames.Where(stored => stored.Game.Name == name).Select(Describe).ToList();
        if (versions.Count == 0)
        {
            // Opening doubles as creating: the new game is stored with empty content, so it can be
            // read or written right away.
            return Keep(new SavedGame(name), []);
        }
        // Goes through the versions in stored order, handing the winner so far to the chooser as
        // first. With a single version neither the chooser nor PlayedLonger is called.
        var chosen = versions.Aggregate((first, second) => choose?.Invoke(first, second) ?? PlayedLonger(first, second));
        // Settles the conflict for good by deleting the versions that lost. The chooser's answer
        // is recognised by its version number alone, so it has to be one of the two values it was
        // given.
        if (SavedGames.RemoveAll(stored => stored.Game.Name == name && stored.Version != chosen.Version) > 0)
        {
            store.Save();
        }
        return chosen;
    });

    public ServiceCall<byte[]> ReadSavedGame(SavedGame game) => AnswerSignedIn($"read {game.Name}", () => Find(game).Data);

    public ServiceCall<SavedGame> WriteSavedGame(
        SavedGame game, byte[] data, string? description = null, TimeSpan? playedTime = null) => AnswerSignedIn($"write {game.Name}", () =>
    {
        // A stale value still finds its game: if version 3 has been replaced by 4, writing with 3
        // replaces 4 and yields 5. Find throws before anything is removed, so a failed write
        // leaves the list as it was.
        var old = Find(game);
        SavedGames.Remove(old);
        return Keep(
            old.Game with { Description = description ?? old.Game.Description, PlayedTime = playedTime ?? old.Game.PlayedTime },
            data);
    });

    public ServiceCall<bool> DeleteSavedGame(SavedGame game) => AnswerSignedIn($"delete {game.Name}", () =>
    {
        // Takes away one version only; others of the same name stay and are listed again.
        SavedGames.Remove(Find(game));
        store.Save();
        return true;
    });

    public ServiceCall<SavedGame> PickSavedGame(string title, int count)
    {
        // Shared by the two delegates below: the first fills it for the screen, the second looks
        // up the picked index in it. Listing anew on the answer could shift the indices.
        IReadOnlyList<SavedGame> offered = [];
        return AskPlayer(
            "pick saved game",
            () =>
            {
                // The sign-in check stands here because this call goes to AskPlayer directly and
                // not through AnswerSignedIn.
                offered = IsSignedIn ? [.. List().Take(count)] : throw new ServiceException(NotSignedIn, "Sign-in required");
                return new ServiceScreen(title, offered.Count == 0 ? "service_no_saves" : "")
                {
                    Lines = [.. offered.Select(game => new ServiceLine(game.Name, $"{Environment.Clock.ToLocal(game.ModifiedAt):yyyy-MM-dd HH:mm} {game.Description}"))],
                    Choice = ServiceChoice.One,
                    Accept = offered.Count == 0 ? null : "ui_load",
                    Close = "ui_cancel",
                };
            },
            answer => answer is { Accepted: true, Picked: [var picked, ..] }
                ? offered[picked]
                : throw new ServiceException(ServiceError.Refused));
    }

    /// <summary>Adds a version that was made on another device; opening the game then meets a conflict.</summary>
    public void AddFromOtherDevice(SavedGame game, byte[] data)
    {
        // Bypasses Keep, which would stamp the current time: the given ModifiedAt stays. Earlier
        // versions of the name stay too, and that makes the conflict.
        SavedGames.Add(new StoredGame(game, data, ++store.Content.LastVersion));
        store.Save();
    }

    public void ShowLeaderboards()
    {
        Note("show leaderboards");
        // Copied to a list so that a picked line's index leads to the same board.
        var all = GamesRegistration.Boards.Values.ToList();
        ShowList("service_boards", [.. all.Select(board => new ServiceLine(NameBoard(board.Id)))], picked => ShowBoard(all[picked]));
    }

    public void ShowAchievements()
    {
        Note("show achievements");
        // For an unlocked achievement the detail from DescribeAchievement is replaced; a locked
        // one keeps its own.
        var lines = GamesRegistration.Achievements
            .Select(id => store.Content.Achievements.Contains(id) ? DescribeAchievement(id) with { Detail = "service_unlocked" } : DescribeAchievement(id));
        Report(() => Show(new ServiceScreen("service_achievements", "") { Lines = [.. lines] }, static _ => { }));
    }

    private static GameServicesUserProfile Profile(InventedPlayer person) => new(person.Name, person.Id, person.Picture);

    /// <summary>
    /// The player is looked up first, so that an own id gives the live profile with the current
    /// name.
    /// </summary>
    private GameServicesUserProfile? Profile(string id) =>
        id == Player?.Id ? Player : people.FirstOrDefault(person => person.Id == id) is { } person ? Profile(person) : null;

    /// <summary>
    /// Setting Player is what makes IsSignedIn true. The flag is cleared and saved first, so a
    /// later silent sign-in is allowed.
    /// </summary>
    private GameServicesUserProfile Admit()
    {
        store.Content.HasSignedOut = false;
        store.Save();
        return Player = new OwnProfile(Environment, store.Content.PlayerId);
    }

    /// <summary>
    /// The check is part of the delegate, so it sees the sign-in state at the moment the work runs,
    /// and a missing sign-in fails the same way as an error of the work itself.
    /// </summary>
    private ServiceCall<T> AnswerSignedIn<T>(string call, Func<T> work) =>
        Answer(call, () => IsSignedIn ? work() : throw new ServiceException(NotSignedIn, "Sign-in required"));

    /// <summary>
    /// On equal times the first stays, which is the version stored earlier.
    /// </summary>
    private static SavedGame PlayedLonger(SavedGame first, SavedGame second) => second.PlayedTime > first.PlayedTime ? second : first;

    /// <summary>
    /// The entry's number counts. The one inside Game may be out of date, because Keep stores the
    /// game without writing the new number into it.
    /// </summary>
    private static SavedGame Describe(StoredGame stored) => stored.Game with { Version = stored.Version };

    /// <summary>
    /// The newest version stands for its name, since DistinctBy keeps the first it meets. That may
    /// differ from the one OpenSavedGame settles on, which goes by played time.
    /// </summary>
    private IReadOnlyList<SavedGame> List() =>
        [.. SavedGames.Select(Describe).OrderByDescending(game => game.ModifiedAt).DistinctBy(game => game.Name)];

    /// <summary>The version that was opened, or the one that has replaced it since: of several writes the last one stays.</summary>
    private StoredGame Find(SavedGame game) =>
        SavedGames.Find(stored => stored.Game.Name == game.Name && stored.Version == game.Version)
        ?? SavedGames.FindLast(stored => stored.Game.Name == game.Name)
        ?? throw new ServiceException(NoSuchGame, "No such saved game");

    private SavedGame Keep(SavedGame game, byte[] data)
    {
        // LastVersion is stored and only rises, so the number of a deleted or replaced version
        // isn't given out again.
        var stored = new StoredGame(game with { ModifiedAt = Environment.Clock.UtcNow }, data, ++store.Content.LastVersion);
        SavedGames.Add(stored);
        store.Save();
        return Describe(stored);
    }

    private void ShowList(string title, List<ServiceLine> lines, Action<int> open)
    {
        lines.Add(new ServiceLine("service_sign_out"));
        var screen = new ServiceScreen(title, "") { Lines = lines, Choice = ServiceChoice.One, Accept = "service_open" };
        Report(() => Show(screen, answer =>
        {
            if (answer is not { Accepted: true, Picked: [var picked, ..] })
            {
                return;
            }
            // The line for signing out was added behind the caller's lines, so the last index is
            // never passed to open.
            if (picked == lines.Count - 1)
            {
                SignOut();
            }
            else
            {
                open(picked);
            }
        }));
    }

    private void ShowBoard(BoardDefinition board)
    {
        var page = boards.FirstPage(new BoardQuery(board.Id, BoardStart.CenteredOnPlayer), Environment.Clock.UtcNow);
        // A user without a profile leaves the name empty after the rank. Times are stored in
        // thousandths, so 61500 reads "61.500 s"; other boards leave the wording to FormatPoints.
        var lines = page.Scores.Select(score => new ServiceLine(
            $"{score.Rank}. {Profile(score.UserId)?.UserName}",
            board.IsLowerBetter
                ? string.Create(CultureInfo.InvariantCulture, $"{score.Value / 1000.0:0.000} s")
                : FormatPoints(board.Id, score.Value),
            Profile(score.UserId)?.AvatarUrl)
        {
            IsOwn = score.UserId == store.Content.PlayerId,
        });
        Show(new ServiceScreen(NameBoard(board.Id), "") { Lines = [.. lines] }, static _ => { });
    }

    /// <summary>The player, who may take another name at any time.</summary>
    private sealed class OwnProfile(ServiceEnvironment environment, string id)
        : GameServicesUserProfile("", id, InventedPlayers.PictureOf(id))
    {
        /// <summary>
        /// Read afresh on each access, so a profile handed out earlier follows a change of name;
        /// the base class gets an empty name for that reason.
        /// </summary>
        public override string UserName => environment.OwnName;
    }
}
