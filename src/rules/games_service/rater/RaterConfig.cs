using System.Globalization;

namespace VortaRun.Game.GamesService;

/// <summary>When and how the game asks for a rating, as the operators have set it.</summary>
internal sealed class RaterConfig
{
    public const string KeyPrefix = "apprater_";

    private const string SessionKey = KeyPrefix + "cond_gamesession";
    private const string GamesKey = KeyPrefix + "cond_game_counter";
    private const string BalanceKey = KeyPrefix + "cond_minimum_game_balance";
    private const string WinsKey = KeyPrefix + "cond_minimum_win_in_row";

    private static readonly string[] RequiredKeys =
    [
        KeyPrefix + "config_id", SessionKey, GamesKey, BalanceKey, WinsKey,
        KeyPrefix + "trigger", KeyPrefix + "enabled", KeyPrefix + "config_url", KeyPrefix + "link",
    ];

    private readonly IReadOnlyDictionary<string, string> values;

    private RaterConfig(IReadOnlyDictionary<string, string> values) => this.values = values;

    public bool IsEnabled => Get("enabled") is "true" or "YES";

    /// <summary>The occasion on which the game may ask.</summary>
    public string Trigger => Get("trigger");

    public string Url => Get("config_url");

    /// <summary>Where the game is rated.</summary>
    public string ReviewUrl => Get("link");

    /// <summary>After so many answers of "later" the game never asks again; 0 for no limit.</summary>
    public int MaxSkips => GetNumber(KeyPrefix + "not_now_never_show");

    /// <summary>Unhappy players are asked what to improve, and every answer is paid for.</summary>
    public bool IsImproved => GetNumber(KeyPrefix + "kind") == 1;

    public string FeedbackMail => Get("mail");

    /// <summary>Takes values that hold everything needed; none otherwise.</summary>
    public static RaterConfig? Read(IReadOnlyDictionary<string, string>? values) =>
        values != null && Array.TrueForAll(RequiredKeys, key => !string.IsNullOrEmpty(values.GetValueOrDefault(key)))
            ? new RaterConfig(values)
            : null;

    /// <summary>Whether the player has played long and well enough to be asked.</summary>
    public bool IsSatisfiedBy(int sessions, int games, int balance, int winsInRow) =>
        sessions >= GetNumber(SessionKey)
        && games >= GetNumber(GamesKey)
        && balance >= GetNumber(BalanceKey)
        && winsInRow >= GetNumber(WinsKey);

    private string Get(string key) => values.GetValueOrDefault(KeyPrefix + key, "");

    private int GetNumber(string key) =>
        int.TryParse(values.GetValueOrDefault(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : 0;
}
