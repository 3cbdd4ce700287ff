/*
 * Makes up people and chance numbers by hashing instead of drawing from a random generator, so the
 * same input gives the same result without anything being stored. Chance turns a seed and some
 * parts into a fraction, and the other methods scale such fractions to positions in the name lists
 * or to a number. The order and length of those lists therefore belong to the result: a change
 * there gives existing ids other names.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;
using System.Text;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>One of the people who populate the services.</summary>
public sealed record InventedPlayer(string Id, string Name)
{
    /// <summary>The address of the player's picture.</summary>
    public string Picture => InventedPlayers.PictureOf(Id);
}

/// <summary>Makes people and their results up, the same ones for the same seed.</summary>
public static class InventedPlayers
{
    private static readonly string[] FirstNames =
    [
        "Ada", "Ahmet", "Aiko", "Ala", "Anan", "André", "Anna", "Bastien", "Bela", "Camila", "Chen", "Chloé", "Dario", "Deniz",
        "Diego", "Dung", "Eliška", "Emre", "Enzo", "Fatima", "Felix", "Gustav", "Hana", "Hugo", "Ines", "Ivo", "Jana", "Joon",
        "Jürgen", "Kaito", "Kasia", "Lars", "Leila", "Li", "Lucía", "Łukasz", "Mai", "Marek", "Mateo", "Mei", "Milan", "Nadia",
        "Nico", "Noor", "Olga", "Omar", "Paulo", "Petra", "Quentin", "Rafa", "Rosa", "Sakura", "Samir", "Sofia", "Sven", "Tomás",
        "Ula", "Viktor", "Yasmin", "Zoltán",
    ];

    private static readonly string[] LastNames =
    [
        "Abe", "Almeida", "Baran", "Berg", "Castro", "Costa", "Dubois", "Eriksen", "Farkas", "Fischer", "Garcia", "Haddad",
        "Horvat", "Ito", "Jansen", "Kaya", "Kim", "Kowalska", "Laurent", "Lindqvist", "Marino", "Moreau", "Nagy", "Nguyen",
        "Novak", "Okafor", "Park", "Petrov", "Quintana", "Rossi", "Santos", "Schmidt", "Silva", "Tanaka", "Torres", "Varga",
        "Wagner", "Wong", "Yıldız", "Zhang",
    ];

    public static IReadOnlyList<InventedPlayer> Make(int seed, string idPrefix, int count)
    {
        var names = new HashSet<string>();
        var players = new List<InventedPlayer>(count);
        // The draw moves on after a repeated name too, or the same name would come up forever. The
        // count must not exceed the number of different full names, since the loop ends only when
        // enough are found.
        for (var draw = 0; players.Count < count; draw++)
        {
            // Last names count down from -1 while first names count up from 0, so draw 3 uses 3
            // and -4 and the two never share a hash.
            var name = $"{Pick(FirstNames, seed, idPrefix, draw)} {Pick(LastNames, seed, idPrefix, -1 - draw)}";
            if (names.Add(name))
            {
                // The number follows the names kept, not the draws, so ids have no gaps: prefix
                // "9000" begins with "90000001".
                players.Add(new InventedPlayer($"{idPrefix}{players.Count + 1:D4}", name));
            }
        }
        return players;
    }

    /// <summary>A name for a player who has not chosen one.</summary>
    public static string OwnName(int seed) => $"Racer {1000 + (int)(Chance(seed, "own name") * 9000)}";

    /// <summary>
    /// The id is escaped here because Avatars.Serve unescapes it.
    /// </summary>
    public static string PictureOf(string id) => $"https://{WebAddress.StandInHost}{Avatars.Folder}{Uri.EscapeDataString(id)}";

    /// <summary>A number from 0 up to 1 that depends on nothing but the seed and the parts.</summary>
    public static double Chance(int seed, params ReadOnlySpan<object> parts)
    {
        var text = string.Join('|', [seed, .. parts]);
        var bits = BinaryPrimitives.ReadUInt32LittleEndian(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
        // Dividing by one more than the largest uint keeps the result below 1, which callers rely
        // on when they use it as an index.
        return bits / (uint.MaxValue + 1.0);
    }

    private static string Pick(string[] names, int seed, string idPrefix, int draw) =>
        names[(int)(Chance(seed, idPrefix, draw) * names.Length)];
}
