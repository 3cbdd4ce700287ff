/*
 * Builds the stack of panes that the player meets on entering the menu and puts forward the offers
 * that go with it. MenuControl calls StackPanes before it shows the top pane, MakeOffers near the
 * end of its start routine, and Leave when the scene is about to change. An unpresented race is
 * settled first and then decides the panes by its variant and by how it ended. The two static
 * flags outlive the single menu, so what Leave notes is there for the StackPanes of the next one.
 */
using Menu.PlayerInfo;
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>What the player finds on coming into the menu: what a race has led to, what the day brings, what is on offer.</summary>
internal sealed class MenuEntry(MenuControl menu, PaneWalk walk)
{
    private static readonly PerRun<bool> IsLater = new(() => false);
    private static readonly PerRun<bool> WasAtSpecialRaces = new(() => false);

    /// <summary>Notes on the way out whether the player came to the race by way of the special ones.</summary>
    public void Leave()
    {
        WasAtSpecialRaces.Value = walk.Stack.Exists(static pane => pane.type == PaneType.SpecialRacesPane);
        // The tier of the next race is saved just when no special races pane is on the stack.
        if (!WasAtSpecialRaces.Value)
        {
            SpecialRacesPane.SaveTier(NextRace.Tier);
        }
    }

    /// <summary>The main pane lies at the bottom; above it may lie what a race led to, or on the first visit a reward of the day.</summary>
    public void StackPanes()
    {
        // Read before it is set, so one call per run sees true. A first visit that brings an
        // unpresented race uses this up as well.
        var isFirst = !IsLater.Value;
        IsLater.Value = true;
        walk.Push(PaneType.Main);
        if (Race.current is { isPresented: false } race)
        {
            StartFromRaceResults(race);
            // With results on top, Race.current has to stay: MenuControl.ShowPane reads it to put
            // races of the same kind below them. Otherwise it is cleared below.
            if (walk.Top?.type == PaneType.Results)
            {
                return;
            }
        }
        else if (isFirst && DailyRewardsManager.Instance.ShouldRedirectToPane())
        {
            DailyRewardsManager.Instance.MarkRedirected();
            walk.Push(PaneType.Vevarozirediz);
        }
        Race.current = null;
        InfoBar.instance?.Refresh();
    }

    public void MakeOffers()
    {
        OfferStartingPack();
        OfferSubscription();
    }

    private void StartFromRaceResults(Race race)
    {
        // Marked before settling, so a later StackPanes doesn't settle the same race again.
        race.isPresented = true;
        RaceSettlement.Apply(race);
        if (race.raceData is EventRaceData eventRace)
        {
            (menu.gameEventsPane as GameEventsPane)?.OpenOn(eventRace);
        }
        // Restores the way the player came, as Main, RaceMap, SpecialRacesPane; what the race
        // itself leads to is pushed after these.
        if (WasAtSpecialRaces.Value)
        {
            walk.Push(PaneType.RaceMap);
            walk.Push(PaneType.SpecialRacesPane);
            menu.specialRacesWindow?.SetWithTier(race.raceData.Tier, isNoTierRace: race.RaceVariant != RaceVariant.Limited);
        }
        // Tested before the forfeit, so a minigame leads back to its own pane whether it was
        // finished or given up.
        if (race.RaceVariant == RaceVariant.Minigame)
        {
            walk.Push(PaneType.Minigame);
        }
        else if (race.RaceVariant == RaceVariant.Tutorial)
        {
            Log.Info("Skipping results flow for tutorial race");
        }
        else if (race.forfeited)
        {
            StackAfterForfeit(race);
        }
        else
        {
            StackAfterFinish(race);
            // The |= keeps a flag that is already set; MenuControl.ShowTopPane clears it once the
            // main pane is on top and packs are on offer.
            menu.shouldShowSpecialOfferOnMainMenu |= OfferMoments.LeadsToWeekendPacks(race);
        }
    }

    private void StackAfterForfeit(Race race)
    {
        // Leaving for the shop outranks the rest, and a disconnect leads to versus whatever the
        // variant was.
        if (race.quitToShop)
        {
            walk.Push(PaneType.Shop);
        }
        else if (race.quitByDisconnect || race.RaceVariant == RaceVariant.Versus)
        {
            StackVersus(race.raceData.Tier);
        }
        else
        {
            walk.Push(RaceEntrance.GetPaneOf(race.RaceVariant));
            // The tier matters only if the variant led to the special races pane.
            if (walk.Top == menu.specialRacesWindow)
            {
                menu.specialRacesWindow?.SetWithTier(race.raceData.Tier, isNoTierRace: race.RaceVariant == RaceVariant.Daily);
            }
        }
    }

    private void StackAfterFinish(Race race)
    {
        // A versus race takes the first branch, so the daily panes aren't asked about; otherwise
        // rewards go before tasks and at most one is stacked.
        if (race.RaceVariant == RaceVariant.Versus)
        {
            StackVersus(race.raceData.Tier);
        }
        else if (DailyRewardsManager.Instance.ShouldRedirectToPane())
        {
            walk.PushAboveMain(PaneType.DailyRewards);
        }
        else if (DailyTasksManager.Instance.ShouldRedirectToPane())
        {
            walk.PushAboveMain(PaneType.DailyTasks);
        }
        // Pushed last, since StackPanes recognizes this case by the results being on top.
        walk.Push(PaneType.Results);
    }

    private void StackVersus(int tier)
    {
        // The map goes below, so that the way back from versus leads there.
        walk.Push(PaneType.RaceMap);
        if (menu.versusPane != null)
        {
            menu.versusPane.tier = tier;
        }
        walk.Push(PaneType.Versus);
    }

    private void OfferStartingPack()
    {
        switch (OfferMoments.GetStartingPackMoment())
        {
            case null:
                break;
            case StartOfferShowCases.REPEAT_MODE:
                // The moment is checked again inside the callback, because it may have passed by
                // the time the offer gets its turn.
                Offers.Sell(static menu =>
                {
                    if (OfferMoments.GetStartingPackMoment() == StartOfferShowCases.REPEAT_MODE)
                    {
                        menu.specialStartingOffer?.Show(
                            RemoteConfig.Instance.StartingOfferPackNo, StartOfferShowCases.REPEAT_MODE, forceShow: true);
                    }
                });
                break;
            case StartOfferShowCases.FIRST_NITRO_RACE:
                Offers.Sell(static menu =>
                {
                    // Set when the offer comes up, so that menu buttons work despite the
                    // tutorial's restrictions.
                    MenuControl.canOverride = true;
                    menu.ShowStartingOffer();
                });
                break;
            default:
                Offers.Sell(static menu => menu.ShowStartingOffer());
                break;
        }
    }

    private void OfferSubscription()
    {
        if (OfferMoments.TakeSubscriptionOfferInTutorial())
        {
            Offers.Sell(static menu =>
            {
                if (OfferMoments.CanSubscribe)
                {
                    // The result is dropped: the window opens whether or not this was still the
                    // first offer.
                    OfferMoments.TakeFirstSubscriptionOffer();
                    // After a boss race canOverride keeps its value; after another kind it becomes
                    // true.
                    MenuControl.canOverride |= MenuControl.lastRaceVariant != RaceVariant.Boss;
                    menu.ShowVipOfferWindow();
                }
            });
            return;
        }
        Offers.Sell(static menu =>
        {
            // The repeated offer is tried only if the first one is refused, so one turn never
            // takes both.
            if (OfferMoments.TakeFirstSubscriptionOffer() || OfferMoments.TakeRepeatedSubscriptionOffer())
            {
                menu.ShowVipOfferWindow();
            }
        });
    }
}
