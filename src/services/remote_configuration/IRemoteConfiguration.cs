namespace VortaRun.Services;

/// <summary>Settings that the operators change without a new version of the game.</summary>
public interface IRemoteConfiguration
{
    /// <summary>Gives the values of keys for which the service has none.</summary>
    void SetDefaults(IReadOnlyDictionary<string, object> defaults);

    /// <summary>Asks for new values unless those of the last fetch are younger than the expiration.</summary>
    ServiceCall<bool> Fetch(TimeSpan? expiration = null);

    /// <summary>Fetches, then puts the fetched values in force; the result tells whether they differ from the old ones.</summary>
    ServiceCall<bool> FetchAndActivate();

    /// <summary>The value as text; "" for an unknown key.</summary>
    string GetText(string key);

    /// <summary>The value as a whole number; 0 for an unknown key.</summary>
    long GetNumber(string key);

    /// <summary>The value as a yes or no; no for an unknown key.</summary>
    bool GetSwitch(string key);

    IReadOnlyList<string> Keys { get; }

    IReadOnlyList<string> KeysWithPrefix(string prefix);
}
