namespace VortaRun.Rules;

/// <summary>Counts perfect shifts in lent cars. Each race counts with its best run, so won ones can be repeated.</summary>
public sealed class PerfectShiftsKind : GameEventKind
{
    public const string EventId = "perfect_shifts";

    public PerfectShiftsKind()
        : base(EventId)
    {
        (TitleId, NameId, DescriptionId) = ("perfect_shifts_title", "perfect_shifts_title_xd", "perfect_shifts_description");
        (Sign, LendsCars) = ("perfect-shift", true);
    }

    public override bool Counts(EventRaceData race, int won) => race.step <= won;

    public override int GetPerfectShiftsNeeded(int carTier) => carTier switch
    {
        1 or 2 => 3,
        3 or 4 => 4,
        5 => 5,
        _ => 0,
    };

    public override PerfectShiftsGoal CreateGoal(ActiveGameEvent run) => new(run);
}
