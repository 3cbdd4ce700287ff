/*
 * Writes map placement into race tiers that already exist in the context's data. LoadMapInfo takes
 * each row of the sheet, finds its tier and hands the row's picture, position and scale to Place,
 * which picks the target by the item's name. Race groups also become unlocked, while Versus, Event
 * and Mechanic set fields on the tier itself. The tiers must be filled beforehand, because a row
 * whose tier is missing stops the import.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Puts the race groups and the other places of a tier on its map.</summary>
internal sealed class MapImporter(ImportContext context)
{
    public void LoadMapInfo(TSVData table)
    {
        foreach (var row in table)
        {
            // The sheet counts tiers from 1, so tier 1 reads element 0; tier 0 gives index -1,
            // which yields null and throws just like a tier past the end.
            var tier = context.Data.raceTiers.ElementAtOrDefault(row.Int("tier") - 1)
                ?? throw new FormatException($"No races in the tier of line {row.Line}: {row["tier"]}");
            Place(tier, row["map_item"], row["pic_id"], new Vector2(row.Int("map_x"), row.Int("map_y")), row.Float("map_scale"));
        }
        Log.Info(" = Loaded mapinfo");
    }

    private static void Place(RaceTier tier, string item, string picture, Vector2 position, float scale)
    {
        switch (item)
        {
            case "Influence":
                PlaceGroup(tier.influenceRaceGroup);
                break;
            case "Zone":
                PlaceGroup(tier.zoneRaceGroup);
                break;
            case "Daily":
                PlaceGroup(tier.dailyRaceGroup);
                break;
            case "Restriction":
                PlaceGroup(tier.modifiedGroup);
                break;
            case "Limited":
                PlaceGroup(tier.limitedRaceGroup);
                break;
            case "Master":
                PlaceGroup(tier.masterRaceGroup);
                break;
            case "Boss":
                // Boss pictures come in their own size.
                scale = tier.bossRaceGroup.mapScale;
                // PlaceGroup captures the scale variable, so the assignment above must come first:
                // the group then gets its own scale back and the row's map_scale is dropped.
                PlaceGroup(tier.bossRaceGroup);
                break;
            case "Versus":
                (tier.versusPosition, tier.versusScale) = (position, scale);
                break;
            case "Event":
                (tier.gameEventPosition, tier.gameEventScale) = (position, scale);
                break;
            case "Mechanic":
                (tier.mechanicUnlocked, tier.mechanicPosition, tier.mechanicScale) = (true, position, scale);
                break;
        }

        void PlaceGroup<T>(RaceGroup<T> group)
            where T : RaceData, new()
        {
            group.mapPicId = picture;
            group.isUnlocked = true;
            group.mapPosition = position;
            group.mapScale = scale;
        }
    }
}
