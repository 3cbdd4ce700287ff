/*
 * Draws a progress line whose input is the X scale of Main, where 1 is full. OnCreated hangs the
 * track, trail and head under this element, and PlaceContent fits them to the given size. OnLate
 * then has MoveHead read the scale again, so that head and percentage follow the trail.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The loader's line of light, with a bright head and the percentage above its end.</summary>
internal sealed class LoadingLine : Element
{
    private const float Thickness = 5;

    private readonly SpriteRenderer track = new(Art.White) { Color = Color.White.WithAlpha(0.18f) };
    /// <summary>
    /// The pivot at the left edge lets the trail grow to the right only when Main is scaled.
    /// </summary>
    private readonly SpriteRenderer trail = new(new Sprite(Trail.Texture, Trail.Area, new Vector2(0, 0.5f)));
    /// <summary>
    /// No progress from 0 to 1 rounds to -1, so the first MoveHead writes the label even at 0.
    /// </summary>
    private int shownPercent = -1;

    /// <summary>The part that grows; its scale is the progress.</summary>
    public required Transform Main { get; init; }

    public required Picture Head { get; init; }

    public required Label Percent { get; init; }

    private static Sprite Trail => Art.Fade(Palette.Act.WithAlpha(0), Palette.Act);

    protected override void OnCreated()
    {
        new SceneObject("track", Transform).AddComponent(track);
        Main.Object.AddComponent(trail);
        Main.SetParent(Transform);
        Head.Transform.SetParent(Transform);
    }

    protected override Vector2 MeasureContent(Vector2 room) => new(0, Thickness);

    protected override void PlaceContent(Vector2 size, Vector2 middle)
    {
        track.Size = size with { Y = 3 };
        trail.Size = size;
        Main.LocalPosition = new Vector3(-size.X / 2, 0, 0);
        Head.Place(Head.Measure(size));
        MoveHead();
    }

    protected override void OnLate() => MoveHead();

    private void MoveHead()
    {
        var progress = Main.LocalScale.X;
        // Positions count from the middle: at progress 0.25 and width 800 the head stands at -200.
        Head.Transform.LocalPosition = new Vector3((progress - 0.5f) * Size.X, 0, 0);
        var percent = (int)MathF.Round(progress * 100);
        if (percent != shownPercent)
        {
            shownPercent = percent;
            Percent.Text = percent.ToString();
        }
    }
}
