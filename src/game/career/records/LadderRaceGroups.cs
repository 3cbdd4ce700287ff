namespace VortaRun.Game.Career;

/// <summary>The rival ladder of a tier.</summary>
public sealed class InfluenceRaceGroup : ProgressableRaceGroup<InfluenceRaceData>;

/// <summary>The master ladder of a tier.</summary>
public sealed class MasterRaceGroup : ProgressableRaceGroup<MasterRaceData>
{
    public override string DefaultNameId => "map_label_master";

    public override string DefaultDescriptionId => "map_desc_master";
}

/// <summary>The races of a tier with a rating cap.</summary>
public sealed class ModifiedRaceGroup : ProgressableRaceGroup<ModifiedRaceData>
{
    public override string DefaultNameId => "map_label_restriction";

    public override string DefaultDescriptionId => "map_desc_restriction";
}

/// <summary>The races of a tier that ask for a given car.</summary>
public sealed class LimitedRaceGroup : ProgressableRaceGroup<LimitedRaceData>
{
    public override string DefaultNameId => "map_label_limited";

    public override string DefaultDescriptionId => "map_desc_limited";
}
