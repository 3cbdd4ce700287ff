using VortaRun.Rules;

namespace VortaRun.Game.Tests;

/// <summary>Other players come and go with the connection.</summary>
public sealed class LadderConnectionTests : LadderFixture
{
    [Theory]
    [InlineData("popup_yes", true)]
    [InlineData("popup_no", false)]
    public void Whoever_starts_without_a_connection_is_asked_before_other_players_come(string answer, bool areMet)
    {
        Restart();
        SetConnected(false);
        StartGame();
        Seconds(3);
        SetConnected(true);
        Answer(answer);
        Seconds(3);
        Assert.Equal((true, areMet), (GameServices.IsPlayerAuthenticated, MultiplayerController.CanUseMultiplayer()));
    }

    [Theory]
    [InlineData("popup_yes", true)]
    [InlineData("popup_no", false)]
    public void A_lost_connection_is_told_once_and_the_way_back_is_the_players_choice(string answer, bool isBack)
    {
        SetConnected(false);
        Answer("popup_ok");
        SetConnected(true);
        Assert.False(MultiplayerController.CanUseMultiplayer());
        Answer(answer);
        Assert.Equal(isBack, MultiplayerController.CanUseMultiplayer());

        // After "popup_no" other players are still off, so this second loss and the return below
        // must stay silent; after "popup_yes" both are told again.
        SetConnected(false);
        Assert.Equal(isBack, TopPopup != null);
        if (isBack)
        {
            Answer("popup_ok");
        }
        SetConnected(true);
        Assert.Equal(isBack, TopPopup != null);
    }

    [Fact]
    public void Whoever_started_without_a_connection_finds_the_way_to_other_players()
    {
        Restart();
        SetConnected(false);
        StartGame();
        Seconds(10);
        SetConnected(true);
        Answer("popup_yes");
        Seconds(1);
        Assert.True(MultiplayerController.CanUseMultiplayer());
    }

    [Fact]
    public void Known_people_are_there_at_once_after_a_start()
    {
        var first = Find(0)!.Name;
        StartAgain(isKilled: true);
        Assert.True(MultiplayerController.HasLadder(1));
        Assert.Equal(first, Find(0)!.Name);
    }

    [Fact]
    public void The_people_of_a_replaced_career_come_at_once()
    {
        // Rules out that the ladder of tier 3 was there beforehand, which would make the last
        // check worthless.
        Assert.False(MultiplayerController.HasLadder(3));
        Races.UnlockedTier = 3;
        Races.Save();
        Global.ForceReload(loadFromManager: false);
        Seconds(5);
        Assert.True(MultiplayerController.HasLadder(3));
    }
}
