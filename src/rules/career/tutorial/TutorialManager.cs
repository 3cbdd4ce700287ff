using VortaRun.Engine;
using VortaRun.Game.Core;
using VortaRun.Game.RaceSim;
using VortaRun.Game.UI;

namespace VortaRun.Game.Career;

/// <summary>Leads a new player into the game and tells every screen which features are open yet.</summary>
public sealed partial class TutorialManager : MonoSingleton<TutorialManager>
{
    /// <summary>What works in the menu until the player has a car.</summary>
    private static readonly string[] DealerActions =
        ["buy_car", "cycle_car", "change_color", "change_car", "escape_shop", "shop_item", "shop_button", "skip_lootcrate"];

    /// <summary>While there are any, the only menu actions that work.</summary>
    public string[]? possibleActions;

    private bool wasInfluenceRaceLost;

    public static GameEvent StepChangedEvent { get; } = new();

    public TutorialStep Step { get; private set; }

    public UpgradeTutorialStep UpgradeStep { get; private set; }

    public MechanicTutorialStep MechanicStep { get; private set; }

    public CustomizeTutorialStep CustomizeStep { get; private set; }

    public NitroTutorialStep NitroStep { get; private set; }

    /// <summary>The pane that was shown last.</summary>
    public PaneType? currentPaneType { get; private set; }

    /// <summary>The player has been sent to the dealer for a first car.</summary>
    public bool ShouldBuyCar => Step is TutorialStep.BuyCar or TutorialStep.BuyCarReceivedMoney;

    /// <summary>Whether the map has a word of comfort for the first lost rival race.</summary>
    public bool ShouldShowPopupAfterInfuelnceRace =>
        Step == TutorialStep.BossRace && UpgradeStep == UpgradeTutorialStep.Finished && wasInfluenceRaceLost;

    public bool IsDone => Step == TutorialStep.TutorialFinished;

    private static RaceTier FirstTier => RaceManager.Instance.GetTierData(1);

    public bool StepIsDone(TutorialStep step) => Step >= step;

    /// <summary>Moves on without saving: what has only been shown is shown again after a restart.</summary>
    public void ChangeStep(TutorialStep step)
    {
        Step = step;
        if (IsDone)
        {
            FirstTier.UnlockAllRaces();
        }

        StepChangedEvent.Fire();
    }

    public bool IsActionRestricted(string action) =>
        !IsDone && possibleActions is { Length: > 0 } && !possibleActions.Contains(action);

    /// <summary>Looks again at the pane that is open.</summary>
    public void Refresh()
    {
        if (currentPaneType is { } pane)
        {
            PaneLoaded(pane);
        }
    }

    /// <summary>Opens the first tier when the tutorial is behind the player.</summary>
    public void RefreshTut()
    {
        if (IsDone)
        {
            FirstTier.UnlockAllRaces();
        }
    }

    /// <summary>The menu has been built anew and shows its main pane.</summary>
    public void ResetPane() => currentPaneType = PaneType.Main;

    protected override void Init()
    {
        SetParent(PersistentAnchor.Get());
        MenuControl.PaneLoadedEvent.Add(PaneLoaded);
        CarManager.CarBoughtEvent.Add(_ => GuardActions());
        Load();
    }

    /// <summary>Keeps a player without a car at the dealer's; whoever has strayed elsewhere finds the way back.</summary>
    private void GuardActions() => possibleActions =
        !ShouldBuyCar ? null
        : CarManager.Instance.PlayerHasAnyCars || currentPaneType is not (PaneType.Main or PaneType.CarShop) ? [.. DealerActions, "escape"]
        : DealerActions;
}
