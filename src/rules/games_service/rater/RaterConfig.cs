using System.Globalization;
using VortaRun.Services;

namespace VortaRun.Game.GamesService;

/// <summary>When and how the game asks for a rating, as the operators have set it.</summary>
public sealed class RaterConfig
{
    public const string KeyPrefix = "apprater_";

    /// <summary>Without any of these a document doesn't count.</summary>
    public static readonly string[] RequiredKeys =
    [
        KeyPrefix + "config_id", SessionKey, GamesKey, BalanceKey, WinsKey,
        KeyPrefix + "trigger", EnabledKey, KeyPrefix + "config_url", KeyPrefix + "link",
    ];

    private const string SessionKey = KeyPrefix + "cond_gamesession";
    private const string GamesKey = KeyPrefix + "cond_game_counter";
    private const string BalanceKey = KeyPrefix + "cond_minimum_game_balance";
    private const string WinsKey = KeyPrefix + "cond_minimum_win_in_row";
    private const string SkipsKey = KeyPrefix + "not_now_never_show";
    private const string KindKey = KeyPrefix + "kind";
    private const string EnabledKey = KeyPrefix + "enabled";
    private const string MailKey = KeyPrefix + "mail";

    private static readonly string[] NumberKeys = [SessionKey, GamesKey, BalanceKey, WinsKey, SkipsKey, KindKey];

    private readonly IReadOnlyDictionary<string, string> values;

    private RaterConfig(IReadOnlyDictionary<string, string> values) => this.values = values;

    public bool IsEnabled => SwitchText.Read(Get("enabled")) == true;

    /// <summary>The occasion on which the game may ask.</summary>
    public string Trigger => Get("trigger");

    public string Url => Get("config_url");

    /// <summary>Where the game is rated.</summary>
    public string ReviewUrl => Get("link");

    /// <summary>After so many answers of "later" the game never asks again; 0 for no limit.</summary>
    public int MaxSkips => GetNumber(SkipsKey);

    /// <summary>Unhappy players are asked what to improve, and every answer is paid for.</summary>
    public bool IsImproved => GetNumber(KindKey) == 1;

    public string FeedbackMail => Get("mail");

    /// <summary>Takes values that hold everything needed; none otherwise.</summary>
    public static RaterConfig? Read(IReadOnlyDictionary<string, string>? values) =>
        values != null && Array.TrueForAll(RequiredKeys, key => !string.IsNullOrEmpty(values.GetValueOrDefault(key)))
            ? new RaterConfig(values)
            : null;

    /// <summary>What is wrong with a member of the operators' document; nothing when it is in order.</summary>
    public static string? FindProblem(string key, string value)
    {
        if (NumberKeys.Contains(key))
        {
            return ReadNumber(value) == null ? $"must be a whole number: '{value}'" : null;
        }

        if (key == EnabledKey)
        {
            return SwitchText.Read(value) == null ? $"must be true or false: '{value}'" : null;
        }

        return RequiredKeys.Contains(key) || key == MailKey ? null : "is no member of this document";
    }

    /// <summary>Whether the player has played long and well enough to be asked.</summary>
    public bool IsSatisfiedBy(int sessions, int games, int balance, int winsInRow) =>
        sessions >= GetNumber(SessionKey)
        && games >= GetNumber(GamesKey)
        && balance >= GetNumber(BalanceKey)
        && winsInRow >= GetNumber(WinsKey);

    private string Get(string key) => values.GetValueOrDefault(KeyPrefix + key, "");

    private int GetNumber(string key) => ReadNumber(values.GetValueOrDefault(key)) ?? 0;

    private static int? ReadNumber(string? text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
}
