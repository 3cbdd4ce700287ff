/*
 * Holds the displays of the menu's top bar and feeds them from PlayerData and Balances. Init must
 * be called once the parts are in place: it shows the last seen balances without a run and makes
 * this bar the one that instance returns. From then on Refresh, called on each change of the
 * player's data while the bar is enabled, runs the numbers to the current values. The remaining
 * methods handle the back button, the shop and the marks on them.
 */
using VortaRun.Engine;
using VortaRun.Game;
using VortaRun.Rules;
using VortaRun.UI;

namespace Menu.PlayerInfo;

/// <summary>The bar along the top of the menu: the player's car, money, level and fuel, the way back and the shop.</summary>
public sealed class InfoBar : NamespacedComponent
{
    private static readonly PerRun<InfoBar?> Live = new(() => null);

    public required CarInfoDisplay carDisplay;
    public required FundsDisplay fundsDisplay;
    public required LevelDisplay levelDisplay;
    public required FuelDisplay fuelDisplay;
    public InfoBarSpacer? spacer;
    public required SceneObject backButton;

    /// <summary>Stands in the place of the back button where there is no way back.</summary>
    public SceneObject? sign;

    public SceneObject? xmasChain;
    public SceneObject? shopOfferIndicator;

    /// <summary>The tier that the race map showed last.</summary>
    public int currentRaceTier = 1;

    private bool shopOfferIndicatorSuppressed;
    /// <summary>
    /// Starts as true, so the arrow is coloured in the first frame only if the way back is
    /// restricted then.
    /// </summary>
    private bool isWayBackOpen = true;

    /// <summary>The bar in use.</summary>
    public static InfoBar? instance => Live.Value.IsAlive() ? Live.Value : null;

    public void Init()
    {
        spacer?.Refresh();
        // Starts from what was last seen and not from the current balances, so that the next
        // Refresh has a difference to run through. With 500 seen and 800 owned, the bar opens at
        // 500 and Refresh runs it to 800.
        RefreshImmediate(Balances.Shown);
        Live.Value = this;
    }

    /// <summary>Lets all numbers run to their new values.</summary>
    public void Refresh()
    {
        var balances = Balances.Current;
        fundsDisplay.Refresh(balances);
        levelDisplay.SetLevel(balances);
        // Must come after the funds display, which compares the new amounts with Balances.Shown to
        // decide on its sound. Set earlier, the two would be equal and the sound would not play.
        Balances.Shown = balances;
        RefreshFuel();
        RefreshShopOfferIndicator();
    }

    public void RefreshShopOfferIndicator()
    {
        var boxes = LootboxManager.Instance;
        shopOfferIndicator?.SetActive(!shopOfferIndicatorSuppressed && boxes.AreLootboxesEnabled && boxes.AnyTimeLootboxClaimable);
    }

    public void SetShopOfferIndicatorSuppressed(bool suppressed)
    {
        // The flag is kept, so later refreshes by events do not bring the indicator back while it
        // is suppressed.
        shopOfferIndicatorSuppressed = suppressed;
        RefreshShopOfferIndicator();
    }

    public void Toggle(bool enable) => Object.SetActive(enable);

    public void ToggleBackButton(bool enable)
    {
        backButton.SetActive(enable);
        // The sign is the opposite of the button, so one of the two fills the place.
        sign?.SetActive(!enable);
    }

    /// <summary>Sets the name by which the tutorial allows or forbids the back button.</summary>
    public void SetBackButtonActionName(string name) => backButton.GetComponent<MenuButton>()!.actionName = name;

    public void SetXmas(bool xmasEnabled) => xmasChain?.SetActive(xmasEnabled);

    public void ShopAction()
    {
        Analytics.ReportStoreEntry();
        MenuControl.instance?.CloseUpgradeWindow();
        MenuControl.instance?.ShowShop();
    }

    public void BackAction()
    {
        // The order of the cases matters: a results pane that is still telling its story is
        // skipped to its end first, and only a later press takes the ad break and leaves. An empty
        // stack or a missing menu falls to the default.
        switch (MenuControl.instance?.paneStack.LastOrDefault())
        {
            case ResultsPane { IsTelling: true } results:
                results.SkipAction();
                break;
            case { type: PaneType.Results }:
                AdBreak.Take(this, Back);
                break;
            default:
                Back();
                break;
        }
    }

    public void Back()
    {
        Log.Info("InfoBar back action should check which pane is open? ");
        // Without a menu there is nothing to go back in, so the press has no effect.
        if (MenuControl.instance is not { } menu)
        {
            return;
        }
        switch (menu.GetCurrentPaneType())
        {
            case PaneType.Results:
                Log.Info("ResultsPane open, should bring back to Main pane...");
                menu.GoHome();
                break;
            case PaneType.Versus or PaneType.GameEvents or PaneType.Minigame:
                // The tier last shown on the race map is passed on, so the special races open for
                // it.
                menu.GoBackToSpecialRacesPane(currentRaceTier, isNoTierRace: true);
                break;
            case PaneType.SpecialRacesPane:
                menu.GoBackTo(PaneType.RaceMap);
                break;
            default:
                menu.GoBack();
                break;
        }
    }

    /// <summary>Where a lesson forbids the way back, its arrow looks so.</summary>
    protected override void OnFrame()
    {
        // Asked in every frame, since no event here reports a change of restriction. The colour is
        // written only when the answer differs from the last one. The back button needs both a
        // MenuButton and an IconButton for this.
        var isOpen = !TutorialManager.HasInstance || !TutorialManager.Instance.IsActionRestricted(backButton.GetComponent<MenuButton>()!.actionName);
        if (isOpen != isWayBackOpen)
        {
            isWayBackOpen = isOpen;
            backButton.GetComponent<IconButton>()!.Icon.Color = isOpen ? Palette.Headlight : Palette.Steel;
        }
    }

    protected override void OnEnabled()
    {
        // Each subscription has its counterpart in OnDisabled; add and remove them in pairs, or a
        // disabled bar goes on being refreshed.
        PlayerData.ChangedEvent.Add(Refresh);
        LootboxManager.TimeLootboxStatusChangedEvent.Add(RefreshShopOfferIndicator);
    }

    protected override void OnDisabled()
    {
        PlayerData.ChangedEvent.Remove(Refresh);
        LootboxManager.TimeLootboxStatusChangedEvent.Remove(RefreshShopOfferIndicator);
    }

    /// <summary>
    /// The counterpart of Refresh without runs or sound, for the moment the bar appears.
    /// </summary>
    private void RefreshImmediate(Balances balances)
    {
        fundsDisplay.RefreshImmediate(balances);
        levelDisplay.SetLevelImmediate(balances);
        Balances.Shown = balances;
        RefreshFuel();
        RefreshShopOfferIndicator();
    }

    private void RefreshFuel()
    {
        // A subscription counts as unlimited fuel, the same test by which FuelDisplay ignores a
        // press.
        if (PlayerData.UnlimitedFuel || PlayerData.isSubscriptionActive)
        {
            fuelDisplay.SetUnlimited();
        }
        else
        {
            fuelDisplay.SetFuel(PlayerData.Fuel, PlayerData.MaxFuel);
        }
    }
}
