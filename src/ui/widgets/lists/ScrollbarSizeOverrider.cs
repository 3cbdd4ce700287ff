using System.Numerics;
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The bar at the edge of a list that is longer than its room. Its handle has one length, however long the list is.</summary>
public sealed class ScrollbarSizeOverrider : Component
{
    /// <summary>What the bar needs beside the list.</summary>
    public const float Room = 12;

    private const float Thickness = 4;

    private readonly SpriteRenderer scrollBar = new(Art.White) { Color = Palette.Headlight.WithAlpha(0.4f) };

    /// <summary>The handle's length.</summary>
    public float size = 64;

    /// <summary>Puts the handle beside what is seen of the list.</summary>
    /// <param name="area">The list's room.</param>
    /// <param name="progress">How far the list has moved, from 0 to 1.</param>
    public void ScrollViewPosChanged(Vector2 area, float progress)
    {
        var way = Math.Max(0, area.Y - size);
        scrollBar.Size = new Vector2(Thickness, Math.Min(size, area.Y));
        Transform.LocalPosition = new Vector3((area.X / 2) + Room - Thickness, (way / 2) - (way * progress), -1);
    }

    protected override void OnCreated() => Object.AddComponent(scrollBar);
}
