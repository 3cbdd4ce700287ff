/*
 * Holds at most one card and shows a dashed frame with a plus beneath it. The pane moves cards
 * between slots and list: it calls TryRemove on all slots first, then TryAdd on the chosen one, so
 * a card is never held by two slots.
 */
using System.Numerics;
using VortaRun.Engine;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>A place on the bench for one of the three parts that are merged.</summary>
public sealed class CombiningLootboxSlot : Component
{
    public required Pile place;

    /// <summary>The card that lies here, or none.</summary>
    public SubPartDisplay? partDisplay { get; private set; }

    public bool isEmpty => partDisplay == null;

    public static CombiningLootboxSlot Build(float width)
    {
        var size = new Vector2(width, width * Card.Proportion);
        var frame = Ui.Picture(DrawFrame(size), size.X, size.Y);
        var place = Ui.Over(frame, Ui.Icon("plus", 34, Palette.Steel)).Sized(size.X, size.Y);
        return place.Object.AddComponent(new CombiningLootboxSlot { place = place });
    }

    public bool TryAdd(SubPartDisplay display)
    {
        // A filled slot keeps its card; false tells the pane to put the new one back into the
        // list.
        if (!isEmpty)
        {
            return false;
        }
        partDisplay = display;
        display.card.At(Anchor.Center);
        place.Add(display.card);
        return true;
    }

    /// <summary>Lets a card go, if it lies here.</summary>
    public void TryRemove(SubPartDisplay display)
    {
        if (partDisplay == display)
        {
            // Only the reference is dropped. The card stays under this element until the caller
            // adds it somewhere else.
            partDisplay = null;
        }
    }

    private static Sprite DrawFrame(Vector2 size) => Art.Drawing("part slot", size.X, size.Y, () => $"""
        <rect x="1.5" y="1.5" width="{size.X - 3}" height="{size.Y - 3}" rx="9" fill="{Art.Hex(Palette.Night)}" fill-opacity=".55"
          stroke="{Art.Hex(Palette.Steel)}" stroke-width="2" stroke-dasharray="9 7"/>
        """);
}
