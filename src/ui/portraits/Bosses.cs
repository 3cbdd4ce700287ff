/*
 * Describes the looks of the twenty bosses as data, four for each of five tiers. An entry names
 * its parts by method, such as Beards.Full or Hats.Beanie, and these are stored as PortraitPart
 * delegates that run only when a portrait is drawn. The colours set beside them are read by those
 * parts at that time, so a colour takes effect only if a chosen part uses it. What an entry leaves
 * out falls back to the defaults in Character. The tier's light comes from Shades.TierLight, whose
 * index is one below the tier number in the id.
 */
using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The bosses by tier, in the order in which the player meets them.</summary>
internal static class Bosses
{
    /// <summary>
    /// Order carries meaning here: tiers follow each other in blocks of four, so boss_3_radar
    /// stands at (3 - 1) * 4 + 2 = 10, counted from zero. Inserting or moving an entry shifts those
    /// after it. The list is built once, when the class is first used, and reads TierLight[0] to
    /// TierLight[4]; with fewer than five lights that first use would fail. The entries are shared
    /// by all readers and their properties can be set only on creation, so a variant needs a copy
    /// made with a with expression.
    /// </summary>
    public static readonly IReadOnlyList<Character> All =
    [
        new("boss_1_kiln")
        {
            // Unset properties matter as much as set ones. boss_1_yard names no Hair and is
            // therefore bald, yet his goatee still takes the default HairColor. Parka, Sweater and
            // RollNeck don't read TrimColor, so entries that wear them leave it out, while those
            // in a Jacket, Suit, Overall, Hoodie or RacingSuit set it. HatColor and Rim have no
            // initial value in Character, so an entry with a hat gives its colour, and each entry
            // gives its Rim. Rim also tints the reflections in Visor, Sunglasses and Aviator,
            // which ties the glasses of boss_3_radar, for one, to the light of his tier.
            Skin = Skin.Fair, Head = HeadShape.Round, BrowTilt = 2, BrowWeight = 7,
            Hair = HairStyle.Crop, HairColor = Color.Hex("6B3A22"),
            Beard = Beards.Stubble, Hat = Hats.Goggles, HatColor = Color.Hex("1A1F26"),
            Wears = Clothes.Overall, ClothesColor = Color.Hex("3B4653"), TrimColor = Color.Hex("7C2F20"), Rim = Shades.TierLight[0],
        },
        new("boss_1_rail")
        {
            Skin = Skin.Honey, Head = HeadShape.Heart, IsWoman = true, BrowTilt = 3, Lips = Color.Hex("5B2A3C"),
            Hair = HairStyle.Mohawk, HairColor = Color.Hex("3FA9E6"), Mark = Marks.Earring,
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("20262D"), TrimColor = Color.Hex("4A5560"), Rim = Shades.TierLight[0],
        },
        new("boss_1_yard")
        {
            Skin = Skin.Dark, Head = HeadShape.Long, BrowWeight = 6,
            Beard = Beards.Goatee, Glasses = Glasses.Round,
            Wears = Clothes.Parka, ClothesColor = Color.Hex("2F6C93"), Rim = Shades.TierLight[0],
        },
        new("boss_1_docks")
        {
            Skin = Skin.Fair, Head = HeadShape.Broad, IsOld = true, Eyes = Color.Hex("5F8295"), BrowTilt = 4, BrowWeight = 9,
            Hair = HairStyle.Short, HairColor = Color.Hex("84888C"),
            Beard = Beards.Full, Hat = Hats.FlatCap, HatColor = Color.Hex("39434D"), Mark = Marks.Scar,
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("2C3640"), TrimColor = Color.Hex("93702F"), Rim = Shades.TierLight[0],
        },
        new("boss_2_court")
        {
            Skin = Skin.Deep, Head = HeadShape.Square, BrowTilt = 0, BrowWeight = 6, Smile = 1.3f,
            Hair = HairStyle.Afro, HairColor = Color.Hex("0F0C0D"), Hat = Hats.Headband, HatColor = Color.Hex("F1F4F2"),
            Wears = Clothes.Sweater, ClothesColor = Color.Hex("5E8F1C"), Rim = Shades.TierLight[1],
        },
        new("boss_2_stairs")
        {
            Skin = Skin.Brown, Head = HeadShape.Oval, IsWoman = true, BrowWeight = 4.5f, Lips = Color.Hex("A0473E"),
            Hair = HairStyle.Braids, HairColor = Color.Hex("1A1012"), Mark = Marks.Tattoo,
            Wears = Clothes.Hoodie, ClothesColor = Color.Hex("353B42"), TrimColor = Color.Hex("A9E64A"), Rim = Shades.TierLight[1],
        },
        new("boss_2_vinyl")
        {
            Skin = Skin.Honey, Head = HeadShape.Young, BrowTilt = -1, BrowWeight = 5.5f, Smile = 1,
            Hair = HairStyle.Curls, HairColor = Color.Hex("1B1615"),
            Beard = Beards.Stubble, Hat = Hats.Headphones, HatColor = Color.Hex("4A5763"),
            Wears = Clothes.Sweater, ClothesColor = Color.Hex("3A2F57"), Rim = Shades.TierLight[1],
        },
        new("boss_2_brooklyn")
        {
            Skin = Skin.Dark, Head = HeadShape.Broad, IsWoman = true, IsOld = true,
            BrowTilt = 3, BrowWeight = 5.5f, Lips = Color.Hex("7C2436"),
            Hair = HairStyle.Waves, HairColor = Color.Hex("C7CBCB"), Mark = Marks.Earring,
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("4A6B1C"), TrimColor = Color.Hex("17191C"), Rim = Shades.TierLight[1],
        },
        new("boss_3_toll")
        {
            Skin = Skin.Tan, Head = HeadShape.Square, BrowTilt = 2, BrowWeight = 8,
            Hair = HairStyle.Crop, HairColor = Color.Hex("201814"),
            Beard = Beards.Full, Hat = Hats.Beanie, HatColor = Color.Hex("2C3138"),
            Wears = Clothes.Parka, ClothesColor = Color.Hex("C98A1E"), Rim = Shades.TierLight[2],
        },
        new("boss_3_cloud")
        {
            Skin = Skin.Pale, Head = HeadShape.Heart, IsWoman = true,
            Eyes = Color.Hex("3E8160"), BrowTilt = 0, BrowWeight = 4, Smile = 1, Lips = Color.Hex("C87670"),
            Hair = HairStyle.Bun, HairColor = Color.Hex("B5401E"), Mark = Marks.Freckles,
            Wears = Clothes.RacingSuit, ClothesColor = Color.Hex("2A2F38"), TrimColor = Color.Hex("FFC44D"), Rim = Shades.TierLight[2],
        },
        new("boss_3_radar")
        {
            Skin = Skin.Brown, Head = HeadShape.Long, BrowTilt = 0,
            Hair = HairStyle.Slick, HairColor = Color.Hex("0F0E10"), Glasses = Glasses.Visor,
            Wears = Clothes.RollNeck, ClothesColor = Color.Hex("2A2320"), Rim = Shades.TierLight[2],
        },
        new("boss_3_bridgezone")
        {
            Skin = Skin.Honey, Head = HeadShape.Long, IsOld = true, Eyes = Color.Hex("3B2D22"), BrowTilt = 4, BrowWeight = 6,
            Hair = HairStyle.Quiff, HairColor = Color.Hex("DADCDD"), Beard = Beards.Goatee,
            Wears = Clothes.Suit, ClothesColor = Color.Hex("28313C"), TrimColor = Color.Hex("C98A1E"), Rim = Shades.TierLight[2],
        },
        new("boss_4_steam")
        {
            Skin = Skin.Honey, Head = HeadShape.Round, BrowTilt = -1, BrowWeight = 6, Smile = 1.3f,
            Hair = HairStyle.Topknot, HairColor = Color.Hex("111013"), Beard = Beards.Chin,
            Wears = Clothes.Overall, ClothesColor = Color.Hex("7A2320"), TrimColor = Color.Hex("D9D4CB"), Rim = Shades.TierLight[3],
        },
        new("boss_4_paper")
        {
            Skin = Skin.Pale, Head = HeadShape.Oval, IsWoman = true,
            Eyes = Color.Hex("2B1C16"), BrowWeight = 4, Lips = Color.Hex("B4202A"),
            Hair = HairStyle.Bob, HairColor = Color.Hex("0F1014"),
            Wears = Clothes.RollNeck, ClothesColor = Color.Hex("B32A28"), Rim = Shades.TierLight[3],
        },
        new("boss_4_signal")
        {
            Skin = Skin.Honey, Head = HeadShape.Young, BrowTilt = 3,
            Hair = HairStyle.Fringe, HairColor = Color.Hex("C9302C"), Mark = Marks.Plaster,
            Wears = Clothes.Hoodie, ClothesColor = Color.Hex("22262C"), TrimColor = Color.Hex("FF5B52"), Rim = Shades.TierLight[3],
        },
        new("boss_4_chinatown")
        {
            Skin = Skin.Pale, Head = HeadShape.Heart, IsWoman = true, BrowTilt = 2, BrowWeight = 3.6f, Lips = Color.Hex("C7283A"),
            Hair = HairStyle.Bun, HairColor = Color.Hex("17131A"), Glasses = Glasses.Sunglasses,
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("4B1226"), TrimColor = Color.Hex("D9A13C"), Rim = Shades.TierLight[3],
        },
        new("boss_5_dealer")
        {
            Skin = Skin.Deep, Head = HeadShape.Long, BrowTilt = 0,
            Hair = HairStyle.Crop, HairColor = Color.Hex("0F0C0D"), Beard = Beards.Goatee, Glasses = Glasses.Aviator,
            Wears = Clothes.Suit, ClothesColor = Color.Hex("1E2A38"), TrimColor = Color.Hex("35C0A0"), Rim = Shades.TierLight[4],
        },
        new("boss_5_stage")
        {
            Skin = Skin.Fair, Head = HeadShape.Oval, IsWoman = true,
            Eyes = Color.Hex("3F7FA8"), BrowTilt = -1, BrowWeight = 4, Smile = 1.5f, Lips = Color.Hex("D13A5E"),
            Hair = HairStyle.Straight, HairColor = Color.Hex("E9E0C8"),
            Wears = Clothes.Jacket, ClothesColor = Color.Hex("B9C7CC"), TrimColor = Color.Hex("15181D"), Rim = Shades.TierLight[4],
        },
        new("boss_5_vault")
        {
            Skin = Skin.Tan, Head = HeadShape.Broad, BrowTilt = 5, BrowWeight = 8,
            Beard = Beards.Stubble, Mark = Marks.Scar,
            Wears = Clothes.RollNeck, ClothesColor = Color.Hex("1B2026"), Rim = Shades.TierLight[4],
        },
        new("boss_5_vegas")
        {
            Skin = Skin.Fair, Head = HeadShape.Square, IsOld = true, Eyes = Color.Hex("8FB7C9"), BrowTilt = 3, BrowWeight = 6,
            Hair = HairStyle.Short, HairColor = Color.Hex("D9DEE0"),
            Beard = Beards.Stubble, Hat = Hats.Hood, HatColor = Color.Hex("1A2027"),
            Wears = Clothes.RacingSuit, ClothesColor = Color.Hex("E3E9EB"), TrimColor = Color.Hex("FF8A1E"), Rim = Shades.TierLight[4],
        },
    ];
}
