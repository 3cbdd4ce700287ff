namespace VortaRun.Rules;

/// <summary>The nine races against the four bosses of a tier.</summary>
public sealed class BossRaceGroup : LadderGroup<BossRaceData>
{
    /// <summary>The races of each boss.</summary>
    private static readonly int[] bossStepCounts = [2, 2, 2, 3];

    /// <summary>The races of the first boss, of the first two, and so on.</summary>
    private static readonly int[] bossStepTotals = [2, 4, 6, 9];

    /// <summary>The picture of each boss, taken from the boss's last race.</summary>
    public string[] bossPicIds = [];

    /// <summary>The races won against all bosses together.</summary>
    public int CurrentTotalStep
    {
        get => CurrentStep;
        set => CurrentStep = value;
    }

    public int CurrentBoss => GetBossAt(CurrentTotalStep);

    public int LastBoss => GetBossAt(Math.Max(CurrentTotalStep - 1, 0));

    public override string MapPicId => ShownRace.picIdOverride is { Length: > 0 } picture ? picture : mapPicId;

    public string MainBossMapPicId => races[^1].picIdOverride is { Length: > 0 } picture ? picture : MapPicId;

    public override string DefaultNameId => "map_label_boss";

    public override string DefaultDescriptionId => "map_desc_boss";

    /// <summary>The index of a boss's last race.</summary>
    public static int GetRace(int bossCompleted) => bossStepTotals[bossCompleted] - 1;

    public override void Setup(int tier)
    {
        base.Setup(tier);
        bossPicIds = Array.ConvertAll(bossStepTotals, total => races.ElementAtOrDefault(total - 1)?.picIdOverride ?? "");
    }

    /// <summary>The same bosses after another number of won races; the player's own career stays untouched.</summary>
    public BossRaceGroup At(int totalStep)
    {
        var copy = (BossRaceGroup)MemberwiseClone();
        copy.CurrentTotalStep = totalStep;
        return copy;
    }

    public BossCompletion GetCurrentBossCompletion() => GetCompletionAt(CurrentTotalStep);

    /// <summary>The step just won; asked only when there is one.</summary>
    public BossCompletion GetLastBossCompletion() => GetCompletionAt(CurrentTotalStep - 1);

    protected override bool IsSameRace(RaceData run, BossRaceData own) => run is BossRaceData race && race.id == own.id;

    private static int GetBossAt(int totalStep) =>
        Math.Min(bossStepTotals.Count(total => totalStep >= total), bossStepTotals.Length - 1);

    // Whether the tier's last race has come is told by the step that the player is really at.
    private BossCompletion GetCompletionAt(int totalStep)
    {
        var boss = GetBossAt(totalStep);
        var firstStep = bossStepTotals[boss] - bossStepCounts[boss];
        return new BossCompletion(totalStep - firstStep, bossStepCounts[boss], CurrentTotalStep >= MaxStep - 1);
    }
}
