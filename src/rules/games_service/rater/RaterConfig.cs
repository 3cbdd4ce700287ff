using System.Globalization;
using VortaRun.Services;

namespace VortaRun.Rules;

/// <summary>When and how the game asks for a rating, as the operators have set it.</summary>
public sealed class RaterConfig
{
    public const string KeyPrefix = "apprater_";
    public const string SessionKey = ConditionPrefix + "gamesession";
    public const string GamesKey = ConditionPrefix + "game_counter";
    public const string BalanceKey = ConditionPrefix + "minimum_game_balance";
    public const string WinsKey = ConditionPrefix + "minimum_win_in_row";

    /// <summary>Without any of these a document doesn't count.</summary>
    public static readonly string[] RequiredKeys =
    [
        KeyPrefix + "config_id", SessionKey, GamesKey, BalanceKey, WinsKey,
        KeyPrefix + "trigger", EnabledKey, KeyPrefix + "config_url", KeyPrefix + "link",
    ];

    private const string ConditionPrefix = KeyPrefix + "cond_";
    private const string SkipsKey = KeyPrefix + "not_now_never_show";
    private const string KindKey = KeyPrefix + "kind";
    private const string EnabledKey = KeyPrefix + "enabled";
    private const string MailKey = KeyPrefix + "mail";

    /// <summary>Belong to the document, though the game names its answers to the analytics itself.</summary>
    private const string AnalyticsPrefix = KeyPrefix + "analytics_";

    private static readonly string[] NumberKeys = [SkipsKey, KindKey];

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
        if (key.StartsWith(ConditionPrefix, StringComparison.Ordinal))
        {
            return ReadTarget(value) == null ? $"must be a whole number, true or false: '{value}'" : null;
        }

        if (NumberKeys.Contains(key))
        {
            return ReadNumber(value) == null ? $"must be a whole number: '{value}'" : null;
        }

        if (key == EnabledKey)
        {
            return SwitchText.Read(value) == null ? $"must be true or false: '{value}'" : null;
        }

        return RequiredKeys.Contains(key) || key == MailKey || key.StartsWith(AnalyticsPrefix, StringComparison.Ordinal) ? null : "is no member of this document";
    }

    /// <summary>What a condition compares the game with.</summary>
    public int? GetTarget(string conditionName) => ReadTarget(values.GetValueOrDefault(conditionName));

    private string Get(string key) => values.GetValueOrDefault(KeyPrefix + key, "");

    private int GetNumber(string key) => ReadNumber(values.GetValueOrDefault(key)) ?? 0;

    private static int? ReadTarget(string? text) => text switch
    {
        "true" => 1,
        "false" => 0,
        _ => ReadNumber(text),
    };

    private static int? ReadNumber(string? text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : null;
}
