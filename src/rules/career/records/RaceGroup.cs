using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>The races of one kind within a tier, their place on the tier's map and how far the player has come.</summary>
public abstract class RaceGroup
{
    public string mapPicId = "";
    public Vector2 mapPosition;
    public float mapScale = 1;
    public bool isUnlocked = true;

    /// <summary>The career tier of the group, from 1.</summary>
    public int Tier { get; set; }

    public virtual string MapPicId => mapPicId;

    public virtual string DefaultNameId => "map_label_default";

    public virtual string DefaultDescriptionId => "map_description_default";

    public string MapNameId => DefaultNameId + "_maponly";

    public RaceVariant Variant
    {
        get
        {
            if (AllRaces is [var first, ..])
            {
                return first.Variant;
            }

            Log.Warning($"No races in group {DefaultNameId} in tier {Tier}");
            return RaceVariant.Influence;
        }
    }

    /// <summary>The race that the player would meet now.</summary>
    public RaceData CurrentRace => GetRaceToShow();

    public int RaceCount => AllRaces.Count;

    protected abstract IReadOnlyList<RaceData> AllRaces { get; }

    /// <summary>Whether the player may start the current race.</summary>
    public virtual bool CanRace() => isUnlocked;

    /// <summary>Makes the races belong to the tier; one without texts of its own shows the group's.</summary>
    public virtual void Setup(int tier)
    {
        Tier = tier;
        foreach (var race in AllRaces)
        {
            race.Tier = tier;
            race.SetDefaultStrings(DefaultNameId, DefaultDescriptionId);
        }
    }

    /// <summary>Forgets what a player has reached.</summary>
    public virtual void ResetProgress()
    {
    }

    /// <summary>What the saved game keeps of the group; empty for most kinds.</summary>
    public virtual string GetSaveString() => "";

    public virtual void LoadFromString(string savedString)
    {
    }

    protected abstract RaceData GetRaceToShow();
}

/// <summary>A race group that knows the type of its races.</summary>
public abstract class RaceGroup<T> : RaceGroup
    where T : RaceData, new()
{
    public T[] races = [new()];

    protected sealed override IReadOnlyList<RaceData> AllRaces => races;

    public virtual T GetCurrentRace() => races[0];

    public string? GetCurrentNameId() => GetCurrentRace().NameId;

    protected override RaceData GetRaceToShow() => GetCurrentRace();
}
