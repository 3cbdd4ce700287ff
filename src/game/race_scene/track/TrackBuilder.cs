using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Builds the road of a map, from behind the start to beyond the finish, with everything that stands beside it.</summary>
public sealed class TrackBuilder(MapLook look)
{
    internal const float StretchLength = 110;
    private const float BehindStart = -110;
    private const float BeyondFinish = 440;

    /// <param name="finish">Place of the finish line along z, in metres from the start.</param>
    public SceneObject Build(float finish, Transform? parent = null)
    {
        var track = new SceneObject("Track", parent);
        track.AddComponent(look.CreateEnvironment());
        var road = BuildRoad();
        var asphalt = new Material(Shader.Road, "Road");
        asphalt.Set("_Finish", finish);
        var materials = track.AddComponent<GlobalMaterials>();
        int count = (int)MathF.Ceiling((finish + BeyondFinish - BehindStart) / StretchLength);
        for (int i = 0; i < count; i++)
        {
            var stretch = new Stretch(i, StretchLength, materials) { Finish = finish - BehindStart - (i * StretchLength) };
            StreetFurniture.Add(stretch, look, BehindStart + i * StretchLength);
            SceneryOf(look.Scenery).Invoke(stretch);
            var place = new SceneObject($"Stretch {i + 1}", track.Transform).Transform;
            place.LocalPosition = new(0, 0, BehindStart + i * StretchLength);
            stretch.AddTo(place);
            new SceneObject("Road", place).AddComponent(new MeshRenderer { Mesh = road, SharedMaterial = asphalt });
        }
        foreach (var part in track.GetComponentsInChildren<MeshRenderer>(includeInactive: true))
        {
            part.ShownMaterial.MainTexture?.DrawAhead();
        }
        return track;
    }

    private static Action<Stretch> SceneryOf(Scenery scenery) => scenery switch
    {
        Scenery.Factory => FactoryScenery.Add,
        Scenery.Blocks => BlockScenery.Add,
        Scenery.Highway => HighwayScenery.Add,
        Scenery.Lanterns => LanternScenery.Add,
        Scenery.Towers => TowerScenery.Add,
        _ => CarrierScenery.Add,
    };

    /// <summary>A piece of road with many corners near the middle, for which the light of the lamps is worked out.</summary>
    private static Mesh BuildRoad()
    {
        ReadOnlySpan<float> columns = [-60, -20, -12, -9, -7, -5.5f, -4, -2.5f, -1, 1, 2.5f, 4, 5.5f, 7, 9, 12, 20, 60];
        const int Rows = 40;
        var rows = new Vector3[columns.Length][];
        for (int column = 0; column < columns.Length; column++)
        {
            rows[column] = new Vector3[Rows + 1];
            for (int row = 0; row <= Rows; row++)
            {
                rows[column][row] = new(columns[column], 0, row * StretchLength / Rows);
            }
        }
        var builder = new MeshBuilder();
        builder.AddSurface(rows);
        return builder.Build("Road");
    }
}
