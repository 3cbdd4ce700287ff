/*
 * Keeps a small 3D scene of street, car and light tubes on the showcase layer, seen by its own
 * camera through a StillPicture. Build creates the fixed part once and leaves it inactive. Show
 * then brings street and car up to date, replacing each only if its tier or look has changed, and
 * activates the scene. Since the picture is a still one, each change to what it shows has to be
 * followed or accompanied by a call to Invalidate.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.Career;
using VortaRun.Game.RaceScene;
using VortaRun.Game.RaceScene.Track;
using VortaRun.Game.RaceSim;

namespace VortaRun.Game.UI;

/// <summary>The street at night behind the main screen, with the player's car in the light of its lamps.</summary>
public sealed class MenuBackdrop : Component
{
    /// <summary>So far behind the camera that the street is short and its finish is never seen.</summary>
    private const float Finish = -210;

    /// <summary>
    /// One material for all tubes; their different colours are in the meshes.
    /// </summary>
    private static readonly Material NeonLight = new(Shader.Light, "Neon light");
    private static readonly Vector3 CarPlace = new(-1.2f, 0, 12);
    private static readonly Vector3 CarAngles = new(0, 112, 0);
    private static readonly Vector3 CameraPlace = new(1.7f, 1.35f, 4.1f);

    /// <summary>On a narrow screen the car stands lower, below what is written beside it.</summary>
    private static Vector3 CameraAngles => new(ScreenLayout.IsWide ? 3.5f : -3.6f, -22, 0);

    public required StillPicture Picture { get; init; }

    private SceneObject? street;
    private int streetTier;
    private CarModel? car;
    /// <summary>
    /// The save string of the car on show, or null when there is none.
    /// </summary>
    private string? carLook;

    public static MenuBackdrop Build()
    {
        var root = new SceneObject("Backdrop");
        // This camera sees only the showcase layer, so anything added to the scene must be put on
        // that layer to appear. The field of view and the angles depend on the screen's shape and
        // are read once, at this point.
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
        // Every flicker invalidates the picture; otherwise it would go on showing a tube in its
        // former state.
        AddNeonLights(root).changed = picture.Invalidate;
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

    /// <summary>Tubes of light stand beside the road, not all of them in good order.</summary>
    private static MainPicFlasher AddNeonLights(SceneObject root)
    {
        ByteColor[] colors = [new(255, 138, 30), new(111, 196, 255), new(255, 127, 174), new(111, 196, 255)];
        var lights = colors.Select((color, i) => AddTube(root, color, new Vector3(-8.4f, 0, 24 + (6 * i)))).ToArray();
        // The first tube follows the garage pattern, the second the window pattern and the rest
        // stutter as neons, so the order of the colours also decides which tube behaves how.
        var flasher = root.AddComponent(new MainPicFlasher { garageLight = lights[0], windowLight = lights[1], neonLights = lights[2..] });
        flasher.StartGarage();
        flasher.StartWindows();
        flasher.StartNeons();
        return flasher;
    }

    private static MeshRenderer AddTube(SceneObject root, ByteColor color, Vector3 foot)
    {
        const float Half = 0.05f;
        var builder = new MeshBuilder { Color = color, TexturePoint = new Vector2(2.4f, 0) };
        // The foot is the middle of the base: the tube is 0.1 thick and rises 3.6 from there.
        builder.AddBox(foot - new Vector3(Half, 0, Half), foot + new Vector3(Half, 3.6f, Half));
        var tube = new SceneObject("Neon light", root.Transform) { Layer = Layers.Showcase };
        return tube.AddComponent(new MeshRenderer { Mesh = builder.Build("Neon light"), SharedMaterial = NeonLight });
    }

    private void ShowStreet(int tier)
    {
        // The null check is needed because streetTier starts at 0, which alone could pass for a
        // street already built.
        if (street != null && streetTier == tier)
        {
            return;
        }
        street?.Destroy();
        streetTier = tier;
        street = new TrackBuilder(MapLook.ForTier(tier)).Build(Finish, Transform);
        street.SetLayerInSubtree(Layers.Showcase);
        Picture.Light = street.GetComponent<SceneEnvironment>()!;
        // The picture holds the street's environment as its light, while the component itself is
        // switched off.
        Picture.Light.Enabled = false;
        Picture.Invalidate();
    }

    private void ShowCar(PlayerCar? shown)
    {
        var look = shown?.GetSaveString();
        // Compares the whole save string, so any change recorded in it spawns the car anew. Before
        // the first car both sides are null if the player has none, and nothing happens.
        if (look == carLook)
        {
            return;
        }
        // Stands before the early return below, so the picture is also redrawn when a car goes
        // away and none replaces it.
        Picture.Invalidate();
        car?.Object.Destroy();
        (car, carLook) = (shown == null ? null : CarModel.Spawn(shown.Data.modelId), look);
        if (car == null)
        {
            return;
        }
        car.Setup(CarManager.Instance.GetColor(shown!.currentColorId), shown.currentDecalId);
        car.SetDecalColor(shown.currentDecalColorId);
        if (shown.areNeonsBought)
        {
            car.SetNeonColor(shown.currentNeonColorId);
        }
        car.SetForMenu();
        car.SetPlate(shown.Data.tier);
        car.Transform.SetParent(Transform);
        (car.Transform.LocalPosition, car.Transform.LocalEulerAngles) = (CarPlace, CarAngles);
        // Comes after the set-up calls, so that it covers the parts they may have added to the
        // car.
        car.Object.SetLayerInSubtree(Layers.Showcase);
    }
}
