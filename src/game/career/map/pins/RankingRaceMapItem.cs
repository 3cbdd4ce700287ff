/*
 * Writes the player's place into the pin's label before RaceMapItem sets up the rest.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The rivals of a tier, with the player's place among them.</summary>
public sealed class RankingRaceMapItem(MapItemParts parts) : RaceMapItem(parts)
{
    public new const string PrefabPath = "Prefabs/MapItems/RankingRaceMapItem";

    public required Label positionDisplay { get; init; }

    public static RankingRaceMapItem Create() => CreationHelper.SpawnLocal<RankingRaceMapItem>(PrefabPath, anchor: null)!;

    public override void Setup(RaceGroup group)
    {
        if (group is InfluenceRaceGroup rivals)
        {
            // Steps count upwards while places count down: with a MaxStep of 10, step 3 is 8th and
            // step 10 is 1st.
            positionDisplay.Text = LocalizationHelper.GetOrdinalString(rivals.MaxStep - rivals.CurrentStep + 1);
        }
        base.Setup(group);
    }
}
