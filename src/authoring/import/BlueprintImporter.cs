/*
 * Turns the rows of one sheet into two tables of the game data, the blueprints and the lootboxes
 * for blank ones. Building a blueprint also writes its amount onto the matching car, so the cars
 * have to be loaded first.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.GoogleDriveAccess;

namespace VortaRun.Authoring.Import;

/// <summary>Fills the blueprints and what blank ones are exchanged for; both tables stand side by side in one sheet.</summary>
internal sealed class BlueprintImporter(ImportContext context)
{
    public void LoadBlueprintData(TSVData table)
    {
        context.Data.blueprints = [.. table.Where(row => row["blueprints_id"].Length > 0).Select(GetBlueprint)];
        // Reading stops at the first empty blank_place_id, so entries below a gap are left out,
        // while the blueprints may have gaps.
        context.Data.blankBlueprintLootboxes =
        [
            .. table.TakeWhile(row => row["blank_place_id"].Length > 0).Select(row => new BlankBlueprintLootboxData
            {
                placeId = row["blank_place_id"],
                lootboxId = row["blank_chest_id"],
                reqBlueprintCount = row.Int("blank_amount"),
            }),
        ];
        Log.Info(" = Loaded blueprints");
    }

    private BlueprintData GetBlueprint(TSVData.Row row)
    {
        var carId = row["blueprints_car_id"];
        var count = row.Int("blueprints_amount");
        if (context.FindCar(carId) is { } car)
        {
            // When several rows name the same car, the last one's amount stays.
            car.blueprintCount = count;
        }
        else
        {
            ImportContext.Fail($"Car {carId} doesnt exist for blueprint: {row["blueprints_id"]}");
        }
        return new BlueprintData { id = row.Int("blueprints_id"), invId = row["inv_id"], carId = carId };
    }
}
