using System.Numerics;

namespace VortaRun.Game.Career;

/// <summary>The daily races; only the first tier's group holds any.</summary>
public sealed class DailyRaceGroup : RaceGroup<DailyRaceData>
{
    public DailyRaceGroup()
    {
        mapPosition = new Vector2(-200, -50);
    }

    public override string DefaultNameId => "map_label_daily";

    public override string DefaultDescriptionId => "map_desc_daily";
}
