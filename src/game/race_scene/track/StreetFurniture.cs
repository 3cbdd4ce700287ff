/*
 * Adds barriers, their lines of light and, where the look has them, street lamps to a stretch.
 * Barriers count from the beginning of the stretch, but lamps from the beginning of the track,
 * which is why AddLamps needs start to keep their spacing even across joins.
 */
using VortaRun.Engine;

namespace VortaRun.Game;

/// <summary>What every road has: barriers with a line of light along the edges, and street lamps.</summary>
internal static class StreetFurniture
{
    private const float Barrier = 5.9f;
    private static readonly ByteColor Metal = new(70, 76, 86), Pale = new(112, 118, 126), Dark = new(78, 84, 94);

    /// <param name="start">Where the stretch begins along the track; lamps stand at fixed places of the whole track.</param>
    public static void Add(Stretch stretch, MapLook look, float start)
    {
        for (int side = -1; side <= 1; side += 2)
        {
            for (float z = 0; z < stretch.Length; z += 11)
            {
                var color = (int)(z / 11) % 2 == 0 ? Pale : Dark;
                stretch.AddBox(new(side * Barrier, 0, z + 0.05f), new(side * (Barrier + 0.32f), 0.8f, z + 10.95f), color, 0.12f);
            }
            var edge = Color.Hex(side < 0 ? look.EdgeLeft : look.EdgeRight);
            // Left and right edge both use 0, so one column of the picture is drawn out along the
            // whole stretch. The strip lies 0.02 in front of the barrier, or the box would hide
            // it.
            stretch.AddFront((HouseFronts.Rail, 0, 0), side * (Barrier - 0.02f), 0, stretch.Length, 0.52f, 0.8f, Stretch.ToBytes(edge));
        }
        if (look.HasStreetLamps)
        {
            AddLamps(stretch, look, start);
        }
    }

    private static void AddLamps(Stretch stretch, MapLook look, float start)
    {
        const float Height = 7.2f;
        // Begins at the first multiple of the spacing at or after start: with start 50 and spacing
        // 22 that is 66, so z is 16. A lamp exactly at the end is left to the next stretch, which
        // keeps joins from getting two.
        for (float at = MathF.Ceiling(start / look.LampSpacing) * look.LampSpacing; at < start + stretch.Length; at += look.LampSpacing)
        {
            float z = at - start;
            for (int side = -1; side <= 1; side += 2)
            {
                stretch.AddBox(new(side * 7.3f, 0, z - 0.08f), new(side * 7.46f, Height + 0.15f, z + 0.08f), Metal, 0.4f);
                stretch.AddBox(new(side * 4.3f, Height + 0.08f, z - 0.05f), new(side * 7.4f, Height + 0.17f, z + 0.05f), Metal, 0.4f);
                var color = Color.Hex(side < 0 ? look.LampLeft : look.LampRight);
                stretch.AddLight(new(side * 4.2f, Height, z - 0.22f), new(side * 5.4f, Height + 0.07f, z + 0.22f), color, 9);
            }
        }
    }
}
