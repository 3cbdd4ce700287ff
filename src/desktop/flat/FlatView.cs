using System.Numerics;
using Raylib_cs;
using VortaRun.Engine;

namespace VortaRun.Desktop;

/// <summary>Draws what a camera without perspective sees: menus, displays and whatever lies over a 3D scene.</summary>
internal sealed class FlatView(FlatPainter painter, FrostedGlass glass)
{
    // Shadows and glows of texts reach this far beyond them.
    private const float Margin = 24;

    private readonly DrawList list = new();

    /// <summary>During a rehearsal even what lies outside the picture is drawn, because it will come into it.</summary>
    public bool IsRehearsing { get; set; }

    /// <summary>Whether glass before this camera hides what all others see, and need not look at it again.</summary>
    public bool HidesOthers(Camera camera)
    {
        if (!glass.IsRemembering || !camera.IsOrthographic)
        {
            return false;
        }
        list.Build(camera);
        return FindKnownGlass(PictureOf(camera), seesAll: false) != null;
    }

    public void Draw(Camera camera, Rect area)
    {
        list.Build(camera);
        painter.Begin(new(camera, area.Height));
        var picture = PictureOf(camera);
        bool seesAll = IsRehearsing || !camera.IsOrthographic;
        Rect? clip = null;
        for (int i = FindKnownGlass(picture, seesAll) ?? 0; i < list.Items.Count; i++)
        {
            var item = list.Items[i];
            if (!seesAll && !IsSeen(item, picture))
            {
                continue;
            }
            if (item.Clip != clip)
            {
                painter.Flush();
                clip = item.Clip;
                SetClip(clip, camera, area);
            }
            item.Renderer.Draw(painter);
        }
        painter.Flush();
        Rlgl.DisableScissorTest();
    }

    // What is drawn for the first time takes long, and much of it waits beside the picture.
    private static bool IsSeen(in DrawItem item, Rect picture)
    {
        var seen = item.Clip?.Intersect(picture) ?? picture;
        var bounds = item.Renderer.Bounds;
        return bounds.Max.X + Margin > seen.X && bounds.Min.X - Margin < seen.Right
            && bounds.Max.Y + Margin > seen.Y && bounds.Min.Y - Margin < seen.Top;
    }

    private static Rect PictureOf(Camera camera)
    {
        var (low, high) = (camera.ViewportToWorld(Vector3.Zero), camera.ViewportToWorld(Vector3.One));
        return Rect.Around(new(low.X, low.Y), new(high.X, high.Y));
    }

    /// <summary>Finds the frosted glass that still knows how everything behind it looks.</summary>
    private int? FindKnownGlass(Rect picture, bool seesAll)
    {
        for (int i = list.Items.Count - 1; i >= 0; i--)
        {
            var item = list.Items[i];
            // Glass outside the picture belongs to another camera, which asks for itself.
            if (item.Renderer.ShownMaterial.Shader == Shader.FrostedGlass && (seesAll || IsSeen(item, picture)))
            {
                return glass.Remembers(item.Renderer) ? i : null;
            }
        }
        return null;
    }

    private static void SetClip(Rect? clip, Camera camera, Rect area)
    {
        if (clip is not { } part)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        var low = camera.WorldToViewport(new(part.X, part.Y, 0));
        var high = camera.WorldToViewport(new(part.Right, part.Top, 0));
        int x = (int)MathF.Round(area.X + low.X * area.Width), y = (int)MathF.Round(area.Y + low.Y * area.Height);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, (int)MathF.Round((high.X - low.X) * area.Width), (int)MathF.Round((high.Y - low.Y) * area.Height));
    }
}
