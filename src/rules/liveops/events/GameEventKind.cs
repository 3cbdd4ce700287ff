namespace VortaRun.Rules;

/// <summary>
/// What sets a kind of live event apart: its texts, its sign, its cars, and which wins count. The sheet of its races bears its id.
/// </summary>
public class GameEventKind(string id)
{
    /// <summary>The kinds that have a sheet. Whatever else operators publish looks and runs like an ordinary one.</summary>
    public static readonly IReadOnlyList<GameEventKind> All =
    [
        new("alltier") { Sign = "trophy", HasSetForEachTier = true },
        new("premium_car") { TitleId = "liveops_premium_title", DescriptionId = "liveops_premium_description", IsForOneCar = true },
        new("parts") { TitleId = "liveops_tuning_title", DescriptionId = "liveops_tuning_description", Sign = "turbo", RaceSign = "race-event" },
        new("subparts") { TitleId = "liveops_rarity_title", DescriptionId = "liveops_rarity_description", Sign = "socket", RaceSign = "race-event" },
        .. Enumerable.Range(1, RaceTier.Count).Select(CreateForTier),
        new("rain") { TitleId = "liveops_rain_title", DescriptionId = "liveops_rain_text", Sign = "rain", HasSetForEachTier = true },
        new("snow") { TitleId = "liveops_snow_title", DescriptionId = "liveops_snow_text", Sign = "snow", HasSetForEachTier = true },
        new PerfectShiftsKind(),
    ];

    public string Id { get; } = id;

    /// <summary>The text on the event's card.</summary>
    public string TitleId { get; init; } = "liveops_alltier_title";

    public string DescriptionId { get; init; } = "liveops_alltier_description";

    /// <summary>The text above the event's races.</summary>
    public string NameId { get => field ?? TitleId; init; }

    /// <summary>The icon on the event's card.</summary>
    public string Sign { get; init; } = "race-event";

    /// <summary>The icon beside the event's next race.</summary>
    public string RaceSign { get => field ?? Sign; init; }

    /// <summary>Whether the player chooses among a set of races for each tier of cars.</summary>
    public bool HasSetForEachTier { get; init; }

    public bool IsForOneTier { get; init; }

    /// <summary>Whether the car that the races ask for stands on the event's card in place of the icon.</summary>
    public bool IsForOneCar { get; init; }

    /// <summary>Whether the races bring the player's car along.</summary>
    public bool LendsCars { get; init; }

    public static GameEventKind Of(string eventId) => All.FirstOrDefault(kind => kind.Id == eventId) ?? new GameEventKind(eventId);

    /// <summary>Ids come from the operators and become parts of addresses and file names.</summary>
    public static bool IsValidId(string? eventId) =>
        !string.IsNullOrEmpty(eventId)
        && eventId.All(letter => char.IsAsciiLetterLower(letter) || char.IsAsciiDigit(letter) || letter == '_');

    /// <summary>Whether the win of a race counts after so many others; in an ordinary event each race is won once.</summary>
    public virtual bool Counts(EventRaceData race, int won) => race.step == won;

    /// <summary>How many perfect shifts a race for cars of a tier asks for.</summary>
    public virtual int GetPerfectShiftsNeeded(int carTier) => 0;

    /// <summary>What a run of the event asks for beside its wins.</summary>
    public virtual PerfectShiftsGoal? CreateGoal(ActiveGameEvent run) => null;

    private static GameEventKind CreateForTier(int tier) => new($"tier_{tier}")
    {
        TitleId = "liveops_xtier_title",
        DescriptionId = "liveops_xtier_description",
        Sign = $"tier-{tier}",
        IsForOneTier = true,
    };
}
