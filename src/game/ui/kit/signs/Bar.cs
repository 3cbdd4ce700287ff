using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.Game.UI;

/// <summary>A track with parts of a bar on it; each part is as long as its x scale says, from 0 for nothing to 1 for the whole track.</summary>
public sealed class Bar : Element
{
    private readonly SpriteRenderer track = new();
    private readonly List<SpriteRenderer> parts = [];
    private Transform? lane;

    public float Radius { get; init; } = 100;

    public Color TrackColor { get; init; } = Color.White.WithAlpha(0.14f);

    /// <summary>Adds a part in a colour; a bar of several parts lays them end to end.</summary>
    public SpriteRenderer AddPart(Color color)
    {
        lane ??= new SceneObject("lane", Transform).Transform;
        var part = new SceneObject("part", lane);
        var renderer = new SceneObject("fill", part.Transform).AddComponent(new SpriteRenderer { Color = color });
        renderer.Transform.LocalPosition = new Vector3(0.5f, 0, 0);
        parts.Add(renderer);
        return renderer;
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
