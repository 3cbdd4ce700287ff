namespace VortaRun.Services;

/// <summary>The player's account among players: achievements, leaderboards, friends and saved games.</summary>
public interface IGamesService
{
    /// <summary>What the service calls itself; the id of a text where it has no name of its own.</summary>
    string Name { get; }

    bool IsSignedIn { get; }

    /// <summary>Whether a screen of the service is open.</summary>
    bool IsWaitingForPlayer { get; }

    /// <summary>The signed-in player; none before.</summary>
    GameServicesUserProfile? Player { get; }

    /// <summary>Signs the player in, silently or with a screen.</summary>
    ServiceCall<GameServicesUserProfile> SignIn(bool silent);

    void SignOut();

    ServiceCall<IReadOnlyList<GameServicesUserProfile>> LoadProfiles(IReadOnlyList<string> ids);

    ServiceCall<IReadOnlyList<GameServicesUserProfile>> LoadFriends();

    ServiceCall<bool> UnlockAchievement(string id);

    /// <summary>Posts a result; the board keeps the better one.</summary>
    ServiceCall<bool> PostScore(string boardId, long score);

    ServiceCall<BoardPage> LoadScores(BoardQuery query);

    ServiceCall<BoardPage> LoadMoreScores(BoardPageToken page);

    /// <summary>Opens the service's own screen, from which the player may also sign out.</summary>
    void ShowLeaderboards();

    /// <summary>Opens the service's own screen.</summary>
    void ShowAchievements();

    ServiceCall<IReadOnlyList<SavedGame>> ListSavedGames();

    /// <summary>Opens a saved game, or begins it; without a choice the version that was played longer wins a conflict.</summary>
    ServiceCall<SavedGame> OpenSavedGame(string name, ChooseSavedGame? choose = null);

    ServiceCall<byte[]> ReadSavedGame(SavedGame game);

    /// <summary>Replaces the content; a description or played time left out stays as it was.</summary>
    ServiceCall<SavedGame> WriteSavedGame(SavedGame game, byte[] data, string? description = null, TimeSpan? playedTime = null);

    ServiceCall<bool> DeleteSavedGame(SavedGame game);

    /// <summary>Lets the player pick a saved game on the service's own screen.</summary>
    ServiceCall<SavedGame> PickSavedGame(string title, int count);
}
