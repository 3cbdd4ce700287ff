/*
 * Answers requests under the avatar folder with PNG pictures drawn from an SVG template. Serve
 * takes the id out of the address and Draw looks for its picture among those already drawn; on a
 * miss, Svg fills the template, the reader turns it into pixels and PngEncoder packs them. The
 * design hangs on the id alone, through InventedPlayers.Chance with a fixed seed of 0, so no
 * choice of colours has to be stored.
 */
using System.Net;
using VortaRun.Engine;

namespace VortaRun.Services;

/// <summary>Gives everybody at the services a picture: a helmet in colours of their own.</summary>
internal sealed class Avatars
{
    public const string Folder = "/avatars/";

    private const int Size = 100;

    /// <summary>
    /// The words in capitals are placeholders that Svg replaces wherever they stand, so no other
    /// text in the template may contain them.
    /// </summary>
    private const string Helmet = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="-90 4 180 180">
        <rect x="-90" y="4" width="180" height="180" fill="BACKDROP"/>
        <circle cx="0" cy="96" r="84" fill="ACCENT" opacity=".16"/>
        <path fill="#14181E" d="M-78 184C-70 170 -44 164 0 164C44 164 70 170 78 184Z"/>
        <path fill="SHELL" d="M-60 118C-64 50 -40 14 0 14C40 14 64 50 60 118C59 150 46 176 30 184H-30C-46 176 -59 150 -60 118Z"/>
        STRIPE
        <path fill="#06080B" opacity=".35" d="M12 15C46 20 63 56 60 118C58 150 46 174 30 184H6Z"/>
        <path fill="#0B0F14" d="M-53 88Q0 66 53 88L50 122Q24 136 0 136Q-24 136 -50 122Z"/>
        <path fill="ACCENT" opacity=".85" d="M8 79Q34 80 53 88L52 98Q30 88 8 87Z"/>
        <path fill="#FFFFFF" opacity=".3" d="M-46 92Q-30 84 -14 82L-34 124L-45 120Z"/>
        </svg>
        """;

    private static readonly string[] Shells = ["#E9EEF2", "#2A3440", "#B4232B", "#1F5F8B", "#D9A21B", "#3B7A3A", "#5A3C86", "#C9601A"];

    private static readonly string[] Accents = ["#FF8A1E", "#4AD8E8", "#8BE04E", "#FF5A5F", "#FFD257", "#F3F7FA"];

    private static readonly string[] Backdrops = ["#18202A", "#2A2018", "#182A20", "#2A181E"];

    private static readonly string[] Stripes =
    [
        "<path fill=\"ACCENT\" d=\"M-12 15Q-6 14 -2 14L-10 72L-24 74Z\"/>",
        "<path fill=\"ACCENT\" d=\"M-14 15H-4V76H-14ZM4 15H14V76H4Z\"/>",
        "<path fill=\"ACCENT\" d=\"M-56 78Q0 52 56 78L58 90Q0 62 -58 90Z\"/>",
        "<path fill=\"ACCENT\" d=\"M-58 132L-40 146L-34 182Q-54 164 -58 132ZM58 132L40 146L34 182Q54 164 58 132Z\"/>",
    ];

    private readonly Dictionary<string, byte[]> drawn = [];

    public void Serve(StaticFilesStandIn files) => files.Serve(Folder, call =>
    {
        // The id is cut out before it is unescaped, so an escaped slash stays part of it.
        // "/avatars/90000001/x" gives "90000001".
        var id = Uri.UnescapeDataString(call.Address.AbsolutePath[Folder.Length..].Split('/')[0]);
        return Draw(id) is { } picture ? WebReply.Ok(picture) : WebReply.Status(HttpStatusCode.NotFound);
    });

    internal static string Svg(string id)
    {
        // Chance stays below 1, so the index stays below the length: 0.99 of 8 shells gives 7. The
        // word in "what" gives each list a draw of its own.
        string Pick(string[] choices, string what) => choices[(int)(InventedPlayers.Chance(0, id, what) * choices.Length)];
        // STRIPE has to go before ACCENT, because the stripes bring ACCENT placeholders of their
        // own.
        return Helmet
            .Replace("STRIPE", Pick(Stripes, "stripe"), StringComparison.Ordinal)
            .Replace("SHELL", Pick(Shells, "shell"), StringComparison.Ordinal)
            .Replace("ACCENT", Pick(Accents, "accent"), StringComparison.Ordinal)
            .Replace("BACKDROP", Pick(Backdrops, "backdrop"), StringComparison.Ordinal);
    }

    // Without a reader of drawings there is nothing to see pictures with either.
    private byte[]? Draw(string id)
    {
        if (Texture.Reader is not { } reader)
        {
            return null;
        }
        if (!drawn.TryGetValue(id, out var picture))
        {
            picture = PngEncoder.Encode(reader.DrawSvg(Svg(id), Size, Size));
            drawn[id] = picture;
        }
        return picture;
    }
}
