/*
 * Pairs scene names with actions that show two cars on each of six maps. OpenRoad creates the
 * player and builds the road, and StreetPicture uses it too; Show adds the cars and a camera
 * behind them. Map tiers count from 1, while Names and Cars count from 0 and must stay equally
 * long.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Simulation;

namespace VortaRun.Studio;

/// <summary>The six maps as a racer sees them on the way.</summary>
internal static class TrackSheet
{
    private const float Lane = 2.1f;
    private const float Way = 121;

    private static readonly string[] Names = ["factory", "blocks", "highway", "lanterns", "towers", "carrier"];

    private static readonly (string Player, string Opponent)[] Cars =
        [("1", "2"), ("17", "18"), ("35", "31"), ("43", "42"), ("58", "53"), ("59", "45")];

    public static IReadOnlyList<(string Name, Action Build)> All { get; } =
        [.. Names.Select((name, i) => ($"track-{i + 1}-{name}", (Action)(() => Show(i + 1))))];

    private static void Show(int mapTier)
    {
        OpenRoad(mapTier);
        // Tier 3, for example, takes index 2: car 35 for the player and 31 for the opponent.
        var (player, opponent) = Cars[mapTier - 1];
        CarSheet.Place(player, new(Lane, 0, Way)).SetForRace(mapTier);
        CarSheet.Place(opponent, new(-Lane, 0, Way + 5)).SetForRace(mapTier);
        var camera = new SceneObject("Camera").AddComponent(new Camera { FieldOfView = 44 });
        // Stands 10.8 behind the player's car, at 110.2 along the road, and looks at a point at
        // 135, so both cars are ahead of it.
        camera.Transform.Position = new(0.1f, 2.15f, Way - 10.8f);
        camera.Transform.LookAt(new(0, 1.1f, Way + 14));
    }

    /// <summary>Builds the road of a map for a player who has cars.</summary>
    public static SceneObject OpenRoad(int mapTier)
    {
        SamplePlayer.Create();
        var look = MapLook.ForTier(mapTier);
        var track = new TrackBuilder(look).Build(GameUtils.QuarterMileInMeters);
        track.AddComponent(look.CreateAttributes());
        return track;
    }
}
