using System.Numerics;
using VortaRun.Engine;
using VortaRun.Game.RaceScene.Track;
using VortaRun.Simulation;

namespace VortaRun.Game.RaceScene;

/// <summary>Builds a map scene: a road by night, two cars on it, and all that runs a race there.</summary>
internal static class MapScene
{
    private const float LaneMiddle = 2.1f;
    private const float QuarterMile = 0.25f;
    private const float HalfMile = 0.5f;

    public static void Build(int mapTier)
    {
        var player = CreateRacer("Player", LaneMiddle, isPlayer: true);
        var opponent = CreateRacer("Opponent", -LaneMiddle, isPlayer: false);
        var isHalfMile = Race.current?.raceData.distance == RaceDistance.Half;
        var look = MapLook.ForTier(mapTier);
        var track = new TrackBuilder(look).Build(isHalfMile ? GameUtils.HalfMileInMeters : GameUtils.QuarterMileInMeters);
        var ui = RaceHud.Build(look);
        var sounds = new SceneObject("Sounds", track.Transform);
        GameSounds.AddMapAmbience(sounds, mapTier);
        ui.control = new SceneObject("RaceControl").AddComponent(new RaceControl
        {
            quarterVariant = new(0, GameUtils.QuarterMileInMeters, QuarterMile),
            halfVariant = new(0, GameUtils.HalfMileInMeters, HalfMile),
            player = new() { car = player },
            opponent = new() { car = opponent },
            ui = ui,
            cameraControl = CreateCamera(player),
            weatherSystem = track.AddComponent<WeatherSystem>(),
            easterController = new SceneObject("Seasonal decorations", track.Transform).AddComponent<EasterController>(),
            startLine = new SceneObject("StartLine", track.Transform),
            finishLine = new SceneObject("FinishLine", track.Transform),
            evenEndingAudio = GameSounds.Add(sounds, "Sounds/even_ending"),
            unevenEndingAudio = GameSounds.Add(sounds, "Sounds/uneven_ending"),
        });
    }

    private static CarHolder CreateRacer(string name, float lane, bool isPlayer)
    {
        var racer = new SceneObject(name) { Tag = isPlayer ? "Player" : "" };
        racer.Transform.LocalPosition = new Vector3(lane, 0, 0);
        return racer.AddComponent(new CarHolder { isPlayer = isPlayer, loggingEnabled = true, carAudio = GameSounds.AddCarAudio(racer) });
    }

    private static RaceCameraControl CreateCamera(CarHolder player)
    {
        var camera = new SceneObject("RaceCamera").AddComponent(new Camera { IsMain = true, LayerMask = Layers.Mask(Layers.Default) });
        camera.Object.AddComponent<AudioListener>();
        camera.Object.AddComponent<SceneAudioListener>();
        return new SceneObject("RaceCameras").AddComponent(new RaceCameraControl { camera = camera, player = player });
    }
}
