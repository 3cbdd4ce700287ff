using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Content;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Studio;

/// <summary>Cars side by side on the road of a race, each seen from three sides.</summary>
internal static class CarSheet
{
    private const int CarsPerRow = 5;
    private const int NoNeon = 7;
    private const float PictureWidth = 268;
    private const float PictureHeight = 124;

    /// <summary>A model of each maker, from the tier in which it is at home.</summary>
    private static readonly string[] MakersCars = ["1", "2", "18", "17", "31", "35", "42", "43", "53", "58"];

    /// <summary>Where the camera stands and what it looks at, seen from a car's middle, and how wide it sees.</summary>
    private static readonly (Vector3 Place, Vector3 Target, float FieldOfView)[] Views =
    [
        (new(-1.5f, 1.5f, -7.2f), new(0, 0.52f, 0), 21),
        (new(-4.6f, 1.25f, 6.4f), new(0, 0.5f, 0.1f), 21),
        (new(-7.6f, 0.95f, 0), new(0, 0.55f, 0), 23),
    ];

    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        ("cars-makers", () => Show(1, _ => MakersCars)),
        .. Enumerable.Range(1, 5).Select(tier => ($"cars-tier-{tier}", (Action)(() => Show(tier, CarsOfTier)))),
    ];

    private static string[] CarsOfTier(int tier) =>
        [.. GameData.instance.cars.Where(car => car.tier == tier).Take(2 * CarsPerRow).Select(car => car.id)];

    private static void Show(int mapTier, Func<int, string[]> choose)
    {
        MenuCamera.Create(Palette.Asphalt);
        TrackSheet.OpenRoad(mapTier).SetLayerInSubtree(Layers.Showcase);
        new SceneObject("Photographer").AddComponent(new Photographer
        {
            Work = () =>
            {
                var rows = choose(mapTier).Chunk(CarsPerRow).SelectMany(cars => Views.Select(
                    view => Ui.Row(4, [.. cars.Select(id => Ui.Picture(Photograph(id, view), PictureWidth, PictureHeight))])));
                Ui.Screen("cars", Ui.Column(4, [.. rows]));
            },
        });
    }

    /// <summary>Puts a car on the road as it leaves the works.</summary>
    public static CarModel Place(string carId, Vector3 place)
    {
        var car = CarManager.Instance.GetCar(carId)!;
        var model = CarModel.Spawn(car.modelId)!;
        model.Setup(new CarDescriptor { id = carId, colorId = car.colorIds[0], neonColorId = NoNeon });
        model.SetPlate(car.tier);
        model.Transform.Position = place;
        return model;
    }

    private static Sprite Photograph(string carId, (Vector3 Place, Vector3 Target, float FieldOfView) view)
    {
        var model = Place(carId, new(2.1f, 0, 24));
        model.Object.SetLayerInSubtree(Layers.Showcase);
        var picture = new RenderTexture((int)(PictureWidth * 2), (int)(PictureHeight * 2), carId);
        var camera = new SceneObject("Camera").AddComponent(new Camera
        {
            Target = picture,
            LayerMask = Layers.Mask(Layers.Showcase),
            FieldOfView = view.FieldOfView,
            Enabled = false,
        });
        camera.Transform.Position = model.Transform.Position + view.Place;
        camera.Transform.LookAt(model.Transform.Position + view.Target);
        camera.DrawNow();
        model.Object.Destroy();
        model.Object.SetActive(false);
        return new Sprite(picture);
    }

    /// <summary>Takes the pictures once the road lies there.</summary>
    private sealed class Photographer : Component
    {
        public required Action Work { get; init; }

        protected override void OnStarted() => Work();
    }
}
