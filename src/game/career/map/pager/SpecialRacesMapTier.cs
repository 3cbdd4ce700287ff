using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>A page that has places only for the races beside the career.</summary>
public sealed class SpecialRacesMapTier : MapTier
{
    public override void CreateRaceItem(MapItem.Type type, RaceGroup group)
    {
        Log.Info($"creating race item of type: {type}, raceGroup: {group.DefaultNameId}");
        if (type is not (MapItem.Type.RaceModified or MapItem.Type.RaceDaily or MapItem.Type.RaceLimited or MapItem.Type.RaceMaster))
        {
            return;
        }

        base.CreateRaceItem(type, group);
        if (!group.isUnlocked)
        {
            Log.Warning($"race item of type: {type} is NOT unlocked (raceGroup.IsUnlocked: {group.isUnlocked})");
        }
    }
}
