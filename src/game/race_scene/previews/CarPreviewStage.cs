/*
 * Assembles a camera, a spawn point and a light under one object and hands them to a
 * CarPreviewGenerator. Camera and light start disabled, because the generator draws single
 * pictures itself and switches the light on just for them.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Builds the stage on which pictures of cars are taken.</summary>
public static class CarPreviewStage
{
    /// <summary>Far below everything else in the menu.</summary>
    private const float StageHeight = -5000;

    private static readonly Vector3 CameraPlace = new(-4.9f, 1.5f, 7.4f);
    private static readonly Vector3 CameraTarget = new(0, 0.55f, 0);

    public static CarPreviewGenerator Build()
    {
        var stage = new SceneObject("CarPreviewGenerator");
        stage.Transform.Position = new Vector3(0, StageHeight, 0);
        // The generator copies this layer to each car, and the camera draws no other.
        var spawnPoint = new SceneObject("SpawnPoint", stage.Transform) { Layer = Layers.Showcase };
        var camera = new SceneObject("Camera", stage.Transform).AddComponent(new Camera
        {
            Enabled = false,
            LayerMask = Layers.Mask(Layers.Showcase),
            EventMask = 0,
            Near = 0.1f,
            Far = 50,
        });
        camera.Transform.LocalPosition = CameraPlace;
        // LookAt takes a point in the world, so the stage must already be in place: the target
        // lies at -5000 + 0.55 = -4999.45.
        camera.Transform.LookAt(stage.Transform.Position + CameraTarget);
        return stage.AddComponent(new CarPreviewGenerator
        {
            cam = camera,
            fieldOfView = 17.5f,
            spawnPoint = spawnPoint.Transform,
            dirLight = stage.AddComponent(new SceneEnvironment
            {
                Enabled = false,
                IsStudio = true,
                HasBackdrop = false,
                Wetness = 0,
                LampPower = 0.8f,
            }),
        });
    }
}
