using System.Numerics;

namespace VortaRun.Engine;

/// <summary>The size of the game's picture; it stays that of the first frame, and a resized window scales the picture.</summary>
public static class Screen
{
    private static readonly PerRun<Vector2> CurrentSize = new(() => new(1280, 720));

    public static int Width => (int)CurrentSize.Value.X;

    public static int Height => (int)CurrentSize.Value.Y;

    public static float Aspect => CurrentSize.Value.X / CurrentSize.Value.Y;

    /// <summary>Called by the host before the first frame.</summary>
    public static void SetSize(int width, int height) => CurrentSize.Value = new(Math.Max(1, width), Math.Max(1, height));
}
