using System.Numerics;

namespace VortaRun.Game.Career;

/// <summary>One step of the career: a map with a race group of each kind.</summary>
public sealed class RaceTier
{
    public int tier = 1;
    public bool mechanicUnlocked = true;
    public InfluenceRaceGroup influenceRaceGroup = new();
    public ZoneRaceGroup zoneRaceGroup = new();
    public BossRaceGroup bossRaceGroup = new();
    public DailyRaceGroup dailyRaceGroup = new();
    public ModifiedRaceGroup modifiedGroup = new();
    public LimitedRaceGroup limitedRaceGroup = new();
    public MasterRaceGroup masterRaceGroup = new();
    public Vector2 mechanicPosition = new(-200, 100);
    public float mechanicScale = 1;
    public Vector2 versusPosition;
    public float versusScale;
    public Vector2 gameEventPosition;
    public float gameEventScale;

    /// <summary>Tells every race group which tier it belongs to.</summary>
    public void Setup(int tier)
    {
        influenceRaceGroup.Setup(tier);
        zoneRaceGroup.Setup(tier);
        bossRaceGroup.Setup(tier);
        dailyRaceGroup.Setup(tier);
        modifiedGroup.Setup(tier);
        limitedRaceGroup.Setup(tier);
        masterRaceGroup.Setup(tier);
    }
}
