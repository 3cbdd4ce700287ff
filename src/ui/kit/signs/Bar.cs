using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>A track with parts of a bar on it; each part is as long as its x scale says, from 0 for nothing to 1 for the whole track.</summary>
public sealed class Bar : Element
{
    private readonly SpriteRenderer track = new();
    private readonly List<SpriteRenderer> parts = [];
    private Transform? lane;

    public float Radius { get; init; } = 100;

    public Color TrackColor { get; init; } = Color.White.WithAlpha(0.14f);

    /// <summary>Adds a part in a colour; a bar of several parts lays them end to end.</summary>
    public Transform AddPart(Color color)
    {
        lane ??= new SceneObject("lane", Transform).Transform;
        var part = new SceneObject("part", lane);
        var renderer = new SceneObject("fill", part.Transform).AddComponent(new SpriteRenderer { Color = color });
        renderer.Transform.LocalPosition = new Vector3(0.5f, 0, 0);
        parts.Add(renderer);
        return part.Transform;
    }

    /// <summary>Cuts a bar into segments: the gaps between them in the colour of what lies behind.</summary>
    internal static Sprite DrawGaps(float width, float height, int segments)
    {
        var gap = MathF.Min(3, 0.3f * width / segments);
        var pitch = (width + gap) / segments;
        return Art.Drawing($"gaps {width} {segments}", width, height, () => $"""
            <path fill="{Art.Hex(Palette.Night)}" fill-rule="evenodd" d="M0 0H{width}V{height}H0Z{string.Concat(Enumerable.Range(0, segments).Select(Hole))}"/>
            """);

        string Hole(int segment)
        {
            const float Round = 2;
            var (left, right) = (segment * pitch, ((segment + 1) * pitch) - gap);
            return $"M{left + Round} 0H{right - Round}Q{right} 0 {right} {Round}V{height - Round}Q{right} {height} {right - Round} {height}"
                + $"H{left + Round}Q{left} {height} {left} {height - Round}V{Round}Q{left} 0 {left + Round} 0Z";
        }
    }

    protected override void OnCreated()
    {
        track.Color = TrackColor;
        Object.AddComponent(track);
    }

    protected override Vector2 MeasureContent(Vector2 room) => Vector2.Zero;

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        var surface = Art.Round(MathF.Min(Radius, size.Y / 2));
        (track.Sprite, track.Size) = (surface, size);
        if (lane != null)
        {
            lane.LocalPosition = new Vector3(-size.X / 2, 0, 0);
            lane.LocalScale = new Vector3(size.X, 1, 1);
        }
        foreach (var part in parts)
        {
            (part.Sprite, part.Size) = (surface, new Vector2(1, size.Y));
        }
    }
}
