/*
 * Plays one game on two computers, or two accounts on one, and checks which progress survives on
 * the device and in the stored copy. LeaveCopy makes a state that both share, SetRaces goes on
 * here, PlayElsewhere replaces the copy as another computer would, and StartOnAnotherDay lets the
 * game compare the two. If only one side has gone on, it wins, with a mere notice when it is the
 * copy; if both have, the player must choose. Race counts tell the games apart, and so does the
 * block "elsewhere", which only PlayElsewhere writes.
 */
using System.Text;
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Json;

namespace VortaRun.Game.Tests;

/// <summary>One game on several computers, or two people's games on one: what somebody has played lasts until its player chooses otherwise.</summary>
public sealed class TwoHomesTests : AccountFixture
{
    private const string Brother = "player";
    private const string Sister = "sister";

    /// <summary>
    /// Whose account lies in games.json at present. SignIn uses it as the suffix under which that
    /// file is put away, so it has to change with each sign-in.
    /// </summary>
    private string person = Brother;

    private static int Races => RaceManager.Instance.TotalRacesCompleted;

    /// <summary>
    /// Both sides begin with 40 races. Going on to 45 here just updates the copy, while 48
    /// elsewhere brings a notice and is taken over. An equal count of 40 from elsewhere is still
    /// another game and is announced too.
    /// </summary>
    [Theory]
    [InlineData(40, null, null, 40)]
    [InlineData(45, null, null, 45)]
    [InlineData(40, 48, "You have played on elsewhere: level 1, 48 races", 48)]
    [InlineData(40, 40, "You have played on elsewhere: level 1, 40 races", 40)]
    public void Where_only_one_game_goes_on_nobody_has_to_choose(int here, int? elsewhere, string? said, int left)
    {
        LeaveCopy(races: 40);
        SetRaces(here);
        Seconds(3);
        // To look in on another day is not to play.
        StartOnAnotherDay();
        if (elsewhere is { } races)
        {
            PlayElsewhere(races);
        }

        StartOnAnotherDay();
        if (said == null)
        {
            Assert.Null(Question);
        }
        else
        {
            Assert.StartsWith(said, Question);
            Hand.Press("OK");
            Seconds(3);
        }

        Assert.Equal((left, left), (Races, ReadCopy()));
        // Where both games have 40 races only this block can tell which of them is left.
        Assert.Equal(elsewhere != null, SaveManager.Instance.HasValue("elsewhere"));
    }

    /// <summary>
    /// Whatever time or the services change by themselves must not count as play. The answers come
    /// at once or after 2 seconds, so the changes may arrive during the start or well after it.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void What_comes_without_the_player_gives_nothing_to_choose(double answersAfter)
    {
        Start(races: 40);
        PlayerData.SetName("Robin");
        StoreManager.PurchaseItem(ShopData.vipOffersIds[0]);
        Seconds(2);
        CarManager.Instance.BuyCar("2", skipDelivery: false, colorId: null, setAsUsedIfSkipped: false);
        CarManager.Instance.GetPlayerCar("1")!.SetOwnedUpgradeStage(UpgradeType.Engine, 4, forceNoDelivery: false);
        // The achievement is earned offline, so its report has to be made up for later, which is
        // no act of the player either.
        GameEngine.Network.IsConnected = false;
        AchievementManager.Instance.MaxLevelUpgradeBought(UpgradeType.Engine);
        Seconds(1);
        GameEngine.Network.IsConnected = true;
        // From here on the copy holds all that the player did, and any later difference is due to
        // time alone.
        SaveManager.Instance.SaveToGoogleDrive(force: true);
        Seconds(2);
        // Meanwhile VIP ends, the tank fills, and the car and its engine arrive.
        Clock.Advance(TimeSpan.FromDays(20));
        Restart();
        foreach (var service in StandIns.All)
        {
            service.Control.Delay = answersAfter;
        }

        StartGame();
        Seconds(15);
        // An almost empty tank fills during five hours away, a change that happens while the game
        // is open.
        FuelTank.Fuel = 1;
        StayAway(TimeSpan.FromHours(5));
        Seconds(5);
        Assert.False(PlayerData.isSubscriptionActive);

        PlayElsewhere(48);
        StartOnAnotherDay();
        // This notice appears only if the game here counts as unchanged; otherwise the player
        // would have to choose between the two.
        Assert.StartsWith("You have played on elsewhere", Question);
    }

    [Fact]
    public void What_a_new_day_pays_to_a_game_left_open_gives_nothing_to_choose()
    {
        LeaveCopy(races: 40);
        // Completes races until a daily task has a reward waiting, which the new day then pays out
        // without the player.
        while (!DailyTasksManager.Instance.AnyRewardsToCollect)
        {
            RaceManager.RaceCompletedEvent.Fire(new ZoneRaceData(), true);
        }
        SaveManager.Instance.SaveToGoogleDrive(force: true);
        Seconds(1);
        var cash = PlayerData.Cash;
        StayAway(TimeSpan.FromHours(16));
        Seconds(3);
        // Makes sure that the payment took place, or the rest of the test would prove nothing.
        Assert.True(PlayerData.Cash > cash);

        PlayElsewhere(48);
        StartOnAnotherDay();
        Assert.StartsWith("You have played on elsewhere", Question);
    }

    [Fact]
    public void A_game_that_the_program_writes_anew_is_no_news_elsewhere()
    {
        // The copy is taken over without the block "first_session", which the game then adds by
        // itself. If that counted as progress, this computer would upload a game that nobody has
        // played.
        LeaveCopy(races: 40);
        // An older program knew no such block, which the start adds.
        PlayElsewhere(48, "first_session");
        StartOnAnotherDay();
        Hand.Press("OK");
        Seconds(3);
        // The call is answered some frames later, so its value is read only after Frames. Equal
        // lists before and after the next start mean that it has uploaded nothing.
        var copy = StandIns.Games.ListSavedGames();
        Frames(3);
        StartOnAnotherDay();
        Assert.True(SaveManager.Instance.HasValue("first_session"));
        var later = StandIns.Games.ListSavedGames();
        Frames(3);
        Assert.Equal(copy.Value, later.Value);
    }

    [Fact]
    public void Where_both_go_on_the_player_is_asked_until_there_is_an_answer()
    {
        // From the common 40 races the game went on to 42 here and to 41 elsewhere, so neither
        // contains the other.
        LeaveCopy(races: 40);
        SetRaces(42);
        PlayElsewhere(41);
        // Putting the question off is no answer: a purchase in the same session doesn't bring it
        // back, but the next start does. The purchase counts as play, so the date here moves from
        // the 4th to the 5th while that of the copy stays.
        for (var start = 0; start < 2; start++)
        {
            StartOnAnotherDay();
            Assert.Contains("a stored level 1 save with 41 races, last played 2026-05-04 12:0", Question);
            Assert.Contains($"on this device (level 1, 42 races, last played 2026-05-0{4 + start} 12:0", Question);
            PutOff();
            BuyGold();
            Assert.Null(Question);
        }

        // Saving and loading by hand would each overwrite one side, so both have to ask first.
        foreach (var button in new[] { "Save", "Load" })
        {
            OpenOptions();
            Hand.Press(button);
            Seconds(3);
            Assert.Contains("41 races", Question);
            PutOff();
        }

        Assert.Equal((42, 41), (Races, ReadCopy()));
    }

    [Fact]
    public void An_answer_is_for_the_copy_that_was_asked_about()
    {
        LeaveCopy(races: 40);
        SetRaces(41);
        PlayElsewhere(48);
        StartOnAnotherDay();
        // The answer "No" keeps the game here, but its upload fails. Before another try the other
        // computer stores 98 races, of which the player was never told, so the purchase must not
        // overwrite them and the next start asks anew.
        StandIns.Games.Control.Mode = ServiceMode.Fail;
        Hand.Press("No");
        Seconds(1);
        Hand.Press("OK");
        StandIns.Games.Control.Mode = ServiceMode.Succeed;
        PlayElsewhere(98);
        BuyGold();
        Assert.Equal(98, ReadCopy());
        StartOnAnotherDay();
        Assert.Contains("98 races", Question);

        // The copy changes once more while the question is open. "Yes" takes what is stored at
        // that moment, 108 races and not the 98 in the text.
        PlayElsewhere(108);
        Hand.Press("Yes");
        Seconds(3);
        Assert.Equal((108, 108), (Races, ReadCopy()));
    }

    [Fact]
    public void An_upload_of_whose_end_nobody_heard_is_no_other_game()
    {
        LeaveCopy(races: 40);
        SetRaces(45);
        StandIns.Games.Control.Delay = 1;
        SaveManager.Instance.SaveToGoogleDrive(force: true);
        Seconds(2.5f);
        // Keeps the preferences from before the end of the upload was noted. Putting them back
        // after the kill makes the game find a copy with 45 races that it doesn't remember
        // storing.
        var file = Path.Combine(Folders.Data, "preferences.json");
        var before = File.ReadAllBytes(file);
        Seconds(1);
        // The first kill stops the running game so that the file can be replaced; the second makes
        // the next start read what was put back.
        RestartAfterKill();
        File.WriteAllBytes(file, before);
        RestartAfterKill();
        StartGame();
        SetRaces(46);
        Seconds(4);
        Assert.Null(Question);
        Assert.Equal(46, ReadCopy());
    }

    [Fact]
    public void An_upload_that_ends_after_another_game_was_chosen_is_made_good()
    {
        LeaveCopy(races: 40);
        PlayElsewhere(48);
        SetRaces(48);
        // The upload is sent with a delay of 20 seconds, and the other game is chosen at once, so
        // the old upload ends last and overwrites the copy. Both games have 48 races, hence the
        // look at "elsewhere".
        StandIns.Games.Control.Delay = 20;
        SaveManager.Instance.SaveToGoogleDrive(force: true, UploadReason.Pressed);
        StandIns.Games.Control.Delay = 0;
        GameServices.LoadChosenSnapshot(_ => { });
        Seconds(30);
        Assert.True(SaveManager.Instance.HasValue("elsewhere"));
        StartOnAnotherDay();
        Assert.Null(Question);
        // Loads the copy once more: the block is still there only if the game has repaired what
        // the late upload overwrote.
        GameServices.LoadChosenSnapshot(_ => { });
        Seconds(5);
        Assert.True(SaveManager.Instance.HasValue("elsewhere"));
    }

    [Fact]
    public void Who_borrows_the_computer_gets_nothing_that_belongs_to_its_owner()
    {
        LeaveCopy(races: 42);
        BuyGold();
        // The total is reported offline and so stays behind as a debt to the boards. It must wait
        // for the brother and must not go to whoever signs in next.
        GameEngine.Network.IsConnected = false;
        GameServices.TryReportTotalCash(77777);
        Seconds(3);
        GameEngine.Network.IsConnected = true;

        SignIn(Sister);
        // The sister's copy is made from the present game, but without its orders. The VIP offer
        // bought after that is not in it and has to vanish once she takes her own game.
        PlayElsewhere(20, "iaporders");
        var gold = PlayerData.PremiumCurrency;
        StoreManager.PurchaseItem(ShopData.vipOffersIds[0]);
        Seconds(2);
        StartOnAnotherDay();
        Assert.Contains("with 20 races", Question);
        Hand.Press("Yes");
        Seconds(6);
        Assert.Equal((20, gold, false), (Races, PlayerData.PremiumCurrency, PlayerData.isSubscriptionActive));
        GameServices.TryReportTotalCash(5);
        Seconds(1);
        // Only her own 5 may be on her board; the 77777 appear on the brother's after his return.
        Assert.Equal([5], ReadCash());

        SignIn(Brother);
        Assert.Contains("with 42 races", Question);
        Hand.Press("Yes");
        Seconds(3);
        StartOnAnotherDay();
        Assert.Null(Question);
        Assert.Equal((42, 42), (Races, ReadCopy()));
        Assert.Equal([77777], ReadCash());
    }

    /// <summary>The total cash that the boards have from whoever is signed in.</summary>
    private static long[] ReadCash()
    {
        // The call is answered only after some frames. An empty array stands for no score, which a
        // plain 0 could not be told from.
        ServiceCall<BoardPage> page = Hosted.Games.LoadScores(new BoardQuery("TotalCashEarned"));
        Frames(3);
        return page.Value.PlayerScore is { } score ? [score.Value] : [];
    }

    /// <summary>
    /// The clock moves between closing and starting, so the day passes while the game is shut. The
    /// last seconds leave time for the exchange with the copy.
    /// </summary>
    private void StartOnAnotherDay()
    {
        Restart();
        Clock.Advance(TimeSpan.FromDays(1));
        StartGame();
        Seconds(4);
    }

    /// <summary>Goes on with the present game on another computer, which then uploads it.</summary>
    private void PlayElsewhere(int races, string? without = null)
    {
        // Writes the game to the preferences first, because the copy is built from the block
        // "Main" there. Only the copy gets the new race count and the mark; the game here stays as
        // it is.
        SaveManager.Instance.ForceSave();
        var blocks = JsonMapper.ToObject<Dictionary<string, string>>(GameEngine.Preferences.GetText("Main"))!;
        (blocks["totalraces"], blocks["elsewhere"]) = ($"{races}", "1");
        // With nothing to leave out, this removes an empty key, which does nothing if there is
        // none.
        blocks.Remove(without ?? "");
        // Gives the copy a later time than anything that this computer has stored so far.
        Clock.Advance(TimeSpan.FromSeconds(1));
        StandIns.Games.AddFromOtherDevice(new SavedGame("Main") { ModifiedAt = Clock.UtcNow }, Encoding.UTF8.GetBytes(JsonMapper.ToJson(blocks)));
    }

    /// <summary>Lets somebody else sit down at this computer, whose account is another.</summary>
    private void SignIn(string next)
    {
        // The program has to be closed before its account file is changed. The preferences stay,
        // so the next person finds the previous one's game on the device.
        GameEngine.Quit();
        var account = Path.Combine(Folders.Data, "services", "games.json");
        // Without this, the account that is put away could come back from its backup.
        File.Delete(account + ".backup");
        // The file becomes, for example, "games.jsonplayer" and is moved back when that person
        // returns, with copy and scores. A newcomer gets a file with only an id.
        File.Move(account, account + person);
        if (File.Exists(account + next))
        {
            File.Move(account + next, account);
        }
        else
        {
            File.WriteAllText(account, $$"""{"PlayerId":"{{next}}"}""");
        }

        person = next;
        StartOnAnotherDay();
    }
}
