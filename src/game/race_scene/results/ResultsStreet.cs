using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>Builds the stage of the results: a low camera behind the line, and places for two cars.</summary>
internal static class ResultsStreet
{
    /// <summary>The street is drawn before everything flat.</summary>
    private const float CameraDepth = -10;

    /// <summary>Metres behind the finish line.</summary>
    private const float Behind = 14;

    private static readonly Vector3 FirstPlace = new(0.6f, 0, Behind);
    private static readonly Vector3 AsidePlace = new(-3.4f, 0, Behind - 3);

    // On a narrow screen figures stand to the left of the player's car.
    private static Vector3 SecondPlace => ScreenLayout.IsWide ? new(0.9f, 0, Behind - 8.5f) : AsidePlace;

    public static ResultsCarAnim Build()
    {
        var stage = new SceneObject("ResultsStreet");
        stage.SetActive(false);
        var (player, opponent) = (new SceneObject("player", stage.Transform), new SceneObject("opponent", stage.Transform));
        var (braking, braking2) = (GameSounds.Add(stage, "Sounds/braking1"), GameSounds.Add(stage, "Sounds/braking2"));
        foreach (var box in new[] { player, opponent })
        {
            box.AddComponent(new ResultsCarAnimCallback { brakingSound = braking, brakingSound2 = braking2 });
        }
        return stage.AddComponent(new ResultsCarAnim
        {
            cam = CreateCamera(stage.Transform),
            playerBox = player,
            opponentBox = opponent,
            playerWonVariants = [ArrivalClips.Create(1.4f, 2.4f, FirstPlace, SecondPlace), ArrivalClips.Create(1.7f, 2.1f, FirstPlace, SecondPlace)],
            opponentWonVariants = [ArrivalClips.Create(2.6f, 1.4f, SecondPlace, FirstPlace), ArrivalClips.Create(2.2f, 1.7f, SecondPlace, FirstPlace)],
            firstPosition = FirstPlace,
            secondPosition = SecondPlace,
        });
    }

    private static Camera CreateCamera(Transform stage)
    {
        var camera = new SceneObject("camera", stage).AddComponent(new Camera
        {
            Depth = CameraDepth,
            LayerMask = Layers.Mask(Layers.Showcase),
            EventMask = 0,
            Near = 0.1f,
            Far = 400,
        });
        camera.Transform.LocalPosition = new Vector3(4.6f, 0.95f, Behind + 5.4f);
        // On a narrow screen the car stands higher, above the buttons.
        camera.Transform.LookAt(new Vector3(2.1f, ScreenLayout.IsWide ? 0.85f : 0.5f, Behind));
        return camera;
    }
}
