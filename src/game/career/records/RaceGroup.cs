using System.Numerics;

namespace VortaRun.Game.Career;

/// <summary>The races of one kind within a tier and their place on the tier's map.</summary>
public abstract class RaceGroup<T>
    where T : RaceData, new()
{
    public T[] races = [new()];
    public string mapPicId = "";
    public Vector2 mapPosition;
    public float mapScale = 1;
    public bool isUnlocked = true;

    /// <summary>The career tier of the group, from 1.</summary>
    public int Tier { get; set; }

    public virtual string DefaultNameId => "map_label_default";

    public virtual string DefaultDescriptionId => "map_description_default";

    /// <summary>Makes the races belong to the tier; one without texts of its own shows the group's.</summary>
    public virtual void Setup(int tier)
    {
        Tier = tier;
        foreach (var race in races)
        {
            race.Tier = tier;
            race.SetDefaultStrings(DefaultNameId, DefaultDescriptionId);
        }
    }
}

/// <summary>A ladder of races that is raced in order, one step for each win.</summary>
public abstract class ProgressableRaceGroup<T> : RaceGroup<T>
    where T : ProgressableRaceData, new()
{
    protected ProgressableRaceGroup()
    {
        mapPosition = new Vector2(200, -50);
    }

    public override string DefaultNameId => "map_label_influence";

    public override string DefaultDescriptionId => "map_desc_influence";

    public int MaxStep => races.Length;

    public override void Setup(int tier)
    {
        base.Setup(tier);
        foreach (var race in races)
        {
            race.Progress = (float)race.step / MaxStep;
        }
    }
}
