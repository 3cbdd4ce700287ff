/*
 * Replaces many renderers by a few merged ones when the component starts. OnStarted gathers the
 * renderers of each group and sorts them by shared material; Combine copies each such set into one
 * mesh below this object and switches the originals off. Groups are not merged with each other.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Draws groups of objects that never move as one mesh for each of their materials.</summary>
public sealed class MeshCollector : Component
{
    public required List<ListData> go { get; init; }

    protected override void OnStarted()
    {
        foreach (var group in go)
        {
            foreach (var alike in group.go.SelectMany(item => item.GetComponentsInChildren<MeshRenderer>()).GroupBy(item => item.SharedMaterial))
            {
                Combine(alike.Key, [.. alike]);
            }
        }
    }

    private void Combine(Material material, MeshRenderer[] parts)
    {
        var builder = new MeshBuilder();
        Matrix4x4.Invert(Transform.WorldMatrix, out var toLocal);
        foreach (var part in parts)
        {
            var mesh = part.Mesh!;
            var first = builder.PointCount;
            // Takes points from the part's space through the world into this object's space,
            // because the merged mesh hangs below this object.
            builder.Placement = part.Transform.WorldMatrix * toLocal;
            for (var i = 0; i < mesh.Positions.Length; i++)
            {
                builder.Color = mesh.Colors[i];
                builder.AddPoint(mesh.Positions[i], mesh.Normals[i], mesh.TexturePoints[i]);
            }
            for (var i = 0; i < mesh.Triangles.Length; i += 3)
            {
                // Indices count from the first point of their own mesh: after a part with 4
                // points, the next part's 0, 1, 2 become 4, 5, 6.
                builder.AddTriangle(first + mesh.Triangles[i], first + mesh.Triangles[i + 1], first + mesh.Triangles[i + 2]);
            }
            part.Enabled = false;
        }
        new SceneObject(material.Name, Transform).AddComponent(new MeshRenderer { Mesh = builder.Build(material.Name), SharedMaterial = material });
    }

    /// <summary>Objects that belong together.</summary>
    public sealed record ListData(List<SceneObject> go);
}
