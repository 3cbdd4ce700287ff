/*
 * Puts together a race scene for one map tier. Build makes the two racers first, because the
 * sounds, cameras, weather and finish show all hold on to them, then the track with its
 * surroundings, and last the RaceControl that ties everything together. The distance is read from
 * Race.current, so the race must be set before the scene is built.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Simulation;

namespace VortaRun.Game;

/// <summary>Builds a map scene: a road by night, two cars on it, and all that runs a race there.</summary>
public static class MapScene
{
    /// <summary>
    /// The player drives at x = 2.1 and the opponent at -2.1, so 4.2 lie between their middles.
    /// </summary>
    private const float LaneMiddle = 2.1f;
    private const float CarLength = 4.4f;
    private const int NarrowMap = 4;
    private const int DeckMap = 6;
    private const float QuarterMile = 0.25f;
    private const float HalfMile = 0.5f;

    public static void Build(int mapTier)
    {
        var player = CreateRacer("Player", LaneMiddle, isPlayer: true);
        var opponent = CreateRacer("Opponent", -LaneMiddle, isPlayer: false);
        // Without a current race the comparison is false, and the track gets the quarter mile.
        var isHalfMile = Race.current?.raceData.distance == RaceDistance.Half;
        var look = MapLook.ForTier(mapTier);
        var finish = isHalfMile ? GameUtils.HalfMileInMeters : GameUtils.QuarterMileInMeters;
        var track = new TrackBuilder(look).Build(finish);
        track.AddComponent(look.CreateAttributes());
        Trackside.AddTo(track, look, finish);
        var finishLine = new SceneObject("FinishLine", track.Transform);
        var ui = RaceHud.Build(look);
        var sounds = new SceneObject("Sounds", track.Transform);
        GameSounds.AddMapAmbience(sounds, mapTier);
        GameSounds.AddRoadNoise(player);
        // Only tiers 4 and 6 have the close passage.
        var cameras = new RaceCameraRig(player, opponent, finishLine.Transform).Build(hasClosePassage: mapTier is NarrowMap or DeckMap);
        // The HUD and the control refer to each other, so the HUD is built first and gets its
        // control here. Both distance variants are handed over, whichever one the track was built
        // for.
        ui.control = new SceneObject("RaceControl").AddComponent(new RaceControl
        {
            quarterVariant = new(0, GameUtils.QuarterMileInMeters, QuarterMile),
            halfVariant = new(0, GameUtils.HalfMileInMeters, HalfMile),
            player = new() { car = player },
            opponent = new() { car = opponent },
            ui = ui,
            cameraControl = cameras,
            weatherSystem = Precipitation.AddTo(track, player.Transform, isRaining: mapTier == NarrowMap),
            roadTextureSwapper = track.AddComponent(new RoadTextureSwapper { player = player, cameras = cameras }),
            easterController = SeasonalDecorations.AddTo(track, finish),
            startLine = new SceneObject("StartLine", track.Transform),
            finishLine = finishLine,
            finishShow = FinishShow.AddTo(finishLine, player, opponent),
            evenEndingAudio = GameSounds.Add(sounds, "Sounds/even_ending"),
            unevenEndingAudio = GameSounds.Add(sounds, "Sounds/uneven_ending"),
        });
    }

    private static CarHolder CreateRacer(string name, float lane, bool isPlayer)
    {
        var racer = new SceneObject(name) { Tag = isPlayer ? "Player" : "" };
        racer.Transform.LocalPosition = new Vector3(lane, 0, 0);
        // A racer's origin is at its front end and the car reaches backwards from it, so the
        // middle of the car is at z = -2.2.
        new SceneObject("FollowPoint", racer.Transform).Transform.LocalPosition = new Vector3(0, 0, -CarLength / 2);
        var trail = new SceneObject("Nitro trail", racer.Transform);
        // Ends up at z = -4.8, which is 0.4 behind the tail.
        trail.Transform.LocalPosition = new Vector3(0, 0.3f, -CarLength - 0.4f);
        // The opponent's tyres sound a little lower, at 0.92, so the two cars can be told apart.
        return racer.AddComponent(new CarHolder
        {
            isPlayer = isPlayer,
            loggingEnabled = true,
            carAudio = GameSounds.AddCarAudio(racer, tyrePitch: isPlayer ? 1 : 0.92f),
            nitroParticles = trail.AddComponent(CarEffects.CreateNitroTrail()),
        });
    }
}
