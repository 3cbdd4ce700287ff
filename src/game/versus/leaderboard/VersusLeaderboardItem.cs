/*
 * Shows one leaderboard player as a row with place, picture, name and points. Create builds the
 * elements and attaches the component that holds them; Set then fills the row from a player. The
 * leaderboard window keeps rows and gives them to other players later, so Set has to write
 * everything that can differ between two players, also back to its plain state.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>One player's row on a versus leaderboard.</summary>
public sealed class VersusLeaderboardItem : Component
{
    /// <summary>
    /// The leaderboard screen takes half of it for the gap between the rows.
    /// </summary>
    public const float Height = 56;

    private const int LongestName = 14;
    private const float AvatarSize = 44;

    /// <summary>The plates of the first places.</summary>
    private static readonly Color[] FirstPlaces = [Palette.Gold, Palette.Soft, Color.Hex("C98A5A")];

    public required Label posDisplay { get; init; }

    public required Label nameDisplay { get; init; }

    public required Label pointsDisplay { get; init; }

    public required Surface underlayRenderer { get; init; }

    /// <summary>Marks the player's own row.</summary>
    public required Surface bgRenderer { get; init; }

    public required VersusAvatarFetcher avatarFetcher { get; init; }

    public static VersusLeaderboardItem Create()
    {
        var (place, name, points) = (
            Ui.Text("", TextStyles.Head.Sized(28).Running()),
            Ui.Text("", TextStyles.Text.Cut()).Wide(Length.Fill),
            Ui.Text("", TextStyles.Head.Sized(28).In(Palette.Versus).Running()));
        var plate = Ui.Round(8, Color.White);
        var face = VersusAvatarFetcher.CreateFrame(AvatarSize, out var avatar);
        var own = Ui.Round(8, Palette.Act.WithAlpha(0.24f));
        // Later parts lie on top: the mark of the own row covers the panel but stays behind the
        // texts. The name takes the width that is left and so pushes chips and points to the right
        // end.
        var row = Ui.Over(
            Ui.Round(8, Palette.Panel.WithAlpha(0.9f)),
            own,
            Ui.Row(16, Ui.Over(plate, place).Sized(72, 40), face, name, Ui.Icon("chips", 26, Palette.Versus), points)
                .Padded((12, 0)).Sized(Length.Fill, Length.Fill)).Sized(Length.Fill, Height);
        return row.Object.AddComponent(new VersusLeaderboardItem
        {
            posDisplay = place,
            nameDisplay = name,
            pointsDisplay = points,
            underlayRenderer = plate,
            bgRenderer = own,
            avatarFetcher = avatar,
        });
    }

    public void Set(VersusLeaderboardPlayer player)
    {
        // Places count from 0, so 0 to 2 get a plate and are shown as 1 to 3. Both bounds protect
        // the array access below.
        var isFirst = player.pos >= 0 && player.pos < FirstPlaces.Length;
        posDisplay.Text = $"{player.pos + 1}.";
        nameDisplay.Text = player.name.ShortenTo(LongestName);
        pointsDisplay.Text = FormatHelper.FormatAmount(player.points);
        underlayRenderer.Object.SetActive(isFirst);
        underlayRenderer.Color = isFirst ? FirstPlaces[player.pos] : Color.White;
        // A plate wins over the own colour: the player in second place has a dark number on the
        // plate, while name and background still mark the row as the player's.
        posDisplay.Color = isFirst ? Palette.Ink : player.isLocal ? Palette.Act : Palette.Headlight;
        nameDisplay.Color = player.isLocal ? Palette.Act : Palette.Headlight;
        bgRenderer.Object.SetActive(player.isLocal);
        // Called for each new player, since a reused row may still hold the picture of the one
        // before.
        avatarFetcher.FetchAvatar(player.facebookId);
    }
}
