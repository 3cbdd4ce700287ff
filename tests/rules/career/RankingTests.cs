/*
 * Checks which five places of the ladder the ranking window shows and how a win moves the player
 * up a row. Tests set CurrentStep, fill the window with SetForTier and read its rows.
 */
using VortaRun.Engine;
using VortaRun.Game;

namespace VortaRun.Rules.Tests;

/// <summary>The ladder of a tier's twenty rivals, as a window shows it.</summary>
public sealed class RankingTests : CareerScreensFixture
{
    private static RankingWindow Ranking => Menu.rankingWindow!;

    [Theory]
    [InlineData(0, 17, 4)]
    [InlineData(3, 15, 3)]
    [InlineData(18, 1, 2)]
    [InlineData(20, 1, 0)]
    public void Five_places_around_the_player_are_shown(int wonRaces, int firstPlace, int playerRow)
    {
        // Twenty rivals and the player make 21 places, and each win gains one: 3 wins give place
        // 18, row 3 of the places 15 to 19. At either end the window stops and the player's row
        // shifts instead.
        Tier(1).influenceRaceGroup.CurrentStep = wonRaces;
        Ranking.SetForTier(1, offsetForAnim: false);
        Assert.Equal(Enumerable.Range(firstPlace, 5), Ranking.items.Select(item => item.position));
        Assert.Equal(playerRow, Ranking.playerItemIndex);
        Assert.Equal(PlayerData.Name, Ranking.items[playerRow].nameDisplay.Text);
    }

    [Fact]
    public void A_win_moves_the_player_past_a_rival()
    {
        Tier(1).influenceRaceGroup.CurrentStep = 4;
        Ranking.SetForTier(1, offsetForAnim: true);
        var (place, rival) = (Ranking.items[Ranking.playerItemIndex].position, Ranking.items[Ranking.playerItemIndex - 1]);
        Ranking.AnimateForNext();
        Ranking.Show();
        // Escape must not close the window while the rows are moving. The same key works once the
        // two seconds are over.
        Hand.Hold(Key.Escape);
        Assert.True(Ranking.IsActive());

        Seconds(2);
        Assert.Equal((place - 1, place), (Ranking.items[Ranking.playerItemIndex].position, rival.position));
        Assert.Same(rival, Ranking.items[Ranking.playerItemIndex + 1]);
        Hand.Hold(Key.Escape);
        Assert.False(Ranking.IsActive());
    }
}
