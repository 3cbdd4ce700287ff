/*
 * Builds and fills one row of the friends' list. Create makes an empty row once, and Setup may be
 * called on it again and again for different people, so it has to set everything that differs
 * between them. LeaderboardsPane reuses its rows this way.
 */
using System.Globalization;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One row of the friends' list: rank, picture, name and best time.</summary>
public sealed class LeaderboardsItemDisplay : Component
{
    /// <summary>
    /// Shown in place of a time for someone who has none.
    /// </summary>
    public const string NoTimeString = "--.--";

    private const float Height = 52;

    public required Label rank { get; init; }

    public required Label playerId { get; init; }

    public required Label time { get; init; }

    public required ProfilePicture avatar { get; init; }

    public static LeaderboardsItemDisplay Create()
    {
        // The name takes the width that rank, picture and time leave, and is cut when it is too
        // long.
        var (rank, name, time) = (
            Ui.Text("", TextStyles.Head.Sized(24).Running()),
            Ui.Text("", TextStyles.Text.Cut()).Wide(Length.Fill),
            Ui.Text("", TextStyles.Head.Sized(24).Running()));
        var row = Ui.Over(
            Ui.Round(8, Color.White.WithAlpha(0.06f)),
            Ui.Row(12, Ui.Over(rank.At(Anchor.Left)).Wide(36), ProfilePicture.Create(40, out var avatar), name, time)
                .Padded((12, 0)).Sized(Length.Fill, Length.Fill)).Sized(Length.Fill, Height);
        return row.Object.AddComponent(new LeaderboardsItemDisplay { rank = rank, playerId = name, time = time, avatar = avatar });
    }

    /// <summary>Writes milliseconds as seconds.</summary>
    public static string FormatScoreValue(long score) =>
        string.Create(CultureInfo.InvariantCulture, $"{score / 1000:#}.{score % 1000:000} s");

    public void Setup(LeaderboardsUser user)
    {
        rank.Text = $"{user.rank}.";
        playerId.Text = user.name;
        // A score of 13250 appears as "13.250 s".
        time.Text = user.HasTime ? FormatScoreValue((long)user.score) : NoTimeString;
        // Both colours are set for everyone, since a reused row may still have the gold of the
        // local player.
        playerId.Color = time.Color = user.isLocal ? Palette.Gold : Palette.Headlight;
        avatar.Show(user.profile);
    }
}
