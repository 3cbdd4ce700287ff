/*
 * Dresses a stretch of track as a ship's deck by handing boxes, lights and meshes to the Stretch
 * it is given. Add is the way in: it works along both sides, lets chance place the aircraft,
 * paints the marks and may raise a tower. The draws come one after another from stretch.Chance, so
 * adding or moving one changes what the later ones decide. Here x counts from the middle of the
 * road and z from the start of the stretch.
 */
using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>The Carrier: a steel deck in the open sea with deck lamps, parked aircraft and the ship's tower.</summary>
internal static class CarrierScenery
{
    private static readonly ByteColor Steel = new(112, 124, 134), Dark = new(52, 62, 72), Paint = new(178, 186, 190), Yellow = new(190, 150, 50);
    private static readonly Color Lamp = Color.Hex("BFE8FF");

    public static void Add(Stretch stretch)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            for (float z = 5.5f; z < stretch.Length; z += 11)
            {
                stretch.AddLight(new(side * 6.6f, 0.1f, z), new(side * 6.9f, 0.35f, z + 0.3f), Lamp, 6);
            }
            stretch.AddBox(new(side * 21, 0, 0), new(side * 21.3f, 1.1f, stretch.Length), Dark, 0.2f);
            // The last 10 stay free so that an aircraft ends inside the stretch: its nose, 7 ahead
            // and turned by 0.6, reaches about 5.8 beyond z.
            for (float z = 14; z < stretch.Length - 10; z += 27)
            {
                if (stretch.Chance.Value > 0.45f)
                {
                    AddAircraft(stretch, new(side * 13.5f, 0, z), side);
                }
            }
        }
        AddMarks(stretch);
        if (stretch.Chance.Value > 0.5f)
        {
            AddTower(stretch, 40);
        }
    }

    /// <summary>Lines painted on the deck, and a bar across it every now and then.</summary>
    private static void AddMarks(Stretch stretch)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            stretch.AddBox(new(side * 9.2f, 0, 0), new(side * 9.5f, 0.01f, stretch.Length), Paint, 0, 0.05f);
            for (float z = 3; z < stretch.Length; z += 5.5f)
            {
                stretch.AddBox(new(side * 19.4f, 0, z), new(side * 19.9f, 0.01f, z + 2.6f), Yellow, 0, 0.08f);
            }
        }
        for (float z = 20; z < stretch.Length; z += 44)
        {
            stretch.AddBox(new(-9, 0, z), new(-6.3f, 0.01f, z + 0.5f), Yellow, 0, 0.08f);
            stretch.AddBox(new(6.3f, 0, z), new(9, 0.01f, z + 0.5f), Yellow, 0, 0.08f);
        }
    }

    private static void AddAircraft(Stretch stretch, Vector3 place, int side)
    {
        // System.Numerics applies the left matrix first, so the aircraft turns about its own
        // origin and then moves; swapped, it would swing about the start of the stretch. The turn
        // points the nose away from the road and brings the near wing tip in to about 8, still
        // clear of the lamps at 6.9.
        var placement = Matrix4x4.CreateRotationY(side * 0.6f) * Matrix4x4.CreateTranslation(place);
        // Carries +x to +z. The lathe runs along x, so the second number of each pair becomes a
        // place along the aircraft, from the nose at 7 back to the rim at -5.4; starting at -4.7
        // leaves the tail hollow.
        var lengthwise = Matrix4x4.CreateRotationY(-MathF.PI / 2);
        stretch.AddSolid(lengthwise * Matrix4x4.CreateTranslation(0, 1.9f, 0) * placement, Steel, 0.25f, static builder =>
            builder.AddLathe([(0.01f, -4.7f), (0.45f, -4.8f), (0.52f, -5.4f), (0.8f, -4.4f), (0.85f, -1), (0.72f, 2.6f), (0.32f, 5.6f), (0.01f, 7)], 14));
        stretch.AddSolid(lengthwise * Matrix4x4.CreateTranslation(0, 2.45f, 2.9f) * placement, Dark, 0.9f, static builder =>
            builder.AddLathe([(0.01f, -1.6f), (0.36f, -0.7f), (0.4f, 0.2f), (0.24f, 1.1f), (0.01f, 1.6f)], 12));
        stretch.AddSolid(placement, Steel, 0.25f, static builder =>
        {
            // This side is the lambda's own and hides the parameter: an aircraft gets both halves,
            // while the parameter only turns it.
            for (int side = -1; side <= 1; side += 2)
            {
                // Wings and tail are swept back, the fins lean outwards.
                Vector3 wing = new(side * 0.7f, 1.85f, -3.4f), tail = new(side * 0.6f, 1.9f, -5.6f), fin = new(side * 0.6f, 2.3f, -5.3f);
                Both(builder, wing, wing + new Vector3(0, 0, 5), wing + new Vector3(side * 3.5f, 0.1f, 0.9f), wing + new Vector3(side * 3.5f, 0.1f, -0.2f));
                Both(builder, tail, tail + new Vector3(0, 0, 1.7f), tail + new Vector3(side * 1.7f, 0, 0.2f), tail + new Vector3(side * 1.7f, 0, -0.5f));
                Both(builder, fin, fin + new Vector3(0, 0, 2), fin + new Vector3(side * 0.7f, 2, 0.4f), fin + new Vector3(side * 0.7f, 2, -0.5f));
                builder.AddBox(new(side * 1.1f - 0.1f, 0, -2.1f), new(side * 1.1f + 0.1f, 1.7f, -1.9f));
            }
            builder.AddBox(new(-0.1f, 0, 3.4f), new(0.1f, 1.5f, 3.6f));
        });
        stretch.AddLit(placement, Color.Hex("FF4A3A"), 5, static builder => builder.AddBox(new(-4.3f, 1.9f, -3.1f), new(-4.15f, 2.05f, -2.7f)));
        stretch.AddLit(placement, Color.Hex("48DB8E"), 5, static builder => builder.AddBox(new(4.15f, 1.9f, -3.1f), new(4.3f, 2.05f, -2.7f)));
    }

    /// <summary>A thin plate that is seen from both sides.</summary>
    private static void Both(MeshBuilder builder, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        // Mirroring a plate by side reverses the order of its corners; as both orders are added,
        // callers need not care.
        builder.AddQuad(a, b, c, d);
        builder.AddQuad(d, c, b, a);
    }

    private static void AddTower(Stretch stretch, float z)
    {
        stretch.AddBox(new(14, 0, z), new(20, 10, z + 26), Steel, 0.15f);
        stretch.AddBox(new(14.6f, 10, z + 4), new(19.4f, 15, z + 19), Steel, 0.15f);
        stretch.AddLight(new(14.5f, 12.8f, z + 4.5f), new(14.6f, 13.4f, z + 18.5f), Lamp, 0.6f);
        stretch.AddLight(new(14.8f, 12.8f, z + 3.9f), new(19.2f, 13.4f, z + 4), Lamp, 0.6f);
        for (int deck = 0; deck < 3; deck++)
        {
            // Each deck takes about six columns and one row of the 32 by 32 windows, starting 8
            // columns after the last (0.25 x 32). The wall hangs 0.05 before the tower so that
            // they do not share a plane.
            stretch.AddWall(HouseFronts.Windows, new(14.4f, 2 + (deck * 2.8f), z - 0.05f), new(19.6f, 2 + (deck * 2.8f), z - 0.05f), 1.4f, new(deck * 0.25f, 0.03f), new((deck * 0.25f) + 0.19f, 0.0625f), Steel);
        }
        stretch.AddBox(new(16.8f, 15, z + 9), new(17.2f, 25, z + 9.4f), Dark, 0.2f);
        stretch.AddBox(new(15, 20, z + 9.1f), new(19, 20.3f, z + 9.3f), Dark, 0.2f);
        stretch.AddLight(new(16.8f, 25, z + 9), new(17.2f, 25.4f, z + 9.4f), Color.Hex("FF4A3A"), 5);
    }
}
