/*
 * Orders twelve car pictures from one shared CarPreviewGenerator and lays them out as three rows
 * of four.
 */
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>Pictures of cars as screens ask for them, one car of each kind.</summary>
internal static class CarPictureSheet
{
    private static readonly string[] CarIds = ["11", "13", "20", "27", "35", "43", "50", "58", "66", "75", "88", "92"];

    public static void Show()
    {
        SamplePlayer.Create();
        MenuCamera.Create(Palette.Asphalt);
        var generator = CarPreviewStage.Build();
        var rows = CarIds.Chunk(4).Select(row => Ui.Row(16, [.. row.Select(id => Order(generator, id))]));
        Ui.Screen("car pictures", Ui.Column(16, [.. rows]));
    }

    private static Element Order(CarPreviewGenerator generator, string carId)
    {
        var picture = CarPicture.Create(280, 175);
        // The generator is set before Show asks for the picture, so the request already goes to
        // the shared one.
        picture.fetcher.generatorOverride = generator;
        // The colour follows from the id to vary the paints: car 75 gets 75 % 12 = 3.
        picture.Show(new CarDescriptor { id = carId, colorId = int.Parse(carId) % 12 });
        return Ui.Over(Ui.Round(16, Palette.Panel), picture).Sized(296, 200);
    }
}
