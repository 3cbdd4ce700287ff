/*
 * Draws headgear as layers of filled paths on a PortraitSketch. Portrait.Draw calls the chosen
 * method last, so a hat covers hair, marks and glasses, but hair that is wider than the hat still
 * shows around it. The bigger hats follow one order: the whole shape in HatColor, a darker right
 * side away from the light, then the trimmings and last the rim light along the right edge. Later
 * shapes paint over earlier ones, so that order matters.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>What characters wear on their heads.</summary>
internal static class Hats
{
    public static void FlatCap(PortraitSketch sketch, Character who)
    {
        sketch.Fill(who.HatColor, "M-56 78C-64 40 -30 20 4 20C44 20 62 44 54 78Q0 58 -56 78Z");
        sketch.Fill(who.HatColor.Darker(), "M18 21C50 26 60 48 54 78Q34 68 18 66Z", 0.7f);
        // The peak is a thin crescent: its upper edge runs through y 69 in the middle and its
        // lower edge through 74.
        sketch.Fill(who.HatColor.Darker(), "M-54 80Q0 58 54 80Q26 74 0 74Q-26 74 -54 80Z");
        sketch.RimLight("M4 21C44 21 61 44 54 76");
    }

    public static void Cap(PortraitSketch sketch, Character who)
    {
        sketch.Fill(who.HatColor, "M-51 84C-56 40 -34 20 0 20C34 20 56 40 51 84Q0 66 -51 84Z");
        sketch.Fill(who.HatColor.Darker(), "M14 21C42 26 55 46 51 84Q32 74 14 72Z", 0.7f);
        sketch.Fill(who.HatColor.Lighter(), "M-58 90Q0 58 58 90Q30 82 0 82Q-30 82 -58 90Z");
        // The underside of the peak shares the lower edge of the lighter shape above it, so the
        // two have to be changed together.
        sketch.Fill(who.HatColor.Darker(), "M-58 90Q-30 82 0 82Q30 82 58 90Q30 88 0 88Q-30 88 -58 90Z");
        sketch.RimLight("M0 21C34 21 55 40 51 82");
    }

    public static void CapBackwards(PortraitSketch sketch, Character who)
    {
        sketch.Fill(who.HatColor, "M-51 78C-54 38 -34 20 0 20C34 20 54 38 51 78Q0 58 -51 78Z");
        sketch.Fill(who.HatColor.Darker(), "M14 21C42 26 54 46 51 78Q32 68 14 66Z", 0.7f);
        // The band has the same curve twice, 8 apart, and no peak follows, since that points away
        // from the viewer.
        sketch.Fill(who.HatColor.Lighter(), "M-51 78Q0 58 51 78L51 70Q0 50 -51 70Z");
        sketch.RimLight("M0 21C34 21 54 40 51 76");
    }

    public static void Beanie(PortraitSketch sketch, Character who)
    {
        sketch.Fill(who.HatColor, "M-50 80C-56 30 -30 12 0 12C30 12 56 30 50 80Z");
        sketch.Fill(who.HatColor.Darker(), "M16 14C42 22 54 42 50 80H18Z", 0.7f);
        sketch.Fill(who.HatColor.Lighter(), "M-53 66Q0 54 53 66L52 86Q0 72 -52 86Z");
        // The turned-up brim has just covered the lower part of the crown's shadow, so its right
        // side is shaded again.
        sketch.Fill(who.HatColor.Darker(), "M16 58Q36 60 53 66L52 86Q36 80 16 77Z", 0.6f);
        sketch.RimLight("M0 13C30 13 55 32 51 84");
    }

    public static void Hood(PortraitSketch sketch, Character who)
    {
        // The outline goes up the outside and comes back along the inside, which leaves the face
        // open between them.
        sketch.Fill(
            who.HatColor,
            "M-62 216C-82 120 -74 10 0 8C74 10 82 120 62 216L40 204C60 160 52 56 0 50C-52 56 -60 160 -40 204Z");
        sketch.Fill(who.HatColor.Darker(), "M8 9C76 16 80 120 62 216L40 204C58 164 54 66 8 51Z", 0.75f);
        sketch.RimLight("M0 9C74 11 82 120 62 214", 4);
    }

    public static void Helmet(PortraitSketch sketch, Character who)
    {
        sketch.Fill(
            who.HatColor, "M-60 118C-64 50 -40 14 0 14C40 14 64 50 60 118C59 150 46 176 30 184H-30C-46 176 -59 150 -60 118Z");
        sketch.Fill(who.HatColor.Darker(0.5f), "M12 15C46 20 63 56 60 118C59 150 46 176 30 184H6Z", 0.8f);
        // The visor is opaque and hides the eyes drawn before it. The reflections that follow need
        // it as their ground.
        sketch.Fill(Color.Hex("0B0F14"), "M-53 88Q0 66 53 88L50 122Q24 136 0 136Q-24 136 -50 122Z");
        sketch.Fill(who.Rim, "M8 79Q34 80 53 88L52 98Q30 88 8 87Z", 0.85f);
        sketch.Fill(Color.White, "M-46 92Q-30 84 -14 82L-34 124L-45 120Z", 0.3f);
        sketch.Fill(who.TrimColor, "M-12 15Q-6 14 -2 14L-10 72L-24 74Z");
        sketch.RimLight("M0 15C40 15 63 50 59 118C58 150 46 174 30 182", 4);
    }

    public static void Headband(PortraitSketch sketch, Character who)
    {
        sketch.Fill(who.HatColor, "M-49 78Q0 56 49 78L49 90Q0 68 -49 90Z");
        sketch.Fill(Color.Black, "M14 66Q34 70 49 78L49 90Q34 80 14 76Z", 0.4f);
    }

    public static void Goggles(PortraitSketch sketch, Character who)
    {
        sketch.Fill(who.HatColor, "M-50 58Q0 40 50 58L49 76Q0 58 -49 76Z");
        // Both lenses are parts of one path, mirrored about x 0, and sit on the forehead well
        // above the eyes at 108.5.
        sketch.Fill(who.Rim, "M-38 56Q-22 50 -6 50V62Q-22 62 -36 68ZM38 56Q22 50 6 50V62Q22 62 36 68Z", 0.8f);
    }

    public static void Headphones(PortraitSketch sketch, Character who)
    {
        sketch.Line(who.HatColor.Darker(0.2f), 7, "M-52 100C-60 10 60 10 52 100");
        // The round ends add half the width, so this stroke becomes a pad from y 92 to 128. It
        // comes after the band to hide the band's end.
        sketch.Line(who.HatColor, 17, "M-53.5 100.5V119.5");
        sketch.Line(who.HatColor.Darker(0.55f), 17, "M53.5 100.5V119.5");
        sketch.Line(who.Rim, 5, "M-59.5 104.5V115.5");
    }
}
