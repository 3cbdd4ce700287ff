/*
 * Builds the head of the friends' list and fills it on request. Create leaves the texts and the
 * tier icon empty, so Refresh has to run before the head is seen; LeaderboardsPane calls it
 * whenever it asks for the list anew.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The head of the friends' list: the player, and the tier whose times are shown.</summary>
public sealed class LeaderboardsPlayerInfo : Component
{
    public required Label nameDisplay { get; init; }

    public required Label level { get; init; }

    public required ProfilePicture avatar { get; init; }

    public required Picture tierIcon { get; init; }

    public static Stack Create(out LeaderboardsPlayerInfo info)
    {
        var name = Ui.Text("", TextStyles.Head.Cut()).Wide(Length.Fill);
        var (level, tier) = (Ui.Text("", TextStyles.Head.Sized(24).In(Palette.Level)), Ui.Picture(null, 44, 44));
        var row = Ui.Row(
            14,
            ProfilePicture.Create(56, out var avatar),
            Ui.Column(-2, name, Ui.Row(6, Ui.Icon("xp", 22, Palette.Level), level)).Wide(Length.Fill),
            tier).Wide(Length.Fill);
        // The component sits on the row that is returned, so both live and vanish together.
        info = row.Object.AddComponent(new LeaderboardsPlayerInfo { nameDisplay = name, level = level, avatar = avatar, tierIcon = tier });
        return row;
    }

    public void Refresh(int tier)
    {
        var profile = GameServices.GetLocalPlayerProfile();
        // Without a profile from the games service the name stored in the game is used, and the
        // avatar keeps its plain head.
        nameDisplay.Text = profile?.UserName ?? PlayerData.Name;
        level.Text = $"{PlayerData.Level}";
        avatar.Show(profile);
        tierIcon.Sprite = MenuSprites.Instance.GetTierIcon(tier);
    }
}
