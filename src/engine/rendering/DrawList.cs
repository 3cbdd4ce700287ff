using System.Numerics;

namespace VortaRun.Engine;

/// <summary>One renderer in the order of drawing, with the clip areas that hold for it.</summary>
public readonly record struct DrawItem(Renderer Renderer, bool IsTransparent, Rect? Clip, long Sorting, float Distance, int Place);

/// <summary>What a camera sees, in the order in which it is drawn; kept from frame to frame, it does not allocate.</summary>
public sealed class DrawList
{
    private readonly List<DrawItem> items = [];
    private Vector3 eye;
    private Vector3 forward;
    private int layers;

    public IReadOnlyList<DrawItem> Items => items;

    /// <summary>Collects everything the camera sees: opaque things, then transparent ones by layer, order, distance and scene order.</summary>
    public void Build(Camera camera)
    {
        items.Clear();
        eye = camera.Transform.Position;
        forward = camera.Transform.Forward;
        layers = camera.LayerMask;
        var world = GameEngine.World;
        for (var i = 0; i < world.RootCount; i++)
        {
            Visit(world.RootAt(i).Transform, null, null);
        }
        items.Sort(Compare);
    }

    private static int Compare(DrawItem a, DrawItem b)
    {
        if (a.IsTransparent != b.IsTransparent)
        {
            return a.IsTransparent ? 1 : -1;
        }
        // Near solid things hide the far ones, which then cost nothing; transparent ones must cover what is behind them.
        var order = a.IsTransparent ? a.Sorting.CompareTo(b.Sorting) : a.Distance.CompareTo(b.Distance);
        if (order == 0)
        {
            order = b.Distance.CompareTo(a.Distance);
        }
        return order != 0 ? order : a.Place.CompareTo(b.Place);
    }

    private static long SortingOf(int layer, int order) => ((long)layer << 32) + order;

    private void Visit(Transform place, (long Sorting, float Distance)? canvas, Rect? clip)
    {
        var item = place.Object;
        if (!item.IsActive || !item.IsAlive())
        {
            return;
        }
        var components = item.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Canvas { Enabled: true } found && found.IsAlive())
            {
                canvas = (SortingOf(found.SortingLayer, found.SortingOrder), DistanceOf(place));
            }
            else if (components[i] is ClipArea { Enabled: true } area && area.IsAlive())
            {
                clip = Clip(area, clip);
            }
        }
        if ((layers & (1 << item.Layer)) != 0)
        {
            for (var i = 0; i < components.Count; i++)
            {
                if (components[i] is Renderer { Enabled: true } renderer && renderer.IsAlive())
                {
                    Add(renderer, canvas, clip);
                }
            }
        }
        for (var i = 0; i < place.Children.Count; i++)
        {
            Visit(place.Children[i], canvas, clip);
        }
    }

    private void Add(Renderer renderer, (long Sorting, float Distance)? canvas, Rect? clip)
    {
        var (sorting, distance) = canvas
            ?? (SortingOf(renderer.SortingLayer, renderer.SortingOrder), DistanceOf(renderer.Transform));
        items.Add(new(renderer, renderer.ShownMaterial.Shader.IsTransparent, clip, sorting, distance, items.Count));
    }

    private float DistanceOf(Transform place) => Vector3.Dot(place.Position - eye, forward);

    private static Rect Clip(ClipArea area, Rect? outer)
    {
        var low = area.Transform.ToWorld(new(area.Area.X, area.Area.Y, 0));
        var high = area.Transform.ToWorld(new(area.Area.Right, area.Area.Top, 0));
        var world = Rect.Around(new(low.X, low.Y), new(high.X, high.Y));
        return outer?.Intersect(world) ?? world;
    }
}
