using System.Globalization;
using VortaRun.Engine;

namespace VortaRun.Rules;

/// <summary>Races that are won one after the other.</summary>
public abstract class LadderGroup<T> : RaceGroup<T>
    where T : RaceData, new()
{
    /// <summary>Races won, some of them perhaps in a longer ladder that the operators have taken back.</summary>
    [NonSerialized]
    private int wonRaces;

    /// <summary>The number of races won, and so the index of the current one.</summary>
    public int CurrentStep
    {
        get => Math.Min(wonRaces, MaxStep);
        set => wonRaces = value;
    }

    public int MaxStep => races.Length;

    public bool IsCompleted => CurrentStep >= MaxStep;

    /// <summary>The current race, or the last one once all are won.</summary>
    protected T ShownRace => races[Math.Min(CurrentStep, MaxStep - 1)];

    /// <summary>A ladder of one race is a place that the content never filled.</summary>
    public override bool CanRace() => MaxStep > 1 && isUnlocked && !IsCompleted;

    public override T GetCurrentRace()
    {
        if (IsCompleted)
        {
            Log.Warning($"[{GetType().Name}] Trying to get race over max: {CurrentStep}");
        }

        return ShownRace;
    }

    /// <summary>Goes one step up for a win in the current race; a win in another one changes nothing.</summary>
    public bool TryAdvance(RaceData won) => !IsCompleted && IsSameRace(won, races[CurrentStep]) && Advance();

    /// <summary>Goes one step up; false at the top.</summary>
    public bool Advance()
    {
        if (IsCompleted)
        {
            return false;
        }

        CurrentStep++;
        return true;
    }

    public override void ResetProgress() => CurrentStep = 0;

    public override string GetSaveString() => wonRaces.ToString(CultureInfo.InvariantCulture);

    public override void LoadFromString(string savedString) =>
        CurrentStep = int.Parse(savedString, NumberStyles.None, CultureInfo.InvariantCulture);

    protected sealed override RaceData GetRaceToShow() => ShownRace;

    /// <summary>Whether the race that was run, perhaps a copy, stands for the one in the ladder.</summary>
    protected abstract bool IsSameRace(RaceData run, T own);
}
