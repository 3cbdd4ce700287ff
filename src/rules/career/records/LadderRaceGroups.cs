namespace VortaRun.Rules;

/// <summary>The rival ladder of a tier.</summary>
public sealed class InfluenceRaceGroup : ProgressableRaceGroup<InfluenceRaceData>
{
    public override string MapPicId => CurrentStep == MaxStep ? mapPicId + "_end" : mapPicId;

    /// <summary>Gives the rivals their names in a language.</summary>
    public void RefreshNames(string langId)
    {
        foreach (var race in races)
        {
            race.opponent!.name = langId switch
            {
                "ko" => race.koName,
                "jp" => race.jpName,
                _ => race.defaultName,
            };
        }
    }
}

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

/// <summary>A ladder that only some cars may enter; no tier has one of its own.</summary>
public sealed class RestrictionRaceGroup : ProgressableRaceGroup<RestrictionRaceData>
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
