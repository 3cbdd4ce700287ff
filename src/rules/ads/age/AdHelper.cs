using VortaRun.Engine;
using ZLT.ProjectPluginParameters;

namespace ZLT.Ads;

/// <summary>What the player's age means for advertisements.</summary>
public static class AdHelper
{
    private const string RatingKey = "esrb";

    /// <summary>The age that stands for a scenario that nobody knows.</summary>
    private const int SafeAge = 3;

    /// <summary>What an advertisement may contain at most.</summary>
    public enum AdContentFiltering
    {
        G,
        PG,
        T,
        MA,
    }

    private static readonly PerRun<AdContentFiltering> Highest = new(() => AdContentFiltering.MA);

    private static AgeTagConfig Config => AgeTagManager.currentConfig ?? AgeTagManager.defaultConfig;

    /// <summary>The least age for the game itself.</summary>
    private static int RatingAge =>
        AgeTagManager.esrbToAge.TryGetValue(Config.ESRB ?? "", out var age) ? age
        : AgeTagManager.esrbToAge.GetValueOrDefault(ParameterManager.Instance.Find(RatingKey) ?? "");

    /// <summary>Follows from the stored age, so that it holds for players who gave theirs long ago.</summary>
    public static AdContentFiltering AdContentFilteringVal =>
        (AdContentFiltering)Math.Min((int)AgeToAdmobFilter(AgeSelector(AgeTagManager.GetAge())), (int)Highest.Value);

    /// <summary>Keeps what advertisements may contain below a rating, however old the player is; a text that names none keeps nothing.</summary>
    public static void SetMaxAdContentRating(string? rating) =>
        Highest.Value = Enum.TryParse<AdContentFiltering>(rating, ignoreCase: true, out var highest) ? highest : AdContentFiltering.MA;

    /// <summary>Whether the player counts as a child; none when nobody asks. Who hasn't told an age counts as one.</summary>
    public static bool? GetTagForChildDirectedTreatmentVal() => IsUpTo(Config.TagForChildDirectedTreatment);

    /// <summary>Whether somebody else has to consent for the player; none when nobody asks.</summary>
    public static bool? Gettag_for_under_age_of_consentVal() => IsUpTo(Config.tag_for_under_age_of_consent);

    /// <summary>Keeps the age of somebody born on that day; the day itself is forgotten.</summary>
    public static void SetAgeFilter(DateTime birthDate) => AgeTagManager.SetAge(DateToAge(birthDate));

    private static int DateToAge(DateTime birthDate)
    {
        var today = GameEngine.Clock.LocalNow;
        var isBeforeBirthday = (today.Month, today.Day).CompareTo((birthDate.Month, birthDate.Day)) < 0;
        return today.Year - birthDate.Year - (isBeforeBirthday ? 1 : 0);
    }

    private static bool? IsUpTo(int limit) => Config.SystemEnabled && limit != -1 ? AgeTagManager.GetAge() <= limit : null;

    private static int AgeSelector(int age)
    {
        var comparison = age < RatingAge ? "age<rating" : age == RatingAge ? "age=rating" : "age>rating";
        return Config.Scenarios?.GetValueOrDefault(comparison) switch
        {
            "user_age" => age,
            "content_rating" => RatingAge,
            "custom_age" => Config.DefaultAge,
            _ => SafeAge,
        };
    }

    private static AdContentFiltering AgeToAdmobFilter(int age) => age switch
    {
        < 7 => AdContentFiltering.G,
        < 12 => AdContentFiltering.PG,
        < 16 => AdContentFiltering.T,
        _ => AdContentFiltering.MA,
    };
}
