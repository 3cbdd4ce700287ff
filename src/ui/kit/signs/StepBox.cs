/*
 * Builds the boxes of a step group and draws their sprites as SVG. CreateGroup gives each box a
 * Later outline with a Done tick as its child, then hands them with the shared Tick clip to a
 * CheckboxGroup, which the caller still has to add to an object. Done, Next and Later all draw
 * their square through Box, so a tick covers its outline exactly.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>Draws the boxes in which won steps are ticked off.</summary>
public static class StepBox
{
    public const float Size = 40;
    /// <summary>
    /// Step from one box to the next. Drawings are Size + 4 = 44 wide, which leaves 8 between them;
    /// three boxes take 3 * 52 - 8 = 148.
    /// </summary>
    public const float Pitch = 52;

    private const float PopTime = 0.55f;

    /// <summary>Lets a tick fall into its box.</summary>
    public static readonly AnimationClip Tick = new AnimationClip("tick", PopTime)
        .Scale("tick", VectorCurve.Smooth((0, new(1.8f)), (0.3f, new(0.9f)), (PopTime, new(1))))
        .Value<SpriteRenderer>("tick", Curve.Constant(1), tick => tick.Enabled ? 1 : 0, (tick, shown) => tick.Enabled = shown > 0);

    /// <summary>Makes the boxes of a group, each with its tick.</summary>
    public static CheckboxGroup CreateGroup(Transform parent, int count)
    {
        var boxes = new SceneObject[count];
        var (outlines, ticks) = (new SpriteRenderer[count], new SpriteRenderer[count]);
        for (var i = 0; i < count; i++)
        {
            boxes[i] = new SceneObject("box", parent);
            outlines[i] = boxes[i].AddComponent(new SpriteRenderer(Later));
            ticks[i] = new SceneObject("tick", boxes[i].Transform).AddComponent(new SpriteRenderer(Done));
        }
        return new CheckboxGroup { checkboxes = boxes, checkmarks = ticks, outlines = outlines, animClip = Tick, checkmarkWidth = Pitch };
    }

    public static Sprite Done => Art.Drawing("step done", Size + 4, Size + 4, () => $"""
        {Box(Palette.Fine, Palette.Fine)}
        <path d="M12 23L19 30L32 15" fill="none" stroke="{Art.Hex(Palette.Ink)}" stroke-width="3.4" stroke-linecap="round" stroke-linejoin="round"/>
        """);

    public static Sprite Next => Open("next", Palette.Act);

    public static Sprite Later => Open("later", Palette.Steel);

    private static Sprite Open(string name, Color line) => Art.Drawing("step " + name, Size + 4, Size + 4, () => Box(Color.Hex("10171E"), line));

    /// <summary>
    /// The inset of 2 leaves room for the stroke: half its width lies outside the square, so it
    /// spans 0.5 to 43.5 of 44.
    /// </summary>
    private static string Box(Color fill, Color line) =>
        $"""<rect x="2" y="2" width="{Size}" height="{Size}" rx="7" fill="{Art.Hex(fill)}" stroke="{Art.Hex(line)}" stroke-width="3"/>""";
}
