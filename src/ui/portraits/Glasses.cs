/*
 * Draws eyewear as vector shapes that are placed symmetrically about x = 0 at the height of the
 * eyes. Each method is a PortraitPart that a Character holds in its Glasses property. The frames
 * have fixed colours, while the reflections in Visor, Sunglasses and Aviator take the character's
 * Rim light.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>What characters wear before their eyes.</summary>
internal static class Glasses
{
    private static readonly Color Dark = Color.Hex("0B0E13");
    private static readonly Color Pane = Color.Hex("BFD6E6");
    private static readonly Color Brass = Color.Hex("C8A765");

    public static void Round(PortraitSketch sketch, Character who)
    {
        sketch.Dot(Pane, -21, 109, 15, 0.16f);
        sketch.Dot(Pane, 21, 109, 15, 0.1f);
        sketch.Ring(Dark, -21, 109, 15, 3);
        sketch.Ring(Dark, 21, 109, 15, 3);
        // The ends follow from the rings: with centres at 21 and radius 15 the bridge spans 21 -
        // 15 = 6 on either side, and the arms start at 21 + 15 = 36. Moving or resizing a lens
        // means changing this path too.
        sketch.Line(Dark, 3, "M-6 106Q0 102 6 106M-36 105L-46 102M36 105L46 102");
    }

    public static void Visor(PortraitSketch sketch, Character who)
    {
        sketch.Fill(Dark, "M-50 94Q0 86 50 94L47 114Q20 120 0 114Q-20 120 -47 114Z");
        sketch.Fill(who.Rim, "M-46 98Q0 90 46 98L45 104Q0 96 -45 104Z", 0.75f);
    }

    public static void Sunglasses(PortraitSketch sketch, Character who)
    {
        sketch.Fill(Dark, "M-42 98H42L39 113Q36 122 24 122Q8 122 5 108H-5Q-8 122 -24 122Q-36 122 -39 113Z");
        // The right lens catches the rim light, the left one a faint white gleam.
        sketch.Fill(who.Rim, "M12 102H36L34 110L16 106Z", 0.55f);
        sketch.Fill(Color.White, "M-36 102H-20L-32 114Z", 0.25f);
        sketch.Line(Dark, 3.5f, "M-40 100L-48 101M40 100L48 101");
    }

    public static void Aviator(PortraitSketch sketch, Character who)
    {
        const string Panes = "M-38 101Q-22 96 -7 102Q-8 124 -23 125Q-38 122 -38 101ZM38 101Q22 96 7 102Q8 124 23 125Q38 122 38 101Z";
        sketch.Fill(Color.Hex("1B232C"), Panes);
        sketch.Fill(who.Rim, "M14 104Q24 100 34 104L20 116Z", 0.4f);
        sketch.Fill(Color.White, "M-33 104Q-24 100 -16 103L-30 116Z", 0.2f);
        // Outlines the same panes that were filled above and adds bridge and arms in one stroke.
        // This works because Panes ends with a closed shape and the added text starts with a move.
        sketch.Line(Brass, 2.5f, Panes + "M-8 101Q0 97 8 101M-38 102L-48 101M38 102L48 101");
    }
}
