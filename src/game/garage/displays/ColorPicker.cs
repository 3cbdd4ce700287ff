/*
 * Shows a row of colour discs around the chosen one and reports presses as steps relative to it.
 * LoadColors picks the stretch that fits, builds discs as they are needed and reuses them on later
 * calls. Each disc keeps its distance from the chosen colour and passes it to the owner's
 * onChange. A press moves no ring by itself: that takes another call of LoadColors.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The colours among which the player chooses, as discs; the chosen one has a ring.</summary>
public sealed class ColorPicker : Component
{
    private const float Size = 38;

    private readonly List<ColorPickerElement> swatches = [];

    private static int MostShown => ScreenLayout.IsWide ? 7 : 4;

    public required Stack row;

    /// <summary>Told how many places to move on when a disc is pressed.</summary>
    public Action<int>? onChange;

    public static Stack Build(out ColorPicker swatches)
    {
        var row = Ui.Row(14).Sized(Length.Hug, 56);
        swatches = row.Object.AddComponent(new ColorPicker { row = row });
        return row;
    }

    public void LoadColors(int[] paintIds, int current) =>
        LoadColors([.. paintIds.Select(id => CarCatalogue.GetColor(id).bodyColor)], current);

    /// <summary>Shows the colours, or those around the chosen one when there are too many.</summary>
    public void LoadColors(Color[] colors, int current)
    {
        // Puts the chosen colour in the middle, but keeps the stretch inside the list. With 10
        // colours and 7 discs, current 5 starts at 2, while current 9 would start at 6 and is held
        // at 3. A list that fits starts at 0.
        var first = Math.Clamp(current - (MostShown / 2), 0, Math.Max(0, colors.Length - MostShown));
        for (var i = 0; i < Math.Min(colors.Length, MostShown); i++)
        {
            if (i == swatches.Count)
            {
                swatches.Add(ColorPickerElement.Build(this, Size));
                row.Add(swatches[i]);
            }
            swatches[i].Show(colors[first + i], first + i - current);
        }
        for (var i = 0; i < swatches.Count; i++)
        {
            // Discs left over from a longer list are hidden, not removed, so that a later call can
            // use them again.
            swatches[i].Object.SetActive(i < colors.Length);
        }
    }
}

/// <summary>One colour to choose.</summary>
public sealed class ColorPickerElement : Pressable
{
    public required ColorPicker owner;
    public required Picture disc;
    public required Picture ring;

    private int way;

    public static ColorPickerElement Build(ColorPicker owner, float size)
    {
        // The sizes step down so that each part shows around the next: for size 38 the ring is 44,
        // the rim 34 and the disc 30.
        var ring = Ui.Picture(Art.Plate(88, Color.White.WithAlpha(0), Palette.Headlight, 7), size + 6, size + 6);
        var rim = Ui.Picture(Art.Disc, size - 4, size - 4, Palette.Steel);
        var disc = Ui.Picture(Art.Disc, size - 8, size - 8);
        var swatch = new SceneObject("swatch").AddComponent(
            new ColorPickerElement { owner = owner, disc = disc, ring = ring, Width = size + 6, Height = 56 });
        swatch.Add(ring);
        swatch.Add(rim);
        swatch.Add(disc);
        return swatch.Calls(swatch.PressedAction, "change_color");
    }

    public void Show(Color color, int way)
    {
        // Negative for colours before the chosen one, 0 for the chosen one itself, which alone
        // gets the ring.
        this.way = way;
        disc.Color = color;
        ring.Object.SetActive(way == 0);
    }

    public void PressedAction() => owner.onChange?.Invoke(way);
}
