/*
 * Checks that the developers' overlay buttons fill the versus mode without a backend, switch the
 * language and make way for the options pane.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using ZLT.Localization;

namespace VortaRun.Game.Tests;

/// <summary>What developers find in the menu.</summary>
public sealed class MenuToolTests : VersusFixture
{
    [Fact]
    public void Opponents_board_points_and_streak_need_no_backend()
    {
        OpenVersus();
        MenuTools.AddTo(Menu);
        Frames(2);
        PressOverlay("Opponents");
        Assert.NotEmpty(Versus.foundReplays);
        // At least one opponent has to come from the mock replays in the game data.
        Assert.Contains(Versus.foundReplays, GameData.instance.mockReplayHolder.replays.Contains);

        PressOverlay("+10");
        PressOverlay("Streak");
        Assert.Equal((10, 1), (Versus.GetVersusPoints(1), Versus.GetStreakStep(1)));

        PressOverlay("Key");
        Assert.Single(SocialPromotion.Keys.Ids);

        PressOverlay("Board");
        IReadOnlyList<VersusLeaderboardPlayer> board = Pane.leaderboardGroup.players;
        // The board has to hold the player with the 10 points added above, along with others.
        Assert.Equal((10, true), (board.Single(row => row.isLocal).points, board.Count > 3));
        // OrderByDescending keeps equal rows in their order, so ties cannot fail the check.
        Assert.Equal(board.OrderByDescending(row => row.points), board);
    }

    [Fact]
    public void A_button_changes_the_language_and_makes_room_for_the_settings()
    {
        MenuTools.AddTo(Menu);
        Frames(2);
        PressOverlay("de");
        Seconds(1);
        Assert.Equal("de", LocalizationManager.CurrentLangId);
        Open(PaneType.Options);
        Seconds(0.5f);
        Assert.Empty(Overlay.Items);
    }
}
