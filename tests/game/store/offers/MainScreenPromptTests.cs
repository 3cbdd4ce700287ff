/*
 * Checks in which order and how often the main screen puts popups, notices and packs before the
 * player. Prompts turns whatever is open into one string, so a single comparison also proves that
 * nothing else is showing. Visit leaves for the options and comes back, which makes a new visit,
 * while Drive reports a finished race and so makes room for the next sale. The tests alternate
 * these two with OpenMenu to tell a wait for another visit from a wait for another race.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game.Tests;

/// <summary>
/// What the main screen asks or offers when the player comes to it: one thing at each visit, the most important first, and
/// one thing for sale between two races.
/// </summary>
public sealed class MainScreenPromptTests : OfferScreensFixture
{
    private const string Comeback = "comeback_pack_1_1";

    /// <summary>Everything that has been put before the player.</summary>
    private static string Prompts => string.Join(' ', new[]
    {
        TopPopup?.bodyDisplay!.localizationId,
        Menu.notifPromptWindow!.IsActive() ? "notices" : null,
        Packs.IsActive() ? "packs" : null,
    }.OfType<string>());

    /// <summary>
    /// Makes a save conflict, switched-off notices, a replaced starter pack and a comeback offer
    /// due at once, then takes them one visit at a time in that order.
    /// </summary>
    [Fact]
    public void Of_all_that_is_due_each_visit_brings_one()
    {
        GameEngine.Preferences.SetText("Notifs", "0.0.0.0.0");
        // Loading comes after the write, so that the notices take up the stored text.
        Notifications.Instance.Load();
        PlayerData.Fuel = 0;
        DailyManager.Instance.RaceFinished(won: false);
        Offers.StarterPacks.MarkStarterPackStarted("starterpack_1", 0);
        Offers.StarterPacks.MarkStarterPackPending(0);
        var comeback = Shop.oneTimeOffers.Single(offer => offer.id == Comeback);
        (comeback.reqGameplays, comeback.reqStreak) = (0, 0);
        // The offer's requirements were set to zero just before, so that no races or lost streak
        // are needed to start it.
        Offers.OneTimeOffers.StartOneTimeOffer(comeback);
        DistributedPrefs.SaveConflictDetected("""{"Main":{"player":"1"}}""");
        Frames(1);
        Assert.Contains("stored level", TopPopup!.bodyDisplay!.text);
        Assert.False(Menu.notifPromptWindow!.IsActive() || Packs.IsActive());
        Answer("popup_no");

        Visit("notices");
        Hand.Press(Menu.notifPromptWindow.CloseAction);

        Visit("starter_pack_changed");
        Answer("popup_ok");
        Assert.Equal("packs", Prompts);
        Hand.Press(Packs.HideAction);

        // The comeback offer is still due, but the starter pack was this interval's sale. It takes
        // a race, not merely a visit, to let it through.
        Visit("");
        Drive();
        Visit("specialpack_losestreak_desc_2");
        Answer("popup_ok");
        Assert.Equal(("packs", Comeback), (Prompts, Packs.currentPackId));
        Hand.Press(Packs.HideAction);

        Drive();
        Visit("");
    }

    /// <summary>
    /// The first menu after the boss race stays empty, and the second, after one more race, opens a
    /// pack of tier 1. Opening it uses up the points, so the third menu is empty again.
    /// </summary>
    [Fact]
    public void Two_menus_after_the_first_boss_race_a_starter_pack_opens()
    {
        PlayerOffers.AddPointsToStarterIap(4);
        Races.RaceFinished(Races.GetBossGroup(0).GetCurrentRace(), hasWon: false, doesRaceCount: true);
        OpenMenu();
        Assert.Equal("", Prompts);
        Drive();
        OpenMenu();
        Assert.Equal("packs", Prompts);
        Assert.Equal(0, PlayerOffers.StarterIapPoints);
        Assert.Equal(1, Offers.StarterPacks.GetStarterPackData(Packs.currentPackId!)!.tier);
        Hand.Press(Packs.HideAction);
        OpenMenu();
        Assert.Equal("", Prompts);
    }

    [Fact]
    public void A_pack_in_place_of_one_whose_car_is_owned_and_one_that_has_ended_are_told_of()
    {
        Offers.StarterPacks.MarkStarterPackStarted("starterpack_4", 1000);
        // Owning this car makes the running pack pointless, so the next visit announces its
        // replacement. That is told once: after another race the visit brings nothing.
        CarManager.Instance.AwardCar("71");
        Visit("starter_pack_changed");
        Answer("popup_ok");
        Hand.Press(Packs.HideAction);
        Drive();
        Visit("");
        // A negative rest puts the new pack past its end, which must bring the last-chance
        // message.
        Offers.StarterPacks.SecondsUntilCurrentPackEnd = -1;
        Visit("starter_pack_last_chance_entry");
    }

    /// <summary>
    /// OfferSoon alone must not replace a running pack, however often the menu opens. Only when its
    /// time reaches 0 is the change announced, whether the tier is 1 or 2.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_next_pack_is_told_of_when_the_running_ones_time_is_over(int tier)
    {
        Offers.StarterPacks.MarkStarterPackStarted("starterpack_4", 1000);
        Races.UnlockedTier = tier;
        Offers.StarterPacks.OfferSoon();
        OpenMenu();
        OpenMenu();
        Assert.Equal("", Prompts);
        Offers.StarterPacks.SecondsUntilCurrentPackEnd = 0;
        OpenMenu();
        Assert.Equal("starter_pack_changed", Prompts);
    }

    [Fact]
    public void An_offer_that_has_ended_is_told_of_once_and_then_is_over()
    {
        Offers.OneTimeOffers.DebugStartOneTimeOffer(Comeback, 60);
        Visit("");
        // Two minutes outlast the offer's 60 seconds. The ended pack is still shown once, and
        // leaving it has to be confirmed, after which no pack remains.
        Clock.Advance(TimeSpan.FromMinutes(2));
        Visit("starter_pack_last_chance_entry");
        Answer("popup_ok");
        Assert.Equal(("packs", Comeback), (Prompts, Packs.currentPackId));
        Hand.Press(Packs.HideAction);
        Answer("popup_yes");

        Drive();
        Visit("");
        Assert.False(Offers.HasAnyPack);
    }

    /// <summary>
    /// The second entry only counts its calls. It must stay at 0 even after the first popup is
    /// answered and three seconds pass, and run once the player has left and returned.
    /// </summary>
    [Fact]
    public void A_second_offer_waits_until_the_player_has_been_elsewhere()
    {
        Visit("");
        var second = 0;
        Menu.Offers.Add(() => PopupManager.Say("seller", new Question("popup_boss_hello_label", "popup_one_time", PopupButtonParams.Green("popup_ok"))));
        Menu.Offers.Add(() => second++);
        Seconds(2);
        Answer("popup_ok");
        Seconds(3);
        Assert.Equal(0, second);

        Visit("");
        Seconds(2);
        Assert.Equal(1, second);
    }

    /// <summary>
    /// Neither another visit nor reopening the menu releases the second sale; only the race does.
    /// </summary>
    [Fact]
    public void Of_two_things_for_sale_the_second_waits_for_the_menu_after_the_next_race()
    {
        Visit("");
        var sales = "";
        Sell("first");
        Sell("second");
        Seconds(1);
        Answer("popup_ok");
        Visit("");
        OpenMenu();
        Assert.Equal("first", sales);

        Drive();
        OpenMenu();
        Assert.Equal("firstsecond", sales);

        // The name is added when the sale is run, not when it is handed in, so the string records
        // which sales had their turn and in what order.
        void Sell(string name) => Game.Offers.Sell(_ =>
        {
            sales += name;
            PopupManager.Say("seller", new Question("popup_boss_hello_label", "popup_one_time", PopupButtonParams.Green("popup_ok")));
        });
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void The_repeated_starting_pack_comes_late_only_while_it_still_helps(int tierByThen, bool isOffered)
    {
        PlayerOffers.AddPointsToStarterIap(5);
        // Being first, this sale takes the turn that the starting pack would have had and pushes
        // it behind the next race. The tier is changed during that wait: at 1 the pack still
        // comes, at 2 it is dropped.
        Game.Offers.Sell(
            static _ => PopupManager.Say("seller", new Question("popup_boss_hello_label", "popup_one_time", PopupButtonParams.Green("popup_ok"))),
            isFirst: true);
        OpenMenu();
        Answer("popup_ok");
        Races.UnlockedTier = tierByThen;
        Drive();
        OpenMenu();
        Assert.Equal(isOffered, Menu.specialStartingOffer!.IsActive());
    }

    /// <summary>
    /// Reports a won race to the session without driving it or opening any race screen.
    /// </summary>
    private static void Drive() => GameSessionInfo.RaceCompleted(Tier(1).zoneRaceGroup.GetCurrentRace(), playerWon: true);

    /// <summary>
    /// An empty expectation is a check too: it demands that neither popup, notices nor packs are
    /// open.
    /// </summary>
    private static void Visit(string expected)
    {
        Open(PaneType.Options);
        GoBack();
        Assert.Equal(expected, Prompts);
    }
}
