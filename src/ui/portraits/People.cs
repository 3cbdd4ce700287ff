/*
 * Describes ten fixed characters as data; nothing is drawn here. Portraits joins this list with
 * the bosses and the suspects into a dictionary by id, and Portrait.Draw turns an entry into a
 * picture when its id is asked for. Entries whose id begins with "rivalrace_" are used twice:
 * Portraits also makes a copy with "_end" added to the id, a grey light and a wider smile. A
 * change to a rival's face or clothes therefore shows in both pictures.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The player's helpers, the player, and the leaders of the rival ladders.</summary>
internal static class People
{
    /// <summary>
    /// Ids must be unique across this list, the bosses, the suspects and the "_end" copies, because
    /// ToDictionary throws on a duplicate and Portraits then fails to initialise. A rival's number
    /// is one more than its index in Shades.TierLight, so rivalrace_5 takes entry 4, the last one;
    /// a sixth rival needs another colour there first.
    /// </summary>
    public static readonly IReadOnlyList<Character> All =
    [
        new("agent")
        {
            // BrowTilt moves the inner ends of the brows down when positive and up when negative:
            // -4 for the delivery boy puts them at y 90 instead of 94. Smile lifts the corners of
            // the mouth, so his 1.3 sets them at 149.1, while -0.3 for rivalrace_5 lowers them to
            // 153.9. Lips has an effect only together with IsWoman, as the other mouth is a plain
            // line. HairColor also tints the brows, so it matters even where a character has no
            // hair.
            Skin = Skin.Honey, Head = HeadShape.Oval, IsWoman = true,
            Eyes = Color.Hex("3C5A3A"), BrowTilt = 0, BrowWeight = 4.5f, Smile = 1, Lips = Color.Hex("BA6153"),
            Hair = HairStyle.Bob, HairColor = Color.Hex("1D1618"), Mark = Marks.Earpiece,
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("1F2630"), TrimColor = Color.Hex("12161B"), Rim = Color.Hex("FFA04A"),
        },
        new("mechanic")
        {
            Skin = Skin.Fair, Head = HeadShape.Broad, IsOld = true,
            Eyes = Color.Hex("4C6E85"), BrowTilt = -1, BrowWeight = 8, Smile = 1,
            HairColor = Color.Hex("D2D5D6"), Beard = Beards.Full,
            Hat = Hats.CapBackwards, HatColor = Color.Hex("C24B2A"), Mark = Marks.Grease,
            Wears = Clothes.Overall, ClothesColor = Color.Hex("2E5C78"), TrimColor = Color.Hex("5B646E"), Rim = Color.Hex("4FD0E0"),
        },
        new("seller")
        {
            Skin = Skin.Tan, Head = HeadShape.Long, BrowTilt = -2, Smile = 1.3f,
            Hair = HairStyle.Slick, HairColor = Color.Hex("15110F"), Beard = Beards.Moustache,
            Wears = Clothes.Suit, ClothesColor = Color.Hex("5B1F33"), TrimColor = Color.Hex("E2B54A"), Rim = Color.Hex("FFD35E"),
        },
        new("delivery_boy")
        {
            Skin = Skin.Pale, Head = HeadShape.Young, Eyes = Color.Hex("4E7D57"), BrowTilt = -4, Smile = 1.3f,
            Hair = HairStyle.Curls, HairColor = Color.Hex("A5481F"),
            Hat = Hats.Cap, HatColor = Color.Hex("264A66"), Mark = Marks.Freckles,
            Wears = Clothes.Parka, ClothesColor = Color.Hex("E2682A"), Rim = Color.Hex("7CE0A0"),
        },
        new("avatar_player")
        {
            Skin = Skin.Tan, Head = HeadShape.Oval, BrowWeight = 6,
            Hat = Hats.Helmet, HatColor = Color.Hex("E9EEF2"),
            Wears = Clothes.RacingSuit, ClothesColor = Color.Hex("232B34"), TrimColor = Color.Hex("FF8A1E"), Rim = Color.Hex("FFA04A"),
        },
        new("rivalrace_1")
        {
            Skin = Skin.Brown, Head = HeadShape.Young, Smile = 1,
            Hair = HairStyle.Fringe, HairColor = Color.Hex("17120F"), Mark = Marks.Earring,
            Wears = Clothes.Hoodie, ClothesColor = Color.Hex("2B5C80"), TrimColor = Color.Hex("E9EDF0"), Rim = Shades.TierLight[0],
        },
        new("rivalrace_2")
        {
            Skin = Skin.Fair, Head = HeadShape.Heart, IsWoman = true,
            Eyes = Color.Hex("4C7D8C"), BrowTilt = 0, BrowWeight = 4.5f, Smile = 1, Lips = Color.Hex("C36B61"),
            Hair = HairStyle.Ponytail, HairColor = Color.Hex("C9A24E"), Mark = Marks.Freckles,
            Wears = Clothes.RacingSuit, ClothesColor = Color.Hex("2E3A2A"), TrimColor = Color.Hex("A9E64A"), Rim = Shades.TierLight[1],
        },
        new("rivalrace_3")
        {
            Skin = Skin.Dark, Head = HeadShape.Square, BrowTilt = 2, BrowWeight = 6,
            Hair = HairStyle.Topknot, HairColor = Color.Hex("120E0E"), Beard = Beards.Chin,
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("B3781C"), TrimColor = Color.Hex("1A1D22"), Rim = Shades.TierLight[2],
        },
        new("rivalrace_4")
        {
            Skin = Skin.Tan, Head = HeadShape.Oval, IsWoman = true, Eyes = Color.Hex("5B3A1E"), Lips = Color.Hex("B15547"),
            Hair = HairStyle.Braids, HairColor = Color.Hex("241210"),
            Wears = Clothes.RacingSuit, ClothesColor = Color.Hex("8E1F22"), TrimColor = Color.Hex("F3F0EA"), Rim = Shades.TierLight[3],
        },
        new("rivalrace_5")
        {
            Skin = Skin.Pale, Head = HeadShape.Long, Eyes = Color.Hex("7FA3B5"), BrowTilt = 2, Smile = -0.3f,
            Hair = HairStyle.SideParting, HairColor = Color.Hex("D6D2C8"),
            Wears = Clothes.RollNeck, ClothesColor = Color.Hex("39434B"), Rim = Shades.TierLight[4],
        },
    ];
}
