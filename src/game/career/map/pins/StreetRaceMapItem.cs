using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The street races, with a star for each rank that the player's car can win.</summary>
public sealed class StreetRaceMapItem(MapItemParts parts) : RaceMapItem(parts)
{
    public new const string PrefabPath = "Prefabs/MapItems/StreetRaceMapItem";

    /// <summary>One for each rank.</summary>
    public required Picture[] stars { get; init; }

    public static StreetRaceMapItem Create() => CreationHelper.SpawnLocal<StreetRaceMapItem>(PrefabPath, anchor: null)!;

    public override void Refresh()
    {
        base.Refresh();
        if (raceGroup is ZoneRaceGroup streets)
        {
            SetStars(1 + (int)streets.GetHighestRank());
        }
    }

    public void SetStars(int count)
    {
        for (var i = 0; i < stars.Length; i++)
        {
            stars[i].Color = i < count ? Palette.Gold : Palette.Steel.WithAlpha(0.6f);
        }
    }
}
