/*
 * Turns places in a ladder into fractions, both for the player and for each race, and recognises a
 * race by its step; Setup must run before a race's own Progress is of use.
 */
using System.Numerics;

namespace VortaRun.Rules;

/// <summary>A ladder whose races know their place in it.</summary>
public abstract class ProgressableRaceGroup<T> : LadderGroup<T>
    where T : ProgressableRaceData, new()
{
    protected ProgressableRaceGroup()
    {
        mapPosition = new Vector2(200, -50);
    }

    /// <summary>
    /// The cast comes first to avoid integer division: step 3 of 12 gives 0.25, not 0.
    /// </summary>
    public float Progress => (float)CurrentStep / MaxStep;

    public override string DefaultNameId => "map_label_influence";

    public override string DefaultDescriptionId => "map_desc_influence";

    public override void Setup(int tier)
    {
        base.Setup(tier);
        foreach (var race in races)
        {
            race.Progress = (float)race.step / MaxStep;
        }
    }

    protected override bool IsSameRace(RaceData run, T own) => run is ProgressableRaceData race && race.step == own.step;
}
