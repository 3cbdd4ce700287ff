/*
 * Switches the tutorial's pointers in the menu on and off to match the current step. Refresh runs
 * at each StepChangedEvent and can also be called directly, as TutorialGuide does through
 * instance. It works out afresh which pointers apply, so nothing is remembered between steps.
 * SetForRaceWillStart then swaps the race pointer for the one at the costs, until the next Refresh
 * hides that again.
 */
using VortaRun.Engine;
using VortaRun.Rules;

namespace VortaRun.Game;

/// <summary>The pointers that show a new player which button of a screen comes next.</summary>
public sealed class MenuTutorialItems : Component
{
    private static readonly PerRun<MenuTutorialItems?> Live = new(() => null);

    /// <summary>
    /// Any of these pointers may be left null, since Show passes over the empty ones.
    /// </summary>
    public SceneObject? dealerGoBack;
    public SceneObject? dealerCarSwitch;
    public SceneObject? dealerColorSwitch;
    public SceneObject? dealerBuy;
    public SceneObject? goMap;
    public SceneObject? goRace;
    public SceneObject? raceCosts;
    public SceneObject? getMoneyForUpgrades;
    public SceneObject? goUpgrades;
    public SceneObject? mapBack;
    public SceneObject? customizeColor;
    public SceneObject? customizeDecal;
    public SceneObject? customizeBuy;
    public SceneObject? customizeLeave;
    public SceneObject? mechanicBuy;
    public SceneObject? mechanicLeave;
    public SceneObject? upgradeBuy;
    public SceneObject? upgradeEngine;
    public SceneObject? upgradeChange;
    public SceneObject? upgradeLeave;
    public SceneObject? saveToGoogle;

    /// <summary>The places at which a race's cost may stand.</summary>
    public SceneObject?[] raceCostsSlots = [];

    /// <summary>The pointers of the open menu, or none.</summary>
    public static MenuTutorialItems? instance => Live.Value.IsAlive() ? Live.Value : null;

    /// <summary>Shows what the current step points at; the screens of cars show their own pointers themselves.</summary>
    public void Refresh()
    {
        var tutorial = TutorialManager.Instance;
        var isUpgrading = tutorial.UpgradeStep == UpgradeTutorialStep.Explained;
        // The upgrade lesson goes first: while it is at Explained, all three flags are false and
        // the ways to the upgrades are shown instead. Otherwise the step decides. ZoneRaceWon, for
        // example, gives (false, true, true), which shows goMap and goRace and hides dealerGoBack.
        // A step not listed hides all three.
        var (leavesDealer, goesToMap, races) = isUpgrading ? default : tutorial.Step switch
        {
            TutorialStep.ZoneRace or TutorialStep.ZoneRaceExplained or TutorialStep.ZoneRaceStarted => (true, true, true),
            TutorialStep.ZoneRaceWon or TutorialStep.ZoneRaceLost
                or TutorialStep.InfluenceRace or TutorialStep.InfluenceRaceExplained
                or TutorialStep.BossRace or TutorialStep.BossRaceExplained => (false, true, true),
            TutorialStep.InfluenceRaceWon
                or TutorialStep.VisitMechanic or TutorialStep.VisitMechanicExplained
                or TutorialStep.DailyRace or TutorialStep.DailyRaceExplained => (false, true, false),
            _ => default,
        };
        Show(isUpgrading, goUpgrades, mapBack);
        Show(leavesDealer, dealerGoBack);
        Show(goesToMap, goMap);
        Show(races, goRace);
        // These are hidden at every refresh, whatever the step. The customize, mechanic and
        // upgrade pointers are not touched here.
        Show(false, dealerCarSwitch, dealerColorSwitch, dealerBuy, raceCosts, getMoneyForUpgrades, saveToGoogle);
    }

    /// <summary>Points at what the race about to start costs.</summary>
    public void SetForRaceWillStart()
    {
        // When several slots are active, the last in the array wins. With none active the pointer
        // is still shown, at the place it had before.
        if (raceCosts != null && raceCostsSlots.LastOrDefault(slot => slot is { IsActiveInHierarchy: true }) is { } slot)
        {
            var position = slot.Transform.Position;
            // Only X and Y are taken over, so the pointer keeps its own depth.
            raceCosts.Transform.Position = raceCosts.Transform.Position with { X = position.X, Y = position.Y };
        }

        Show(true, raceCosts);
        Show(false, goRace);
    }

    protected override void OnCreated() => Live.Value = this;

    /// <summary>
    /// Subscribing does not refresh by itself, so the pointers keep their state until the first
    /// step change or a direct call.
    /// </summary>
    protected override void OnStarted() => TutorialManager.StepChangedEvent.Add(Refresh);

    /// <summary>
    /// Without this the static event would go on calling Refresh on a destroyed component.
    /// </summary>
    protected override void OnDestroyed() => TutorialManager.StepChangedEvent.Remove(Refresh);

    private static void Show(bool isShown, params ReadOnlySpan<SceneObject?> pointers)
    {
        foreach (var pointer in pointers)
        {
            pointer?.SetActive(isShown);
        }
    }
}
