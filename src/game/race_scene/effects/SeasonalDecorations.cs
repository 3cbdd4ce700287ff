/*
 * Sets rows of painted eggs on both sides of the road from the start to the finish. BuildPair
 * makes a single mesh that holds the eggs of both sides, and AddTo repeats it along the track with
 * one shared material. The EasterController sits on the parent of all the places.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>Builds the decorations of the season: painted eggs that glow along the road.</summary>
internal static class SeasonalDecorations
{
    private const float Distance = 33;
    private const float Aside = 6.06f;
    private const float OnBarrier = 0.8f;

    private static readonly Material Paint = new(Shader.Light, "Painted eggs");

    /// <summary>
    /// Outline of an egg lying along X: 0.56 long and 0.235 at its widest radius. The ends stop at
    /// 0.001, so they close almost to a point.
    /// </summary>
    private static readonly (float Radius, float X)[] Egg =
    [
        (0.001f, 0), (0.12f, 0.03f), (0.2f, 0.1f), (0.235f, 0.2f), (0.225f, 0.31f), (0.175f, 0.43f), (0.1f, 0.52f), (0.001f, 0.56f),
    ];

    private static readonly ByteColor[] Colors = [new(255, 120, 60), new(70, 190, 255), new(255, 210, 80), new(120, 230, 130)];

    public static EasterController AddTo(SceneObject track, float finish)
    {
        var decorations = new SceneObject("Seasonal decorations", track.Transform);
        var pair = BuildPair();
        // Starts half a distance in: a finish at 100 gives places at 16.5, 49.5 and 82.5. A finish
        // at 16.5 or less gives none.
        for (var z = Distance / 2; z < finish; z += Distance)
        {
            var place = new SceneObject("Eggs", decorations.Transform);
            place.Transform.LocalPosition = new Vector3(0, OnBarrier, z);
            place.AddComponent(new MeshRenderer { Mesh = pair, SharedMaterial = Paint });
        }
        return decorations.AddComponent<EasterController>();
    }

    private static Mesh BuildPair()
    {
        var builder = new MeshBuilder { TexturePoint = new Vector2(0.7f, 0) };
        for (var side = -1; side <= 1; side += 2)
        {
            for (var i = 0; i < Colors.Length; i++)
            {
                builder.Color = Colors[i];
                // The left matrix applies first: the egg is stood upright, then moved aside.
                // Swapped, the turn would swing the offset too. The four eggs stand at -0.8,
                // -0.25, 0.3 and 0.85 along the road.
                builder.Placement = Matrix4x4.CreateRotationZ(MathF.PI / 2) * Matrix4x4.CreateTranslation(side * Aside, 0, (i * 0.55f) - 0.8f);
                builder.AddLathe(Egg, 12);
            }
        }
        return builder.Build("Painted eggs");
    }
}
