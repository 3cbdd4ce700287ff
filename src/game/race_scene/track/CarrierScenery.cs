using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.RaceScene.Track;

/// <summary>The Carrier: a steel deck in the open sea with deck lamps, folded aircraft and the ship's tower.</summary>
internal static class CarrierScenery
{
    private static readonly ByteColor Steel = new(70, 80, 90), Dark = new(40, 48, 56);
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
            for (float z = 14; z < stretch.Length - 10; z += 27)
            {
                if (stretch.Chance.Value > 0.45f)
                {
                    AddAircraft(stretch, new(side * 13.5f, 0, z), side);
                }
            }
        }
        if (stretch.Chance.Value > 0.6f)
        {
            AddTower(stretch, 40);
        }
    }

    private static void AddAircraft(Stretch stretch, Vector3 place, int side)
    {
        var placement = Matrix4x4.CreateRotationY(side * 0.6f) * Matrix4x4.CreateTranslation(place);
        stretch.AddSolid(placement, Steel, 0.25f, static builder =>
        {
            builder.AddBox(new(-0.7f, 1.3f, -5), new(0.7f, 2.5f, 4));
            builder.AddQuad(new(-0.7f, 2.4f, 4), new(0, 1.6f, 7), new(0.7f, 2.4f, 4), new(0, 2.6f, 4));
            builder.AddBox(new(-2.3f, 1.7f, -3), new(2.3f, 1.85f, 1));
            // The outer wings are folded up, the fins lean outwards.
            builder.AddBox(new(-2.4f, 1.7f, -2.8f), new(-2.25f, 4.4f, 0.2f));
            builder.AddBox(new(2.25f, 1.7f, -2.8f), new(2.4f, 4.4f, 0.2f));
            builder.AddBox(new(-0.95f, 2.4f, -5.2f), new(-0.85f, 4.2f, -3.6f));
            builder.AddBox(new(0.85f, 2.4f, -5.2f), new(0.95f, 4.2f, -3.6f));
            builder.AddBox(new(-0.1f, 0, 2.4f), new(0.1f, 1.3f, 2.6f));
            builder.AddBox(new(-1.1f, 0, -2.1f), new(-0.9f, 1.3f, -1.9f));
            builder.AddBox(new(0.9f, 0, -2.1f), new(1.1f, 1.3f, -1.9f));
        });
    }

    private static void AddTower(Stretch stretch, float z)
    {
        stretch.AddBox(new(14, 0, z), new(20, 10, z + 26), Steel, 0.15f);
        stretch.AddBox(new(14.6f, 10, z + 4), new(19.4f, 15, z + 19), Steel, 0.15f);
        stretch.AddLight(new(14.5f, 12.6f, z + 4.5f), new(14.6f, 13.6f, z + 18.5f), Lamp, 1.2f);
        stretch.AddLight(new(14.8f, 12.6f, z + 3.9f), new(19.2f, 13.6f, z + 4), Lamp, 1.2f);
        stretch.AddBox(new(16.8f, 15, z + 9), new(17.2f, 25, z + 9.4f), Dark, 0.2f);
        stretch.AddBox(new(15, 20, z + 9.1f), new(19, 20.3f, z + 9.3f), Dark, 0.2f);
        stretch.AddLight(new(16.8f, 25, z + 9), new(17.2f, 25.4f, z + 9.4f), Color.Hex("FF4A3A"), 5);
    }
}
