using System.Numerics;

namespace VortaRun.Rules;

/// <summary>The daily races; only the first tier's group holds any.</summary>
public sealed class DailyRaceGroup : RaceGroup<DailyRaceData>
{
    public DailyRaceGroup()
    {
        mapPosition = new Vector2(-200, -50);
    }

    /// <summary>Days since the present chain of races began.</summary>
    public int CurrentStep => DailyManager.Instance.DaysFromStart;

    public int MaxStep => DailyManager.Instance.races.Length;

    public override string DefaultNameId => "map_label_daily";

    public override string DefaultDescriptionId => "map_desc_daily";

    public override DailyRaceData GetCurrentRace() => DailyManager.Instance.GetCurrentRace();

    public override bool CanRace() => isUnlocked && DailyManager.Instance.CanRace;

    public void RaceFinished(bool won) => DailyManager.Instance.RaceFinished(won);
}
