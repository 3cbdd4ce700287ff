/*
 * Builds a ring and a padlock out of plain boxes and hangs them under one parent object on the
 * stage. Build returns that parent switched off, so the caller decides when it is seen, and both
 * parts appear together. Placement and Color are set before the boxes they are meant for, so the
 * order of the lines matters.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The place of a car that is still a secret: a ring of light on the floor, and a padlock in its middle.</summary>
internal static class ClosedStand
{
    private static readonly Material Light = new(Shader.Light, "Ring of light");
    private static readonly Material Steel = new(Shader.Solid, "Padlock");

    public static SceneObject Build(Transform stage)
    {
        var stand = new SceneObject("Closed stand", stage);
        Add(stand, BuildRing(), Light);
        Add(stand, BuildPadlock(), Steel);
        stand.SetActive(false);
        return stand;
    }

    private static void Add(SceneObject stand, MeshBuilder builder, Material material) =>
        new SceneObject(material.Name, stand.Transform).AddComponent(new MeshRenderer { Mesh = builder.Build(material.Name), SharedMaterial = material });

    private static MeshBuilder BuildRing()
    {
        const int Pieces = 72;
        const float Radius = 2.3f, Width = 0.05f;
        var ring = new MeshBuilder { Color = new ByteColor(186, 214, 255), TexturePoint = new Vector2(1.5f, 0) };
        // Half of one piece's share of the outer circle: 2.3 * π / 72 is about 0.1, so 72 boxes
        // 0.2 wide, each turned 5 degrees further, close the ring.
        var half = Radius * MathF.PI / Pieces;
        for (var i = 0; i < Pieces; i++)
        {
            ring.Placement = Matrix4x4.CreateRotationY(i * MathF.Tau / Pieces);
            ring.AddBox(new(-half, 0.01f, Radius - Width), new(half, 0.03f, Radius));
        }
        return ring;
    }

    private static MeshBuilder BuildPadlock()
    {
        const int Pieces = 14;
        const float Foot = 0.35f, Top = 0.95f, Radius = 0.24f, Thickness = 0.05f;
        var padlock = new MeshBuilder { Color = new ByteColor(150, 160, 172), TexturePoint = new Vector2(0.5f, 0) };
        var upright = Matrix4x4.CreateRotationY(float.DegreesToRadians(90 + ShowcaseStage.HallTurn));
        padlock.Placement = upright;
        padlock.AddBox(new(-0.4f, Foot, -0.13f), new(0.4f, Top, 0.13f));
        foreach (var side in new[] { -Radius, Radius })
        {
            padlock.AddBox(new(side - Thickness, Top, -Thickness), new(side + Thickness, Top + 0.16f, Thickness));
        }
        var half = (Radius + Thickness) * MathF.PI / Pieces / 2;
        for (var i = 0; i < Pieces; i++)
        {
            // The product applies from left to right: tilt the piece, lift it to the top of the
            // legs, then turn it with the body. The tilt runs from about -83.6 to 83.6 degrees, a
            // half circle from leg to leg.
            padlock.Placement = Matrix4x4.CreateRotationZ(((i + 0.5f) / Pieces - 0.5f) * MathF.PI) * Matrix4x4.CreateTranslation(0, Top + 0.16f, 0) * upright;
            padlock.AddBox(new(-half, Radius - Thickness, -Thickness), new(half, Radius + Thickness, Thickness));
        }
        // The loop leaves the last piece's placement behind, so the body's is put back first. The
        // dark slot stands out 0.005 beyond the body, front and back, or it would be hidden.
        padlock.Placement = upright;
        padlock.Color = new ByteColor(10, 12, 16);
        padlock.AddBox(new(-0.06f, Foot + 0.2f, -0.135f), new(0.06f, Foot + 0.42f, 0.135f));
        return padlock;
    }
}
