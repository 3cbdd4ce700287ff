using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Builds a stage: a dark hall with a polished floor, tubes of light overhead, and a camera on a pivot in its middle.</summary>
public static class ShowcaseStage
{
    /// <summary>The stage is drawn before everything flat.</summary>
    private const float CameraDepth = -10;

    private const float CameraDistance = 8.4f;
    private const float CameraHeight = 1.35f;
    private const float LookDown = 4.4f;

    /// <summary>The tilt at which the camera would touch the floor is never reached.</summary>
    private const float LowestTilt = 6;

    /// <summary>The first look goes along the hall, so that its lights lead away into the dark.</summary>
    internal const float HallTurn = -42;

    private static readonly Material Floor = new(Shader.Road, "Floor");
    private static readonly Material Tubes = new(Shader.Light, "Tubes");

    public static CarShowcase Build(string name)
    {
        var stage = new SceneObject(name);
        var surroundings = stage.AddComponent(new SceneEnvironment { IsStudio = true, Wetness = 1, LampPower = HallLights.Power });
        AddMesh(stage, "Floor", BuildFloor(), Floor);
        var spawnPoint = new SceneObject("SpawnPoint", stage.Transform).Transform;
        var showcase = stage.AddComponent(new CarShowcase
        {
            spawnPoint = spawnPoint,
            closedStand = ClosedStand.Build(stage.Transform),
            lights = stage.AddComponent(new HallLights { Surroundings = surroundings, Tubes = AddTubes(stage) }),
            cameraPivot = AddCamera(stage, "CustomizePivot", CameraDistance * 0.94f),
            cameraPivot2 = AddCamera(stage, "DealerPivot", CameraDistance),
            dealerSpawnEulers = new Vector3(0, 235 + HallTurn, 0),
            customizeSpawnEulers = new Vector3(0, 222 + HallTurn, 0),
            minCameraXRot = -15,
            maxCameraXRot = LowestTilt,
            rotationSpeedFactor = 250,
            rotationDrag = 0.95f,
        });
        stage.SetLayerInSubtree(Layers.Showcase);
        stage.SetActive(false);
        return showcase;
    }

    /// <summary>The angles of a camera on its pivot that shows the middle of the stage aside of the picture's middle.</summary>
    internal static Vector3 LookAt(float aside) => new(LookDown, 90 - aside, 0);

    private static Transform AddCamera(SceneObject stage, string name, float distance)
    {
        var pivot = new SceneObject(name, stage.Transform);
        var camera = new SceneObject("Camera", pivot.Transform);
        camera.Transform.LocalPosition = new Vector3(-distance, CameraHeight, 0);
        camera.Transform.LocalEulerAngles = LookAt(0);
        camera.AddComponent(new Camera { Depth = CameraDepth, LayerMask = Layers.Mask(Layers.Showcase), EventMask = 0, Near = 0.1f, Far = 120 });
        camera.AddComponent<ShowcaseLens>();
        pivot.Transform.LocalEulerAngles = new Vector3(0, HallTurn, 0);
        pivot.SetActive(false);
        return pivot.Transform;
    }

    private static MeshRenderer AddMesh(SceneObject stage, string name, Mesh mesh, Material material) =>
        new SceneObject(name, stage.Transform).AddComponent(new MeshRenderer { Mesh = mesh, SharedMaterial = material });

    private static Mesh BuildFloor()
    {
        const float Half = 40;
        var builder = new MeshBuilder();
        builder.AddQuad(new(-Half, 0, -Half), new(-Half, 0, Half), new(Half, 0, Half), new(Half, 0, -Half));
        return builder.Build("Floor");
    }

    /// <summary>Two rows of tubes run from end to end, cool on one side and warm on the other; those farthest from the car come first.</summary>
    private static MeshRenderer[] AddTubes(SceneObject stage)
    {
        const float Length = 3.4f, Height = 3.3f, Thickness = 0.06f;
        float[][] places = [[42.5f, 37.5f, 32.5f], [27.5f, 22.5f], [17.5f, 12.5f], [7.5f, 2.5f]];
        return Array.ConvertAll(places, group =>
        {
            var builder = new MeshBuilder { TexturePoint = new Vector2(2.6f, 0) };
            foreach (var (x, color) in new[] { (-10, new ByteColor(255, 214, 176)), (10, new ByteColor(186, 214, 255)) })
            {
                builder.Color = color;
                foreach (var z in group.SelectMany(static place => new[] { -place, place }))
                {
                    builder.AddBox(new(x - Thickness, Height, z - (Length / 2)), new(x + Thickness, Height + 0.05f, z + (Length / 2)));
                }
            }
            return AddMesh(stage, "Tubes", builder.Build("Tubes"), Tubes);
        });
    }
}
