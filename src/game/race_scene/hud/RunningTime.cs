/*
 * Writes a race time into seven text renderers from left to right, one character in each. Creation
 * makes the renderers and shows zero, so Show can rely on them. Show starts again at the left
 * edge, and each Add fills the next place and moves the edge on by its width; the fields end and
 * used carry that position between the calls.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The time of the running race: each figure has a place of its own, so that it neither trembles nor leaves garbage.</summary>
public sealed class RunningTime : Component
{
    private const int Places = 7;
    private const float FigureWidth = 0.47f;
    private const float PointWidth = 0.24f;
    private const float LeadingZeroAlpha = 0.25f;

    private static readonly string[] Figures = [.. Enumerable.Range(0, 10).Select(figure => $"{figure}")];

    private readonly TextRenderer[] places = new TextRenderer[Places];
    private float end;
    private int used;

    public required TextStyle Style { get; init; }

    /// <summary>Shows seconds, at least two figures of them, and thousandths.</summary>
    public void Show(int millis)
    {
        (end, used) = (0, 0);
        // 65432 gives 65 seconds, and the places read 6, 5, point, 4, 3, 2; the seventh is left
        // over and emptied below.
        var seconds = millis / 1000;
        if (seconds >= 100)
        {
            Add(Figures[seconds / 100 % 10], FigureWidth);
        }
        Add(Figures[seconds / 10 % 10], FigureWidth);
        // The first place holds a padding zero below ten seconds; from ten on it must get its full
        // alpha back, as the renderer is reused.
        places[0].Color = Style.Color.WithAlpha(seconds < 10 ? LeadingZeroAlpha : 1);
        Add(Figures[seconds % 10], FigureWidth);
        Add(".", PointWidth);
        Add(Figures[millis / 100 % 10], FigureWidth);
        Add(Figures[millis / 10 % 10], FigureWidth);
        Add(Figures[millis % 10], FigureWidth);
        for (var i = used; i < Places; i++)
        {
            places[i].Text = "";
        }
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < Places; i++)
        {
            places[i] = new SceneObject("figure", Transform) { Layer = Object.Layer }.AddComponent(new TextRenderer { Style = Style.Centered() });
        }
        Show(0);
    }

    private void Add(string figure, float width)
    {
        var place = places[used++];
        place.Text = figure;
        place.Transform.LocalPosition = new Vector3(end + (width * Style.Size / 2), 0, 0);
        end += width * Style.Size;
    }
}
