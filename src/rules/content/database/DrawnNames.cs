namespace VortaRun.Rules;

/// <summary>The names by which content asks for pictures that the program draws; here it can be checked without any screen.</summary>
public static class DrawnNames
{
    /// <summary>How many there are to chase in daily races.</summary>
    public const int SuspectCount = 14;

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
}
