/*
 * Photographs car models on a race road with off-screen cameras and lays the sprites out as a
 * table on one screen. Each exhibit calls Show with a map and a function that chooses the cars;
 * Show builds the road and leaves the photography to a Photographer component, whose start runs
 * the work. Photograph then spawns one car at a time at a fixed spot, draws it once into its own
 * texture and removes it. Road and cars are put on the Showcase layer, the only one those cameras
 * draw.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Studio;

/// <summary>Cars side by side on the road of a race, each seen from three sides.</summary>
internal static class CarSheet
{
    /// <summary>
    /// The standard row: Show scales the picture size by this number over the row's own count, so
    /// it also fixes the total width of the other rows.
    /// </summary>
    private const int CarsPerRow = 5;
    private const int CarsNearPerRow = 3;
    private const float PictureWidth = 268;
    private const float PictureHeight = 124;

    /// <summary>A model of each maker, from the tier in which it is at home.</summary>
    private static readonly string[] MakersCars = ["1", "2", "4", "17", "31", "35", "42", "43", "53", "58"];

    /// <summary>Cars for which there are kits, dressed by somebody with taste and money.</summary>
    private static readonly CarDescriptor[] Dressed =
    [
        new() { id = "20", colorId = 7, decalId = "2", decalColorId = 1, neonColorId = 1, partGroupId = "street" },
        new() { id = "24", colorId = 1, decalId = "3", decalColorId = 0, neonColorId = 3, partGroupId = "wide" },
        new() { id = "28", colorId = 6, decalId = "6", decalColorId = 0, neonColorId = 4, partGroupId = "track" },
        new() { id = "31", colorId = 0, decalId = "13", decalColorId = 3, neonColorId = 8, partGroupId = "wide" },
        new() { id = "36", colorId = 2, decalId = "8", decalColorId = 2, neonColorId = 5, partGroupId = "street" },
        new() { id = "39", colorId = 9, decalId = "10", decalColorId = 10, neonColorId = 9, partGroupId = "wide" },
        new() { id = "40", colorId = 10, decalId = "15", decalColorId = 0, neonColorId = 4, partGroupId = "track" },
        new() { id = "42", colorId = 3, decalId = "16", decalColorId = 2, neonColorId = 6, partGroupId = "street" },
        new() { id = "46", colorId = 12, decalId = "22", decalColorId = 14, neonColorId = 8, partGroupId = "wide" },
        new() { id = "48", colorId = 16, decalId = "30", decalColorId = 1, neonColorId = 11, partGroupId = "track" },
    ];

    /// <summary>Where the camera stands and what it looks at, seen from a car's middle, and how wide it sees.</summary>
    private static readonly (Vector3 Place, Vector3 Target, float FieldOfView)[] Views =
    [
        (new(-1.5f, 1.5f, -7.2f), new(0, 0.52f, 0), 21),
        (new(-4.6f, 1.25f, 6.4f), new(0, 0.5f, 0.1f), 21),
        (new(-7.6f, 0.95f, 0), new(0, 0.55f, 0), 23),
    ];

    /// <summary>
    /// Gallery reads this list before it starts the engine, so whatever needs game data stays
    /// inside the lambdas and runs only when the exhibit is built. The ten makers' cars in chunks
    /// of three give cars-near-1 to cars-near-4, the last with a single car.
    /// </summary>
    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
    [
        .. Enumerable.Range(1, MapScenes.Count).Select(map => ($"cars-paints-{map}", (Action)(() => ShowPaints(map)))),
        ("cars-makers", () => Show(1, () => MakersCars.Select(AsBuilt))),
        ("cars-dressed", () => Show(1, () => Dressed)),
        .. MakersCars.Chunk(CarsNearPerRow).Select((cars, i) => ($"cars-near-{i + 1}", (Action)(() => ShowNear(cars)))),
        .. Enumerable.Range(1, RaceTier.Count).Select(tier => ($"cars-tier-{tier}", (Action)(() => Show(tier, () => CarsOfTier(tier))))),
        ("cars-bosses", () => Show(5, () => GameData.instance.cars.Where(car => car.bossNumber > 0).Select(car => AsBuilt(car.id)))),
        ("cars-trucks", () => Show(5, () => MonsterOffersManager.monsterCarIds.Select(AsBuilt), size: 1.5f)),
    ];

    /// <summary>Puts a car on the road as it leaves the works.</summary>
    public static CarModel Place(string carId, Vector3 place) => Place(AsBuilt(carId), place);

    /// <summary>
    /// Takes the first of the car's listed colours, so the id must be known and the list must not
    /// be empty.
    /// </summary>
    private static CarDescriptor AsBuilt(string carId) =>
        new() { id = carId, colorId = CarManager.Instance.GetCar(carId)!.colorIds[0], neonColorId = CarCatalogue.NoNeonColorId };

    /// <summary>
    /// The look names the car, the car names the model to spawn, and the car's tier goes onto the
    /// plate. An unknown id or model fails here.
    /// </summary>
    private static CarModel Place(CarDescriptor look, Vector3 place)
    {
        var car = CarManager.Instance.GetCar(look.id)!;
        var model = CarModel.Spawn(car.modelId)!;
        model.Setup(look);
        model.SetPlate(car.tier);
        model.Transform.Position = place;
        return model;
    }

    /// <summary>
    /// Stops at ten cars, two rows' worth; further cars of the tier are left out.
    /// </summary>
    private static IEnumerable<CarDescriptor> CarsOfTier(int tier) =>
        GameData.instance.cars.Where(car => car.tier == tier).Take(2 * CarsPerRow).Select(car => AsBuilt(car.id));

    /// <summary>A few cars, large and with their lamps on.</summary>
    private static void ShowNear(IEnumerable<string> cars) =>
        Show(1, () => cars.Select(AsBuilt), size: 0.76f, carsPerRow: CarsNearPerRow, prepare: static model => model.ForceFlaresVisible());

    /// <summary>One car in twenty paints, as it races on a map.</summary>
    private static void ShowPaints(int mapTier) => Show(
        mapTier,
        () => Enumerable.Range(0, 20).Select(static paint => new CarDescriptor { id = "35", colorId = paint, neonColorId = CarCatalogue.NoNeonColorId }),
        carsPerRow: 10,
        prepare: model => model.SetForRace(mapTier));

    /// <param name="size">How much larger the cars are than ordinary ones.</param>
    private static void Show(
        int mapTier, Func<IEnumerable<CarDescriptor>> choose, float size = 1, int carsPerRow = CarsPerRow, Action<CarModel>? prepare = null)
    {
        // Keeps the pictures of a full row at 5 * 268 = 1340 wide in total, whatever the count:
        // three cars get about 447 by 207 each, ten cars get 134 by 62.
        var picture = new Vector2(PictureWidth, PictureHeight) * CarsPerRow / carsPerRow;
        MenuCamera.Create(Palette.Asphalt);
        // The cameras in Photograph draw only this layer, so without it the cars would stand on
        // nothing.
        TrackSheet.OpenRoad(mapTier).SetLayerInSubtree(Layers.Showcase);
        new SceneObject("Photographer").AddComponent(new Photographer
        {
            Work = () =>
            {
                // Each chunk of cars gives three rows, one for each view, so a car is spawned and
                // photographed three times. Place and target are multiplied by size while the
                // angle stays: at 0.76 the camera moves in from 7.2 to about 5.5 behind the car
                // and the car looks larger; at 1.5 it backs off to 10.8 for the trucks.
                var rows = choose().Chunk(carsPerRow).SelectMany(cars => Views.Select(view => Ui.Row(4, [.. cars.Select(look =>
                    Ui.Picture(Photograph(look, (view.Place * size, view.Target * size, view.FieldOfView), picture, prepare), picture.X, picture.Y))])));
                // The rows are a lazy query, so the photographs are taken here, while the list for
                // the column is filled.
                Ui.Screen("cars", Ui.Column(4, [.. rows]));
            },
        });
    }

    private static Sprite Photograph(
        CarDescriptor look, (Vector3 Place, Vector3 Target, float FieldOfView) view, Vector2 size, Action<CarModel>? prepare)
    {
        // Every car stands on this same spot, so the road behind it matches from picture to
        // picture.
        var model = Place(look, new(2.1f, 0, 24));
        prepare?.Invoke(model);
        // Comes after prepare, so that parts which prepare may add to the model get the layer too.
        model.Object.SetLayerInSubtree(Layers.Showcase);
        // Twice the size on screen, for sharper edges: 268 by 124 is drawn at 536 by 248.
        // Fractions are cut off by the cast.
        var picture = new RenderTexture((int)(size.X * 2), (int)(size.Y * 2), look.id!);
        var camera = new SceneObject("Camera").AddComponent(new Camera
        {
            Target = picture,
            LayerMask = Layers.Mask(Layers.Showcase),
            FieldOfView = view.FieldOfView,
            Enabled = false,
        });
        // View offsets count from the car's position. The camera has to be in place before LookAt,
        // as its direction depends on where it stands.
        camera.Transform.Position = model.Transform.Position + view.Place;
        camera.Transform.LookAt(model.Transform.Position + view.Target);
        // The camera is not enabled, so this call is what fills the texture; the model must still
        // be there and visible.
        camera.DrawNow();
        model.Object.Destroy();
        // The next car is put on the same spot within the same run of work, so this one has to be
        // out of sight at once, whenever its destruction takes effect.
        model.Object.SetActive(false);
        return new Sprite(picture);
    }

    /// <summary>Takes the pictures once the road lies there.</summary>
    private sealed class Photographer : Component
    {
        public required Action Work { get; init; }

        /// <summary>
        /// Waiting for the component's start, instead of working straight away in Show, lets the
        /// road be set up first.
        /// </summary>
        protected override void OnStarted() => Work();
    }
}
