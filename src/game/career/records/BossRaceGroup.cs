namespace VortaRun.Game.Career;

/// <summary>The nine races against the four bosses of a tier.</summary>
public sealed class BossRaceGroup : RaceGroup<BossRaceData>
{
    /// <summary>The races of the first boss, of the first two, and so on.</summary>
    private static readonly int[] BossStepTotals = [2, 4, 6, 9];

    /// <summary>The picture of each boss, taken from the boss's last race.</summary>
    public string[] bossPicIds = [];

    public override string DefaultNameId => "map_label_boss";

    public override string DefaultDescriptionId => "map_desc_boss";

    public override void Setup(int tier)
    {
        base.Setup(tier);
        bossPicIds = Array.ConvertAll(BossStepTotals, total => races.ElementAtOrDefault(total - 1)?.picIdOverride ?? "");
    }
}
