/*
 * Builds the widgets of the main screen, places them for a wide or narrow layout and joins them to
 * a new MainPane. Build makes the buttons and labels first, then the screen, then the pane that
 * holds their objects, and only then the calls, because these need the pane's methods. Way,
 * Tonight and StarterPack each return a button with the label that belongs to it, so that MainPane
 * can switch the label or MainPaneTexts can fill it. The cloud and tutorial objects passed in are
 * given their buttons and rings here as well.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;
using static VortaRun.UI.ScreenEdges;

namespace VortaRun.Game;

/// <summary>Builds the main screen: the ways to the cars at the left, what happens tonight at the right, the race below.</summary>
internal static class MainScreen
{
    private const float BelowBar = 92;
    private const float WayWidth = 300;
    private const float TonightWidth = 280;
    private const float SquareSize = 60;
    /// <summary>
    /// Must match the number of buttons in the row of the bar, as the width of the bar and the
    /// place of the pack on a wide screen are worked out from it.
    /// </summary>
    private const int SquaresInBar = 5;

    /// <summary>
    /// The layout is chosen once, while building. MainPane asks ScreenLayout.IsWide again at each
    /// refresh of the pack button, so the two belong together.
    /// </summary>
    public static MainPane Build(LoadingSavingToGoogle cloud, MenuTutorialItems pointers)
    {
        var (garage, carCount) = Way("garage", "ui_garage");
        // With a third text the note is a fixed word, which MainPane shows or hides as a mark.
        // Without it, as for the garage, the note starts empty and MainPaneTexts writes the
        // number.
        var (upgrades, upgradesMark) = Way("mechanic", "ui_upgrades", "ui_new");
        var (dealer, dealerMark) = Way("dealer", "ui_dealer", "ui_new");
        var (customize, customizeMark) = Way("paint", "ui_customise", "ui_new");
        var (dailyRace, day) = Tonight("race-daily", "ui_daily_race");
        var (events, eventsMark) = Tonight("race-event", "ui_live_events", "ui_now");
        // This label has both roles: MainPaneTexts writes the charges into it, and MainPane hides
        // it when there is nothing to play or take.
        var (lucky, luckyRaces) = Tonight("race-lucky", "ui_lucky_race");
        var (daily, dailyMark) = Tonight("gift", "ui_free_rewards", "ui_now");
        var (friends, vip, calendar) = (Ui.SquareButton("friends"), Ui.SquareButton("vip"), Ui.SquareButton("calendar"));
        var (friendsMark, calendarMark) = (Ui.Dot(16).At(Anchor.UpperRight, 4, 4), Ui.Dot(16).At(Anchor.UpperRight, 4, 4));
        friends.Add(friendsMark);
        calendar.Add(calendarMark);
        var (freeCar, freeCarMark) = Tonight("key", "main_competition_button", "ui_new");
        var race = Ui.Action("").Saying("ui_race").LeadingOn();
        var nextRace = Ui.Text("", TextStyles.Label.Sized(24).Right());
        var (more, profile, ranking) = (Ui.SquareButton("menu"), Ui.SquareButton("profile"), Ui.SquareButton("ranking"));
        var (trophies, options) = (Ui.SquareButton("trophy"), Ui.SquareButton("settings"));
        // Both signs start hidden and share one spot at the save button; they are handed to the
        // cloud object below, which gets to switch them.
        var (save, spinner, tick) = (Ui.SquareButton("cloud"), Ui.Busy(30).Hidden(), Ui.Icon("check", 30, Palette.Fine).Hidden());
        save.Add(spinner.At(Anchor.Top, 0, 36));
        save.Add(tick.At(Anchor.Top, 0, 36));
        var (pack, packName) = StarterPack();
        // The buttons come from the left when the bar opens.
        var items = Ui.Row(8, profile, ranking, trophies, options, save).At(Anchor.Left, SquareSize + 8 - MainPane.BarWay).Hidden();
        // Five squares with their gaps make 5 * 68 = 340. The row starts at 60 + 8 - 121 = -53, so
        // the slide of 121 brings it to 68, one gap to the right of the menu button.
        var bar = Ui.Over(items).Sized(SquaresInBar * (SquareSize + 8), SquareSize);
        var tonight = Ui.Column(
            0,
            Ui.Text("", TextStyles.Text.Sized(30).In(Palette.Soft).Right()).Localized("ui_tonight").Wide(Length.Fill),
            Ui.Space(1, 6),
            Ui.Block(Color.White.WithAlpha(0.2f), Length.Fill, 1),
            dailyRace,
            events,
            lucky,
            daily,
            freeCar).Wide(TonightWidth);
        // The bar and the menu button share one corner, the bar leaving the first square free. On
        // a wide screen the pack stands 6 * 68 + 16 = 424 from the margin, past the open bar,
        // which ends at 68 + 340 = 408 with its last gap. On a narrow one it stands at 72, where
        // the bar opens, so MainPane hides it meanwhile.
        var screen = Ui.Screen(
            "Main",
            Ui.Column(0, garage, upgrades, dealer, customize).At(Anchor.UpperLeft, Margin, -BelowBar),
            tonight.At(Anchor.UpperRight, -Margin, -BelowBar),
            bar.At(Anchor.LowerLeft, Margin, Bottom),
            more.At(Anchor.LowerLeft, Margin, Bottom),
            pack.At(Anchor.LowerLeft, Margin + (ScreenLayout.IsWide ? (SquaresInBar + 1) * (SquareSize + 8) + 16 : SquareSize + 12), Bottom),
            Ui.Column(14, nextRace, race).Aligned(1).At(Anchor.LowerRight, -Margin, Bottom));
        var signs = Ui.Row(8, friends, vip, calendar);
        if (ScreenLayout.IsWide)
        {
            // Added after the screen was made, so the signs come last in the column, below the
            // line for the free car.
            tonight.Add(Ui.Space(1, 12));
            tonight.Add(Ui.Over(signs.At(Anchor.Right)).Sized(Length.Fill, SquareSize));
        }
        else
        {
            // Below the list they would lie on the car.
            screen.Add(signs.At(Anchor.LowerLeft, Margin, Bottom + SquareSize + 16));
        }
        // Names need care here: freeRewardsPin is the friends button, while the line that reads
        // ui_free_rewards is dailyPin. Exchanging them would tie each button to the other's
        // condition for showing.
        var pane = screen.AddPane(new MainPane
        {
            type = PaneType.Main,
            hasBackOnTopBar = false,
            buttonBar = items,
            customizeMark = customizeMark.Object,
            upgradesMark = upgradesMark.Object,
            dealerMark = dealerMark.Object,
            dailyMark = dailyMark.Object,
            dailyPin = daily.Object,
            dailyRacePin = dailyRace.Object,
            vipPin = vip.Object,
            iapRetPin = calendar.Object,
            freeRewardsPin = friends.Object,
            eventsPin = events.Object,
            eventsMark = eventsMark.Object,
            luckyRacePin = lucky.Object,
            luckyRaceAvailable = luckyRaces.Object,
            starterPack = pack.Object,
            notifIcon = friendsMark.Object,
            freeCarPin = freeCar.Object,
            freeCarIcon = freeCarMark.Object,
            iapRetIcon = calendarMark.Object,
            socialPromotionWindow = SocialPromotionWindow.Build(),
            backdrop = MenuBackdrop.Build(),
            texts = screen.Object.AddComponent(new MainPaneTexts { carCount = carCount, nextRace = nextRace, luckyRaces = luckyRaces, dailyRace = day, pack = packName }),
        });
        // The handlers are methods of the pane, so the wiring has to follow its creation.
        garage.Calls(pane.GarageAction, "garage");
        upgrades.Calls(pane.UpgradesAction, "upgrades");
        dealer.Calls(pane.DealerAction, "dealer");
        customize.Calls(pane.CustomizeAction, "customize");
        dailyRace.Calls(pane.DailyRaceAction, "daily_race");
        events.Calls(pane.GameEventsAction, "game_events");
        lucky.Calls(pane.MinigameAction, "minigame");
        daily.Calls(pane.DailyAction, "daily");
        friends.Calls(pane.SocialRewardsAction, "social_rewards");
        freeCar.Calls(pane.ToggleSocialPromoWindowAction, "social_promotion");
        freeCar.Object.AddComponent<FreeCarLine>();
        vip.Calls(pane.VipAction, "vip");
        calendar.Calls(pane.IapRetAction, "iap_ret");
        race.Calls(pane.PlayAction, "race");
        more.Calls(pane.ToggleButtonBarAction, "button_bar");
        profile.Calls(pane.ProfileAction, "profile");
        ranking.Calls(pane.LeaderboardsAction, "leaderboards");
        trophies.Calls(pane.AchievementsAction, "achievements");
        options.Calls(pane.OptionsAction, "options");
        // The only button here that goes to the cloud object instead of the pane. That object also
        // receives the button itself, and the pane asks it to bring the button up once the
        // tutorial is done.
        save.Calls(cloud.MainPaneSaveToGoogleAction, "save");
        cloud.mainPaneSaveToGoogleButton = save.Object;
        (cloud.savingInMainSpinner, cloud.mainConfirmationTick) = (spinner.Object, tick.Object);
        pack.Calls(pane.StarterPackAction, "starter_pack");
        // Each trigger given here has to be the one that the matching action in MainPane reports
        // as done; a different one would leave the two unconnected.
        NewFeatureIndicator.AddTo(garage, WayPin(), NewFeatureTrigger.CarBought_Garage);
        NewFeatureIndicator.AddTo(dealer, WayPin(), NewFeatureTrigger.CarBought_Dealer);
        NewFeatureIndicator.AddTo(daily, WayPin(), NewFeatureTrigger.InfluenceRaceWon_FreeStuff);
        NewFeatureIndicator.AddTo(vip, Ui.Dot(16).At(Anchor.UpperRight, 4, 4), NewFeatureTrigger.InfluenceRaceWon_Vip);
        // One dot answers to three triggers. PlayAction reports none of them itself, unlike the
        // garage, dealer, daily and VIP actions.
        NewFeatureIndicator.AddTo(
            race,
            Ui.Dot(38).At(Anchor.UpperRight, 15, 15),
            NewFeatureTrigger.CarBought_RacePane,
            NewFeatureTrigger.FirstRaceFinishedWin,
            NewFeatureTrigger.RaceMap2);
        // The tutorial points at these two buttons, so a new race or upgrades button must get its
        // ring here too.
        pointers.goMap = TutorialRings.Around(race);
        pointers.goUpgrades = TutorialRings.Around(upgrades);
        return pane;
    }

    /// <summary>One of the four ways to the cars, with room for a word about what is behind it.</summary>
    private static (Pressable Way, Label Note) Way(string icon, string textId, string? noteId = null)
    {
        // The text between icon and note fills what is left of the 300 and is cut if too long, so
        // the note keeps its place at the right end.
        var note = Note(noteId, TextStyles.Label.Sized(24));
        var way = Ui.Pressable(
            Ui.Row(20, Ui.Icon(icon, 36), Ui.Text("", TextStyles.Way.Cut()).Localized(textId).Wide(Length.Fill), note).Sized(Length.Fill, Length.Fill),
            Ui.Block(Color.White.WithAlpha(0.14f), Length.Fill, 1).At(Anchor.Bottom)).Sized(WayWidth, 76);
        return (way, note);
    }

    /// <summary>A line about what the city offers tonight.</summary>
    private static (Pressable Line, Label Value) Tonight(string icon, string textId, string? valueId = null)
    {
        // Built like a way but without the line beneath, and with a bold note. Hiding the whole
        // line, as MainPane does for races and events that are not open, takes its note along.
        var value = Note(valueId, TextStyles.Text with { Weight = FontWeight.Bold });
        var line = Ui.Pressable(
            Ui.Row(15, Ui.Icon(icon, 30), Ui.Text("", TextStyles.Text.Cut()).Localized(textId).Wide(Length.Fill), value).Sized(Length.Fill, Length.Fill))
            .Sized(TonightWidth, 56);
        return (line, value);
    }

    /// <summary>Tells of something new at the sign of a way, as words stand at its other end.</summary>
    private static Picture WayPin() => Ui.Dot(24).At(Anchor.UpperLeft, 26, -6);

    /// <summary>
    /// Without a text id the label stays empty for code to fill; with one it is localized and takes
    /// the Act colour.
    /// </summary>
    private static Label Note(string? textId, TextStyle style) =>
        textId == null ? Ui.Text("", style) : Ui.Text("", style.In(Palette.Act)).Localized(textId);

    /// <summary>The pack on offer, as a panel that is a button.</summary>
    private static (Pressable Button, Label Name) StarterPack()
    {
        // Empty until MainPaneTexts.RefreshPack names the pack. Text and button are smaller on a
        // narrow screen, 22 and 220 against 28 and 250.
        var name = Ui.Text("", TextStyles.Text.Sized(ScreenLayout.IsWide ? 28 : 22).Cut());
        var button = Ui.Pressable(
            Ui.Panel(Ui.Space(1, 1)).Sized(Length.Fill, Length.Fill),
            Ui.Row(14, Ui.Icon("box-middle", 40, Palette.Gold), name.Wide(Length.Fill)).Padded((18, 0)).Sized(Length.Fill, Length.Fill))
            .Sized(ScreenLayout.IsWide ? 250 : 220, SquareSize + 6);
        return (button, name);
    }
}
