/*
 * Lays snow along both edges of a track. AddTo builds one mesh and one material and hangs them
 * below each renderer that shows the road shader, so the pieces share the same banks. This fits
 * only pieces that run from z 0 to TrackBuilder.StretchLength in their own space.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The snow that ploughs have pushed against the barriers of a track.</summary>
internal static class SnowBanks
{
    private const int Rows = 40;

    /// <summary>Lays banks along each piece of road.</summary>
    public static void AddTo(SceneObject track)
    {
        var (bank, snow) = (Build(), new Material(Shader.Solid, "Snow"));
        // The array is complete before the loop adds children to the tree being searched.
        foreach (var road in track.GetComponentsInChildren<MeshRenderer>(includeInactive: true).Where(static part => part.ShownMaterial.Shader == Shader.Road).ToArray())
        {
            new SceneObject("Snow", road.Transform).AddComponent(new MeshRenderer { Mesh = bank, SharedMaterial = snow });
        }
    }

    private static Mesh Build()
    {
        ReadOnlySpan<(float X, float Height)> profile = [(4.75f, 0), (5.05f, 0.45f), (5.4f, 0.85f), (5.7f, 1), (5.95f, 0.95f)];
        var builder = new MeshBuilder { Color = new ByteColor(150, 160, 176), TexturePoint = new Vector2(0.05f, 0) };
        for (var side = -1; side <= 1; side += 2)
        {
            var columns = new Vector3[profile.Length][];
            for (var column = 0; column < profile.Length; column++)
            {
                // The left profile is read backwards, so x rises from column to column on both
                // sides and both surfaces face the same way.
                var (x, height) = profile[side < 0 ? profile.Length - 1 - column : column];
                columns[column] = new Vector3[Rows + 1];
                for (var row = 0; row <= Rows; row++)
                {
                    columns[column][row] = new Vector3(side * x, height * HeightAt(row, side), row * TrackBuilder.StretchLength / Rows);
                }
            }
            builder.AddSurface(columns);
        }
        return builder.Build("Snow banks");
    }

    /// <summary>Whole periods, so that the pieces join.</summary>
    private static float HeightAt(int row, int side)
    {
        var turn = row * MathF.Tau / Rows;
        // The waves add at most 0.18, so heights stay between 0.22 and 0.58. Side shifts two of
        // them, which makes the banks differ: row 0 gives about 0.50 right and 0.30 left.
        return 0.4f + (0.08f * MathF.Sin((turn * 3) + side)) + (0.06f * MathF.Sin(turn * 7)) + (0.04f * MathF.Sin((turn * 13) + side));
    }
}
