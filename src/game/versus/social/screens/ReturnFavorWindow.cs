/*
 * Shows friends with tick boxes for fuel and power boost and sends one kind of gift at a time to
 * those ticked. Show loads the list through InitReturnData, whose answer fills the rows in
 * ShowFriends; a successful send marks the friends served and loads again. The two boxes above the
 * list work both ways: pressing one ticks or clears its kind in the rows, and RefreshToggles sets
 * them back from what the rows then hold. Rows and list number are the state that these steps
 * share.
 */
using VortaRun.Engine;
using VortaRun.Rules;
using VortaRun.UI;
using ZLT.Localization;

namespace VortaRun.Game;

/// <summary>Lists the friends who have given something, or those who have asked, and sends gifts to all that are ticked.</summary>
public sealed class ReturnFavorWindow : Window, IEscapeBackable
{
    private readonly List<ReturnFavorPlayerBox> playerBoxes = [];

    /// <summary>Answers that belong to an older list come too late.</summary>
    private int listNumber;

    /// <summary>The list is of those who have asked.</summary>
    public required bool isReturnAsk { get; init; }

    /// <summary>Says what sending pays today, until it has paid.</summary>
    public required TMProFontLabel header { get; init; }

    public required Stack playerBoxesParent { get; init; }

    public required ScrollFrame playerBoxRoller { get; init; }

    public required Element emptyGroup { get; init; }

    /// <summary>Tick a kind of gift for everybody.</summary>
    public required GiftTick checkAllFuel { get; init; }

    public required GiftTick checkAllPowerBoost { get; init; }

    public IReadOnlyList<ReturnFavorPlayerBox> PlayerBoxes => playerBoxes;

    private IReadOnlyList<string> Friends => isReturnAsk ? SocialMedia.Requesters : SocialMedia.Donors;

    public override void Show()
    {
        base.Show();
        InitReturnData();
    }

    public override void Hide()
    {
        // Makes a search that is still running out of date, so its answer will not fill a closed
        // window.
        listNumber++;
        base.Hide();
    }

    public void EscapeButtonAction() => Hide();

    public void CloseAction() => Hide();

    public void SendFuel() => Send(SocialMedia.Fuel);

    public void SendPowerBoost() => Send(SocialMedia.PowerBoost);

    public void CheckAllFuelToSend() => CheckAll(SocialMedia.Fuel, checkAllFuel);

    public void CheckAllPowerBoostToSend() => CheckAll(SocialMedia.PowerBoost, checkAllPowerBoost);

    /// <summary>Ticks or clears a kind for everybody, as the box above the list was pressed.</summary>
    private void CheckAll(SocialGift gift, GiftTick toggle)
    {
        // The toggle has already flipped when this runs. Choose skips friends who cannot get the
        // gift and clears the other kind wherever it sets this one, so both toggles need a refresh
        // afterwards.
        playerBoxes.ForEach(box => box.Choose(gift, toggle.IsTicked));
        RefreshToggles();
    }

    private void Send(SocialGift gift)
    {
        string[] recipients = [.. playerBoxes.Where(box => box.TickOf(gift).IsTicked).Select(box => box.Friend.Id)];
        if (recipients.Length == 0)
        {
            Log.Warning("No recipients selected or no recipients available");
            return;
        }
        SocialMedia.CreateRequest(SocialMedia.RequestType.Send, gift.Reward, recipients, reached =>
        {
            // Served friends are recorded even if the window has been closed meanwhile; only the
            // reload depends on its being open.
            SocialMedia.MarkServed(gift, reached, isReturnAsk);
            if (this.IsAlive() && IsActive())
            {
                InitReturnData();
            }
        });
    }

    private void InitReturnData()
    {
        // If the list is loaded twice in a row, as numbers 4 and 5, the answer to 4 no longer
        // matches and is ignored.
        var own = ++listNumber;
        header.SetLabelText(DailySends.IsCompleted ? "" : LocalizationManager.GetText("mb_rc_daily", SocialRewardsPane.DailyCashText));
        SocialMedia.FindFriends(Friends, friends =>
        {
            if (own == listNumber && this.IsAlive())
            {
                ShowFriends(friends);
            }
        });
    }

    private void ShowFriends(IReadOnlyList<SocialFriend> friends)
    {
        // The old rows go first, since the toggles are worked out from playerBoxes and must not
        // count friends of the former list.
        playerBoxes.ForEach(static box => box.Object.Destroy());
        playerBoxes.Clear();
        foreach (var friend in friends)
        {
            playerBoxesParent.Add(ReturnFavorPlayerBox.Create(friend, isReturnAsk, RefreshToggles, out var box));
            playerBoxes.Add(box);
        }
        emptyGroup.Object.SetActive(friends.Count == 0);
        playerBoxRoller.ScrollToStart();
        RefreshToggles();
    }

    private void RefreshToggles()
    {
        // Setting the property does not call the toggle's press action, so this cannot run back
        // into CheckAll.
        checkAllFuel.IsTicked = CheckIfAllCheckboxes(SocialMedia.Fuel);
        checkAllPowerBoost.IsTicked = CheckIfAllCheckboxes(SocialMedia.PowerBoost);
    }

    private bool CheckIfAllCheckboxes(SocialGift gift)
    {
        // Friends who cannot get the gift are left out: of three with one already served, two
        // ticks make the toggle ticked. The test of the length is needed because All is true for
        // an empty array.
        var ticks = playerBoxes.Select(box => box.TickOf(gift)).Where(tick => tick.CanTick).ToArray();
        return ticks.Length > 0 && ticks.All(tick => tick.IsTicked);
    }
}
