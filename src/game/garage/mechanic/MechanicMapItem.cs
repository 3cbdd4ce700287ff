using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The mechanic on the map, with the number of boosted races that are left.</summary>
public sealed class MechanicMapItem(MapItemParts parts) : MapItem(parts)
{
    /// <summary>Shown while there are any.</summary>
    public required SceneObject raceGroup { get; init; }

    public required Label raceDisplay { get; init; }

    protected override void OnEnabled()
    {
        raceGroup.SetActive(AdRewards.MechanicRaces > 0);
        raceDisplay.Text = $"{AdRewards.MechanicRaces}";
    }
}
