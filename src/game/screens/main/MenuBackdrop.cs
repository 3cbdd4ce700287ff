using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The street at night behind the main screen, with the player's car in the light of its lamps.</summary>
public sealed class MenuBackdrop : Component
{
    /// <summary>So far behind the camera that the street is short and its finish is never seen.</summary>
    private const float Finish = -210;

    /// <summary>Metres for one unit of the sign's drawing.</summary>
    private const float SignUnit = 0.067f;

    /// <summary>How thick the tubes of the sign are, and those of the name below it.</summary>
    private const float LogoWidth = 0.11f;

    private const float NameWidth = 0.055f;

    private static readonly Material NeonLight = new(Shader.Light, "Neon light");
    private static readonly Material BoardMetal = new(Shader.Solid, "Board");

    /// <summary>Beside the roof and between two lamps: nothing is to outshine the car.</summary>
    private static readonly Vector3 SignPlace = new(-6.6f, 4.5f, 35.3f);

    private static readonly Vector3 CarPlace = new(-1.2f, 0, 12);
    private static readonly Vector3 CarAngles = new(0, 112, 0);
    private static readonly Vector3 CameraPlace = new(1.7f, 1.35f, 4.1f);

    /// <summary>On a narrow screen the car stands lower, below what is written beside it.</summary>
    private static Vector3 CameraAngles => new(ScreenLayout.IsWide ? 3.5f : 0.5f, -22, 0);

    public required StillPicture Picture { get; init; }

    private SceneObject? street;
    private int streetTier;
    private CarModel? car;
    private CarDescriptor? carLook;

    public static MenuBackdrop Build()
    {
        var root = new SceneObject("Backdrop");
        var camera = new SceneObject("Camera", root.Transform).AddComponent(new Camera
        {
            LayerMask = Layers.Mask(Layers.Showcase),
            EventMask = 0,
            Near = 0.1f,
            Far = 400,
            FieldOfView = ScreenLayout.IsWide ? 37 : 45,
        });
        (camera.Transform.LocalPosition, camera.Transform.LocalEulerAngles) = (CameraPlace, CameraAngles);
        var picture = root.AddComponent(new StillPicture { Camera = camera });
        AddNeonSign(root).changed = picture.Invalidate;
        root.SetActive(false);
        return root.AddComponent(new MenuBackdrop { Picture = picture });
    }

    /// <summary>Shows the street of the player's tier and the car as it looks now.</summary>
    public void Show()
    {
        ShowStreet(RaceManager.Instance.ClampedUnlockedTier);
        ShowCar(CarManager.Instance.CurrentPlayerCar);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    /// <summary>The sign of the game shines above the roadside, not all of its tubes in good order.</summary>
    private static MainPicFlasher AddNeonSign(SceneObject root)
    {
        var sign = new SceneObject("Neon sign", root.Transform).Transform;
        (sign.LocalPosition, sign.LocalEulerAngles) = (SignPlace, new Vector3(0, CameraAngles.Y, 0));
        AddBoard(sign);
        var (white, orange) = (new ByteColor(200, 226, 255), new ByteColor(255, 96, 16));
        var flasher = root.AddComponent(new MainPicFlasher
        {
            garageLight = AddTube(sign, white, LogoWidth, [[new(-9, 1), new(-13, 1), new(-22, 37)]]),
            windowLight = AddTube(sign, white, LogoWidth, [[new(-9, 1), new(-13, 37), new(-22, 37)]]),
            neonLights =
            [
                AddTube(sign, orange, LogoWidth, [[new(0, 1), new(-4, 1), new(10, 37)]]),
                AddTube(sign, orange, LogoWidth, [[new(0, 1), new(21, 37), new(10, 37)]]),
            ],
        });
        AddTube(sign, white, NameWidth, SpellName());
        flasher.StartGarage();
        flasher.StartWindows();
        flasher.StartNeons();
        return flasher;
    }

    /// <summary>The tubes hang before a dark board that stands on a post and has a line of light around it.</summary>
    private static void AddBoard(Transform sign)
    {
        const float Left = -30, Right = 29, Low = -13, High = 41, Rim = 0.05f;
        var (from, to) = (new Vector3(Left, Low, 0) * SignUnit, new Vector3(Right, High, 0) * SignUnit);
        var board = new MeshBuilder { Color = new ByteColor(26, 32, 40), TexturePoint = new Vector2(0.3f, 0) };
        board.AddBox(from + new Vector3(0, 0, 0.2f), to + new Vector3(0, 0, 0.45f));
        board.AddBox(new Vector3(-0.12f, -SignPlace.Y, 0.22f), new Vector3(0.12f, from.Y, 0.43f));
        var rim = new MeshBuilder { Color = new ByteColor(120, 150, 180), TexturePoint = new Vector2(0.5f, 0) };
        rim.AddBox(from + new Vector3(0, 0, 0.14f), new Vector3(to.X, from.Y + Rim, 0.2f));
        rim.AddBox(new Vector3(from.X, to.Y - Rim, 0.14f), to + new Vector3(0, 0, 0.2f));
        rim.AddBox(from + new Vector3(0, 0, 0.14f), new Vector3(from.X + Rim, to.Y, 0.2f));
        rim.AddBox(new Vector3(to.X - Rim, from.Y, 0.14f), to + new Vector3(0, 0, 0.2f));
        AddPart(sign, "Board", board, BoardMetal);
        AddPart(sign, "Rim", rim, NeonLight);
    }

    private static MeshRenderer AddPart(Transform sign, string name, MeshBuilder builder, Material material) =>
        new SceneObject(name, sign) { Layer = Layers.Showcase }.AddComponent(new MeshRenderer { Mesh = builder.Build(name), SharedMaterial = material });

    /// <summary>A tube bent along points of the sign, in the units of its drawing; it may go out and come in again.</summary>
    private static MeshRenderer AddTube(Transform sign, ByteColor color, float width, IEnumerable<Vector2[]> ways)
    {
        var half = width / 2;
        var builder = new MeshBuilder { Color = color, TexturePoint = new Vector2(1, 0) };
        foreach (var (from, to) in ways.SelectMany(way => way.Zip(way.Skip(1))))
        {
            var way = (to - from) * SignUnit;
            builder.Placement = Matrix4x4.CreateRotationZ(MathF.Atan2(-way.X, way.Y)) * Matrix4x4.CreateTranslation(new Vector3(from * SignUnit, 0));
            builder.AddBox(new Vector3(-half, -half, -half), new Vector3(half, way.Length() + half, half));
        }
        return AddPart(sign, "Tube", builder, NeonLight);
    }

    /// <summary>The ways of the tubes that spell the game's name below its sign.</summary>
    private static IEnumerable<Vector2[]> SpellName()
    {
        const float Step = 5.9f, Left = -26.1f, Low = -9;
        Vector2[][] v = [[new(0, 6), new(2, 0), new(4, 6)]];
        Vector2[][] o = [[new(0, 0), new(0, 6), new(4, 6), new(4, 0), new(0, 0)]];
        Vector2[][] r = [[new(0, 0), new(0, 6), new(4, 6), new(4, 3), new(0, 3), new(4, 0)]];
        Vector2[][] t = [[new(0, 6), new(4, 6)], [new(2, 6), new(2, 0)]];
        Vector2[][] a = [[new(0, 0), new(2, 6), new(4, 0)], [new(1, 2), new(3, 2)]];
        Vector2[][] u = [[new(0, 6), new(0, 0), new(4, 0), new(4, 6)]];
        Vector2[][] n = [[new(0, 0), new(0, 6), new(4, 0), new(4, 6)]];
        Vector2[][][] name = [v, o, r, t, a, [], r, u, n];
        return name.SelectMany((letter, place) => letter.Select(way => Array.ConvertAll(way, point => point + new Vector2(Left + (place * Step), Low))));
    }

    /// <summary>How far a street is moved, so that no sign or lit window stands behind the words.</summary>
    private static float PieceOfStreet(int tier) => tier switch { 1 => 44, 3 => 44, _ => 0 };

    private void ShowStreet(int tier)
    {
        if (street != null && streetTier == tier)
        {
            return;
        }
        street?.Destroy();
        streetTier = tier;
        street = new TrackBuilder(MapLook.ForTier(tier)).Build(Finish, Transform);
        street.Transform.LocalPosition = new Vector3(0, 0, PieceOfStreet(tier));
        street.SetLayerInSubtree(Layers.Showcase);
        Picture.Light = street.GetComponent<SceneEnvironment>()!;
        (Picture.Light.CarLight, Picture.Light.Shades) = (1, Shade.Behind(left: 560, right: 460, below: 230));
        Picture.Light.Enabled = false;
        Picture.Replace();
    }

    /// <summary>The pool that the head lamps throw on the wet ground, and that of the lamp under which the car stands.</summary>
    private static void AddLightOnRoad(CarModel car)
    {
        AddPool(car, ahead: 4.6f, new Vector2(5, 7), new Color(0.2f, 0.22f, 0.25f));
        AddPool(car, ahead: 0, new Vector2(7, 10), new Color(0.1f, 0.11f, 0.13f));
    }

    private static void AddPool(CarModel car, float ahead, Vector2 size, Color color)
    {
        var pool = new SceneObject("Light on the road", car.Transform).Transform;
        (pool.LocalPosition, pool.LocalEulerAngles) = (new Vector3(0, 0.03f, ahead), new Vector3(90, 0, 0));
        pool.Object.AddComponent(new SpriteRenderer(CarGlows.Drop) { Size = size, Color = color, SharedMaterial = CarGlows.Light });
    }

    private void ShowCar(PlayerCar? shown)
    {
        var look = shown?.GetDescriptor();
        if (look?.LooksLike(carLook) ?? car == null)
        {
            return;
        }
        Picture.Replace();
        car?.Object.Destroy();
        (car, carLook) = (shown == null ? null : CarModel.Spawn(shown.Data.modelId), look);
        if (car == null)
        {
            return;
        }
        car.Setup(look!);
        car.SetForMenu();
        car.SetPlate(shown!.Data.tier);
        car.ForceFlaresVisible();
        AddLightOnRoad(car);
        car.Transform.SetParent(Transform);
        (car.Transform.LocalPosition, car.Transform.LocalEulerAngles) = (CarPlace, CarAngles);
        car.Object.SetLayerInSubtree(Layers.Showcase);
    }
}
