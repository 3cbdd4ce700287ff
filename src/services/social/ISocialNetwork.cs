namespace VortaRun.Services;

/// <summary>The network's answer: named values, and the text they were read from.</summary>
public sealed record SocialAnswer(IReadOnlyDictionary<string, object?> Values, string Text)
{
    /// <summary>A value that is a text; none when it is missing or something else.</summary>
    public string? GetText(string name) => Values.GetValueOrDefault(name) as string;
}

/// <summary>Connects the player with friends on a social network.</summary>
/// <remarks>A call that the player cancels ends with <see cref="ServiceErrorKind.Refused"/>.</remarks>
public interface ISocialNetwork
{
    /// <summary>What the network calls itself; the id of a text where it has no name of its own.</summary>
    string Name { get; }

    bool IsInitialized { get; }

    bool IsLoggedIn { get; }

    ServiceCall<bool> Initialize();

    /// <summary>Tells the network that the game was started.</summary>
    void ActivateApp();

    ServiceCall<SocialAnswer> LogIn(IReadOnlyList<string> readPermissions);

    ServiceCall<SocialAnswer> RefreshToken();

    /// <summary>Reads "/me", "me/apprequests" or a user by id.</summary>
    ServiceCall<SocialAnswer> Get(string path);

    /// <summary>Deletes a request by id; one that is gone ends in an error text with "404".</summary>
    ServiceCall<SocialAnswer> Delete(string path);

    /// <summary>
    /// Opens the dialog that sends a request to friends; without recipients the player picks them. The answer's "to"
    /// lists their ids, separated by commas.
    /// </summary>
    ServiceCall<SocialAnswer> SendAppRequest(string title, string message, string data, IReadOnlyList<string>? recipients = null);

    /// <summary>Opens the dialog that posts a link.</summary>
    ServiceCall<SocialAnswer> ShareLink(Uri? content, string? title, string? description, Uri? picture);

    void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters = null);

    void LogPurchase(float value, string currency, IReadOnlyDictionary<string, object>? parameters = null);
}
