/*
 * Runs hosted services against the dialogs that put their questions to the player. The constructor
 * brings the game through its loader into the menu and then registers the dialogs. A test calls a
 * service, lets frames pass until the dialog is there, clicks it and checks what the service or
 * the callback received. Some tests open a ServiceDialog directly, to check paging and waiting
 * without a service behind it.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.Services;
using ZLT.Localization;

namespace VortaRun.UI.Tests;

/// <summary>The player answers the hosted services on the game's own dialogs.</summary>
public class ServiceDialogTests : StartupFixture
{
    public ServiceDialogTests()
    {
        StartGame();
        ServiceDialogs.Register();
    }

    /// <summary>
    /// Searches anew at each use, so it follows from one dialog to the next. It fails the test when
    /// no dialog is open, and also when there are two.
    /// </summary>
    private static ServiceDialog Dialog => Assert.Single(SceneObject.FindAll<ServiceDialog>());

    /// <summary>
    /// The purchase stays pending while the dialog is open. Either button completes it, but closing
    /// gives a call that is done without success: (true, false).
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_purchase_is_the_players_to_confirm(bool confirms)
    {
        Hosted.Store.Initialize();
        Frames(2);
        ServiceCall<PurchaseResult> purchase = Hosted.Store.Purchase("gold", null);
        Seconds(1);
        Assert.False(purchase.IsDone);

        Click(confirms ? Dialog.AcceptButton! : Dialog.CloseButton);
        Frames(2);
        Assert.Equal((true, confirms), (purchase.IsDone, purchase.IsSuccess));
        Assert.Empty(SceneObject.FindAll<ServiceDialog>());
    }

    [Fact]
    public void Services_ask_in_the_players_language()
    {
        // Switched before the purchase, so that the dialog is opened with German words.
        LocalizationManager.SwitchTo("de");
        Hosted.Store.Initialize();
        Frames(2);
        Hosted.Store.Purchase("gold", null);
        Seconds(1);
        Assert.Equal(("Kaufen", "Abbrechen"), (Dialog.AcceptButton!.Words.Text, Dialog.CloseButton.Words.Text));
    }

    [Fact]
    public void Achievements_say_in_the_players_language_what_to_do_and_how_far_that_is()
    {
        LocalizationManager.SwitchTo("de");
        AchievementManager.Instance.MaxLevelUpgradeBought(UpgradeType.Engine);
        AchievementManager.Instance.AddIdealShift();
        GameServices.ShowAchievements();
        Frames(5);
        var lines = Dialog.Screen.Lines;
        Assert.Equal(41, lines.Count);
        // The list counts from zero and the text ids from one, so lines[2] carries the texts
        // numbered 3. Progress reads as the count reached and the goal; an achievement already
        // gained shows a word instead.
        Assert.Equal(
            (LocalizationManager.GetText("achiev_label_3"), LocalizationManager.GetText("achiev_desc_3"), "1 / 50"),
            (lines[2].Title, lines[2].Note, lines[2].Detail));
        Assert.Equal(LocalizationManager.GetText("service_unlocked"), lines[23].Detail);
    }

    /// <summary>
    /// The board lies on the given page and row: the first case turns one page and takes the top
    /// row, the second stays and takes the third. The distance is posted in hundredths, so 1275
    /// reads as 12.75 miles, while the 20 cars are shown as they are.
    /// </summary>
    [Theory]
    [InlineData("CollectedCars", 20, 1, 0, "Cars owned", "20")]
    [InlineData("TotalDistance", 1275, 0, 2, "Distance driven", "12.75 miles")]
    public void A_leaderboard_opens_where_the_player_stands(string board, long score, int page, int row, string title, string own)
    {
        Hosted.Games.PostScore(board, score);
        GameServices.ShowLeaderboards();
        Frames(5);
        Assert.Equal("Perfect starts", Dialog.Rows[0].Words.Text);
        Dialog.TurnPage(page);
        Click(Dialog.Rows[row]);
        Click(Dialog.AcceptButton!);
        Frames(5);
        Assert.Equal(title, Dialog.Screen.Title);
        Assert.Contains(Dialog.Rows, shown => shown.State == RowState.Selected && shown.Value.Text == own);
    }

    [Fact]
    public void Whoever_does_not_want_to_sign_in_is_asked_once()
    {
        // Signing out first makes the leaderboards ask for a sign-in. After the refusal, five
        // frames must bring no second question.
        GameServices.LogOut();
        GameServices.ShowLeaderboards();
        Frames(5);
        Click(Dialog.CloseButton);
        Frames(5);
        Assert.Empty(SceneObject.FindAll<ServiceDialog>());
    }

    /// <summary>
    /// A short look and a full minute must end alike, so the screen has to stay usable however long
    /// the player takes.
    /// </summary>
    [Theory]
    [InlineData(2)]
    [InlineData(60)]
    public void Whoever_signs_out_on_the_services_own_screen_is_left_in_peace(int secondsToLook)
    {
        GameServices.ShowLeaderboards();
        Seconds(secondsToLook);
        // Turning back from the first page leads to the last one, where signing out is the final
        // entry. Rows can be inactive there, so the search takes the last active one.
        Dialog.TurnPage(-1);
        Click(Dialog.Rows.Last(row => row.Object.IsActiveInHierarchy));
        Click(Dialog.AcceptButton!);
        Seconds(2);
        // The second value matters as much as the first: the game must not sign the player in
        // again by itself.
        Assert.Equal((false, false), (GameServices.IsPlayerAuthenticated, GameServices.CanAutoAuth));
    }

    [Fact]
    public void A_list_is_picked_from_page_by_page()
    {
        ServiceScreenAnswer? answer = null;
        ServiceDialog dialog = ServiceDialog.Open(
            new ServiceScreen("Friends", "")
            {
                Lines = [.. Enumerable.Range(0, 12).Select(number => new ServiceLine($"{number}"))],
                Choice = ServiceChoice.Many,
                Accept = "Send",
            },
            given => answer = given);
        Frames(2);
        // Accepting with nothing picked gives no answer, and the dialog stays open for the clicks
        // that follow.
        Click(dialog.AcceptButton!);
        Assert.Null(answer);

        Click(dialog.Rows[3]);
        // Wraps round to the last page, whose first row is entry 8. Its fourth row is therefore 8
        // + 3 = 11, and the pick made on the first page must survive the turn. The answer holds
        // positions in the whole list, not on the page.
        dialog.TurnPage(-1);
        Assert.Equal("8", dialog.Rows[0].Words.Text);
        Click(dialog.Rows[3]);
        Click(dialog.AcceptButton!);
        Assert.Equal([3, 11], answer!.Picked);
    }

    [Fact]
    public void An_advertisement_pays_only_after_its_time()
    {
        ServiceScreenAnswer? answer = null;
        ServiceDialog dialog = ServiceDialog.Open(
            new ServiceScreen("Ad", "") { Accept = "Collect", SecondsToAccept = 5 }, given => answer = given);
        // Stops scaled time, so the countdown can only finish if it runs on unscaled time. A click
        // after four of the five seconds is ignored; one second later the same click is accepted.
        GameEngine.Time.Scale = 0;
        Seconds(4);
        Click(dialog.AcceptButton!);
        Assert.Null(answer);

        Seconds(1);
        Click(dialog.AcceptButton!);
        Assert.True(answer!.Accepted);
    }

    [Fact]
    public void A_page_without_a_website_is_a_notice_that_the_back_key_closes()
    {
        // No page has been published for this address, so the game shows a notice with the address
        // as text to copy.
        GameEngine.Pages.Open("https://standin.invalid/privacy");
        Frames(2);
        ServiceDialog dialog = Dialog;
        Assert.Equal("https://standin.invalid/privacy", dialog.Screen.TextToCopy);

        Input.Feed(new InputSnapshot { HeldKeys = new KeySet(Key.Escape) });
        Frames(2);
        Assert.Empty(SceneObject.FindAll<ServiceDialog>());
    }
}
