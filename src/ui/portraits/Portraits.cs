using VortaRun.Engine;

namespace VortaRun.UI;

/// <summary>The pictures of everybody in the game, as SVG texts by picture id.</summary>
public static class Portraits
{
    private static readonly Color Steel = Color.Hex("5E6C7B");

    private static readonly Dictionary<string, Character> Known =
        People.All.Concat(Bosses.All).Concat(Suspects.All).Concat(People.All.Where(IsRival).Select(Beaten))
            .ToDictionary(character => character.Id);

    public static IEnumerable<string> Ids => Known.Keys;

    /// <summary>The portrait of a character; none for an unknown id.</summary>
    public static string? Find(string id) => Known.TryGetValue(id, out var character) ? Portrait.Draw(character) : null;

    /// <summary>The colour of the light that falls on a character from behind.</summary>
    public static Color? FindLight(string id) => Known.TryGetValue(id, out var character) ? character.Rim : null;

    /// <summary>Makes up a face for a player who brings none; the same number always gives the same face.</summary>
    public static string MakeUp(int number)
    {
        var random = new Random(number);
        var isWoman = random.Next(2) == 0;
        HairStyle[] styles = isWoman
            ? [HairStyle.Bob, HairStyle.Bun, HairStyle.Braids, HairStyle.Straight, HairStyle.Ponytail, HairStyle.Waves, HairStyle.Afro]
            : [HairStyle.Short, HairStyle.Crop, HairStyle.Curls, HairStyle.Quiff, HairStyle.Slick, HairStyle.Fringe, HairStyle.SideParting];
        PortraitPart?[] beards = isWoman ? [null] : [null, null, Beards.Stubble, Beards.Full, Beards.Goatee, Beards.Moustache];
        PortraitPart?[] glasses = [null, null, null, null, Glasses.Round, Glasses.Sunglasses, Glasses.Aviator];
        PortraitPart?[] marks = [null, null, Marks.Freckles, Marks.Earring, Marks.Scar];
        PortraitPart[] clothes = [Clothes.Jacket, Clothes.Hoodie, Clothes.Parka, Clothes.RacingSuit, Clothes.Sweater, Clothes.RollNeck];
        return Portrait.Draw(new("")
        {
            IsWoman = isWoman,
            Skin = Any(Skin.All),
            Head = Any(HeadShape.All),
            Hair = Any(styles),
            HairColor = Color.Hex(Any(["15110F", "2A1E18", "4A3324", "6B3A22", "A5481F", "C9A24E", "9A9A98"])),
            Beard = Any(beards),
            Glasses = Any(glasses),
            Mark = Any(marks),
            Wears = Any(clothes),
            ClothesColor = Color.Hex(Any(["232B34", "2B5C80", "8E1F22", "3A2F57", "5E8F1C", "B3781C", "5B646E"])),
            Smile = random.Next(4) / 2f,
            Rim = Any(Shades.TierLight),
        });

        T Any<T>(IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];
    }

    private static bool IsRival(Character character) => character.Id.StartsWith("rivalrace_", StringComparison.Ordinal);

    /// <summary>The leader of a finished ladder: at peace with the player and out of the light.</summary>
    private static Character Beaten(Character rival) => rival with { Id = rival.Id + "_end", Rim = Steel, Smile = 1.5f };
}
