/*
 * Keeps saved games as a flat list of versions in the store, where several entries of one name
 * form a conflict until that game is opened. Callers hold SavedGame values whose version number
 * points to one entry, so they list, pick or open first and then read, write or delete with the
 * value they received. A write swaps the entry for one with a higher number, so the value passed
 * in goes stale and the returned one has to be used from then on.
 */
namespace VortaRun.Services;

public sealed partial class GamesServiceStandIn
{
    private const int NoSuchGame = 26;

    private List<StoredGame> SavedGames => store.Content.SavedGames;

    public ServiceCall<IReadOnlyList<SavedGame>> ListSavedGames() => AnswerSignedIn("list saved games", List);

    public ServiceCall<SavedGame> OpenSavedGame(string name, ChooseSavedGame? choose = null) => AnswerSignedIn($"open {name}", () =>
    {
        var versions = SavedGames.Where(stored => stored.Game.Name == name).Select(Describe).ToList();
        if (versions.Count == 0)
        {
            // An unknown name begins a game: an empty entry is stored at once, so the value handed
            // back already has a version that Find can match.
            return Keep(new SavedGame(name), []);
        }
        // The winner so far goes in as first, so played times of 10, 30 and 20 minutes leave the
        // 30. The version number of the answer decides which entries survive below, so a chooser
        // has to return one of its two arguments.
        var chosen = versions.Aggregate((first, second) => choose?.Invoke(first, second) ?? PlayedLonger(first, second));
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
        var old = Find(game);
        SavedGames.Remove(old);
        return Keep(
            old.Game with { Description = description ?? old.Game.Description, PlayedTime = playedTime ?? old.Game.PlayedTime },
            data);
    });

    public ServiceCall<bool> DeleteSavedGame(SavedGame game) => AnswerSignedIn($"delete {game.Name}", () =>
    {
        SavedGames.Remove(Find(game));
        store.Save();
        return true;
    });

    public ServiceCall<SavedGame> PickSavedGame(string title, int count)
    {
        // Filled when the screen is built and read when the player answers, so the picked index
        // refers to the list that was shown.
        IReadOnlyList<SavedGame> offered = [];
        return AskPlayer(
            "pick saved game",
            () =>
            {
                offered = IsSignedIn ? [.. List().Take(count)] : throw new ServiceException(NotSignedIn, "Sign-in required");
                return new ServiceScreen(title, offered.Count == 0 ? "There are no saved games." : "")
                {
                    Lines = [.. offered.Select(game => new ServiceLine(game.Name, $"{game.ModifiedAt:yyyy-MM-dd HH:mm} {game.Description}"))],
                    Choice = ServiceChoice.One,
                    Accept = offered.Count == 0 ? null : "Load",
                    Close = "Cancel",
                };
            },
            answer => answer is { Accepted: true, Picked: [var picked, ..] }
                ? offered[picked]
                : throw new ServiceException(ServiceError.Refused));
    }

    /// <summary>Adds a version that was made on another device; opening the game then meets a conflict.</summary>
    public void AddFromOtherDevice(SavedGame game, byte[] data)
    {
        SavedGames.Add(new StoredGame(game, data, ++store.Content.LastVersion));
        store.Save();
    }

    private static SavedGame PlayedLonger(SavedGame first, SavedGame second) => second.PlayedTime > first.PlayedTime ? second : first;

    private static SavedGame Describe(StoredGame stored) => stored.Game with { Version = stored.Version };

    /// <summary>
    /// Sorting comes before DistinctBy, which keeps the first of each name: of versions from 10:00
    /// and 12:00 the later one is listed.
    /// </summary>
    private IReadOnlyList<SavedGame> List() =>
        [.. SavedGames.Select(Describe).OrderByDescending(game => game.ModifiedAt).DistinctBy(game => game.Name)];

    private StoredGame Find(SavedGame game) =>
        SavedGames.Find(stored => stored.Game.Name == game.Name && stored.Version == game.Version)
        ?? throw new ServiceException(NoSuchGame, "No such saved game");

    private SavedGame Keep(SavedGame game, byte[] data)
    {
        var stored = new StoredGame(game with { ModifiedAt = Environment.Clock.UtcNow }, data, ++store.Content.LastVersion);
        SavedGames.Add(stored);
        store.Save();
        return Describe(stored);
    }
}
