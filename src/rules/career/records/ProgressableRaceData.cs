namespace VortaRun.Rules;

/// <summary>A race of a ladder that is raced in order.</summary>
public abstract class ProgressableRaceData : RaceData
{
    /// <summary>Position in the ladder, from 0.</summary>
    public int step;

    /// <summary>The part of the ladder that lies before this race; its group sets it.</summary>
    public float Progress { get; set; }
}

/// <summary>A race against a rival of the tier's ladder.</summary>
public sealed class InfluenceRaceData : ProgressableRaceData
{
    public string defaultName = "";
    public string koName = "";
    public string jpName = "";

    public override RaceVariant Variant => RaceVariant.Influence;
}

/// <summary>A race of the master ladder.</summary>
public sealed class MasterRaceData : ProgressableRaceData
{
    public override RaceVariant Variant => RaceVariant.Master;
}

/// <summary>A race that only some cars may enter.</summary>
public class RestrictionRaceData : ProgressableRaceData
{
    public int maxRating;

    public override RaceVariant Variant => RaceVariant.Modified;

    public override bool IsCarValid(CarParams carParams) => base.IsCarValid(carParams) && carParams.Rating <= maxRating;
}

/// <summary>A race for cars below a rating.</summary>
public sealed class ModifiedRaceData : RestrictionRaceData;

/// <summary>A race for one car only.</summary>
public sealed class LimitedRaceData : RestrictionRaceData
{
    public string requiredCarId = "";

    public override RaceVariant Variant => RaceVariant.Limited;

    public override bool IsCarValid(CarParams carParams) => carParams.id == requiredCarId;
}
