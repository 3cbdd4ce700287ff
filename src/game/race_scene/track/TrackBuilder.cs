using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>Builds the road of a map, from behind the start to beyond the finish, with everything that stands beside it.</summary>
public sealed class TrackBuilder(MapLook look)
{
    private const float StretchLength = 110;
    private const float BehindStart = -110;
    private const float BeyondFinish = 440;
    private const float RoadHalfWidth = 60;

    /// <param name="finish">Place of the finish line along z, in metres from the start.</param>
    public SceneObject Build(float finish, Transform? parent = null)
    {
        var track = new SceneObject("Track", parent);
        track.AddComponent(look.CreateEnvironment());
        AddRoad(track.Transform, finish);
        var materials = new TrackMaterials();
        int count = (int)MathF.Ceiling((finish + BeyondFinish - BehindStart) / StretchLength);
        for (int i = 0; i < count; i++)
        {
            var stretch = new Stretch(i, StretchLength);
            StreetFurniture.Add(stretch, look, BehindStart + i * StretchLength);
            SceneryOf(look.Scenery).Invoke(stretch);
            var place = new SceneObject($"Stretch {i + 1}", track.Transform).Transform;
            place.LocalPosition = new(0, 0, BehindStart + i * StretchLength);
            stretch.AddTo(place, materials);
        }
        return track;
    }

    private static Action<Stretch> SceneryOf(Scenery scenery) => scenery switch
    {
        _ => CityScenery.AddTowers,
    };

    private static void AddRoad(Transform track, float finish)
    {
        var material = new Material(Shader.Road, "Road");
        material.Set("_Finish", finish);
        // Short pieces, because light and reflections are worked out between their corners.
        var builder = new MeshBuilder();
        for (float z = BehindStart; z < finish + BeyondFinish; z += 22)
        {
            builder.AddQuad(
                new(-RoadHalfWidth, 0, z), new(-RoadHalfWidth, 0, z + 22), new(RoadHalfWidth, 0, z + 22), new(RoadHalfWidth, 0, z));
        }
        new SceneObject("Road", track).AddComponent(new MeshRenderer { Mesh = builder.Build("Road"), SharedMaterial = material });
    }
}
