/*
 * Checks which questions the main pane raises and in what order, how its button bar slides, where
 * its buttons lead and when the street behind it is drawn again or gets another car. The tests
 * change the game through its managers, let simulated time pass with Frames or Seconds and read
 * the result from the pane. Some open Options and go back so that the pane is shown anew, while
 * others demand that a change is seen without leaving. Stack names the open panes in order, as in
 * "Main Options".
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game.Tests;

public sealed class MainPaneTests : StandingScreensFixture
{
    /// <summary>
    /// The level 7 and the 30 races that the question must mention come from here.
    /// </summary>
    private const string OtherGame = """{"Main":{"player":"1","playerlevel":"7","totalraces":"30"}}""";

    [Fact]
    public void It_asks_one_thing_at_a_time_and_the_choice_of_a_saved_game_comes_first()
    {
        // Leaves the prompt about notices due as well, so that it competes with the choice of a
        // saved game.
        AllowQuestions();
        PlayerData.Fuel = 0;
        DistributedPrefs.SaveConflictDetected(OtherGame);
        Assert.True(DistributedPrefs.SaveConflictExists);
        Frames(1);
        Assert.Contains("level 7 save with 30 races", TopPopup!.bodyDisplay!.text);
        Assert.False(Menu.notifPromptWindow!.IsActive());

        // Declining settles the conflict but doesn't let the next question follow at once. That
        // one waits until the pane has been left and shown again.
        Answer("popup_no");
        Assert.False(DistributedPrefs.SaveConflictExists);
        Assert.False(Menu.notifPromptWindow.IsActive());

        Open(PaneType.Options);
        GoBack();
        Assert.Null(TopPopup);
        Assert.True(Menu.notifPromptWindow.IsActive());
    }

    [Fact]
    public void The_other_saved_game_takes_the_place_of_this_one()
    {
        PlayerData.Level = 9;
        PlayerData.Save();
        // Writes level 9 through to the preferences, so that the next line reads a real saved
        // game. Level 2 then becomes the current one, and the two can be told apart.
        SaveManager.Instance.ForceSave();
        var other = GameEngine.Preferences.GetText(SaveManager.PrefsKey);
        PlayerData.Level = 2;
        PlayerData.Save();

        // The doubled braces stand for single ones in an interpolated string. The saved text goes
        // in unquoted, as a nested JSON object under its key.
        DistributedPrefs.SaveConflictDetected($"{{\"{SaveManager.PrefsKey}\":{other}}}");
        Answer("popup_yes");
        Seconds(2);
        Assert.Equal(9, PlayerData.Level);
        Assert.False(DistributedPrefs.SaveConflictExists);
        Assert.True(Main.Object.IsActive);
    }

    [Fact]
    public void Its_bar_slides_out_and_closes_when_the_player_leaves()
    {
        Assert.False(Main.buttonBar.Object.IsActive);
        Tap(Main, nameof(MainPane.ToggleButtonBarAction));
        Seconds(0.3f);
        Assert.True(Main.buttonBar.Object.IsActive);
        Assert.Equal(MainPane.BarWay, Main.buttonBar.Slide.X, 0.01f);

        // The sign of a save that is under way comes and goes among the buttons.
        var place = Main.buttonBar.Transform.Position;
        // The bar's place is compared half a second after the press and again seven seconds later,
        // to cover both the coming and the going of the sign.
        Hand.Press(Menu.loadingSavingToGoogle!.MainPaneSaveToGoogleAction);
        Seconds(0.5f);
        Assert.Equal(place, Main.buttonBar.Transform.Position);
        Seconds(7);
        Assert.Equal(place, Main.buttonBar.Transform.Position);

        Tap(Main, nameof(MainPane.OptionsAction));
        Seconds(1);
        Assert.Equal("Main Options", Stack);
        GoBack();
        Assert.False(Main.buttonBar.Object.IsActive);
        Assert.Equal(0, Main.buttonBar.Slide.X, 0.01f);

        Tap(Main, nameof(MainPane.ToggleButtonBarAction));
        // With the bar open, Escape must close only the bar and not go on to the question about
        // quitting.
        Hand.Hold(Key.Escape);
        Assert.False(Main.buttonBar.Object.IsActive);
        Assert.False(Menu.quitConfirmPopup!.IsActive);
    }

    [Fact]
    public void Without_a_connection_the_buttons_of_the_games_service_say_so()
    {
        Restart();
        // Cut between Restart and StartGame, so the game is offline from its first frame.
        GameEngine.Network.IsConnected = false;
        StartGame();
        Tap(Main, nameof(MainPane.ToggleButtonBarAction));
        Seconds(0.5f);
        foreach (var button in new[] { Main.LeaderboardsAction, Main.AchievementsAction })
        {
            Hand.Press(button);
            Assert.Equal("network_conn_error_vs", TopPopup!.labelDisplay!.localizationId);
            Answer("popup_ok");
        }
    }

    [Fact]
    public void A_daily_race_that_is_won_is_one_for_tomorrow()
    {
        DailyManager.Instance.RaceFinished(won: true);
        // Leaving and coming back makes the pane write its texts again with the result of the
        // race.
        Open(PaneType.Options);
        GoBack();
        Assert.Equal("Tomorrow", Main.texts.dailyRace.Text);
    }

    [Fact]
    public void A_car_that_comes_meanwhile_is_counted()
    {
        // Here the pane isn't left: the count has to follow the award by itself.
        Garage.AwardCar("2");
        Assert.Equal("Cars: 2", Main.texts.carCount.Text);
    }

    [Fact]
    public void The_way_to_the_free_car_ends_with_the_car()
    {
        TutorialManager.Instance.ChangeStep(TutorialStep.TutorialFinished);
        OpenMenu();
        Assert.True(Main.freeCarPin.IsActive);
        Garage.AwardCar(SocialPromotion.CarId);
        // Opened a second time so that the pin is judged again, now with the car in the garage.
        OpenMenu();
        Assert.False(Main.freeCarPin.IsActive);
    }

    [Theory]
    [InlineData(nameof(MainPane.PlayAction), PaneType.RaceMap)]
    [InlineData(nameof(MainPane.GarageAction), PaneType.Garage)]
    [InlineData(nameof(MainPane.UpgradesAction), PaneType.Upgrades)]
    [InlineData(nameof(MainPane.CustomizeAction), PaneType.Customize)]
    [InlineData(nameof(MainPane.DealerAction), PaneType.CarShop)]
    public void Its_buttons_lead_to_the_screens_and_back(string button, PaneType pane)
    {
        Tap(Main, button);
        Seconds(0.6f);
        // The pane's enum name is part of the expected text: GarageAction, for example, must give
        // "Main Garage".
        Assert.Equal($"Main {pane}", Stack);
        GoBack();
        Assert.True(Main.Object.IsActive);
    }

    [Fact]
    public void The_street_behind_it_is_drawn_only_when_it_has_changed()
    {
        var (backdrop, pictures) = (Main.backdrop!, 0);
        Assert.True(backdrop.Object.IsActive);
        // Counts the drawings. Five unchanged frames must add none, and one Invalidate must add
        // exactly one, however many frames follow.
        backdrop.Picture.Camera.WillDraw.Add(() => pictures++);
        Frames(5);
        Assert.Equal(0, pictures);
        backdrop.Picture.Invalidate();
        Frames(5);
        Assert.Equal(1, pictures);

        Open(PaneType.Options);
        Assert.False(backdrop.Object.IsActive);

        GoBack();
        Assert.True(backdrop.Object.IsActive);
    }

    [Fact]
    public void The_street_stays_lit_when_an_upgrade_arrives()
    {
        Car.SetOwnedUpgradeStage(UpgradeType.Engine, 1, forceNoDelivery: false);
        Seconds(1);
        // Remembers the model that stands there before the delivery. Finding the same one
        // afterwards shows that the upgrade arrived without the car being replaced.
        var standing = CarInStreet();
        // One second longer than the delivery takes, so that the upgrade is due on return.
        StayAway(TimeSpan.FromSeconds(Car.UpgradeDeliverySeconds(UpgradeType.Engine) + 1));
        Seconds(1.5f);
        Assert.Equal((1, standing), (Car.GetUsedUpgradeStage(UpgradeType.Engine), CarInStreet()));
    }

    [Fact]
    public void The_decal_of_a_pack_is_seen_at_once()
    {
        var undressed = CarInStreet();
        Assert.True(Main.customizeMark.IsActive);
        StoreManager.PurchaseItem("start_offer_1");
        Seconds(0.5f);
        Assert.False(Main.customizeMark.IsActive);
        // Unlike after an upgrade, another model must stand in the street, because the pack
        // changes how the car looks.
        Assert.NotEqual(undressed, CarInStreet());
    }

    [Fact]
    public void A_menu_without_a_player_at_work_allocates_nothing()
    {
        // Lets the opening of the menu settle, so that only idle frames are measured. The counter
        // is a running total for this thread, which a garbage collection doesn't lower.
        Seconds(3);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(20);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static CarModel CarInStreet() => Main.backdrop!.Object.GetComponentInChildren<CarModel>()!;

    /// <summary>Puts the player back who has never been asked about notices.</summary>
    private static void AllowQuestions()
    {
        GameEngine.Preferences.SetText("Notifs", "0.0.0.0.0");
        // Needed after the text is set, so that the running instance takes it up.
        Notifications.Instance.Load();
    }
}
