namespace VortaRun.Services;

/// <summary>What the game asks of the machine it runs on.</summary>
public interface IDevice
{
    /// <summary>The number of this build, which rises with every release.</summary>
    int VersionCode { get; }

    /// <summary>Maker, model and system in one text.</summary>
    string Description { get; }

    /// <summary>Language and country, such as "en-GB".</summary>
    string Locale { get; }

    SystemLanguage Language { get; }

    bool IsConnected { get; }

    /// <summary>Asks the system to leave the screen on while the game runs.</summary>
    bool KeepsScreenOn { get; set; }

    void Vibrate(long milliseconds);

    /// <summary>What calls the static methods of one of the device's own classes by name; none when it has no such class.</summary>
    Func<string, object?[], object?>? FindClass(string className);
}
