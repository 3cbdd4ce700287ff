/*
 * Shows the login rewards and lets the player claim the one that is due. Refresh refills the
 * tiles, or has SpawnItems build them anew when their number no longer fits. ClaimAction locks the
 * input and plans ClaimAnimFinished, and until that runs Refresh holds still so that the claim
 * stays in view. Tiles and Manager.currentRewards go together by index, and Manager.currentDay is
 * such an index, counted from 0.
 */
using VortaRun.Rules;
using VortaRun.UI;

namespace VortaRun.Game;

/// <summary>The month's login rewards, of which the player takes one a day.</summary>
public sealed class DailyRewardsPane : Pane
{
    /// <summary>The place of the reward that is to draw players into their second day.</summary>
    private const int SpecialItemDay = 1;

    /// <summary>
    /// Tiles in a row; the last row takes what is left. 30 rewards make five full rows, 31 a sixth
    /// with one tile.
    /// </summary>
    private const int elementsHorizontal = 6;
    private const float Gap = 8;
    private const float Distant = 0.4f;
    /// <summary>
    /// Seconds for which the input stays locked and the claimed reward stays in view.
    /// </summary>
    private const float ClaimTime = 1.5f;
    private const float CardWidth = 190;

    private readonly List<DailyRewardDisplay> displays = [];

    /// <summary>Holds the rows of tiles.</summary>
    public required Stack rewardItemParent { get; init; }

    /// <summary>Shows the reward of today at large.</summary>
    public required DailyRewardDisplay currentDayRewardDisplay { get; init; }

    public required ButtonElement claimButton { get; init; }

    public required LocalizedTimerDisplay nextRewardTimer { get; init; }

    /// <summary>Lies over the screen while it shows what was drawn for the player.</summary>
    public required Pile itemDropBackground { get; init; }

    public required Stack itemDropParent { get; init; }

    private static DailyRewardsManager Manager => DailyRewardsManager.Instance;

    public override void WillShow()
    {
        base.WillShow();
        Manager.MarkRedirected();
        // Has to come before SpawnItems, which makes one tile for each reward the manager then
        // holds.
        Manager.Refresh();
        SpawnItems();
    }

    public override void Refresh()
    {
        base.Refresh();
        if (IsInvoking(ClaimAnimFinished))
        {
            // What was just taken stands there a little longer.
            return;
        }
        // SpawnItems ends by calling Refresh again. By then the numbers agree, so that second call
        // fills the tiles and goes no deeper.
        if (displays.Count != Manager.currentRewards.Length)
        {
            SpawnItems();
            return;
        }
        RefreshItems();
        RefreshNotableItems();
    }

    public void ClaimAction()
    {
        if (!Manager.CanClaimForToday)
        {
            return;
        }
        MenuControl.InputSuppressed = true;
        // Planned before the claim is made: should the claim raise the news event, Refresh finds
        // this call pending and leaves the tiles alone.
        Invoke(ClaimAnimFinished, ClaimTime);
        // Has to come before the claim, which moves currentDay on; afterwards the mark would land
        // on the next tile.
        displays[Manager.currentDay].PlayAnimCompleted();
        Manager.ClaimCurrentReward();
        SpawnItemDrops();
        // Called directly, since Refresh is held back now. It swaps the claim button for the timer
        // at once.
        RefreshNotableItems();
    }

    // Rewards come and lapse while the screen is open.
    protected override void OnEnabled() => DailyNews.ChangedEvent.Add(Refresh);

    // Whoever leaves in between must not find the menu locked.
    protected override void OnDisabled()
    {
        DailyNews.ChangedEvent.Remove(Refresh);
        if (IsInvoking(ClaimAnimFinished))
        {
            // Cancelled first, because ClaimAnimFinished ends in Refresh, which would return early
            // while the call is still pending.
            CancelInvoke(ClaimAnimFinished);
            ClaimAnimFinished();
        }
    }

    private void SpawnItems()
    {
        displays.Clear();
        rewardItemParent.Clear();
        foreach (var week in Manager.currentRewards.Chunk(elementsHorizontal))
        {
            var row = Ui.Row(Gap).Sized(Length.Fill, Length.Fill);
            foreach (var _ in week)
            {
                var tile = DailyRewardDisplay.Create(Length.Fill, Length.Fill, ScreenLayout.IsWide ? 72 : 58, TextStyles.Least.In(Palette.Headlight));
                displays.Add(tile);
                row.Add(tile);
            }
            rewardItemParent.Add(row);
        }
        // A month with fewer than two rewards has no such tile.
        if (displays.Count > SpecialItemDay)
        {
            displays[SpecialItemDay].PlayAnimGlow();
        }
        Refresh();
    }

    private void RefreshItems()
    {
        for (var i = 0; i < displays.Count; i++)
        {
            // With currentDay 3 and a claim open, tiles 0 to 2 are checked and 3 is today's. Once
            // claimed, currentDay is 4: tiles 0 to 3 are checked and none is today's until the
            // next claim opens.
            var isToday = i == Manager.currentDay && Manager.CanClaimForToday;
            var isClaimed = i < Manager.currentDay;
            displays[i].Set(Manager.currentRewards[i], isClaimed);
            displays[i].SetUnderlay(isToday, isSpecial: i == SpecialItemDay || i == displays.Count - 1);
            // Days to come are dimmed, except the second one, which stays bright from the start.
            displays[i].SetAlpha(isToday || isClaimed || i == SpecialItemDay ? 1 : Distant);
        }
    }

    private void RefreshNotableItems()
    {
        var isClaimable = Manager.CanClaimForToday;
        claimButton.Object.SetActive(isClaimable);
        nextRewardTimer.SetActive(!isClaimable);
        if (!isClaimable)
        {
            // The timer runs one second longer than the manager's own figure, so it does not end
            // before the claim is due.
            nextRewardTimer.Set(Manager.SecondsUntilNextClaim + 1);
        }
        if (displays.Count > 0)
        {
            // Before the claim this is today's reward, after it the one just taken: currentDay 3
            // shows index 3, and so does 4 once claimed. If nothing was ever claimed and nothing
            // is due, −1 is clamped to 0 and the tile stays unchecked.
            var day = Math.Clamp(Manager.currentDay - (isClaimable ? 0 : 1), 0, displays.Count - 1);
            currentDayRewardDisplay.Set(Manager.currentRewards[day], claimed: !isClaimable && Manager.currentDay > 0);
        }
    }

    /// <summary>Shows what chance has chosen, a card for each thing.</summary>
    private void SpawnItemDrops()
    {
        foreach (var id in Manager.lastAwardedItemIds)
        {
            itemDropParent.Add(CreateCard(id));
        }
        // A claim that drew nothing leaves the cover hidden.
        itemDropBackground.Object.SetActive(Manager.lastAwardedItemIds.Length > 0);
    }

    private static Element CreateCard(string itemId)
    {
        var card = LootboxDropDisplay.Create(CardWidth);
        // The id is looked up among the car parts first, then among the blueprints. One found in
        // neither still gets a card, with a single blank blueprint.
        if (CarCatalogue.GetSubPart(itemId) is { } part)
        {
            card.Set(part);
        }
        else if (Blueprints.GetBlueprintData(blueprint => blueprint.invId == itemId) is { } blueprint)
        {
            card.Set(blueprint);
        }
        else
        {
            card.SetBlankBlueprints(1);
        }
        return card.Card;
    }

    /// <summary>
    /// Reached when the time is up or when the pane is disabled early. It empties the row of cards
    /// for the next claim, and its Refresh makes up for those skipped meanwhile.
    /// </summary>
    private void ClaimAnimFinished()
    {
        MenuControl.InputSuppressed = false;
        itemDropBackground.Object.SetActive(false);
        itemDropParent.Clear();
        Refresh();
    }
}
