using System.Numerics;

namespace VortaRun.Engine;

/// <summary>A component that is seen. It shows a shared material until its own is read or changed.</summary>
public abstract class Renderer : Component
{
    private Material? shared;
    private Material? own;
    private MaterialValues? overrides;

    /// <summary>Higher layers are drawn over lower ones; within a layer the order decides, then the distance.</summary>
    public int SortingLayer { get; set; }

    /// <summary>Which picture of baked light belongs to the renderer; kept for scenes that note it, and not drawn.</summary>
    public int LightmapIndex { get; set; } = -1;

    /// <summary>The renderer's part of that picture: its size, then its corner.</summary>
    public Vector4 LightmapScaleOffset { get; set; } = new(1, 1, 0, 0);

    public int SortingOrder { get; set; }

    /// <summary>The material as others show it too; setting it drops an own one.</summary>
    public Material SharedMaterial
    {
        get => shared ??= DefaultMaterial;
        set
        {
            shared = value;
            own = null;
        }
    }

    /// <summary>This renderer's own material: reading it makes a private copy, so that changes never reach others.</summary>
    public Material Material
    {
        get => own ??= SharedMaterial.Copy();
        set => own = value.Copy();
    }

    /// <summary>What is drawn, without making a copy.</summary>
    public Material ShownMaterial => own ?? SharedMaterial;

    /// <summary>Values that change this renderer only and leave its material shared.</summary>
    public MaterialValues PropertyBlock => overrides ??= new();

    /// <summary>The property block, if there is any value in it.</summary>
    public MaterialValues? Overrides => overrides is { IsEmpty: false } ? overrides : null;

    /// <summary>The box around the shape, in the object's own space.</summary>
    public abstract Bounds LocalBounds { get; }

    /// <summary>The box around the shape in the world.</summary>
    public Bounds Bounds
    {
        get
        {
            var local = LocalBounds;
            var (min, max) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
            for (var corner = 0; corner < 8; corner++)
            {
                var point = Transform.ToWorld(new(
                    (corner & 1) == 0 ? local.Min.X : local.Max.X,
                    (corner & 2) == 0 ? local.Min.Y : local.Max.Y,
                    (corner & 4) == 0 ? local.Min.Z : local.Max.Z));
                min = Vector3.Min(min, point);
                max = Vector3.Max(max, point);
            }
            return new(min, max);
        }
    }

    protected abstract Material DefaultMaterial { get; }

    /// <summary>Hands the shape to whoever draws.</summary>
    public abstract void Draw(IPainter painter);
}
