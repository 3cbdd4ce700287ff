namespace VortaRun.Rules;

/// <summary>The names by which content asks for pictures that the program draws; here it can be checked without any screen.</summary>
public static class DrawnNames
{
    /// <summary>How many there are to chase in daily races.</summary>
    public const int SuspectCount = 14;

    /// <summary>Begins the names of the police's cars, which nobody owns.</summary>
    public const string Police = "Police";

    public static readonly IReadOnlyList<string> Decals =
    [
        "stripe_twin", "stripe_centre", "flash", "low_line", "chequered_tail", "race_number", "flames", "splash",
        "honeycomb", "circuit", "arrowheads", "shards", "waves", "wings", "tiger", "halftone", "downpour", "skyline",
        "contours", "barcode", "two_tone", "compass", "paper_crane", "fangs", "comet", "grid", "race_tape", "feathers",
        "vorta",
    ];

    public static readonly IReadOnlyList<string> Bosses =
    [
        "boss_1_kiln", "boss_1_rail", "boss_1_yard", "boss_1_docks", "boss_2_court", "boss_2_stairs", "boss_2_vinyl",
        "boss_2_brooklyn", "boss_3_toll", "boss_3_cloud", "boss_3_radar", "boss_3_bridgezone", "boss_4_steam",
        "boss_4_paper", "boss_4_signal", "boss_4_chinatown", "boss_5_dealer", "boss_5_stage", "boss_5_vault",
        "boss_5_vegas",
    ];

    public static readonly IReadOnlyList<string> BodyKits = ["kit_stock", "kit_street", "kit_track", "kit_wide"];

    /// <summary>Whether a race can bring this model along for its player.</summary>
    public static bool HasModel(string id) => id.StartsWith(Police, StringComparison.Ordinal) || CarBodies.All.ContainsKey(id);

    /// <summary>
    /// Whether this program can draw what newer content asks for. Only the bodies of the cars in the catalogue may be unknown:
    /// others take their places.
    /// </summary>
    public static bool Include(GameData content) =>
        content.decals.All(decal => !decal.HasTextureDefined() || Decals.Contains(decal.textureName))
        && content.cars.All(car => car.partGroups.All(kit => BodyKits.Contains(kit.path)))
        && content.minigameRaces.races.All(race => HasModel(race.carModelOverride))
        && content.raceTiers.All(tier =>
            tier.bossRaceGroup.races.All(race => race.picIdOverride == "" || Bosses.Contains(race.picIdOverride))
            && tier.dailyRaceGroup.races.All(race => race.criminalPicIndex < SuspectCount && HasModel(race.carModelOverride)));
}
