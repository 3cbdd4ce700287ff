/*
 * Describes fourteen wanted characters as data for Portraits, which finds them by ids from
 * "suspect_1" to "suspect_14". Each entry starts from Wanted, which supplies the id and what the
 * group has in common, and then replaces properties through a with expression. The shared Backdrop
 * is a method here that Portrait.Draw calls before anything else, so the height lines stay behind
 * the figure.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The wanted people of the daily races, before the height lines of a police picture.</summary>
internal static class Suspects
{
    /// <summary>
    /// A with expression copies the record and changes just the properties it names, so the stern
    /// brows, the red light and the backdrop from Wanted remain. Only number 7 overrides one of
    /// them, with a BrowWeight of 9. The number passed to Wanted makes the id, not the place in the
    /// list, so a repeated number would make ToDictionary in Portraits throw. Numbers 3 and 12 have
    /// the same colour for hat and clothes, so that the two look like one outfit; change both
    /// values together.
    /// </summary>
    public static readonly IReadOnlyList<Character> All =
    [
        Wanted(1) with
        {
            Skin = Skin.Fair, Head = HeadShape.Long, Smile = 1, Hair = HairStyle.Slick, Beard = Beards.Moustache,
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("3A4A2C"), TrimColor = Color.Hex("C9CDD0"),
        },
        Wanted(2) with
        {
            Skin = Skin.Pale, Head = HeadShape.Broad, IsWoman = true, IsOld = true, Lips = Color.Hex("A14A4A"),
            Hair = HairStyle.Bun, HairColor = Color.Hex("B7B3C4"), Glasses = Glasses.Round,
            Wears = Clothes.Sweater, ClothesColor = Color.Hex("7A4A6B"),
        },
        Wanted(3) with
        {
            Skin = Skin.Tan, Head = HeadShape.Square, Hair = HairStyle.Short, HairColor = Color.Hex("4A3324"),
            Beard = Beards.Moustache, Hat = Hats.Cap, HatColor = Color.Hex("8C2F2B"),
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("8C2F2B"), TrimColor = Color.Hex("D8C9A0"),
        },
        Wanted(4) with
        {
            Skin = Skin.Honey, IsWoman = true, Eyes = Color.Hex("3E8160"), Lips = Color.Hex("3F5A48"),
            Hair = HairStyle.Bob, HairColor = Color.Hex("2F7A55"), Mark = Marks.Earring,
            Wears = Clothes.RollNeck, ClothesColor = Color.Hex("1F2A26"),
        },
        Wanted(5) with
        {
            Skin = Skin.Brown, Head = HeadShape.Young, Smile = 1.3f, Hair = HairStyle.Crop,
            Hat = Hats.CapBackwards, HatColor = Color.Hex("D9A93A"), Mark = Marks.Plaster,
            Wears = Clothes.Hoodie, ClothesColor = Color.Hex("4A3C6E"),
        },
        Wanted(6) with
        {
            Skin = Skin.Pale, Head = HeadShape.Round, Eyes = Color.Hex("5F8295"),
            Hair = HairStyle.Curls, HairColor = Color.Hex("C79A4A"), Mark = Marks.Freckles,
            Wears = Clothes.Overall, ClothesColor = Color.Hex("37536B"), TrimColor = Color.Hex("D4D0C4"),
        },
        Wanted(7) with
        {
            Skin = Skin.Fair, Head = HeadShape.Broad, BrowWeight = 9, HairColor = Color.Hex("A4531F"), Beard = Beards.Full,
            Mark = Marks.Scar, Wears = Clothes.Jacket, ClothesColor = Color.Hex("4C3A30"), TrimColor = Color.Hex("A4531F"),
        },
        Wanted(8) with
        {
            Skin = Skin.Fair, Head = HeadShape.Heart, IsWoman = true, Eyes = Color.Hex("4C7D8C"), Lips = Color.Hex("8E2A3C"),
            Hair = HairStyle.Straight, HairColor = Color.Hex("D8C48E"), Glasses = Glasses.Sunglasses,
            Wears = Clothes.Suit, ClothesColor = Color.Hex("23262C"), TrimColor = Color.Hex("8E2A3C"),
        },
        Wanted(9) with
        {
            Skin = Skin.Tan, Head = HeadShape.Square, HairColor = Color.Hex("2A1E18"), Hair = HairStyle.Short, Beard = Beards.Full,
            Hat = Hats.Beanie, HatColor = Color.Hex("2E5C4A"), Wears = Clothes.Parka, ClothesColor = Color.Hex("5B5340"),
        },
        Wanted(10) with
        {
            Skin = Skin.Honey, Head = HeadShape.Long, IsOld = true, HairColor = Color.Hex("9A9A98"), Beard = Beards.Goatee,
            Glasses = Glasses.Round, Wears = Clothes.Overall, ClothesColor = Color.Hex("4B5560"), TrimColor = Color.Hex("B8A27A"),
        },
        Wanted(11) with
        {
            Skin = Skin.Deep, Head = HeadShape.Heart, IsWoman = true, Lips = Color.Hex("A02C5A"), Smile = 1,
            Hair = HairStyle.Afro, HairColor = Color.Hex("2A1216"), Mark = Marks.Earring,
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("6B1E3C"), TrimColor = Color.Hex("16131A"),
        },
        Wanted(12) with
        {
            Skin = Skin.Fair, Head = HeadShape.Round, Hair = HairStyle.Crop, HairColor = Color.Hex("3A2C24"), Beard = Beards.Stubble,
            Hat = Hats.Hood, HatColor = Color.Hex("3B4048"), Wears = Clothes.Hoodie, ClothesColor = Color.Hex("3B4048"),
        },
        Wanted(13) with
        {
            Skin = Skin.Brown, IsWoman = true, IsOld = true, Lips = Color.Hex("9C3A48"), Smile = 1,
            Hair = HairStyle.Waves, HairColor = Color.Hex("E4E0EA"), Mark = Marks.Earring,
            Wears = Clothes.RollNeck, ClothesColor = Color.Hex("8FA3B0"),
        },
        Wanted(14) with
        {
            Skin = Skin.Dark, Head = HeadShape.Long, Hair = HairStyle.SideParting, Glasses = Glasses.Aviator,
            Wears = Clothes.Suit, ClothesColor = Color.Hex("3A2A44"), TrimColor = Color.Hex("C8A765"),
        },
    ];

    /// <summary>
    /// The common look of the group is set here, so a change reaches all entries that do not
    /// override it. BrowTilt 4 lowers the inner ends of the brows from 94 to 98 and lifts the outer
    /// ones to 93. Properties left out here and in an entry keep the values that Character gives
    /// them, as the head does for numbers 4 and 13.
    /// </summary>
    private static Character Wanted(int number) => new($"suspect_{number}")
    {
        BrowTilt = 4,
        BrowWeight = 6,
        Rim = Color.Hex("FF4A4F"),
        Backdrop = DrawHeightLines,
    };

    /// <summary>
    /// The character is not used, but the parameter is needed to fit the delegate type of Backdrop.
    /// </summary>
    private static void DrawHeightLines(PortraitSketch sketch, Character who)
    {
        // The rectangle covers the visible area exactly, from -120 to 120 across and from -10 to
        // 270 down. It is opaque and has to come first, or it would hide the lines.
        sketch.Fill(Color.Hex("1C242D"), "M-120 -10H120V270H-120Z");
        // Six lines lie 44 apart, from 30 to 250, and run across the full width; the figure later
        // covers their middle.
        sketch.Line(Color.Hex("2C3742"), 2, "M-120 30H120M-120 74H120M-120 118H120M-120 162H120M-120 206H120M-120 250H120");
        // Short, brighter ticks mark the left end of the upper five lines. They use the same
        // heights, so moving a line means moving its tick as well, and they come second to lie on
        // top.
        sketch.Line(Color.Hex("5E6C7B"), 3, "M-118 30H-100M-118 74H-100M-118 118H-100M-118 162H-100M-118 206H-100");
    }
}
